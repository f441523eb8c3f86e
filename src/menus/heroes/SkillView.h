#pragma once
#include "data/VideoWatchPos.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

class BtnShowCost;
class SkillMenu;

// The skills of a SkillMenu's hero, and of the one that is looked at what it does now, what its next level
// makes of it, and the ways there.
class SkillView : public Component {
public:
    // --- by slot. Behind the skills there may be others, which the menu knows
    std::vector<Ref<Image>> img_Skills;
    std::vector<Ref<Object>> img_locks;  // each star of the hero opens one
    std::vector<Ref<Object>> obj_Selects;

    // --- the one that is looked at
    Ref<Label> txt_SkillName, txt_SkillDes;
    Ref<Object> obj_Skill;  // around what only skills have
    Ref<Label> txt_LevelSkill, txt_Damage;
    Ref<Object> obj_Next;  // around the next level
    Ref<Label> txt_NextSkill;
    Ref<BtnShowCost> obj_UpSKill;    // a level for star dust,
    Ref<Object> obj_video, obj_Max;  // for a video; there are no more
    FIELDS(img_Skills, img_locks, obj_Selects, txt_SkillName, txt_SkillDes, obj_Skill, txt_LevelSkill,
           txt_Damage, obj_Next, txt_NextSkill, obj_UpSKill, obj_video, obj_Max)

    int curIndex = 0;

    void Show();
    void OnclickSkill(int slot);
    void OnClickLevelUp();
    void OnclickVideo();
    CALLABLE(OnclickSkill, OnClickLevelUp, OnclickVideo)

    void LevelUp(int slot);

private:
    SkillMenu& menu() const;
    void videoWatched(VideoWatchPos);
};
