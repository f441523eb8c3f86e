#include "engine/animation/Tween.h"
#include "engine/core/Type.h"
#include "framework/Game.h"

// Lets its object appear a little later than it is switched on.
class Delay : public Component {
public:
    float delayTime = 1;  // game seconds
    FIELDS(delayTime)

    void enable() override {
        if (std::exchange(isDue, false)) return;
        object().setActive(false);
        wait.stop();
        wait = Tweens::number(*this, 0, 1, delayTime, [](float) {}).onDone([this] {
            isDue = true;
            object().setActive(true);
        });
    }

private:
    Tween wait;  // goes on while the object is inactive
    bool isDue = false;
};
COMPONENT(Delay, Component)
