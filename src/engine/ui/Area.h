#pragma once
#include "engine/core/Component.h"
#include "engine/core/Object.h"
#include "engine/core/Type.h"
#include "engine/draw/Rect.h"

namespace engine {

// A point of a rectangle: (0, 0) is its lower left corner, (1, 1) the upper right. Content may write numbers
// or words: "0.5 1", "top", "bottom left", "center".
struct Spot {
    vec2 at{0.5f};
};

// A size of its own and a share of the parent's size. In content: "200 60", "100% 40", "100%-32 50%".
struct Extent {
    vec2 own{100}, share{0};
};

template <>
struct FieldReader<Spot> {
    static constexpr const char* name = "place in the parent (\"top left\", \"0.5 1\")";
    static Spot read(std::string_view text);
};
template <>
struct FieldReader<std::optional<Spot>> {
    static constexpr const char* name = FieldReader<Spot>::name;
    static std::optional<Spot> read(std::string_view text) { return FieldReader<Spot>::read(text); }
};
template <>
struct FieldReader<Extent> {
    static constexpr const char* name = "width and height (\"200 60\", \"100%-32 40\")";
    static Extent read(std::string_view text);
};

// The rectangle of an interface object, in panel units. Its pivot stands at an offset from an anchor in the
// parent's rectangle, so that it keeps its place when the parent's size changes. That place is the object's
// local position: writing either one moves the other.
//
// An object without an area counts as one with its parent's.
//
// Content writes all this on the object itself: <object at="0 -16" size="100%-32 40" anchor="top">.
class Area : public Component {
public:
    // The object's area, added when it has none.
    static Area& of(Object& object);

    // Where in the parent's rectangle the offset begins.
    vec2 anchor() const { return anchor_.at; }
    void setAnchor(vec2 anchor);
    // The point of the own rectangle that stands there. Turning and scaling go round it. Until it is set, it
    // is the anchor's: what hangs at the parent's upper edge hangs there by its own upper edge.
    vec2 pivot() const { return pivot_ ? pivot_->at : anchor_.at; }
    void setPivot(vec2 pivot);
    vec2 offset() const;
    void setOffset(vec2 offset);
    void setOffsetX(float x) { setOffset({x, offset().y}); }
    void setOffsetY(float y) { setOffset({offset().x, y}); }

    vec2 size() const;
    vec2 ownSize() const { return size_.own; }  // without the parent's share
    void setSize(vec2 own);

    // Around the object's own place.
    Rect rect() const;
    vec3 centre() const;  // in the world

    void wake() override { settle(); }
    void parentChanged(Keep kept) override;

    template <class Collector>
    void eachField(Collector& collector) {
        collector.field("at", at_);
        collector.field("size", size_);
        collector.field("anchor", anchor_);
        collector.field("pivot", pivot_);
    }

private:
    Area* parentArea() const;
    vec2 anchorPoint() const;  // from the parent object's place
    // Takes the place that content wrote; so do the areas below, also inactive ones.
    void settle();
    // Moves with the parent's rectangle; so do the areas below.
    void follow();
    static void childrenFollow(const Object& object);

    Spot anchor_;
    std::optional<Spot> pivot_;
    Extent size_;
    vec2 at_{0};           // the offset that content wrote, until it is taken
    vec2 anchorPoint_{0};  // when it was last placed
    bool settled_ = false;
};

}  // namespace engine
