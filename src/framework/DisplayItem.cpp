#include "framework/DisplayItem.h"

#include "data/DataManager.h"

COMPONENT(DisplayItem, Component)

void DisplayItem::Init(int kind) {
    const DataManager& data = *DataManager::Instance;
    Init(kind, kind == Pet ? data.curPetI : data.curPlayerI);
}

void DisplayItem::Init(int kind, int index) {
    const DataManager& data = *DataManager::Instance;
    HideAll();
    if (kind == Hero && index >= 0 && index < int(role.size())) {
        for (Object* skin : role[index]->children())
            skin->setActive(skin->indexInParent() == data._savePlayers.at(index).curSkinI);
        role[index]->setActive(true);
    }
    if (kind == Pet) show(pet, index);
    if (kind == Weapon) show(weapon, data.curPlayerI * int(SavePlayer().saveWeapons.size()) + index);
    if (kind == Holy) show(holy, index);
}

void DisplayItem::HideAll() {
    for (auto* models : {&role, &pet, &weapon, &holy})
        for (auto& model : *models)
            model->setActive(false);
}

void DisplayItem::show(const std::vector<Ref<Object>>& models, int index) {
    if (index >= 0 && index < int(models.size())) models[index]->setActive(true);
}
