#pragma once
#include <deque>

#include "engine/content/Template.h"
#include "framework/Game.h"

// Short messages to the player, one after the other. Its object is active only while there are some.
class PanelShowTips : public Component {
public:
    // Where toasts hide nothing that one reads.
    struct Place {
        vec2 end{0};       // from the screen's middle, in panel units, as the next two
        float rise = 0;    // from so far below they come
        float widest = 0;  // smaller letters keep long ones within it
        FIELDS(end, rise, widest)
    };

    Template showWordTips;    // one toast, from the interface pool
    float showWordCD = 0.2f;  // game seconds from one toast to the next
    Place inMenus, inFight;
    Place inLists;  // pages that are full of goods below their tabs
    FIELDS(showWordTips, showWordCD, inMenus, inFight, inLists)

    // `word` is in the player's language already. One that waits or can be read isn't said again.
    void ShowWordTips(const std::string& word);
    void HideAll();

    void frame() override;
    void disable() override;

private:
    const Place& place() const;
    bool isSaid(const std::string& word) const;
    void showNext();
    void hideWithTheLast();

    std::deque<std::string> words;            // that wait
    std::vector<Ref<Object>> specialAniList;  // toasts on the screen
    double showWordTm = 0;                    // game time from which the next may start
};
