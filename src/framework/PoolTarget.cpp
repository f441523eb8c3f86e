#include "framework/PoolTarget.h"

COMPONENT(PoolSign, Component)

Ref<Object> PoolTarget::take(const vec3& position, const quat& rotation, Ref<Object> parent, Keep keep) {
    Ref<Object> object = findFree();
    if (!object) return {};
    // Whatever it was attached to last may have turned or scaled it.
    object->setParent(ObjParent, keep);
    object->setLocalScale(object->get<PoolSign>()->localScale);
    if (parent) object->setParent(parent, keep);
    object->setPosition(position);
    object->setRotation(rotation);
    return object;
}

// Goes round, so that the one used longest ago comes first.
Ref<Object> PoolTarget::findFree() {
    for (size_t checked = 0; checked < SpawnObjs.size(); ++checked) {
        size_t slot = CurI++ % SpawnObjs.size();
        Ref<Object>& object = SpawnObjs[slot];
        CurI = slot + 1;
        if (!object) object = make(slot);  // it was destroyed, with a scene or with what carried it
        if (object && !object->active()) return object;
    }
    CurI = 0;
    Ref<Object> added = make(SpawnObjs.size());
    if (added) SpawnObjs.push_back(added);
    return added;
}

Ref<Object> PoolTarget::make(size_t slot) const {
    Ref<Object> object = Obj.build(ObjParent);
    if (!object) return {};
    object->setName(object->name() + std::to_string(slot));
    auto& sign = object->add<PoolSign>();
    sign.spawnParent = ObjParent;
    sign.localScale = object->localScale();
    World::wakeOnly(*object);
    return object;
}

void PoolTarget::hideAll() {
    std::erase(SpawnObjs, nullptr);
    auto objects = SpawnObjs;  // whatever they do when they end
    for (auto& object : objects)
        if (object) object->setActive(false);
}

Routine PoolTarget::fill(std::vector<PoolTarget>& targets, float delay, int numWithFrame) {
    co_await gameSeconds(delay);
    int made = 0;
    for (size_t i = 0; i < targets.size(); ++i)
        while (int(targets[i].SpawnObjs.size()) < targets[i].PreSpawnNum) {
            Ref<Object> object = targets[i].make(targets[i].SpawnObjs.size());
            if (!object) break;
            targets[i].SpawnObjs.push_back(object);
            if (++made % std::max(numWithFrame, 1) == 0) co_await nextFrame();
        }
}
