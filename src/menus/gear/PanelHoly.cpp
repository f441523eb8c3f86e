/*
 * Shows one holy item at a time and sells it and its levels. `currentHolyIndex` picks the save
 * entry, the price, the config rows and the voice, so choosing another item means changing it and
 * drawing anew. Buying and raising share a path: check the save entry, pay(), change the entry,
 * SetSaveData(), UpdateDisPlay(). The jump to the highest level skips the payment.
 */
#include "menus/gear/PanelHoly.h"

#include "config/ConfigData.h"
#include "engine/content/Checker.h"
#include "engine/ui/Format.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/SoundManager.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/Prosperity.h"
#include "menus/Menus.h"
#include "menus/shop/Pay.h"

COMPONENT(PanelHoly, Panel)

static Checker::AtLeast holyPrices(5, &PanelHoly::buyHoly, "buyHoly");

const HallowData& PanelHoly::row(int level) const {
    return ConfigData::Instance().hallowConfigData[currentHolyIndex][level];
}

// Levels from the sixth on cost diamonds.
static itemGet priceOf(const HallowData& row) {
    // A row holds the price of the step up from its own level: raising from 5 still costs gold,
    // from 6 diamonds.
    constexpr int goldLevels = 5;
    return row.level > goldLevels ? itemGet{ItemIdEnum::ZuanShi, row.costDiamond}
                                  : itemGet{ItemIdEnum::JinBi, row.costCoin};
}

static std::string bonusOf(const HallowData& row) {
    auto percent = [](float share) { return int(share * 100 + 0.001f); };  // 0.29 is a little less than that
    constexpr std::array texts{"HOLY_LIFE", "HOLY_CRIT_RATE", "HOLY_ATTACK", "HOLY_CRIT_DAMAGE",
                               "HOLY_LIFE_ATTACK"};
    // Runs parallel to `texts`, both by the row's id, 0 to 4. The fifth has only life here, so
    // attack is handed to format() as a second value, whichever text it is.
    float HallowData::*values[] = {&HallowData::lifeAddPercent, &HallowData::critRateAddPercent,
                                   &HallowData::atkAddPercent, &HallowData::critDamageAddPercent,
                                   &HallowData::lifeAddPercent};
    size_t item = size_t(row.id);
    return format(data().GetText(texts.at(item)), percent(row.*values[item]), percent(row.atkAddPercent));
}

void PanelHoly::firstFrame() {
    UpdateDisPlay();
    // OnClickHoly() speaks only on a change, so the item shown first is voiced here.
    SoundManager::self->SetPlaySpeakAC(SoundManager::self->ef_Holy.at(size_t(currentHolyIndex)));
}

void PanelHoly::UpdateDisPlay() {
    const HallowProperty& holy = data()._saveHallows[size_t(currentHolyIndex)];
    const HallowData& now = row(holy.hallowLevel);
    bool isMax = now.level >= now.levelLimit;
    display->Init(DisplayItem::Holy, currentHolyIndex);
    for (size_t i = 0; i < items.size(); ++i) {
        items[i].chosen->setActive(int(i) == currentHolyIndex);
        items[i].locked->setActive(!data()._saveHallows[i].isHave);
    }
    textName->text = data().GetText(now.name);
    textAppendix->text = data().GetText(now.name + "_Des");
    textLevel->text = format(data().GetText("HOLY_LEVEL"), now.level);
    textAdd->text = bonusOf(now);
    prosperity->UpdataHolyProsperity(currentHolyIndex);

    const CostItemNum& price = buyHoly.at(size_t(currentHolyIndex));
    // Of btnBuy, btnLevelUp and btnMax exactly one shows: not owned, owned below the limit, owned
    // at it. btnLevelUpMax joins btnLevelUp while isStoreFree holds.
    btnBuy->object().setActive(!holy.isHave);
    btnBuy->Show(data().GetText("BUY"), price.itemType, std::to_string(price.num));
    bool canRise = holy.isHave && !isMax;
    btnLevelUp->object().setActive(canRise);
    btnLevelUpMax->setActive(canRise && data().isStoreFree);
    btnMax->setActive(holy.isHave && isMax);
    itemGet step = priceOf(now);
    btnLevelUp->Show(data().GetText("UPGRADE"), step.itemEnum, std::to_string(step.cnt));
}

void PanelHoly::OnClickHoly(int i) {
    if (i != currentHolyIndex) SoundManager::self->SetPlaySpeakAC(SoundManager::self->ef_Holy.at(size_t(i)));
    currentHolyIndex = i;
    UpdateDisPlay();
}

// ---------------------------------------------------------------- what makes it stronger

void PanelHoly::celebrate(int tip) {
    UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
        ->Init(DisplayItem::Holy, {}, tip, currentHolyIndex);
}

void PanelHoly::OnClickBuy() {
    logPress(LoggedPage::Holy, "购买按钮");
    Buy(1);
}

// `tries`: how often a shortage may still be offered to fill.
void PanelHoly::Buy(int tries) {
    HallowProperty& holy = data()._saveHallows[size_t(currentHolyIndex)];
    if (holy.isHave) return;
    const CostItemNum& price = buyHoly.at(size_t(currentHolyIndex));
    Action<> retry;
    // From the button `tries` is 1, so pay() gets a retry that calls Buy(0); that one passes an
    // empty action, and the offers end. A retry runs the checks again, for the item chosen by
    // then.
    if (tries > 0) retry = {this, [this, tries] { Buy(tries - 1); }};
    if (!pay({{price.itemType, price.num}}, DataManager::GetHolyItemId(currentHolyIndex), retry)) return;
    holy.isHave = true;
    data().SetSaveData();
    UpdateDisPlay();
    celebrate(1);
}

void PanelHoly::OnClickLevelUp() {
    LevelUp(1);
    logPress(LoggedPage::Holy, "升级按钮");
}

void PanelHoly::LevelUp(int tries) {
    // Sounds on each call, also on a retry and when nothing can be raised.
    playUpgrade();
    HallowProperty& holy = data()._saveHallows[size_t(currentHolyIndex)];
    const HallowData& now = row(holy.hallowLevel);
    if (!holy.isHave || now.level >= now.levelLimit) return;
    Action<> retry;
    if (tries > 0) retry = {this, [this, tries] { LevelUp(tries - 1); }};
    if (!pay({priceOf(now)}, DataManager::GetHolyItemId(currentHolyIndex), retry)) return;
    // One level for each payment. `holy` refers to the save entry itself, so this has to stand
    // before SetSaveData().
    ++holy.hallowLevel;
    data().SetSaveData();
    UpdateDisPlay();
}

void PanelHoly::OnClickLevelUpMax() {
    playUpgrade();
    HallowProperty& holy = data()._saveHallows[size_t(currentHolyIndex)];
    // The limit stands in the row of the present level. If the item is at it already, or not
    // owned, the press still sounds and is logged, but nothing is saved.
    int limit = row(holy.hallowLevel).levelLimit;
    if (holy.isHave && holy.hallowLevel < limit) {
        holy.hallowLevel = limit;
        data().SetSaveData();
        UpdateDisPlay();
        celebrate(2);
    }
    logPress(LoggedPage::Holy, "一键满级");
}

// OnBack() comes through here too, so both ways out save before the panel closes.
void PanelHoly::OnClickBack() {
    playClick();
    data().SetSaveData();
    data().GetPower();
    Close();
    returnFromMenu();
}
