#pragma once
#include <deque>

#include "engine/content/Template.h"
#include "framework/Game.h"

// Short messages to the player, one after the other. Its object is active only while there are some.
class PanelShowTips : public Component {
public:
    Template showWordTips;        // one toast, from the interface pool
    float showWordCD = 0.2f;      // game seconds from one toast to the next
    vec2 inMenus{0}, inFight{0};  // where they start: neither hides what one reads there
    FIELDS(showWordTips, showWordCD, inMenus, inFight)

    // `word` is in the player's language already. One that waits or can be read isn't said again.
    void ShowWordTips(const std::string& word);
    void HideAll();

    void frame() override;
    void disable() override;

private:
    bool isSaid(const std::string& word) const;
    void showNext();
    void hideWithTheLast();

    std::deque<std::string> words;            // that wait
    std::vector<Ref<Object>> specialAniList;  // toasts on the screen
    double showWordTm = 0;                    // game time from which the next may start
};
