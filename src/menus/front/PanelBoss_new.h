#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// A boss that can be chosen.
class BossStage : public Component {
public:
    int unlockLevel = 0;  // index of the normal level that opens it
    std::string title;    // text key
    Ref<Image> picture;   // also shown large while it is chosen
    Ref<Object> chosen, obj_lock;
    FIELDS(unlockLevel, title, picture, chosen, obj_lock)
};

// Fights against bosses for rare things, a few times a day.
class PanelBoss_new : public Panel {
public:
    std::vector<Ref<BossStage>> stage;
    Ref<Image> obj_boss;  // the chosen one
    Ref<Label> textBoss;
    Ref<Label> txt_TodayNum;
    Ref<Object> btnVideo;          // one more try
    std::vector<Ref<Item>> items;  // kinds of what the boss may drop
    FIELDS(stage, obj_boss, textBoss, txt_TodayNum, btnVideo, items)

    void RefreshPage();
    void OnclickSelectBoss(int i);
    void Onclick();
    void OnclickVideo();
    void OnClickBack();
    CALLABLE(RefreshPage, OnclickSelectBoss, Onclick, OnclickVideo, OnClickBack)

    void enable() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { RefreshPage(); }

private:
    void showDrops();
    void StartGame();
    int curSelectIndex = 0;
};
