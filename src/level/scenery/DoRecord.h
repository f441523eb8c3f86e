#pragma once
#include "framework/Game.h"

// One piece of scenery: a model by its number, and its place in the world.
struct RecordData {
    int prefabId = 0;
    vec3 position{0}, rotation{0}, localScale{1};  // rotation in degrees
    FIELDS(prefabId, position, rotation, localScale)
};

// The templates of scenery models by their numbers: ConfigData/Scene_Models.xml.
class DoRecordConfig {
public:
    static DoRecordConfig& getInstance();
    const std::map<int, std::string>& getConfig() const { return mapConfig; }
    std::string GetPrefabName(int id) const;  // empty for an unknown number

private:
    DoRecordConfig();
    std::map<int, std::string> mapConfig;
};

// On each piece: which model it is.
class RecordInfo : public Component {
public:
    int prefabId = 0;
    FIELDS(prefabId)

    void Deserialize(const RecordData& record);  // puts it in its place
};

// Scenery that stands in a list. It is made one model a frame: a long road's would make the picture stand
// still.
class DoRecord : public Component {
public:
    static inline Ref<DoRecord> Instance;

    std::vector<RecordData> recordDataList;  // still to be made
    FIELDS(recordDataList)

    int GetRemainCount() const { return int(recordDataList.size()); }
    void InstantiatePrefab(int prefabId);  // all that are left of this model

    void wake() override { Instance = this; }
    void frame() override {
        if (!recordDataList.empty()) InstantiatePrefab(recordDataList.front().prefabId);
    }
};
