/*
 * Reads the test goods into one table and builds goods from its rows. Load the table before making
 * goods: each copies its row, so a later reading doesn't change it.
 */
#include "framework/unused/TestGood.h"

#include "engine/content/Rows.h"
#include "framework/DebugUtil.h"

void TestXml::LoadData() {
    dicSwords.clear();
    // If an id occurs twice, its first row counts.
    for (TestData& row : engine::readRows<TestData>("ConfigData/TestGoods"))
        dicSwords.try_emplace(row.itemId, row);
}

TestXml& TestXml::mInstance() {
    static TestXml table;
    return table;
}

void LoadXml::LoadAllXml() {
    for (IReloadable* table : {&TestXml::mInstance()})
        table->LoadData();
}

TestGood::TestGood(int id) {
    itemId = id;
    auto& rows = TestXml::mInstance().dicSwords;
    if (auto row = rows.find(id); row != rows.end()) swordData = row->second;
    price = swordData.price;
    level = swordData.level;
    maxLevel = swordData.maxLevel;
    IconName = swordData.icon;
}

void TestGood::UseGood(int) {
    DebugUtil::Info(swordData.name);
}
