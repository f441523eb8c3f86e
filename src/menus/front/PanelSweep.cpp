/*
 * Trades stamina for the drops of a level without playing it. Open() checks the stars and picks
 * the page of PanelTanChu; OnClickSweep() then takes the stamina, rolls and pays all runs at once,
 * and saves. What frame() does afterwards is only show: it scrolls through results that the player
 * already owns.
 */
#include "menus/front/PanelSweep.h"

#include "data/LevelDrops.h"
#include "data/Payment.h"
#include "data/StageProgress.h"
#include "engine/ui/Format.h"
#include "framework/EnargyManager.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"
#include "menus/Menus.h"
#include "menus/shop/PanelTanChu.h"

COMPONENT(SweepRun, Component)
COMPONENT(PanelSweep, Component)

bool PanelSweep::Open() {
    logPress("关卡目标界面", "扫荡按钮");
    constexpr int allStars = 3;
    if (StageProgress::selected().starsOf(DataManager::Instance->selectChapterI) < allStars) return false;
    bool hasStamina = EnargyManager::self->CurEnargy() > 0;
    UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)
        ->Init(hasStamina ? PanelTanChu::Sweep : PanelTanChu::Stamina);
    return true;
}

void PanelSweep::frame() {
    constexpr int scrollFrames = 10;  // from one run of ten to the next
    textCurrentEnergy->text = std::to_string(EnargyManager::self->CurEnargy());
    // One run passes a single time, for its sound. Ten runs pass for movedFrames 0 to 90, with a
    // sound at 0, 10 and so on up to 90, one for each run.
    if (!sweepSuccess->active() || movedFrames > scrollFrames * (sweepTime - 1)) return;
    // Run after run comes into sight.
    if (movedFrames % scrollFrames == 0) SoundManager::self->SetEffectAC(SoundManager::self->recieve);
    // A single run has nothing to scroll and would divide by zero. With ten, the position goes
    // from 1 at the top to 0, and is 0.5 at frame 45.
    if (sweepTime > 1)
        things->setVerticalPosition(1 - float(movedFrames) / float(scrollFrames * (sweepTime - 1)));
    ++movedFrames;
}

void PanelSweep::OnClickGiveUp() {
    sweep->setActive(true);
    sweepSuccess->setActive(false);
}

void PanelSweep::OnClickSweep(int times) {
    // Each run costs one stamina. The whole amount must be there, so ten runs with 9 left give
    // none and lead to the stamina page.
    if (EnargyManager::self->CurEnargy() < times) {
        UIManager::GetUI<PanelTanChu>(EnumUIType::PanelTanChu)->Init(PanelTanChu::Stamina);
        return;
    }
    EnargyManager::self->updateEnargy(-times);
    sweepTime = times;
    movedFrames = 0;
    sweep->setActive(false);
    sweepSuccess->setActive(true);
    for (int i = 0; i < int(run.size()); ++i) {
        run[size_t(i)]->object().setActive(i < times);
        if (i >= times) continue;
        run[size_t(i)]->heading->text = format(DataManager::Instance->GetText("size_gift"), i + 1);
        GetItem(*run[size_t(i)]);
    }
    things->setVerticalPosition(1);
    // One save after the loop covers the stamina spent and the drops of all runs.
    DataManager::Instance->SetSaveData();
}

// Rolls what the level gives to those who have won it before.
void PanelSweep::GetItem(SweepRun& run) {
    const StageProduce_Data* row = selectedProduce();
    std::vector<ItemList> drops;
    if (row) drops = row->produces2;
    for (size_t i = 0; i < run.item.size(); ++i) {
        // Slots beyond the level's drops count as 0, as does a roll that gives nothing; both are
        // hidden and pay nothing. Without a row, all slots end up so.
        int count = i < drops.size() ? rollCount(drops[i]) : 0;
        run.item[i]->object().setActive(count > 0);
        if (count == 0) continue;
        run.item[i]->SetInit(drops[i].id, count);
        Payment::AddItem(drops[i].id, count);
    }
}
