/*
 * Fills two columns: what the hero's stars give him, and what one more would give. Show reads the
 * current hero's save, his star table and his level's row. With all stars owned it writes a
 * closing text into the second column and returns before it would look up a next star; otherwise
 * the number owned decides what the extra line and picture show.
 */
#include "menus/heroes/NextStar.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/Payment.h"
#include "engine/ui/Format.h"

COMPONENT(NextStar, Component)

// "HP +20%" and the same for the attack.
static void showFactor(const std::vector<Ref<Label>>& labels, float factor) {
    // Rounds to two decimals of a percent: a factor of 1.2 gives 2000 / 100, so "20%", and 1.125
    // gives "12.5%".
    std::string percent = shortest(std::round((factor - 1) * 10000) / 100) + "%";
    labels.at(0)->text = DataManager::Instance->GetText("Life_Increase") + percent;
    labels.at(1)->text = DataManager::Instance->GetText("Atack_Increase") + percent;
}

void NextStar::Show() {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers[size_t(data.curPlayerI)];
    const std::vector<StarProperty> stars = data.GetCurRoleStarProptyList();
    const int owned = hero.stageI;
    const Hero_Data& row = ConfigData::Instance().roleConfigData[data.curPlayerI][hero.level];

    obj_Stars02->Show(owned);
    obj_Stars03->Show(owned + 1);
    // Row n - 1 belongs to n stars, so a hero needs at least one; with 0 the index wraps around
    // and at() throws.
    showFactor(propty01, stars.at(size_t(owned) - 1).addNum);
    txt_Num->text = fmt::format("{}/{}", Payment::GetItem(ItemIdEnum::Role_SuiPian).Count,
                                data.GetRoleCostUpNumStart(row));

    bool isComplete = owned >= SavePlayer::maxStars;
    obj_Next->setActive(!isComplete);
    img_star->object().setActive(owned <= 2);
    if (isComplete) {
        propty02.at(0)->text = data.GetText("COMPLETED_STAR");
        propty02.at(1)->text.clear();
        return;
    }

    const StarProperty& next = stars.at(size_t(owned));
    showFactor(propty02, next.addNum);
    if (owned <= 2) {  // the second star opens his second skill, the third one the finisher
        // The number owned doubles as the slot that opens next: hero 4 with 2 stars reads row 4 *
        // 3 + 2 = 14.
        const auto& skill =
            ConfigData::Instance()
                .skillUpConfigData[data.curPlayerI * 3 + owned][hero.saveSkills[size_t(owned)].skillLevel];
        img_star->sprite =
            data.playerSkillSprite.at(size_t(data.curPlayerI)).normalSkillSprites.at(size_t(owned));
        txt_Explain->text = data.GetText("SKILL") + data.GetText(skill.name);
    } else if (owned <= 4) {
        // The name of the property's enum value serves as its text key.
        txt_Explain->text =
            fmt::format("{} +{}%", data.GetText(std::string(enumName(next.type))), shortest(next.addPropty));
    } else {
        txt_Explain->text = data.GetText("STAR6_ORBS");
    }
}
