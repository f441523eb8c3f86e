/*
 * Hands out pieces of the templates in its targets and takes them back under the parent they came
 * from. Templates that aren't among the targets are built anew, so SetSpawn works for them as
 * well.
 */
#include "framework/Pool.h"

#include "framework/Tool.h"

COMPONENT(Pool, Component)

void Pool::wake() {
    for (PoolTarget& target : targets)
        target.ObjParent = World::create(std::string(GetSubString(target.Obj.name(), "/")), object());
}

// Filling comes after wake(), which has given each target the parent for its pieces.
void Pool::firstFrame() {
    start(PoolTarget::fill(targets, preSpawnDelaytime, preSpawnNumWithFrame));
}

Ref<Object> Pool::SetSpawn(const Template& obj, const vec3& position, const quat& rotation,
                           Ref<Object> parent, bool isAutoShow) {
    Ref<Object> piece;
    auto target = std::find_if(targets.begin(), targets.end(), [&](auto& t) { return t.Obj == obj; });
    if (target != targets.end())
        piece = target->take(position, rotation, parent, Keep::Local);
    else
        piece = obj.build(parent);
    // Without isAutoShow the piece is left as it came, for the caller to switch on.
    if (piece && isAutoShow) piece->setActive(true);
    return piece;
}

void Pool::SetHideAll() {
    for (PoolTarget& target : targets)
        target.hideAll();
}

void Pool::SetRecycleOrDestroy(Object& object) {
    Ref<PoolSign> sign = object.get<PoolSign>();
    // With no sign, or with the parent in it gone, there is no place to return to, so the object
    // is destroyed.
    if (!sign || !sign->spawnParent) {
        object.destroy();
        return;
    }
    // Switched off before it moves, so it isn't active under the pool's parent.
    object.setActive(false);
    object.setParent(sign->spawnParent);
}
