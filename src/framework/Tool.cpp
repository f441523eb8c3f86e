#include "framework/Tool.h"

RoutineHandle Tool::SetCoroutine(Component& host, Action<> action, float delay, bool isIgnoreTimeScale) {
    return host.start([action, delay, isIgnoreTimeScale]() -> Routine {
        co_await (isIgnoreTimeScale ? realSeconds(delay) : gameSeconds(delay));
        action();
    });
}

static void setWorld(Object& object, int axis, float value) {
    vec3 position = object.position();
    position[axis] = value;
    object.setPosition(position);
}

static void setLocal(Object& object, int axis, float value) {
    vec3 position = object.localPosition();
    position[axis] = value;
    object.setLocalPosition(position);
}

void Tool::SetPositionX(Object& object, float value) {
    setWorld(object, 0, value);
}
void Tool::SetPositionY(Object& object, float value) {
    setWorld(object, 1, value);
}
void Tool::SetPositionZ(Object& object, float value) {
    setWorld(object, 2, value);
}
void Tool::SetLocalPositionX(Object& object, float value) {
    setLocal(object, 0, value);
}
void Tool::SetLocalPositionY(Object& object, float value) {
    setLocal(object, 1, value);
}
void Tool::SetLocalPositionZ(Object& object, float value) {
    setLocal(object, 2, value);
}

std::array<vec3, 11> MyBezier::GetBezier(const Object& p0, const Object& p1, const Object& p2) {
    std::array<vec3, 11> points;
    vec3 from = p0.position(), bend = p1.position(), to = p2.position();
    for (size_t i = 0; i < points.size(); ++i) {
        float t = float(i) / float(points.size() - 1), u = 1 - t;
        points[i] = u * u * from + 2 * u * t * bend + t * t * to;
    }
    return points;
}

std::string_view GetSubString(std::string_view text, std::string_view separator) {
    size_t found = text.rfind(separator);
    return found == text.npos ? text : text.substr(found + 1);
}
