/*
 * Serves short-lived objects from one PoolTarget per line of PrefabName.txt. init fills _Targets
 * and the index TargetDic, targetOf finds a template's target through them, and Spawn takes an
 * object from it or builds one outside the pool. Targets are only appended, so the positions kept
 * in TargetDic stay good. Until init has run, Spawn goes past the pool.
 */
#include "framework/ResourcePool.h"

#include "engine/content/Resources.h"
#include "framework/Tool.h"

COMPONENT(ResourcePool, Component)

Ref<ResourcePool> ResourcePool::_instance;

ResourcePool& ResourcePool::Instance() {
    // Adding the component has wake set _instance, which the return below relies on.
    if (!_instance) World::create("ResourcePool").add<ResourcePool>();
    return *_instance;
}

void ResourcePool::wake() {
    if (_instance) {  // it serves the whole run: one of a later scene only changes its numbers
        _instance->PreSpawnNumWithFrame = PreSpawnNumWithFrame;
        _instance->PreSpawnDelaytime = PreSpawnDelaytime;
        Object::destroyComponent(*this);
        return;
    }
    _instance = this;
    object().keepAcrossScenes();
}

void ResourcePool::init() {
    // A second call keeps the targets, and with them the objects already made.
    if (!_Targets.empty()) return;
    std::string list = Resources::text("PrefabName.txt").value_or("");
    for (std::string_view line : split(list, '\n')) {
        if (line.empty()) continue;
        std::string name(GetSubString(line, "/"));
        // A line "fx/Boom" is entered as "Boom", with the size before the push as its index: 0 for
        // the first. A later "other/Boom" leaves that entry alone and gets no target.
        if (!TargetDic.try_emplace(name, _Targets.size()).second) {
            Log::error("PrefabName.txt: there is a \"{}\" already before {}", name, line);
            continue;
        }
        PoolTarget target;
        target.Obj = Template("Prefab/" + std::string(line));
        target.ObjParent = World::create(std::string(line), object());
        _Targets.push_back(std::move(target));
    }
}

// Templates are listed by their short names; another of the same name in another folder is no match.
PoolTarget* ResourcePool::targetOf(const Template& obj) {
    std::string_view name = GetSubString(obj.name(), "/");
    auto found = TargetDic.find(name);
    if (found == TargetDic.end()) return nullptr;
    PoolTarget& target = _Targets[found->second];
    // A name without any folder is enough by itself; one with a folder has to be the listed
    // template.
    return target.Obj == obj || name == obj.name() ? &target : nullptr;
}

Ref<Object> ResourcePool::Spawn(const Template& obj, const vec3& pos, const quat& rot, Ref<Object> parent) {
    PoolTarget* target = obj ? targetOf(obj) : nullptr;
    if (!target) return obj.createAt(pos, rot, parent);
    Ref<Object> object = target->take(pos, rot, parent, Keep::World);
    // take hands it over inactive, so its place and parent are set before it starts to act.
    if (object) object->setActive(true);
    return object;
}

void ResourcePool::SetHideAll() {
    for (PoolTarget& target : _Targets)
        target.hideAll();
}

void ResourcePool::StartPreSpawn(float delayTime) {
    start(PoolTarget::fill(_Targets, delayTime, PreSpawnNumWithFrame));
}
