/*
 * Applies poses to objects and can undo them. bind() fills parts_, authored_ and shown_ with one
 * entry for each wanted part, all in the same order, and show() compares a pose with shown_ by
 * that index. release() shows the authored placements and empties the lists; it must come before
 * another bind(), which only appends.
 */
#include "engine/animation/PosedParts.h"

namespace engine {
namespace {

Ref<Object> findPart(Object& root, std::string_view path) {
    if (path == "self") return root;
    Ref<Object> found = root;
    for (std::string_view name : split(path, '/'))
        if (found) found = found->descendant(name);
    return found;
}

}  // namespace

void PosedParts::bind(Object& root, const std::vector<ClipPart>& parts) {
    bound_ = true;
    for (const ClipPart& wanted : parts) {
        Part& part = parts_.emplace_back();
        Placement& placement = authored_.emplace_back();
        part.object = findPart(root, wanted.path);
        // A missing part keeps its entry, so that the indices still match those of the poses.
        if (!part.object) continue;
        part.channels = wanted.channels;
        const Object& object = *part.object;
        placement = {
            object.localPosition(), object.localRotation(), object.localScale(), {}, object.active()};
        if (!(wanted.channels & Colored)) continue;
        for (Component* component : object.components()) {
            const Field* field = component->type().field("color");
            if (!field || field->type != &fieldType<Color>()) continue;
            part.colored = component;
            // Points into the component itself; show() uses it only while the reference `colored`
            // still holds.
            part.color = static_cast<Color*>(field->in(component));
            placement.color = *part.color;
            break;
        }
    }
    shown_ = authored_;
}

void PosedParts::release() {
    show(std::vector<Placement>(authored_));
    parts_.clear();
    authored_.clear();
    shown_.clear();
    bound_ = false;
}

void PosedParts::show(const std::vector<Placement>& pose) {
    bool anySwitched = false;
    // `pose` needs an entry for each bound part.
    for (size_t i = 0; i < parts_.size(); ++i) {
        Part& part = parts_[i];
        Object* object = part.object.get();
        if (!object) continue;
        const Placement& now = pose[i];
        Placement& old = shown_[i];
        if (part.channels & Moved && now.position != old.position) object->setLocalPosition(now.position);
        if (part.channels & Turned && now.rotation != old.rotation) object->setLocalRotation(now.rotation);
        if (part.channels & Sized && now.scale != old.scale) object->setLocalScale(now.scale);
        if (part.channels & Colored && part.colored && now.color != old.color) *part.color = now.color;
        if (part.channels & Shown && now.shown != old.shown) anySwitched = part.switched = true;
        // Remembers the pose, not what the object has, so changes by other code go unnoticed here.
        old = now;
    }
    if (!anySwitched) return;
    // Last, since switching runs other code, which may even take these parts away.
    for (size_t i = 0; i < parts_.size(); ++i)
        if (std::exchange(parts_[i].switched, false) && parts_[i].object)
            parts_[i].object->setActive(shown_[i].shown);
}

}  // namespace engine
