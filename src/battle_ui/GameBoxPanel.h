#pragma once
#include "data/DesignRecords.h"
#include "framework/Panel.h"

// A treasure box that the hero has reached: a video opens it. The game waits meanwhile.
class GameBoxPanel : public Panel {
public:
    Ref<Object> obj_BoxPanel;      // the offer,
    Ref<Object> btnVideo;          // and what takes it
    Ref<Object> obj_MakeSureExit;  // asks whether to give the box up
    std::vector<DropItem> listDrop;
    FIELDS(obj_BoxPanel, btnVideo, obj_MakeSureExit, listDrop)

    void OnclickVideo();
    void OnClickExit() { showPage(true); }
    void OnclickSure() { Close(); }
    void OnclickCancel() { showPage(false); }
    void OnBack() override;
    CALLABLE(OnclickVideo, OnClickExit, OnclickSure, OnclickCancel)

    void enable() override;
    void disable() override;

private:
    void showPage(bool isLeaving);
    void GetReward();
    Routine goOnLater();
};
