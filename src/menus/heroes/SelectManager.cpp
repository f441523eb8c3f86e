#include "menus/heroes/SelectManager.h"

COMPONENT(SelectManager, Component)

Ref<SelectManager> SelectManager::self;

void SelectManager::wake() {
    self = this;
    object().keepAcrossScenes();
    cameraTf->setActive(false);
}

static void hideModels(const Object& group) {
    for (Object* model : group.children())
        model->setActive(false);
}

void SelectManager::Close() {
    cameraTf->setActive(false);
    ClosePet();
}

void SelectManager::CloseRole() {
    hideModels(*allRole);
}

void SelectManager::ClosePet() {
    hideModels(*allPet);
}
