#include "battle_ui/MovePads.h"
#include "combat/Player.h"
#include "framework/start/GameManager.h"

// An older control: the knob itself is dragged, and springs back. It moves the hero wherever it stands.
class JoyStic : public MovePad {
public:
    float MoveMaxDistance = 80;    // the knob's way, in panel units
    float ActiveMoveDistance = 1;  // nearer to its place it counts as let go
    FIELDS(MoveMaxDistance, ActiveMoveDistance)

    // Up and down count for nothing.
    int direction() const override {
        constexpr float sideways = 0.25f;  // share of the way
        float distance = glm::length(way);
        if (distance <= ActiveMoveDistance || std::abs(way.x) <= sideways * distance) return 0;
        return way.x > 0 ? 1 : -1;
    }
    void letGo() override { moveTo(vec2(0)); }
    void drag(Pointer& pointer) override {
        vec2 next = way + pointer.movementOn(Area::of(object()));
        float distance = glm::length(next);
        moveTo(distance > MoveMaxDistance ? next * (MoveMaxDistance / distance) : next);
    }
    void dragEnd(Pointer&) override { letGo(); }
    void disable() override { letGo(); }
    void frame() override {
        if (Player::Instance && GameManager::gamestate == GameState::GameRun) runHero(direction(), isRunning);
    }

private:
    void moveTo(vec2 next) {
        Area& knob = Area::of(object());
        knob.setOffset(knob.offset() + next - way);
        way = next;
    }
    vec2 way{0};  // from its place
    bool isRunning = false;
};
COMPONENT(JoyStic, MovePad)
