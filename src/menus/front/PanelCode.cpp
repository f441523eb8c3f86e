/*
 * Takes a code from the input field and turns it into goods. Sure closes the panel and then goes
 * one of two ways: for players the code is sent off and showGoods handles the reply, for
 * developers runCommand carries the text out on the spot. Both report through the main menu,
 * because this panel is closed by then.
 */
#include "menus/front/PanelCode.h"

#include <sstream>

#include "data/Numbers.h"
#include "data/Payment.h"
#include "framework/DebugUtil.h"
#include "framework/start/InitSet.h"
#include "menus/front/PanelMain.h"
#include "menus/Menus.h"
#include "sdk/GRewardItem.h"
#include "sdk/LChannelID.h"
#include "sdk/LPomvara.h"

COMPONENT(PanelCode, Component)

void PanelCode::enable() {
    back.push(*this, [this] {
        playClick();
        Exit();
    });
    cdkeyInput->setText("");
    paste->setActive(LChannelID::Is7162());
}

void PanelCode::Paste() {
    LPomvara::Instance->GetClipboardContent(
        {this, [this](const std::string& text) { cdkeyInput->setText(text); }});
}

void PanelCode::Sure() {
    std::string text = cdkeyInput->text;
    Ref<PanelMain> menu = object().getUpward<PanelMain>();
    Exit();
    // A reference, so setting it below changes InitSet itself and later codes are taken as
    // commands too.
    bool& isDeveloper = InitSet::instance->isTestCode;
    if (!TestCode.empty() && text == TestCode) isDeveloper = true;
    if (!isDeveloper) {
        // The reply may come when the menu is gone. The callback therefore holds a Ref and looks
        // at it before use.
        LPomvara::Instance->GetCDKeyData(text, [menu](bool ok, const std::string& reply) {
            if (menu) showGoods(ok, reply, *menu);
        });
    } else if (!runCommand(text, *menu)) {
        menu->ShowNotice("CODE_INVALID");
    }
    DataManager::Instance->SetSaveData();
}

// The goods are the player's already.
void PanelCode::showGoods(bool ok, const std::string& reply, PanelMain& menu) {
    if (!ok) return menu.ShowNotice("CODE_INVALID");
    std::vector<itemGet> goods;
    for (const GRewardItem& reward : GRewardItem::ParseReply(reply)) {
        DebugUtil::Info(fmt::format("code:{}_{}_{}", int(reward.type), reward.itemId, reward.count));
        // Rewards of other types are logged but don't appear among the goods shown.
        if (reward.type == GRewardType::添加物品) goods.push_back({ItemIdEnum(reward.itemId), reward.count});
    }
    DataManager::Instance->AwardGetShow(goods);
}

bool PanelCode::runCommand(const std::string& text, PanelMain& menu) {
    std::istringstream words(text);
    std::string command;
    int first = 0, second = 0;
    // Numbers that are missing or unreadable end as 0, which the checks for > 0 turn down: "item
    // 86" has no count and is answered as an invalid code.
    words >> command >> first >> second;
    DataManager& data = *DataManager::Instance;
    if (command == "item" && first > 0 && second > 0) {
        Payment::AddItem(first, second);
        data.AwardGetShow({{ItemIdEnum(first), second}});
    } else if (command == "levels" && first > 0) {
        // The command counts from one, the call from zero: "levels 10" passes 9.
        data.AllUnLock(first - 1);
        menu.ShowNotice("CODE_DONE");
    } else if (command == "stones") {
        for (int stone = DataManager::StoneStar; stone <= DataManager::StoneEnd; ++stone)
            Payment::AddItem(stone, 1);
        menu.ShowNotice("CODE_DONE");
    } else {
        return false;
    }
    return true;
}
