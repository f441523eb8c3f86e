#include "data/DataManager.h"

// Shows one of two sets of pictures, as the publisher chooses.
class ShowGiftNewImage : public Component {
public:
    std::vector<Ref<Object>> newUITfs, oldUITfs;
    FIELDS(newUITfs, oldUITfs)

    void wake() override {
        const bool isNew = DataManager::Instance->isjsGiftShowNewImage;
        for (auto& picture : newUITfs)
            picture->setActive(isNew);
        for (auto& picture : oldUITfs)
            picture->setActive(!isNew);
    }
};
COMPONENT(ShowGiftNewImage, Component)
