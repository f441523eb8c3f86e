/*
 * Keeps a list of short-lived particles, moves them on and paints them with a Brush. Switching on
 * starts a play, which resets the clocks and emits the burst; each frame then hands a time step to
 * advance(), which ages and moves what flies and, while the play runs, emits the stream. Where
 * staysBehind is set, emit() stores places and velocities in world space, otherwise in the
 * object's space; shift() and paint() rely on that, so changing the flag needs an empty list.
 */
#include "engine/draw/Particles.h"

#include "engine/animation/Calm.h"
#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/draw/Brush.h"

namespace engine {

COMPONENT(Particles, Renderer)

// The value of a row of keys, spread evenly over 0 to 1.
template <class T>
static T along(const std::vector<T>& keys, float share) {
    if (keys.empty()) return T();
    // Three keys and a share of 0.75 give place 1.5, half way from the second key to the third. At
    // share 1 the place is the last key, and next stays there instead of running past the end.
    float place = std::clamp(share, 0.f, 1.f) * float(keys.size() - 1);
    size_t key = std::min(size_t(place), keys.size() - 1), next = std::min(key + 1, keys.size() - 1);
    return lerp(keys[key], keys[next], place - float(key));
}

float Particles::between(vec2 range) {
    return range.x + (range.y - range.x) * random_.next();
}

vec3 Particles::anyDirection() {
    vec3 main = glm::length(direction) > 0 ? glm::normalize(direction) : vec3(0, 1, 0);
    float angle = glm::radians(spread);
    if (flat) {
        float turn = between({-angle, angle}), c = std::cos(turn), s = std::sin(turn);
        return {0, main.y * c - main.z * s, main.y * s + main.z * c};
    }
    // An even choice of the height z, not of the angle, spreads the directions evenly over the cap
    // of the sphere. A spread of 90 degrees gives z from 0 to 1, half the sphere; 180 gives all of
    // it.
    float z = between({std::cos(angle), 1}), round = between({0, 2 * glm::pi<float>()});
    float r = std::sqrt(std::max(0.f, 1 - z * z));
    // The helper axis must not be parallel to main, or the cross product would be zero and have no
    // direction.
    vec3 side = glm::normalize(glm::cross(main, std::abs(main.x) < 0.9f ? vec3(1, 0, 0) : vec3(0, 1, 0)));
    return main * z + (side * std::cos(round) + glm::cross(main, side) * std::sin(round)) * r;
}

void Particles::play() {
    playing_ = true;
    time_ = due_ = 0;
    emit(burst);
}

void Particles::stop() {
    playing_ = false;
}

void Particles::clear() {
    flying_.clear();
}

// What goes beyond most is dropped, not made up for later; with most at 0 or below nothing starts.
void Particles::emit(int count) {
    flying_.reserve(size_t(std::max(most, 0)));
    const mat4& place = object().worldMatrix();
    float scale = glm::length(vec3(place[1]));
    for (int i = 0; i < count && int(flying_.size()) < most; ++i) {
        Particle one;
        one.at = vec3(between({-0.5f, 0.5f}), between({-0.5f, 0.5f}), between({-0.5f, 0.5f})) * area;
        one.velocity = anyDirection() * between(speed);
        if (staysBehind) {
            // The 1 takes the object's position into the place; the 0 keeps it out of the
            // velocity, which is only turned and scaled.
            one.at = vec3(place * vec4(one.at, 1));
            one.velocity = vec3(place * vec4(one.velocity, 0));
        }
        one.age = 0;
        // Never 0, since paint() divides the age by it.
        one.life = std::max(between(life), 0.01f);
        // The object's scale goes in once: here for world space, in paint() for the object's own.
        one.diameter = between(diameter) * (staysBehind ? scale : 1);
        one.angle = spin == vec2(0) ? 0 : between({0, 360});
        one.spin = between(spin);
        flying_.push_back(one);
    }
}

void Particles::shift(const vec3& way) {
    if (!staysBehind) return;
    for (Particle& one : flying_)
        one.at += way;
}

bool Particles::alive() const {
    for (const Ref<Particles>& one : object().allBelow<Particles>())
        if (one->playing_ || !one->flying_.empty()) return true;
    return false;
}

void Particles::advance(float step, bool withChildren) {
    // The inner calls leave withChildren false; otherwise deeper ones would move several times.
    if (withChildren) {
        for (const Ref<Particles>& one : object().allBelow<Particles>())
            one->advance(step);
        return;
    }
    if (step <= 0) return;
    // The exponential makes the slowing independent of the frame rate: two steps of 0.05 s
    // multiply to the same factor as one of 0.1 s.
    float slower = std::exp(-drag * step);
    for (size_t i = 0; i < flying_.size();) {
        Particle& one = flying_[i];
        one.age += step;
        if (one.age >= one.life) {
            // The last one fills the gap and i stays, so that it gets its own step next. The order
            // in the list changes by this.
            one = flying_.back();
            flying_.pop_back();
            continue;
        }
        one.velocity.y -= gravity * step;
        one.velocity *= slower;
        one.at += one.velocity * step;
        one.angle += one.spin * step;
        ++i;
    }
    if (!playing_) return;
    time_ += step;
    // due_ carries the fraction over: at a rate of 25 and steps of 0.05 s it grows by 1.25, one
    // starts and 0.25 waits for the next frame.
    due_ += rate * step;
    emit(int(due_));
    due_ -= float(int(due_));
    if (time_ < duration) return;
    if (loop)
        play();
    else
        playing_ = false;
}

void Particles::enable() {
    Renderer::enable();
    play();
}

void Particles::disable() {
    Renderer::disable();
    playing_ = false;
    clear();
}

void Particles::frame() {
    const float step = realTime ? Time::realStep() : Time::gameStep();
    advance(object().get<Calm>() ? step * Calm::share() : step);
}

// Corners round the middle, one unit wide.
static std::span<const vec2> outline(Particles::Form form) {
    static const auto regular = [](int corners, float first) {
        std::vector<vec2> points;
        for (int i = 0; i < corners; ++i) {
            float angle = first + float(i) * 2 * glm::pi<float>() / float(corners);
            points.push_back(vec2(std::cos(angle), std::sin(angle)) * 0.5f);
        }
        return points;
    };
    // Built once at the first call, so the returned spans stay valid. The 45 degrees set the
    // square upright. No outline may have more than 14 corners, the room that paint() has for
    // them.
    static const std::vector<vec2> disc = regular(14, 0), square = regular(4, glm::pi<float>() / 4);
    static const std::vector<vec2> shard{{-0.5f, -0.2f}, {0.1f, -0.35f}, {0.5f, 0.1f}, {-0.1f, 0.3f}};
    static const std::vector<vec2> star = [] {
        // Uneven points, as drawn by hand.
        constexpr float reach[] = {0.5f, 0.42f, 0.5f, 0.4f, 0.47f, 0.43f, 0.5f};
        std::vector<vec2> points;
        for (int i = 0; i < 14; ++i) {
            float angle = float(i) * glm::pi<float>() / 7;
            points.push_back(vec2(std::cos(angle), std::sin(angle)) * (i % 2 ? 0.24f : reach[i / 2]));
        }
        return points;
    }();
    switch (form) {
        case Particles::Form::Square:
            return square;
        case Particles::Form::Shard:
            return shard;
        case Particles::Form::Star:
            return star;
        default:
            return disc;
    }
}

void Particles::paint(Brush& brush) {
    const mat4& place = object().worldMatrix();
    float scale = staysBehind ? 1 : glm::length(vec3(place[1]));
    Color tint = material.tint();
    for (const Particle& one : flying_) {
        float share = one.age / one.life;
        Color color = along(colors, share) * tint;
        float diameter = one.diameter * along(sizes, share) * scale;
        vec3 at = staysBehind ? one.at : vec3(place * vec4(one.at, 1));
        if (diameter <= 0 || color.a <= 0) continue;
        // Relies on the solid forms standing last in Form, as stage() does.
        if (form >= Form::Box) {
            mat4 turned =
                glm::rotate(glm::translate(mat4(1), at), glm::radians(one.angle), vec3(0.6f, 0.3f, 0.74f));
            SolidKind kind = form == Form::Box    ? SolidKind::Box
                             : form == Form::Ball ? SolidKind::Ball
                                                  : SolidKind::Spike;
            brush.solid(Solid::of(kind), turned, vec3(diameter), vec3(0), {color, true, 0.6f});
            continue;
        }
        vec3 screen;
        if (!brush.place(at, screen)) continue;
        float pixels = diameter * brush.view().pixelsPerUnitAt(at);
        std::array<vec2, 14> corners;
        if (form == Form::Streak) {
            // As long as the way of a few frames, pointed at its end.
            constexpr float seconds = 0.06f;
            vec3 tail;
            vec3 velocity = staysBehind ? one.velocity : vec3(place * vec4(one.velocity, 0));
            if (!brush.place(at - velocity * seconds, tail)) continue;
            vec2 way = vec2(screen) - vec2(tail);
            float length = glm::length(way);
            // So short a way gives no reliable direction, and a length of 0 would be divided by.
            if (length < 0.5f) continue;
            vec2 side = vec2(-way.y, way.x) / length * (pixels / 2);
            // A kite: the point at the tail, the full width across the particle, the tip half a
            // width ahead.
            corners[0] = vec2(tail);
            corners[1] = vec2(screen) - side;
            corners[2] = vec2(screen) + way / length * (pixels / 2);
            corners[3] = vec2(screen) + side;
            brush.flat(std::span(corners.data(), 4), screen.z, color);
            continue;
        }
        std::span<const vec2> shape = outline(form);
        float c = std::cos(glm::radians(one.angle)), s = std::sin(glm::radians(one.angle));
        auto draw = [&](float width, const Color& fill) {
            for (size_t i = 0; i < shape.size(); ++i)
                corners[i] = vec2(screen) +
                             vec2(shape[i].x * c - shape[i].y * s, shape[i].x * s + shape[i].y * c) * width;
            brush.flat(std::span(corners.data(), shape.size()), screen.z, fill, form != Form::Star);
        };
        if (form == Form::Ring) {
            // fine is one pixel as a share of the diameter, the width of the faded edges.
            float inner = 0.5f - lineWidth, fine = 1 / std::max(pixels, 1.f);
            for (size_t i = 0; i < shape.size(); ++i) {
                vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
                auto point = [&](vec2 p, float radius) {
                    return vec3(vec2(screen) + p * 2.f * radius * pixels, screen.z);
                };
                Color none{color.r, color.g, color.b, 0};
                brush.blend({point(a, inner), point(b, inner), point(b, 0.5f), point(a, 0.5f)},
                            {color, color, color, color});
                brush.blend({point(a, 0.5f), point(b, 0.5f), point(b, 0.5f + fine), point(a, 0.5f + fine)},
                            {color, color, none, none});
                brush.blend(
                    {point(a, inner - fine), point(b, inner - fine), point(b, inner), point(a, inner)},
                    {none, none, color, color});
            }
            continue;
        }
        // The outline is a larger shape under the fill: with a lineWidth of 0.15 it is 1.3 times
        // as wide, 0.15 standing out on each side.
        if (line.a > 0) draw(pixels * (1 + 2 * lineWidth), {line.r, line.g, line.b, line.a * color.a});
        draw(pixels, color);
    }
}

}  // namespace engine
