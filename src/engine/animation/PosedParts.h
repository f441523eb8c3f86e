#pragma once
#include <span>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Object.h"

namespace engine {

// The objects that clips move, and how they were authored.
class PosedParts {
public:
    // Looks the parts up below `root`. One that it hasn't is left out.
    void bind(Object& root, const std::vector<ClipPart>& parts);
    // Puts all parts back as they were authored, and forgets them.
    void release();
    bool bound() const { return bound_; }

    std::span<const Placement> authored() const { return authored_; }
    const std::vector<Placement>& shown() const { return shown_; }
    // Changes only what differs from the last pose, so that other code may move a part that rests.
    void show(const std::vector<Placement>& pose);

private:
    struct Part {
        Ref<Object> object;
        unsigned channels = 0;
        Ref<Component> colored;  // a component with a field "color"
        Color* color = nullptr;  // that field
        bool switched = false;   // to be switched on or off by the running show()
    };
    std::vector<Part> parts_;
    std::vector<Placement> authored_, shown_;
    bool bound_ = false;
};

}  // namespace engine
