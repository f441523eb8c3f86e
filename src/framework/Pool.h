#pragma once
#include "framework/PoolTarget.h"

// The pool of interface pieces: toasts, numbers, labels. Its templates are set in content.
class Pool : public Component {
public:
    std::vector<PoolTarget> targets;
    float preSpawnDelaytime = 0;  // seconds before the first pieces are made ahead
    int preSpawnNumWithFrame = 1;
    FIELDS(targets, preSpawnDelaytime, preSpawnNumWithFrame)

    // A piece of the pool under the parent, or where it belongs when there is none. Of a template that the
    // pool doesn't have, a new object.
    Ref<Object> SetSpawn(const Template& obj, const vec3& position, const quat& rotation, Ref<Object> parent,
                         bool isAutoShow);
    void SetHideAll();
    // Gives an object back to the pool it came from, this one or another; destroys one that came from none.
    static void SetRecycleOrDestroy(Object& object);

    void wake() override;
    void firstFrame() override;
};
