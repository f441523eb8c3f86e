#include "engine/core/Type.h"
#include "framework/Game.h"
#include "framework/Tool.h"

// Lets what its object shows appear a little later than the object is switched on. The object itself is
// active all the while, so that hiding it calls the appearance off.
class Delay : public Component {
public:
    float delayTime = 1;  // game seconds
    FIELDS(delayTime)

    void enable() override {
        for (Component* component : object().components())
            if (component != this && component->enabled()) components.push_back(*component);
        for (Object* child : object().children())
            if (child->active()) children.push_back(*child);
        switchAll(false);
        Tool::SetCoroutine(
            *this, [this] { show(); }, delayTime);
    }
    void disable() override { show(); }

private:
    void show() {
        switchAll(true);
        components.clear();
        children.clear();
    }
    void switchAll(bool isOn) {
        for (auto& component : components)
            if (component) component->setEnabled(isOn);
        for (auto& child : children)
            if (child) child->setActive(isOn);
    }

    std::vector<Ref<Component>> components;  // that wait, and
    std::vector<Ref<Object>> children;
};
COMPONENT(Delay, Component)
