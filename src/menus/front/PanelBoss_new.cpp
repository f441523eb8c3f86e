/*
 * Lets the player choose a boss, shows its picture and possible drops, and starts the fight while
 * tries are left today. curSelectIndex ties it together: it picks the stage, the key of the drop
 * table and the level that is started. A choice or a watched video changes the state and then
 * calls RefreshPage, which redraws all but the locks.
 */
#include "menus/front/PanelBoss_new.h"

#include "config/ConfigData.h"
#include "data/StageProgress.h"
#include "data/VideoOffer.h"
#include "engine/core/Fields.h"
#include "framework/PanelShowTips.h"
#include "level/LevelInfor.h"
#include "menus/front/LevelStart.h"
#include "menus/Menus.h"

COMPONENT(BossStage, Component)
COMPONENT(PanelBoss_new, Panel)

void PanelBoss_new::enable() {
    Panel::enable();
    // Locks are set here and not in RefreshPage. Onclick reads a lock's active state as the answer
    // to whether the boss is open, so this has to run before a press.
    for (auto& boss : stage)
        boss->obj_lock->setActive(!StageProgress(NormalMode).isPassed(boss->unlockLevel));
    RefreshPage();
}

void PanelBoss_new::RefreshPage() {
    const DataManager& data = *DataManager::Instance;
    txt_TodayNum->text = data.GetText("Number_of_times_today") + std::to_string(data.BossChangeNum);
    VideoOffer{VideoWatchPos::PanelBoss}.Show(*btnVideo);
    for (size_t i = 0; i < stage.size(); ++i)
        stage[i]->chosen->setActive(int(i) == curSelectIndex);
    const BossStage& boss = *stage.at(size_t(curSelectIndex));
    obj_boss->sprite = boss.picture->sprite;
    textBoss->text = data.GetText(boss.title);
    showDrops();
}

void PanelBoss_new::showDrops() {
    const DataManager& data = *DataManager::Instance;
    // Each boss has a key of its own: the third one, index 2, is looked up under
    // IndexBossLevelData + 2. Without a row the list stays empty and all cells are hidden.
    int key = DataManager::IndexBossLevelData + curSelectIndex;
    const StageProduce_Data* row = ConfigData::Instance().levelProduceConfigData.find(key, 1);
    std::vector<ItemList> drops;
    if (row) drops = row->produces;
    if (drops.size() > items.size())
        Log::error("Boss {} drops {} kinds of things, the screen has room for {}", curSelectIndex,
                   drops.size(), items.size());
    // Runs over the cells, not the drops: with 3 drops and 5 cells the last two are hidden, and
    // drops beyond the last cell are logged but not drawn.
    for (size_t i = 0; i < items.size(); ++i) {
        const DropLibriay* kind = nullptr;
        if (i < drops.size()) {
            kind = data.GetDropLibriayById(drops[i].id);
            if (!kind) Log::error("Boss {} drops {}, which no drop library is", curSelectIndex, drops[i].id);
        }
        items[i]->object().setActive(kind);
        if (kind) items[i]->SetInit(kind->IconId, -1);
    }
}

void PanelBoss_new::OnclickSelectBoss(int i) {
    curSelectIndex = i;
    RefreshPage();
}

void PanelBoss_new::Onclick() {
    const DataManager& data = *DataManager::Instance;
    const BossStage& boss = *stage.at(size_t(curSelectIndex));
    // Asked before the tries, so that a locked boss names the level to pass even on a day with no
    // tries left.
    if (boss.obj_lock->active())
        data.panelShowTips->ShowWordTips(
            StageProgress::levelName(boss.unlockLevel, data.GetText("Please_pass2")));
    else if (data.BossChangeNum > 0)
        StartGame();
    else
        data.showToast("TODAY_SIZE_OVER");
}

void PanelBoss_new::StartGame() {
    DataManager& data = *DataManager::Instance;
    LevelStart start{.mode = BossDungeon,
                     .level = curSelectIndex,
                     .menus = {EnumUIType::PanelBoss_new, EnumUIType::PanelSelectChapter_New}};
    // A start that is refused must cost nothing, so the try is taken and the choice recorded below
    // this line.
    if (!start.begin()) return;
    if (UIManager::GetUIObject(EnumUIType::PanelTutorial)) {
        data.isBossFirstStar = 1;
        data.SetEndTeach();
    }
    data.BossChangeNum = data.BossChangeNum - 1;
    data.SelectBossChapter = curSelectIndex;
    logPress("能源副本界面" + std::to_string(curSelectIndex), "开始游戏");
}

void PanelBoss_new::OnclickVideo() {
    DataManager& data = *DataManager::Instance;
    data.OnVideoGiftPackgeClick(VideoWatchPos::PanelBoss, {this, [this](VideoWatchPos) {
                                                               DataManager& data = *DataManager::Instance;
                                                               // The try is added when the video reports back, not
                                                               // at the press, and the page is redrawn to show the
                                                               // new number.
                                                               data.BossChangeNum = data.BossChangeNum + 1;
                                                               RefreshPage();
                                                           }});
}

void PanelBoss_new::OnClickBack() {
    playClick();
    Close();
    UIManager::CloseUI(EnumUIType::PanelSelectChapter_New);  // it may have led here
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
