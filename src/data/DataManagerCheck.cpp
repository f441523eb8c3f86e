#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "engine/core/Fatal.h"

// Reading the tables names what is wrong in them.
static void readTables() {
    try {
        ConfigData::Instance();
    } catch (const Fatal& fatal) {
        Log::error("{}", fatal.message);
    }
}

// What the player's data needs of its content, and no single value shows.
static Checker::Rule<DataManager> playerData([](const std::string& file, const DataManager& data) {
    readTables();
    for (const ItemConditionUnlock& unlock : data.roleConditionUnlock)
        if (DataManager::heroOfItem(unlock.itemid) < 0 && DataManager::petOfItem(unlock.itemid) < 0)
            Log::error("{}.xml: roleConditionUnlock: item {} is neither a hero nor a pet", file,
                       unlock.itemid);
});
