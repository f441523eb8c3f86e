#include "level/Road.h"

#include "engine/physics/Collider.h"
#include "level/EnvirmentManager.h"
#include "level/GameSceneManager.h"

COMPONENT(Road, Component)
COMPONENT(Stretch, Component)

static void move(Object& part, float way) {
    part.setLocalPosition(part.localPosition() + vec3(0, 0, way));
}

// What a place has beside its roads doesn't stand in the air.
static void clearRoadside(float from, float to) {
    constexpr float halfThing = 1.3f;
    Ref<Object> roadside = World::find("roadside");
    if (!roadside) return;
    for (Object* thing : roadside->children())
        if (float z = thing->position().z; z > from - halfThing && z < to + halfThing)
            thing->setActive(false);
}

void Road::wake() {
    constexpr float beyondEnds = 20;  // floor that is seen outside of the level
    std::vector<Ref<Object>> comeBack{StartPoint};
    float end = StartPoint->localPosition().z, floorStart = left->localPosition().z - beyondEnds;
    const std::vector<Object*> parts = object().children();  // floors come to them
    for (Object* part : parts) {
        if (part == StartPoint || part == EndPoint || part == left || part == right) continue;
        move(*part, end);
        // What nobody can touch is scenery: it darkens with its place.
        if (EnvirmentManager::instance && !part->getBelow<Collider>(true))
            EnvirmentManager::instance->AddParent(part, false);
        Ref<Stretch> stretch = part->get<Stretch>();
        if (!stretch) continue;
        if (stretch->comeBack) comeBack.push_back(stretch->comeBack);
        if (!stretch->hasFloor) {
            clearRoadside(end, end + stretch->length);
            layFloor(floorStart, end);
            floorStart = end + stretch->length;
        }
        end += stretch->length;
    }
    move(*EndPoint, end);
    move(*right, end);
    layFloor(floorStart, right->localPosition().z + beyondEnds);
    if (GameSceneManager::Instance) GameSceneManager::Instance->listReBirthPos = comeBack;
}

// Enemies take one tile for one platform, so each floor is one, however long.
void Road::layFloor(float from, float to) const {
    if (to <= from) return;
    Ref<Object> tile = floor.build(object());
    vec3 size = tile->localScale();
    size.z = to - from;
    tile->setLocalScale(size);
    tile->setLocalPosition({0, -size.y / 2, (from + to) / 2});
    tile->setActive(true);
}
