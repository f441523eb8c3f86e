#include "framework/TxtChange.h"

#include "data/DataManager.h"
#include "engine/core/Object.h"
#include "engine/ui/Label.h"

COMPONENT(TxtChange, Component)

void TxtChange::Read() {
    Ref<Label> label = object().get<Label>();
    if (label && DataManager::Instance && !stringKey.empty())
        label->text = DataManager::Instance->GetText(stringKey);
}
