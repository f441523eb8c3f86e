#include "engine/draw/Camera.h"

#include "engine/core/Object.h"
#include "engine/draw/Screen.h"

namespace engine {

COMPONENT(Camera, Component)

static std::vector<Camera*> cameras;

vec3 View::toScreen(const vec3& world) const {
    vec4 at = toClip * vec4(world, 1);
    float distance = glm::dot(world - eye, forward);
    float w = std::abs(at.w) > 1e-6f ? at.w : 1e-6f;
    return vec3((vec2(at) / w + 1.f) * 0.5f * pixels, distance);
}

float View::pixelsPerUnitAt(const vec3& world) const {
    return orthographic ? pixelsPerUnit : pixelsPerUnit / std::max(glm::dot(world - eye, forward), nearPlane);
}

bool View::sees(const vec3& centre, float radius) const {
    // The planes of the picture's four sides and of the near end, from the rows of the matrix.
    auto row = [this](int i) { return vec4(toClip[0][i], toClip[1][i], toClip[2][i], toClip[3][i]); };
    vec4 x = row(0), y = row(1), z = row(2), w = row(3);
    for (const vec4& side : {w + x, w - x, w + y, w - y, w + z, w - z})
        if (glm::dot(side, vec4(centre, 1)) < -radius * glm::length(vec3(side))) return false;
    return true;
}

void Camera::enable() {
    cameras.push_back(this);
}

void Camera::disable() {
    std::erase(cameras, this);
}

const std::vector<Camera*>& Camera::all() {
    auto lower = [](Camera* a, Camera* b) { return a->depth < b->depth; };
    if (!std::is_sorted(cameras.begin(), cameras.end(), lower))
        std::stable_sort(cameras.begin(), cameras.end(), lower);
    return cameras;
}

Ref<Camera> Camera::main() {
    Camera* highest = nullptr;
    for (Camera* camera : all()) {
        if (camera->object().name() == "Main Camera") return camera;
        if (!camera->orthographic) highest = camera;
    }
    return highest;
}

float Camera::aspect() const {
    vec2 size = Screen::size();
    return size.x / std::max(size.y, 1.f);
}

View Camera::view() const {
    View view;
    view.pixels = Screen::size();
    view.eye = object().position();
    quat turn = object().rotation();
    view.forward = turn * vec3(0, 0, 1);
    view.right = turn * vec3(1, 0, 0);
    view.up = turn * vec3(0, 1, 0);
    view.orthographic = orthographic;
    view.nearPlane = nearPlane;
    // Rows of the turn back into the camera's own axes: a left-handed view, z into the picture.
    mat4 toCamera(vec4(view.right.x, view.up.x, view.forward.x, 0),
                  vec4(view.right.y, view.up.y, view.forward.y, 0),
                  vec4(view.right.z, view.up.z, view.forward.z, 0),
                  vec4(-glm::dot(view.right, view.eye), -glm::dot(view.up, view.eye),
                       -glm::dot(view.forward, view.eye), 1));
    mat4 lens;
    if (orthographic) {
        float width = halfHeight * aspect();
        lens = glm::orthoLH_NO(-width, width, -halfHeight, halfHeight, nearPlane, farPlane);
        view.pixelsPerUnit = view.pixels.y / 2 / halfHeight;
    } else {
        float angle = glm::radians(std::clamp(fieldOfView, 1.f, 179.f));
        lens = glm::perspectiveLH_NO(angle, aspect(), nearPlane, farPlane);
        view.pixelsPerUnit = view.pixels.y / 2 / std::tan(angle / 2);
    }
    view.toClip = lens * toCamera;
    view.fromClip = glm::inverse(view.toClip);
    return view;
}

Camera::Ray Camera::ray(const vec2& pixel) const {
    View seen = view();
    vec2 offset = (pixel - seen.pixels * 0.5f) / seen.pixelsPerUnit;
    vec3 aside = seen.right * offset.x + seen.up * offset.y;
    if (orthographic) return {seen.eye + aside, seen.forward};
    return {seen.eye, glm::normalize(seen.forward + aside)};
}

vec3 Camera::toWorld(const vec2& pixel, float distance) const {
    Ray way = ray(pixel);
    return way.from + way.direction * (distance / glm::dot(way.direction, object().forward()));
}

}  // namespace engine
