#include "level/road/Road.h"

#include "engine/draw/Mesh.h"
#include "engine/physics/Collider.h"
#include "level/GameSceneManager.h"
#include "level/road/DynamicBuilding.h"
#include "level/scenery/EnvirmentManager.h"
#include "level/SpaceShip.h"

COMPONENT(Road, Component)
COMPONENT(Stretch, Component)

Ref<Road> Road::Instance;

float Road::heightAt(float z) {
    if (!Instance) return 0;
    const auto next = Instance->heights.upper_bound(z);
    return next == Instance->heights.begin() ? 0 : std::prev(next)->second;
}

static void move(Object& part, float height, float way) {
    part.setLocalPosition(part.localPosition() + vec3(0, height, way));
}

// What a place has beside its roads: small things, and large ones.
static std::vector<Object*> thingsBeside() {
    std::vector<Object*> things;
    for (const char* name : {"roadside", "landmarks"})
        if (Ref<Object> group = World::find(name))
            things.insert(things.end(), group->children().begin(), group->children().end());
    return things;
}

// They don't stand in the air, nor in the earth.
static void clearRoadside(float from, float to) {
    constexpr float halfThing = 1.3f;
    for (Object* thing : thingsBeside())
        if (float z = thing->position().z; z > from - halfThing && z < to + halfThing)
            thing->setActive(false);
}

// One large thing a screen: those of the place give way to a sight that this road alone has. Only buildings
// that one can bring down stay.
static void makeRoomFor(const Object& sight) {
    constexpr float reach = 11;
    Ref<Object> landmarks = World::find("landmarks");
    if (!landmarks) return;
    for (Object* thing : landmarks->children())
        if (std::abs(thing->position().z - sight.position().z) < reach && !thing->getBelow<Collider>(true))
            thing->setActive(false);
}

// A road's own buildings stand free, and so does a ship: no lamp of the place looks out from behind one.
void Road::clearBuildings() const {
    constexpr float halfBuilding = 2;
    for (const Ref<DynamicBuilding>& building : object().allBelow<DynamicBuilding>(true)) {
        const float z = building->object().position().z;
        clearRoadside(z - halfBuilding, z + halfBuilding);
    }
    constexpr float halfShip = 3.7f;  // with its pad
    for (const Ref<SpaceShip>& ship : object().allBelow<SpaceShip>(true)) {
        const float z = ship->object().position().z;
        clearRoadside(z - halfShip, z + halfShip);
    }
}

void Road::raiseRoadside() const {
    if (heights.empty()) return;
    for (Object* thing : thingsBeside())
        move(*thing, heightAt(thing->position().z), 0);
}

static float lowestFloor(const std::vector<Object*>& parts) {
    float height = 0, lowest = 0;
    for (const Object* part : parts)
        if (Ref<Stretch> stretch = part->get<Stretch>()) lowest = std::min(lowest, height += stretch->rise);
    return lowest;
}

void Road::wake() {
    Instance = this;
    constexpr float beyondEnds = 20;  // floor that is seen outside of the level
    std::vector<Ref<Object>> comeBack{StartPoint};
    float end = StartPoint->localPosition().z, floorStart = left->localPosition().z - beyondEnds, height = 0;
    const std::vector<Object*> parts = object().children();  // floors come to them
    lowest = lowestFloor(parts);
    for (Object* part : parts) {
        if (part == StartPoint || part == EndPoint || part == left || part == right) continue;
        move(*part, height, end);
        // What nobody can touch is scenery: it darkens with its place.
        if (!part->getBelow<Collider>(true)) {
            if (EnvirmentManager::instance) EnvirmentManager::instance->AddParent(part, false);
            if (part->getBelow<Mesh>(true)) makeRoomFor(*part);
        }
        Ref<Stretch> stretch = part->get<Stretch>();
        if (!stretch) continue;
        if (stretch->comeBack) comeBack.push_back(stretch->comeBack);

        const float begin = std::exchange(end, end + stretch->length);
        if (!stretch->hasFloor || stretch->hasOwnTile) {
            layFloor(floorStart, begin, height);
            floorStart = begin;
        }
        if (!stretch->hasFloor) {
            clearRoadside(begin, end);
            floorStart = end;
        } else if (stretch->hasOwnTile || stretch->rise != 0) {
            layFloor(floorStart, end, height);
            floorStart = end;
        }
        if (stretch->rise != 0) heights[end] = height += stretch->rise;
    }
    move(*EndPoint, height, end);
    move(*right, height, end);
    layFloor(floorStart, right->localPosition().z + beyondEnds, height);
    clearBuildings();
    raiseRoadside();
    if (GameSceneManager::Instance) GameSceneManager::Instance->listReBirthPos = comeBack;
}

// Enemies take one tile for one platform, so each floor is one, however long.
void Road::layFloor(float from, float to, float height) const {
    if (to <= from) return;
    Ref<Object> tile = floor.build(object());
    vec3 size = tile->localScale();
    size.z = to - from;
    size.y += height - lowest;
    tile->setLocalScale(size);
    tile->setLocalPosition({0, height - size.y / 2, (from + to) / 2});
    tile->setActive(true);
}
