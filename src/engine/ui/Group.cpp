/*
 * Climbs from an object through the groups around it; the first one that doesn't answer ends the
 * climb with no, and finding none means yes.
 */
#include "engine/ui/Group.h"

#include "engine/core/Object.h"
#include "engine/ui/Mask.h"

namespace engine {
COMPONENT(Group, Component)
COMPONENT(Mask, Component)

bool Group::letsAnswer(const Object& object) {
    Ref<Group> group = object.getUpward<Group>(true);
    while (group && group->answers) {
        Ref<Object> above = group->object().parent();
        group = above ? above->getUpward<Group>(true) : Ref<Group>();
    }
    return !group;
}

}  // namespace engine
