#pragma once
#include "engine/core/Action.h"
#include "engine/ui/Group.h"
#include "framework/Game.h"

// Things on a ring, one of them in front. A touch on another one turns the ring, step by step, the shorter
// way round.
class Carousel : public Component {
public:
    std::vector<Ref<Object>> item;
    std::vector<Ref<Object>> mark;  // on each item; shows on the one in front, while the ring rests
    // The places of the ring: the front, and on to the right. Larger things are drawn over smaller ones.
    std::vector<vec2> places;
    std::vector<float> sizes;
    std::vector<Ref<Group>> shade;  // over each item,
    std::vector<float> shades;      // and how strong it is at each place
    int front = 0;                  // the item that stands there
    Event<> leaves, rests;          // a turn begins, and is over
    FIELDS(item, mark, places, sizes, front, leaves, rests)
    OPTIONAL_FIELDS(shade, shades)

    void TurnTo(int item);  // nothing while it turns
    void Before();
    void Next();
    CALLABLE(TurnTo, Before, Next)

    void enable() override;

private:
    int count() const { return int(item.size()); }
    void place(float seconds);
    void showMark(bool isShown);
    Routine turn(int steps, bool isNext);

    RoutineHandle turning;
};
