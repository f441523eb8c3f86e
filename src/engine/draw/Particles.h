#pragma once
#include <vector>

#include "engine/core/Random.h"
#include "engine/draw/Renderer.h"

namespace engine {

// Small things that fly about for a moment: sparks, splinters, dust, stars of a blow. They start whenever
// their object is shown.
class Particles : public Renderer {
public:
    enum class Form { Disc, Square, Star, Shard, Ring, Streak, Box, Ball, Spike };
    Form form = Form::Disc;
    int burst = 0;       // at once, at the start of each play
    float rate = 0;      // and then each second
    float duration = 1;  // of one play, seconds
    bool loop = false;
    int most = 100;         // at the same time
    vec2 life{0.3f, 0.6f};  // seconds, from and to, as in the next three
    vec2 speed{1, 3};       // units a second
    vec2 diameter{0.1f, 0.2f};
    vec2 spin{0, 0};                     // degrees a second
    vec3 direction{0, 1, 0};             // in the object's space
    float spread = 180;                  // degrees off the direction
    bool flat = false;                   // flies in the side view's plane only
    vec3 area{0};                        // size of the box round the object in which they start
    float gravity = 0;                   // units a second, each second
    float drag = 0;                      // share of the speed lost in a second
    std::vector<float> sizes{1, 0};      // times the diameter, evenly over the life
    std::vector<Color> colors{Color()};  // evenly over the life
    Color line{0, 0, 0, 0};              // of the outline; clear: none
    float lineWidth = 0.15f;             // of the diameter
    bool staysBehind = true;             // when the object moves on
    bool realTime = false;
    FIELDS(form, burst, rate, duration, loop, most, life, speed, diameter, spin, direction, spread, flat,
           area, gravity, drag, sizes, colors, line, lineWidth, staysBehind, realTime)
    CALLABLE(play, stop, clear)

    void play();   // from the start; what flies already goes on
    void stop();   // starts no more; what flies goes on
    void clear();  // takes away all that flies
    void emit(int count);
    void shift(const vec3& way);  // takes along what it left behind
    bool playing() const { return playing_; }
    // Whether it plays or something still flies, here or in Particles below this object.
    bool alive() const;
    int count() const { return int(flying_.size()); }
    // Moves on by this many seconds, with all Particles below this object on request.
    void advance(float step, bool withChildren = false);

    void enable() override;
    void disable() override;
    void frame() override;
    Stage stage() const override { return form >= Form::Box ? Stage::Solid : Stage::Soft; }
    void paint(Brush& brush) override;

private:
    struct Particle {
        vec3 at, velocity;
        float age, life, diameter, angle, spin;
    };
    float between(vec2 range);
    vec3 anyDirection();
    std::vector<Particle> flying_;
    float time_ = 0;  // since the start of the play
    float due_ = 0;   // part of the next one of the stream
    bool playing_ = false;
    SideRandom random_{uint32_t(reinterpret_cast<uintptr_t>(this) >> 4)};
};

}  // namespace engine
