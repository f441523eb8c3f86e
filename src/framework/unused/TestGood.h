#pragma once
#include <map>

#include "engine/core/Fields.h"
#include "framework/unused/GoodManager.h"

// A row of the table of test goods.
struct TestData {
    int itemId = 0;
    std::string name;  // language key
    int count = 0, level = 0, maxLevel = 0, mainType = 0, subType = 0, price = 0, overlayNum = 0;
    std::string description, icon;
    float effect = 0;
    FIELDS(itemId, name, count, level, maxLevel, mainType, subType, price, overlayNum, description, icon,
           effect)
};

// A table that can be read again while the game runs.
struct IReloadable {
    virtual ~IReloadable() = default;
    virtual void LoadData() = 0;
};
struct TestXml : IReloadable {
    std::map<int, TestData> dicSwords;  // by item id
    void LoadData() override;
    static TestXml& mInstance();
};
struct LoadXml {
    static void LoadAllXml();
};

// A good for trying out the frameworks. An id that the table lacks gives one without data.
struct TestGood : BaseGood {
    explicit TestGood(int id);
    TestData swordData;
    void UseGood(int count) override;
};
