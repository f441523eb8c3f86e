#include "framework/screens/DisplayItem.h"

#include "data/DataManager.h"
#include "engine/animation/Animator.h"

COMPONENT(DisplayItem, Component)

void DisplayItem::Init(int kind, int index) {
    HideAll();
    const DataManager& data = *DataManager::Instance;
    constexpr int ofOneHero = 3;  // skins, and weapons
    const std::vector<Template>* models = &role;
    switch (kind) {
        case Hero:
            index = index * ofOneHero + data._savePlayers.at(index).curSkinI;
            break;
        case Pet:
            models = &pet;
            break;
        case Weapon:
            models = &weapon;
            index += data.curPlayerI * ofOneHero;
            break;
        case Holy:
            models = &holy;
            break;
        default:
            return;
    }
    if (index < 0 || index >= int(models->size())) return;
    shown = (*models)[index].build(object());
    if (!shown) return;
    constexpr float petSize = 1.7f;  // they are half as high as heroes
    if (kind == Pet) {
        shown->setLocalScale(vec3(petSize));
        shown->setLocalAngles({0, petTurn, 0});
    }
    if (poses && (kind == Hero || kind == Pet)) {
        auto& animator = shown->add<Animator>();
        animator.setController(poses);
        animator.setRealTime(true);
    }
    shown->setActive(true);
}

void DisplayItem::HideAll() {
    if (shown) shown->destroy();
    shown = nullptr;
}

void DisplayItem::SetRoleIdle() {
    if (!shown) return;
    if (Ref<Animator> animator = shown->get<Animator>()) animator->playOn("OnlyIdle");
}

void DisplayItem::AllTrue(const std::vector<Ref<Object>>& objects, bool isTrue) {
    for (auto& object : objects)
        if (object) object->setActive(isTrue);
}

void DisplayItem::OnlyOne(const std::vector<Ref<Object>>& objects, bool isOneTrue, int index) {
    AllTrue(objects, !isOneTrue);
    if (const Ref<Object>& one = objects.at(size_t(index))) one->setActive(isOneTrue);
}
