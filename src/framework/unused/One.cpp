#include "engine/content/Template.h"
#include "engine/ui/Label.h"
#include "framework/unused/BaseUI.h"
#include "framework/unused/TestGood.h"

// One test good in a list. Pressing it shows its name.
class TestUI : public Component {
public:
    Ref<Label> label;
    FIELDS(label)

    void SetShow(int itemId) {
        swordMoudle = GoodManager::Get<TestGood>(itemId);
        label->text = swordMoudle ? swordMoudle->swordData.name : "";
    }
    void OnClick() {
        if (swordMoudle)
            UIManager::OpenUI(EnumUIType::Msg, std::vector<std::any>{swordMoudle->swordData.name});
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

protected:
    void OnStart() override {
        for (auto& [itemId, row] : TestXml::mInstance().dicSwords)
            if (auto shown = cell.create<TestUI>(parent)) shown->SetShow(itemId);
    }
};
COMPONENT(One, BaseUI)
