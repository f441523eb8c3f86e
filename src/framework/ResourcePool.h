#pragma once
#include "framework/PoolTarget.h"

// The pool of the scene's short-lived objects: effects, bullets, enemies, coins. Who is done with one
// deactivates it. It pools the templates that content/PrefabName.txt lists, and lives as long as the program.
class ResourcePool : public Component {
public:
    // Made at first use.
    static ResourcePool& Instance();

    // Reads the list.
    void init();
    // An object at that place in the world, active. Of a template that isn't listed, a new one. None, with a
    // line in the log, when there is no such template.
    Ref<Object> Spawn(const Template& obj, const vec3& pos, const quat& rot = {1, 0, 0, 0},
                      Ref<Object> parent = {});
    void SetHideAll();
    // Makes objects ahead of use, after a delay in seconds.
    void StartPreSpawn(float delayTime);

    int PreSpawnNumWithFrame = 1;  // how many a frame
    float PreSpawnDelaytime = 0;   // seconds until then, counted from the start of what levels need
    FIELDS(PreSpawnNumWithFrame, PreSpawnDelaytime)
    CALLABLE(StartPreSpawn)

    void wake() override;

private:
    PoolTarget* targetOf(const Template& obj);
    static Ref<ResourcePool> _instance;
    std::vector<PoolTarget> _Targets;
    std::map<std::string, size_t, std::less<>> TargetDic;  // by a template's name without its folders
};
