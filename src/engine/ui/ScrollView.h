#pragma once
#include "engine/core/Action.h"
#include "engine/ui/Area.h"
#include "engine/ui/PointerTarget.h"

namespace engine {

// Lets a finger move a content that is larger than the view. The content runs on when it is let go, can be
// pulled a little past its ends and springs back.
class ScrollView : public PointerTarget {
public:
    Ref<Area> content;
    bool horizontal = false, vertical = true;
    bool inertia = true;  // runs on when the finger leaves
    // At most once a frame, with the new position.
    Event<vec2> changed;
    FIELDS(content, horizontal, vertical, inertia, changed)

    // 0 at the left and lower end, 1 at the right and upper one; beyond them while it is pulled past an end.
    vec2 position() const;
    void setPosition(vec2 position);
    void setHorizontalPosition(float x) { setPosition({x, position().y}); }
    void setVerticalPosition(float y) { setPosition({position().x, y}); }
    void stop() { speed_ = vec2(0); }

    // Other components may hand the drags that they get to these three.
    void dragBegin(Pointer& pointer) override;
    void drag(Pointer& pointer) override;
    void dragEnd(Pointer& pointer) override;
    void pointerDown(Pointer& pointer) override;
    void wheel(Pointer& pointer) override;

    void enable() override;
    void lateFrame() override;
    void disable() override { held_ = false; }

private:
    // Local positions of the content when its left and upper ends meet those of the view, and when the others
    // do.
    struct Range {
        vec2 first, last;
        vec2 held(vec2 place) const {
            return glm::clamp(place, glm::min(first, last), glm::max(first, last));
        }
    };
    Range range() const;
    const Area& view() const;
    vec2 place() const;
    void setPlace(vec2 place);
    void settle();

    vec2 speed_{0};      // panel units a second
    vec2 wanted_{0};     // where the finger would have the content if it had no ends
    vec2 lastPlace_{0};  // in the last frame
    bool held_ = false;
};

}  // namespace engine
