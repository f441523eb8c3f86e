/*
 * Moves the camera along one axis by a fading sine, a step each frame, then puts it back and calls
 * `done`.
 */
#include "level/camera/CameraSwing.h"

Routine swingCamera(Ref<Object> camera, CameraShakeType kind, float strength, float attenuation, float least,
                    float quarter, Action<> done) {
    strength = std::abs(strength), attenuation = std::abs(attenuation), least = std::abs(least);
    int axis = kind == CameraShakeType::DepthShark ? 0 : kind == CameraShakeType::VerticalShark ? 1 : 2;
    float origin = camera->localPosition()[axis];
    auto shift = [&](float way) {
        vec3 place = camera->localPosition();
        place[axis] = origin + way;
        camera->setLocalPosition(place);
    };
    constexpr int mostSwings = 20;  // for one that hardly fades
    // The first swing runs even if it isn't above `least`. Strength 1, attenuation 0.5 and least
    // 0.2 give swings of 1, 0.5 and 0.25; 0.125 ends it.
    for (int i = 0; i < mostSwings && (i == 0 || strength > least); ++i, strength *= 1 - attenuation)
        for (float time = 0; time < 4 * quarter; time += Time::gameStep()) {
            shift(strength * std::sin(time / quarter * glm::half_pi<float>()));
            co_await nextFrame();
        }
    shift(0);
    done();
}
