/*
 * Shows things in a ring of fixed places, with `front` as the index of the one at place 0. A turn
 * moves `front` by single steps and lets place() slide everything along; Before() and Next() go
 * through TurnTo() as well.
 */
#include "menus/classic/Carousel.h"

#include "engine/animation/Tween.h"

COMPONENT(Carousel, Component)

void Carousel::enable() {
    if (places.size() < item.size() || sizes.size() < item.size() || mark.size() < item.size()) {
        Log::error("{}: {} things need as many places, sizes and marks", object().path(), item.size());
        // At least one list is shorter here, so this only ever cuts things off.
        item.resize(std::min({places.size(), sizes.size(), mark.size()}));
    }
    front = std::clamp(front, 0, std::max(count() - 1, 0));
    place(0);
    showMark(true);
}

void Carousel::place(float seconds) {
    std::vector<size_t> bySize(item.size());
    std::iota(bySize.begin(), bySize.end(), 0);
    std::ranges::stable_sort(bySize, {}, [this](size_t place) { return sizes[place]; });
    for (size_t place : bySize) {
        size_t index = (size_t(front) + place) % item.size();
        Object& one = *item[index];
        // Goes to the end of its siblings. As the smallest come first, the largest ends up last.
        one.setIndexInParent(count());
        if (index < shade.size() && place < shades.size()) shade[index]->alpha = shades[place];
        vec3 goal(places[place], 0), size(sizes[place]);
        // An older tween would pull it away from the new goal.
        Tweens::stop(one);
        if (seconds > 0) {
            Tweens::moveLocal(one, goal, seconds).ease(Ease::Linear);
            Tweens::scale(one, size, seconds).ease(Ease::Linear);
        } else {
            one.setLocalPosition(goal);
            one.setLocalScale(size);
        }
    }
}

void Carousel::showMark(bool isShown) {
    for (size_t i = 0; i < mark.size(); ++i)
        mark[i]->setActive(isShown && int(i) == front);
}

Routine Carousel::turn(int steps, bool isNext) {
    constexpr float seconds = 0.5f;  // for each step
    showMark(false);
    leaves();
    for (; steps > 0; --steps) {
        // Adding count() - 1 steps back without going negative: of 5, 0 becomes 4.
        front = (front + (isNext ? 1 : count() - 1)) % count();
        place(seconds);
        co_await gameSeconds(seconds);
    }
    showMark(true);
    rests();
}

void Carousel::TurnTo(int index) {
    int ahead = (index - front + count()) % count();
    // Calls during a turn are dropped, not queued.
    if (ahead == 0 || !turning.done()) return;
    // Takes the shorter way, forward on a tie. Of 5 with front 4, index 1 is 2 ahead; index 2 is 3
    // ahead, so it goes 2 back.
    bool isNext = ahead <= count() / 2;
    turning = start(turn(isNext ? ahead : count() - ahead, isNext));
}

void Carousel::Before() {
    TurnTo((front + count() - 1) % count());
}

void Carousel::Next() {
    TurnTo((front + 1) % count());
}
