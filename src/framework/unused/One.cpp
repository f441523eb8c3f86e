/*
 * Fills a panel with a cell for each row of the test table, and a pressed cell opens a message
 * with the name of its good. The rows come from TestXml but the goods from GoodManager, so both
 * must be filled before the panel starts.
 */
#include "data/DataManager.h"
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "framework/ImageManager.h"
#include "framework/unused/BaseUI.h"
#include "framework/unused/TestGood.h"

// One test good in a list. Pressing it shows its name.
class TestUI : public Component {
public:
    Ref<Image> icon;
    FIELDS(icon)

    void SetShow(int itemId) {
        // A good of another class under this id counts as none, and the cell then ignores presses.
        swordMoudle = GoodManager::Get<TestGood>(itemId);
        if (swordMoudle) icon->sprite = ImageManager::GetSprite(swordMoudle->IconName);
    }
    void OnClick() {
        if (swordMoudle)
            UIManager::OpenUI(
                EnumUIType::Msg,
                std::vector<std::any>{DataManager::Instance->GetText(swordMoudle->swordData.name)});
    }
    CALLABLE(OnClick)

private:
    std::shared_ptr<TestGood> swordMoudle;
};
COMPONENT(TestUI, Component)

// Lists all test goods.
class One : public BaseUI {
public:
    Template cell;
    Ref<Object> parent;
    FIELDS(cell, parent)

    EnumUIType GetUIType() const override { return EnumUIType::One; }
    void Close() { UIManager::CloseUI(GetUIType()); }
    CALLABLE(Close)

protected:
    void OnStart() override {
        // The map is sorted, so the cells are made in ascending order of item id.
        for (auto& [itemId, row] : TestXml::mInstance().dicSwords)
            if (auto shown = cell.create<TestUI>(parent)) shown->SetShow(itemId);
    }
};
COMPONENT(One, BaseUI)
