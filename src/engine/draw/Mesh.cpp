/*
 * Turns the fields of parts into solids and styles for the brush. A style starts with the part's
 * own colours, then takes on the part's material and after it that of the nearest figure around
 * it. A snapshot stores finished styles along with places relative to itself, and puts its own
 * material on top when it paints.
 */
#include "engine/draw/Mesh.h"

#include "engine/core/Object.h"

namespace engine {

COMPONENT(Mesh, Renderer)
COMPONENT(Figure, Renderer)
COMPONENT(Snapshot, Renderer)

static Figure* figureAround(Object& part) {
    // Begins with the part's own object and goes up, so the innermost living figure wins.
    for (Ref<Object> object = &part; object; object = object->parent())
        for (Component* component : object->components())
            if (Figure* figure = castTo<Figure>(*component); figure && figure->alive()) return figure;
    return nullptr;
}

// A material's tint, glow and ghostly look on top of a style.
static void apply(const Material& material, Brush::Style& style) {
    style.color = style.color * material.tint();
    // Up to 1 the power sets the glow alone; what is above 1 also pulls the body's colour towards
    // the rim. With 1.5 the glow is 1 and the colour goes half the way; from 1.8 on it stops at
    // 0.8, so some of the own colour stays.
    if (float power = material.rimPower(); power > 0) {
        Color rim = material.rim();
        style.glow = std::min(power, 1.f);
        style.glowColor = rim;
        constexpr float most = 0.8f;
        // With the same alpha at both ends the blend leaves the opacity as it was.
        rim.a = style.color.a;
        style.color = lerp(style.color, rim, std::clamp(power - 1, 0.f, most));
    }
    if (material.look == Material::Look::Ghost) {
        constexpr float bodyOpacity = 0.35f;
        const Color& rim = material.rim();
        float strength = std::clamp(material.intensity(), 0.f, 1.f);
        style.ghost = true;
        style.lit = false;
        // Replaces the colour and opacity gathered so far instead of multiplying them. The ink's
        // alpha is the inverse of bodyOpacity, so the product of both alphas is rim.a * strength
        // again.
        style.color = {rim.r, rim.g, rim.b, rim.a * bodyOpacity * strength};
        style.inkColor = {rim.r, rim.g, rim.b, 1 / bodyOpacity};
    }
}

const Solid& Mesh::solid() const {
    if (shape != SolidKind::Polygon) return Solid::of(shape);
    // Compares the points themselves, since the field may be changed at any time without notice;
    // the polygon is built anew only when they differ.
    if (!polygon_ || polygonPoints_ != points) {
        polygon_ = Solid::polygon(points);
        polygonPoints_ = points;
    }
    return *polygon_;
}

Brush::Style Mesh::style() const {
    Brush::Style style{color, lit, ink};
    apply(material, style);
    if (Figure* figure = figureAround(object())) {
        apply(figure->material, style);
        // Has to follow apply(), because a ghostly material writes the alpha afresh.
        if (!figure->visible) style.color.a = 0;
    }
    return style;
}

void Mesh::paint(Brush& brush) {
    // Of polygons that share a side the thickest covers it: they would flicker there. It comes forward by
    // less than what others show on its front.
    constexpr float share = 0.0003f;  // of its distance, for each unit
    // A size.x of 2 gives a factor of 0.9994, one of 1 gives 0.9997: the thicker polygon ends up
    // closer.
    if (shape == SolidKind::Polygon) brush.closeness *= 1 - share * size.x;
    brush.solid(solid(), object().worldMatrix(), size, offset, style());
}

void Snapshot::take(Object& figure) {
    parts_.clear();
    // Places are kept relative to this object, and paint() multiplies them by its matrix of that
    // moment: the whole group follows the object but no longer the figure.
    const mat4 toOwn = glm::inverse(object().worldMatrix());
    for (const Ref<Mesh>& mesh : figure.allBelow<Mesh>()) {
        if (!mesh->running() || !mesh->visible) continue;
        Part part{&mesh->solid(), nullptr,      toOwn * mesh->object().worldMatrix(),
                  mesh->size,     mesh->offset, mesh->style()};
        if (mesh->shape == SolidKind::Polygon) part.kept = Solid::polygon(mesh->points);
        parts_.push_back(part);
    }
}

void Snapshot::paint(Brush& brush) {
    for (const Part& part : parts_) {
        // Works on a copy, so that the material doesn't pile up on the stored style from one
        // picture to the next.
        Brush::Style style = part.style;
        apply(material, style);
        if (style.ghost) style.inkColor.a = style.glow = 0;  // one flat tone
        brush.solid(*part.solid, object().worldMatrix() * part.place, part.size, part.offset, style);
    }
}

}  // namespace engine
