/*
 * Lets the player look through the chosen hero's skins, wear those he owns and get the others.
 * `skinIndex` is the skin in view; ChooseSkin() sets it, and RefreshPage() brings cards, stage,
 * bonuses and button in line with it. enable() has to run before firstFrame(), which builds the
 * cards round that index. OnclickBuy() goes by the skin's cost type, and give() hands the skin
 * over and refreshes the page.
 */
#include "menus/gear/PanelSkin.h"

#include "combat/RolesId.h"
#include "config/ConfigData.h"
#include "engine/core/Random.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "framework/screens/PanelGetNew.h"
#include "menus/gear/EnhancelScrollView.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/StarRow.h"
#include "menus/heroes/UIRole.h"
#include "menus/Menus.h"
#include "menus/shop/PanelLotty.h"
#include "menus/shop/Pay.h"

COMPONENT(SkinProptyItem, Component)
COMPONENT(PanelSkin, Panel)

// How a skin is had, as the table says.
enum SkinCost { ForGold = 0, ForDiamonds = 1, Given = 2, ByDraw = 3 };

static int skinItem(int skin) {
    constexpr int skinsOfOne = 3;
    // Hero 2 with skin 1 is Role01_0 + 2 * 3 + 1, the seventh after it.
    return ItemIdEnum::Role01_0 + data().curPlayerI * skinsOfOne + skin;
}

void PanelSkin::enable() {
    Panel::enable();
    skinIndex = chosenHero().curSkinI;
}

void PanelSkin::firstFrame() {
    slideEventTrigger->setMoveAction({&*cards, &EnhancelScrollView::OnBtnLeftClick},
                                     {&*cards, &EnhancelScrollView::OnBtnRightClick},
                                     {this, &PanelSkin::OnClickPoint});
    // Has to come before RefreshPage(), which fills the cards made here. Init() doesn't fire
    // `chosen`, so the refresh is called by hand.
    cards->Init(int(chosenHero().saveSkins.size()), skinIndex);
    RefreshPage();
}

void PanelSkin::disable() {
    Panel::disable();
    // RefreshPage() set this to the skin in view; -1 is no skin's index.
    if (SelectManager::self) SelectManager::self->triedSkin = -1;
}

// The hero himself is his first skin.
bool PanelSkin::isOwned(int skin) const {
    return skin == 0 ? chosenHero().isHave : chosenHero().saveSkins[size_t(skin)].isHave;
}

const Skin_Data& PanelSkin::GetCurSkinData() const {
    static const Skin_Data none;
    // Static, so that the returned reference outlives the call. The next call overwrites the list,
    // so don't use an older reference after showBonuses(), RefreshPage() or give(), which come
    // here too. A skin without a row gets `none`.
    static std::vector<Skin_Data> skins;
    skins = data().GetSkinDataByRoleID(data().curPlayerI);
    auto row = std::ranges::find(skins, skinIndex, &Skin_Data::skinIndex);
    return row == skins.end() ? none : *row;
}

// ---------------------------------------------------------------- what it shows

void PanelSkin::ChooseSkin(int index) {
    skinIndex = index;
    RefreshPage();
}

// What he doesn't own he only tries on, here on the stage, and goes on wearing the last skin that he does.
void PanelSkin::RefreshPage() {
    SelectManager::self->triedSkin = skinIndex;
    if (isOwned(skinIndex)) {
        // Looking at an owned skin already puts it on; no button is needed.
        data().curSkinI = chosenHero().curSkinI = skinIndex;
        data().SetSaveData();
    }
    const Hero_Data& row = ConfigData::Instance().roleConfigData[data().curPlayerI][chosenHero().level];
    txt_Name->text = data().GetText(row.name);
    txt_Level->text = data().GetText("LEVEL") + std::to_string(chosenHero().level);
    stars->Show(chosenHero().stageI);
    for (auto& card : cards->scrollViewItems) {
        int skin = card->scrollViewItemIndex;
        card->mImage->sprite = ImageManager::spSkin(data().curPlayerI, skin);
        card->txt_name->text =
            data().GetText(data().GetSkinDataByRoleID(data().curPlayerI).at(size_t(skin)).name);
        card->obj_lock->setActive(!isOwned(skin));
    }
    SelectManager::self->ChangeRole();
    SelectManager::self->SetComeIn();
    showBonuses();

    // Taken after showBonuses(), which overwrites the list behind this reference.
    const Skin_Data& skin = GetCurSkinData();
    obj_buy->object().setActive(!isOwned(skinIndex));
    std::string price = shortest(skin.price);
    // The named cases return, so code put after the switch would run for the default alone, where
    // Given ends up.
    switch (skin.costType) {
        case ForGold:
            return obj_buy->Show(data().GetText("BUY"), ItemIdEnum::JinBi, price);
        case ForDiamonds:
            return obj_buy->Show(data().GetText("BUY"), ItemIdEnum::ZuanShi, price);
        case ByDraw:
            return obj_buy->Show(data().GetText("WAY_DRAW"), ItemIdEnum::AdvancedLotteryPaper, "");
        default:
            obj_buy->Show(data().GetText("GET"), 0, "");
    }
}

void PanelSkin::showBonuses() {
    const Skin_Data& skin = GetCurSkinData();
    const std::pair<float, const char*> stats[] = {{skin.life, "Health_bonus"},
                                                   {skin.atk, "AtK_bonus"},
                                                   {skin.critRate, "Crit_bonus"},
                                                   {skin.critDamage, "Crit_damage_bonus"},
                                                   {skin.dodgeRate, "Dodge_rate_bonus"}};
    size_t used = 0;
    auto add = [&](const Sprite* icon, const std::string& text, float bonus) {
        // Skips stats without a bonus and stops when the lines run out. `used` counts only filled
        // lines, so they stand without gaps.
        if (bonus <= 0 || used >= listItem.size()) return;
        SkinProptyItem& line = *listItem[used++];
        line.img_Icon->sprite = icon;
        // Rounded to a tenth of a percent: 0.0567 becomes 56.7, then 57, then 5.7.
        line.txt_ProptyExplain->text = fmt::format("{}{}%", text, shortest(std::round(bonus * 1000) / 10));
    };
    // The icons stand in the order of `stats`. at() runs before add() looks at the bonus, so all
    // five must be there even for a skin with one.
    for (size_t i = 0; i < std::size(stats); ++i)
        add(sprite_Propty.at(i), data().GetText(stats[i].second), stats[i].first);
    if (skin.addSkillNum > 0) {
        constexpr int skillsOfOne = 3;
        int level = chosenHero().saveSkills.at(size_t(skin.skillId)).skillLevel;
        // Hero 2 with skill 1 reads entry 2 * 3 + 1 = 7, then the row of that skill's present
        // level.
        const auto& row =
            ConfigData::Instance().skillUpConfigData[data().curPlayerI * skillsOfOne + skin.skillId][level];
        add(data()
                .playerSkillSprite.at(size_t(data().curPlayerI))
                .normalSkillSprites.at(size_t(skin.skillId)),
            data().GetText(row.name) + data().GetText("Damage_bonus"), skin.addSkillNum);
    }
    // Hides the lines that an earlier skin may have filled.
    for (size_t i = 0; i < listItem.size(); ++i)
        listItem[i]->object().setActive(i < used);
    window->setActive(used > 0);
}

// ---------------------------------------------------------------- what it does

void PanelSkin::OnclickBuy() {
    if (isOwned(skinIndex)) return;
    const Skin_Data& skin = GetCurSkinData();
    switch (skin.costType) {
        case ForGold:
        case ForDiamonds: {
            ItemIdEnum currency = skin.costType == ForGold ? ItemIdEnum::JinBi : ItemIdEnum::ZuanShi;
            // The retry is this whole method, so it starts again from isOwned(), with the skin in
            // view by then.
            if (pay({{currency, int(skin.price)}}, skinItem(skinIndex), {this, &PanelSkin::OnclickBuy}))
                give();
            return;
        }
        case ByDraw:
            UIManager::OpenUI<PanelLotty>(EnumUIType::PanelLotty)->OnclickChangeAdvance();
            return;
        default:
            give();
    }
}

void PanelSkin::give() {
    if (skinIndex == 0) chosenHero().isHave = true;
    chosenHero().saveSkins[size_t(skinIndex)].isHave = true;
    // The flags have to be set by now: the refresh finds the skin owned, puts it on and saves, and
    // give() doesn't save by itself.
    RefreshPage();
    constexpr int isNew = 1;
    UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
        ->Init(DisplayItem::Hero, {}, isNew, data().curPlayerI);
}

void PanelSkin::OnClickClose() {
    playClick();
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}

// A tap: he shows off, if he stands idle.
void PanelSkin::OnClickPoint() {
    Ref<UIRole> model = SelectManager::self->current();
    // Without a model this is empty, so the test below also keeps a null `model` from being used.
    std::string_view plays = model ? std::string_view(model->curAnimatorStateInfo.name) : "";
    if (plays != "Idle" && plays != "OnlyIdle") return;
    // About half of the taps show off; the others play the hero's own move, or an attack if he has
    // none here.
    if (Random::range(0.f, 1.f) > 0.5f) return model->SetAnimParam(UiPlayerState::ShowTime);
    switch (RolesId(data().curPlayerI)) {
        case RolesId::AnYingFelqua:
            return model->SetAnimParam(UiPlayerState::ShowWing);
        case RolesId::GoldKeldran:
            return model->SetAnimParam(UiPlayerState::FlyUp);
        default:
            model->SetAnimParam(UiPlayerState::Attack);
    }
}
