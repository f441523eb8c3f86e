#pragma once
#include "framework/Game.h"

// Where a gift may open by itself.
enum class GiftBoxPathEnum {
    Path_RoleChose = 1,
    Path_PetChose = 2,
    Path_GameSuccess = 3,
    Path_GameFalied = 4
};

// The rules by which gift pages open by themselves. They come from the publisher when the player's data
// starts, and count anew at each start of the game.
class ShowGiftBox : public Component {
public:
    static Ref<ShowGiftBox> self;

    // Rules are joined by commas, each four numbers: which gift, where, how often of a hundred, how many
    // times.
    void GetShowGiftBoxData(const std::string& data);
    // Rolls the rules of a screen. Answers whether a page opened.
    bool beShowGiftBox(GiftBoxPathEnum path);
    // Opens the page of a kind of gift, unless the player has it.
    void openGiftBox(int kind);

    void wake() override { self = this; }

private:
    struct Rule {
        int kind, path, chance, left;
    };
    std::vector<Rule> showGiftBoxData;
};
