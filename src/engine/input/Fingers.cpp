/*
 * Gathers what is reported about fingers and mouse between frames and turns it into one state per
 * finger. Presses, moves and releases wait in one queue in the order they came; deliver applies
 * them and puts back what must wait for a later frame. The wheel is only summed up, and goes to
 * the mouse.
 */
#include "engine/input/Fingers.h"

#include <algorithm>

#include "engine/input/Input.h"

namespace engine {
namespace {

struct Report {
    int id;
    vec2 position;
    enum class Kind { Move, Press, Release } kind;
};
std::vector<Report> reports, later;
std::vector<Finger> fingers;
vec2 wheelTurned{0};  // since the last frame

Finger& find(const Report& report) {
    for (Finger& finger : fingers)
        if (finger.id == report.id) return finger;
    // A finger starts where its first report was made, so that report adds no movement.
    return fingers.emplace_back(Finger{report.id, report.position});
}

}  // namespace

const std::vector<Finger>& Fingers::all() {
    return fingers;
}

void Fingers::press(int id, vec2 position) {
    if (Input::enabled()) reports.push_back({id, position, Report::Kind::Press});
}
void Fingers::move(int id, vec2 position) {
    reports.push_back({id, position, Report::Kind::Move});
}
// Not held back while input is off, or a held finger could never come up.
void Fingers::release(int id, vec2 position) {
    reports.push_back({id, position, Report::Kind::Release});
}

void Fingers::turnWheel(vec2 notches) {
    if (Input::enabled()) wheelTurned += notches;
}

void Fingers::deliver() {
    // A finger that went up in the last frame has been seen as released by now and can go.
    std::erase_if(fingers, [](const Finger& finger) { return !finger.down && finger.id != mouse; });
    for (Finger& finger : fingers) {
        finger.movement = vec2(0);
        finger.changed = false;
    }
    later.clear();
    for (const Report& report : reports) {
        // One waiting report holds back all later ones of that finger, which keeps their order.
        // Press, release and press within one frame become three frames.
        bool waits = std::any_of(later.begin(), later.end(),
                                 [&](const Report& other) { return other.id == report.id; });
        if (waits) {
            later.push_back(report);
            continue;
        }
        Finger& finger = find(report);
        bool down = report.kind == Report::Kind::Move ? finger.down : report.kind == Report::Kind::Press;
        // After a change nothing more of this finger belongs to this frame: a press that moves on starts
        // where it was made, and a release ends where it was made.
        if (finger.changed) {
            later.push_back(report);
            continue;
        }
        finger.changed = down != finger.down;
        finger.down = down;
        finger.movement += report.position - finger.position;
        finger.position = report.position;
    }
    // The reports that wait are the first in the next frame's queue.
    std::swap(reports, later);
    for (Finger& finger : fingers)
        if (finger.id == mouse) finger.wheel = wheelTurned;
    wheelTurned = vec2(0);
}

void Fingers::releaseAll() {
    for (const Finger& finger : fingers)
        if (finger.down) release(finger.id, finger.position);
}
void Fingers::reset() {
    reports.clear();
    fingers.clear();
    wheelTurned = vec2(0);
}

}  // namespace engine
