#pragma once
#include "engine/ui/Image.h"
#include "framework/TxtChange.h"
#include "menus/heroes/SkillMenu.h"

// A skill in the oldest screen for them.
class SkillCard : public Component {
public:
    Ref<Image> imgSkill;
    Ref<Label> textSkillName, textSkillLevel, textDescribe, textHurt;
    Ref<Object> gObjCost;  // around the price,
    Ref<Label> textDust, textGold;
    Ref<Object> gObjMax, gObjUpdate;  // on the button: there are no more levels; what it does
    Ref<Object> gObjeBtnEffect;       // shows for a moment after a step
    Ref<Object> objLock;
    FIELDS(imgSkill, textSkillName, textSkillLevel, textDescribe, textHurt, gObjCost, textDust, textGold,
           gObjMax, gObjUpdate, gObjeBtnEffect, objLock)

    void Show(int slot, bool isLocked);
    void Celebrate();
};

// The oldest screen for skills: all three side by side. Levels of the hero open the last two, and they cost
// gold too.
class PanelSkill : public SkillMenu {
public:
    std::vector<Ref<SkillCard>> skill;
    Ref<Label> textFeature;
    std::vector<TextKey> stringFeature;  // what each hero is good at
    Ref<Object> objTips;                 // tells which level opens a skill
    FIELDS(skill, textFeature, stringFeature, objTips)

    void RefreshPage() override;
    void OnClickLevelUp(int slot);
    CALLABLE(OnClickLevelUp)

    void enable() override;
    void disable() override;

protected:
    void leave() override;

private:
    bool isLocked(int slot) const;
    void LevelUp(int slot, int tries);

    double saveTime = -1;  // real time of the last press that counted
};
