/*
 * Builds scenery from a list of records, finding each model's template path by its number in a
 * table that is read once, at first use. Each frame DoRecord takes the model of the first record
 * left, builds all records of that model and drops them, so the list empties model by model.
 */
#include "level/scenery/DoRecord.h"

#include "engine/content/Checker.h"
#include "engine/content/Rows.h"
#include "engine/content/Template.h"
#include "framework/DebugUtil.h"

COMPONENT(RecordInfo, Component)
COMPONENT(DoRecord, Component)

namespace {
struct Scene_Model {
    int id = 0;
    std::string path;
    FIELDS(id, path)
};
}  // namespace

DoRecordConfig::DoRecordConfig() {
    for (const Scene_Model& row : readRows<Scene_Model>("ConfigData/Scene_Models.xml"))
        mapConfig[row.id] = row.path;
}

DoRecordConfig& DoRecordConfig::getInstance() {
    static DoRecordConfig instance;
    return instance;
}

std::string DoRecordConfig::GetPrefabName(int id) const {
    auto found = mapConfig.find(id);
    return found == mapConfig.end() ? "" : found->second;
}

static Checker::Rule<DoRecord> models([](const std::string& file, const DoRecord& scenery) {
    std::set<int> missing;  // the table also numbers models that nobody has made
    for (const RecordData& record : scenery.recordDataList)
        if (!Template(DoRecordConfig::getInstance().GetPrefabName(record.prefabId)).exists())
            missing.insert(record.prefabId);
    // The set reports a model once for each DoRecord, however many records use it.
    for (int model : missing)
        Log::error("{}.xml: {}: there is no scenery model {}", file, scenery.object().path(), model);
});

void RecordInfo::Deserialize(const RecordData& record) {
    prefabId = record.prefabId;
    object().setPosition(record.position);
    object().setAngles(record.rotation);
    object().setLocalScale(record.localScale);
}

// The number comes by value, as frame() reads it from the first record, which is erased below.
void DoRecord::InstantiatePrefab(int prefabId) {
    const std::string path = DoRecordConfig::getInstance().GetPrefabName(prefabId);
    if (path.empty()) DebugUtil::Error(fmt::format("___error prefabId = {}", prefabId));
    auto isOfModel = [prefabId](const RecordData& record) { return record.prefabId == prefabId; };
    if (!path.empty())
        for (const RecordData& record : recordDataList) {
            if (!isOfModel(record)) continue;
            Ref<Object> piece = Template(path).build(object());
            if (!piece) continue;
            const Ref<RecordInfo> info = piece->get<RecordInfo>();
            (info ? *info : piece->add<RecordInfo>()).Deserialize(record);
            piece->setActive(true);
        }
    // Also drops records whose model is unknown or wasn't built. Otherwise they would stay in
    // front, and frame() would try them again forever and never reach the rest.
    std::erase_if(recordDataList, isOfModel);
}
