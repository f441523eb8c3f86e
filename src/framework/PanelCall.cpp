/*
 * Joins an operation's text with a value and runs it on an open panel; each object enters itself
 * in a common list when it is constructed.
 */
#include "framework/PanelCall.h"

#include "engine/content/Operations.h"
#include "framework/UIManager.h"

static std::vector<const PanelCall*>& calls() {
    // Built at first use, so that static objects of other files can register, whatever the order
    // of their construction.
    static std::vector<const PanelCall*> calls;
    return calls;
}

PanelCall::PanelCall(EnumUIType uiType, const char* operation) : uiType(uiType), operation(operation) {
    // The list keeps bare pointers and drops none, so the object must last as long as the program.
    calls().push_back(this);
}

const PanelCall PanelCall::shopTab(EnumUIType::PanelShop, "PanelShop.OnClickMenu({})");
const PanelCall PanelCall::giftPage(EnumUIType::PanelGift, "PanelGift.Init({})");

const std::vector<const PanelCall*>& PanelCall::all() {
    return calls();
}

std::string PanelCall::text(int value) const {
    // shopTab.text(2) gives "PanelShop.OnClickMenu(2)".
    return fmt::format(fmt::runtime(operation), value);
}

void PanelCall::open(int value) const {
    UIManager::OpenUI(uiType);
    run(value);
}

void PanelCall::run(int value) const {
    if (Ref<Object> panel = UIManager::GetUIObject(uiType)) OperationCall(text(value)).run(*panel);
}
