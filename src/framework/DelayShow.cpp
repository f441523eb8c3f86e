#include "engine/core/Type.h"
#include "framework/Game.h"

// Shows groups of objects one after the other.
class DelayShow : public Component {
public:
    struct ShowObjs {
        std::vector<Ref<Object>> showObjs;
        float delayTime = 0;  // seconds from the start, not from the group before
        FIELDS(showObjs, delayTime)
    };
    std::vector<ShowObjs> showObjs;
    bool isUnscalTime = false;  // a pause doesn't stop it
    FIELDS(showObjs, isUnscalTime)

    void enable() override {
        lastTime = now();
        curIndex = 0;
        for (ShowObjs& group : showObjs)
            show(group, false);
    }
    void frame() override {
        if (curIndex < showObjs.size() && now() - lastTime > showObjs[curIndex].delayTime)
            show(showObjs[curIndex++], true);
    }

private:
    double now() const { return isUnscalTime ? Time::real() : Time::game(); }
    static void show(ShowObjs& group, bool isShown) {
        for (auto& object : group.showObjs)
            object->setActive(isShown);
    }

    double lastTime = 0;  // of the start
    size_t curIndex = 0;  // the group that waits
};
COMPONENT(DelayShow, Component)
