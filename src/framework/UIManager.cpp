/*
 * Builds panels by type under the interface's canvas and keeps the open ones in dicOpenUIs, which
 * create fills and CloseUI empties. OpenUI also tracks the current and the former page name, and
 * CloseUI swaps them back for panels that lie over a page. All of this is static, so the whole
 * program shares it. The canvas has to exist before a panel can open.
 */
#include "framework/UIManager.h"

#include "engine/content/Template.h"
#include "engine/draw/Drawn.h"
#include "engine/Frame.h"
#include "engine/ui/Canvas.h"
#include "framework/Panel.h"
#include "framework/start/Version.h"
#include "framework/TxtChange.h"
#include "framework/unused/BaseUI.h"
#include "sdk/LLogPage.h"

Ref<GamePanel> UIManager::panelGame;
std::string UIManager::curPanelName, UIManager::beforePanelName;
// One entry a type, so a type has at most one open panel here.
std::map<EnumUIType, Ref<Object>> UIManager::dicOpenUIs;

namespace {

// Panels that count as a page of their own in the logs.
const std::map<EnumUIType, const char*> pageNames{
    {EnumUIType::PanelMain, "开始界面"},
    {EnumUIType::PanelSelectZandor, "角色界面"},
    {EnumUIType::PanelSelectPet, "宠物界面"},
    {EnumUIType::PanelSelectChapter_New, "选关界面"},
    {EnumUIType::PanelGift, "礼包界面"},
    {EnumUIType::PanelWeapon, "武器界面"},
    {EnumUIType::PanelHoly, "圣器界面"},
    {EnumUIType::PanelShop, "商城界面"},
    {EnumUIType::PanelZandorUpdate2, "人物升级界面"},
    {EnumUIType::PanelChapterGoal_New, "关卡目标界面"},
    {EnumUIType::PanelSkill_New, "技能界面"},
    {EnumUIType::GamePanel, "战斗界面"},
    {EnumUIType::PanelSuccess_New, "胜利界面"},
    {EnumUIType::PanelFailure_New, "失败界面"},
    {EnumUIType::PanelPetUpdate2, "宠物升级界面"},
    {EnumUIType::PanelLotty, "抽奖界面"},
};

// Closing one of these leads back to the page that it covered.
bool liesOverPage(EnumUIType uiType) {
    return uiType == EnumUIType::PanelGift || uiType == EnumUIType::PanelShop ||
           uiType == EnumUIType::PanelZandorUpdate2 || uiType == EnumUIType::PanelPetUpdate2;
}

// Set through SetTemplate; templateOf prefers these to the standard path.
std::map<EnumUIType, Template> otherTemplates;

Template templateOf(EnumUIType uiType) {
    if (auto other = otherTemplates.find(uiType); other != otherTemplates.end()) return other->second;
    // PanelShop is found at "UI/PanelShop", Msg at "Unused/Msg".
    bool isUnused = uiType == EnumUIType::One || uiType == EnumUIType::Msg;
    return Template(fmt::format("{}/{}", isUnused ? "Unused" : "UI", enumName(uiType)));
}

}  // namespace

void UIManager::OpenUI(EnumUIType uiType, const std::vector<std::any>& uiParams) {
    create(uiType, uiParams);
    // With "A" current, opening page "B" makes "B" current and "A" the former one. A type without
    // a page name changes neither.
    if (auto page = pageNames.find(uiType); page != pageNames.end())
        beforePanelName = std::exchange(curPanelName, page->second);
    Version::HideButton(uiType);
}

void UIManager::OpenUI(const std::vector<EnumUIType>& uiTypes) {
    // From back to front, so the first of the list is created last. Page names stay as they are.
    for (auto uiType = uiTypes.rbegin(); uiType != uiTypes.rend(); ++uiType)
        create(*uiType);
}

void UIManager::OpenUICloseOthers(EnumUIType uiType) {
    // Closed first, or the new panel would go with the others.
    CloseUIAll();
    OpenUI(uiType);
}

void UIManager::SetTemplate(EnumUIType uiType, const Template& other) {
    if (other)
        otherTemplates[uiType] = other;
    else
        otherTemplates.erase(uiType);
}

bool UIManager::HasUI(EnumUIType uiType) {
    return templateOf(uiType).exists();
}

void UIManager::PreloadUI(EnumUIType uiType) {
    templateOf(uiType).prepare();
}

void UIManager::create(EnumUIType uiType, const std::vector<std::any>& uiParams) {
    // An open panel is left as it is and doesn't get the new uiParams. If its object was destroyed
    // elsewhere, the Ref is null and the panel is built anew.
    if (GetUIObject(uiType)) return;
    Ref<Object> parent = mParent();
    if (!parent) {
        Log::error("{} can't open: there is no interface root yet", enumName(uiType));
        return;
    }
    Ref<Object> object = templateOf(uiType).build(parent);
    if (!object) return;
    dicOpenUIs[uiType] = object;
    // The type and the log page are set before setActive, so code that runs on activation finds
    // them.
    if (Ref<Panel> panel = object->get<Panel>()) panel->uiType = uiType;
    if (!object->get<LLogPage>()) object->add<LLogPage>().pageId = int(uiType) + 1;
    object->setActive(true);
    Frame::keepPicture();
    if (Ref<BaseUI> panel = object->get<BaseUI>()) panel->SetUIWhenOpening(uiParams);
}

void UIManager::CloseUI(EnumUIType uiType) {
    Ref<Object> object = GetUIObject(uiType);
    // Erased before Release or destroy, so whatever those set off already finds this type closed;
    // the local Ref still leads to the object.
    dicOpenUIs.erase(uiType);
    if (!object) return;
    if (Ref<BaseUI> panel = object->get<BaseUI>())
        panel->Release();
    else
        object->destroy();
    // With the shop opened over the main page, this makes the main page current again.
    if (liesOverPage(uiType)) std::swap(curPanelName, beforePanelName);
}

void UIManager::CloseUIAll() {
    // A copy, because CloseUI erases from dicOpenUIs, which would invalidate the loop's iterator.
    auto open = dicOpenUIs;
    for (auto& [uiType, object] : open)
        CloseUI(uiType);
}

Ref<Object> UIManager::GetUIObject(EnumUIType uiType) {
    auto found = dicOpenUIs.find(uiType);
    return found == dicOpenUIs.end() ? Ref<Object>() : found->second;
}

Ref<Object> UIManager::mParent() {
    static Ref<Object> parent;
    // The canvas is remembered, and looked up again once it has been destroyed, as with its scene.
    if (!parent)
        if (Ref<Object> root = World::find("UI")) parent = root->child("Canvas");
    return parent;
}

void UIManager::SetSortingOrder(const Object& panel, const std::vector<Ref<Drawn>>& renders) {
    // Unless renders is empty, there has to be a canvas upward from the panel.
    Ref<Canvas> canvas = panel.getUpward<Canvas>();
    for (const Ref<Drawn>& render : renders)
        render->sortingOrder = canvas->sortingOrder;
}

void UIManager::ShowTexts() {
    // Labels with a key come first, so a panel that sets one of them itself has the last word.
    for (auto& text : World::all<TxtChange>())
        text->Read();
    for (auto& panel : World::all<Panel>())
        World::guarded(*panel, "ShowTexts", [&] { panel->ShowTexts(); });
}
