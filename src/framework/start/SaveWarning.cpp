#include "data/DataManager.h"
#include "engine/services/Keeping.h"
#include "engine/ui/Label.h"

// A line over the whole game while what is played can't be saved.
class SaveWarning : public Component {
public:
    Ref<Object> line;
    Ref<Label> warning;
    FIELDS(line, warning)

    void frame() override {
        Keeping state = keeping();
        bool isShown = state != Keeping::Kept && DataManager::Instance;
        line->setActive(isShown);
        if (isShown)
            warning->text =
                DataManager::Instance->GetText(state == Keeping::Waits ? "SAVE_WAITS" : "SAVE_NOT_KEPT");
    }
};

COMPONENT(SaveWarning, Component)
