#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

// All objects that a pool made from one template. Those that are not active wait for their next use.
struct PoolTarget {
    Template Obj;
    int PreSpawnNum = 2;    // how many are made ahead of use
    Ref<Object> ObjParent;  // where they wait
    std::vector<Ref<Object>> SpawnObjs;
    size_t CurI = 0;  // where the search for a free one goes on
    FIELDS(Obj, PreSpawnNum)

    // A free one, or a new one, at this place in the world, still inactive. Without a parent it stays where
    // it waited. None, with a line in the log, when there is no such template.
    Ref<Object> take(const vec3& position, const quat& rotation, Ref<Object> parent, Keep keep);
    // Deactivates all, and forgets those that were destroyed.
    void hideAll();

    // Makes objects ahead of use, after a delay in seconds, a few a frame.
    static Routine fill(std::vector<PoolTarget>& targets, float delay, int numWithFrame);

private:
    Ref<Object> findFree();
    Ref<Object> make(size_t slot) const;
};

// On every object of a pool: where it belongs, and the scale that it was made with.
class PoolSign : public Component {
public:
    Ref<Object> spawnParent;
    vec3 localScale{1};
};
