/*
 * Places interface rectangles by keeping each object's local position at its anchor point plus an
 * offset. Settling applies the offset from content once; from then on the offset is read back from
 * the position. When a rectangle changes, the areas below are told to follow: they find their new
 * anchor point, move by the difference, and pass the change on if their own size depends on it.
 */
#include "engine/ui/Area.h"

#include "engine/content/ObjectAttributes.h"

namespace engine {
COMPONENT(Area, Component)
OBJECT_ATTRIBUTES(Area, at, size, anchor, pivot)

Spot FieldReader<Spot>::read(std::string_view text) {
    static constexpr std::pair<std::string_view, vec2> words[] = {{"left", {0, 0.5f}},
                                                                  {"right", {1, 0.5f}},
                                                                  {"top", {0.5f, 1}},
                                                                  {"bottom", {0.5f, 0}},
                                                                  {"center", {0.5f, 0.5f}}};
    // A single digit anywhere makes the whole text count as numbers.
    if (text.find_first_of("0123456789") != text.npos) {
        Spot spot;
        readNumbers(text, &spot.at[0], 2);
        return spot;
    }
    Spot spot;
    for (std::string_view word : split(text, ' ')) {
        auto found = std::find_if(std::begin(words), std::end(words),
                                  [&](auto& known) { return known.first == word; });
        if (found == std::end(words)) throw FieldError(fmt::format("\"{}\" is no side", word));
        // A 0.5 in the table means that the word says nothing about this axis. So "top left" takes
        // y = 1 from the one and x = 0 from the other, in either order.
        for (int i = 0; i < 2; ++i)
            if (found->second[i] != 0.5f) spot.at[i] = found->second[i];
    }
    return spot;
}

Extent FieldReader<Extent>::read(std::string_view text) {
    auto parts = split(text, ' ');
    if (parts.size() != 2) throw FieldError("needs a width and a height");
    Extent extent;
    for (int i = 0; i < 2; ++i) {
        std::string_view part = parts[size_t(i)];
        size_t percent = part.find('%');
        // "100%-32" gives a share of 1 and an own size of -32, which is 168 in a parent 200 wide.
        // A bare "100%" leaves 0 as own size.
        if (percent != part.npos) extent.share[i] = float(readNumber(part.substr(0, percent)) / 100);
        std::string_view own = percent == part.npos ? part : part.substr(percent + 1);
        if (own.starts_with('+')) own.remove_prefix(1);
        extent.own[i] = own.empty() ? 0 : float(readNumber(own));
    }
    return extent;
}

Area& Area::of(Object& object) {
    Ref<Area> area = object.get<Area>();
    if (!area) area = object.add<Area>();
    // Does nothing if the area has settled already; otherwise the caller would get one without its
    // final place.
    area->settle();
    return *area;
}

Area* Area::parentArea() const {
    Ref<Object> parent = object().parent();
    return parent ? parent->getUpward<Area>().get() : nullptr;
}

vec2 Area::anchorPoint() const {
    const Area* parent = parentArea();
    // Measured from the parent's pivot, where its object stands. For an anchor of (0.5, 1) in a
    // parent of 200 by 100 with a centred pivot this is (0, 50).
    return parent ? (anchor() - parent->pivot()) * parent->size() : vec2(0);
}

void Area::settle() {
    // The offset from content is added to the position, so a second run would move the object
    // twice.
    if (settled_) return;
    settled_ = true;
    anchorPoint_ = anchorPoint();
    vec2 place = vec2(object().localPosition()) + anchorPoint_ + at_;
    object().setLocalPosition(vec3(place, object().localPosition().z));
    childrenFollow(object());
}

void Area::follow() {
    if (!settled_) return settle();
    vec2 point = anchorPoint();
    if (point != anchorPoint_) {
        // Read before the anchor point changes, because it is measured from the old one. If that
        // point rises from 50 to 80, an offset of -16 moves the object from 34 to 64.
        vec2 offset = this->offset();
        anchorPoint_ = point;
        setOffset(offset);
    }
    // A size without a share doesn't depend on the parent, so nothing below needs to move.
    if (size_.share != vec2(0)) childrenFollow(object());
}

void Area::childrenFollow(const Object& object) {
    for (Object* child : object.children()) {
        if (Ref<Area> area = child->get<Area>())
            area->follow();
        else
            childrenFollow(*child);
    }
}

void Area::parentChanged(Keep kept) {
    if (!settled_) return;
    // To stay in place in the world, the area takes the new anchor point first; follow() then sees
    // no difference, and the offset changes instead of the position.
    if (kept == Keep::World) anchorPoint_ = anchorPoint();
    follow();
}

vec2 Area::offset() const {
    return vec2(object().localPosition()) - anchorPoint_;
}

void Area::setOffset(vec2 offset) {
    object().setLocalPosition(vec3(anchorPoint_ + offset, object().localPosition().z));
}

void Area::setAnchor(vec2 anchor) {
    anchor_.at = anchor;
    follow();
    // Without a pivot of its own the area uses the anchor as one, so its rectangle shifts around
    // the object and the areas inside must be placed again.
    if (!pivot_) childrenFollow(object());
}

void Area::setPivot(vec2 pivot) {
    pivot_ = Spot{pivot};
    // The object stays where it is, but its rectangle moves around it, and with it the anchor
    // points of the areas below.
    childrenFollow(object());
}

vec2 Area::size() const {
    if (size_.share == vec2(0)) return size_.own;
    const Area* parent = parentArea();
    return parent ? size_.own + size_.share * parent->size() : size_.own;
}

void Area::setSize(vec2 own) {
    if (own == size_.own) return;
    size_.own = own;
    childrenFollow(object());
}

Rect Area::rect() const {
    // A size of 200 by 60 with the pivot (0.5, 1) reaches from (-100, -60) to (100, 0).
    vec2 size = this->size(), corner = -pivot() * size;
    return {corner, corner + size};
}

vec3 Area::centre() const {
    return object().toWorld(vec3(rect().centre(), 0));
}

}  // namespace engine
