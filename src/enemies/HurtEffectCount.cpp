/*
 * The flag pairs each addition to the shared tally with one subtraction, however often either
 * method is called.
 */
#include "enemies/HurtEffectCount.h"

#include "data/DataManager.h"

COMPONENT(HurtEffectCount, Component)

void HurtEffectCount::count() {
    if (!isCounted) ++DataManager::Instance->hurtEffectCount;
    isCounted = true;
}

void HurtEffectCount::disable() {
    if (isCounted && DataManager::Instance) --DataManager::Instance->hurtEffectCount;
    isCounted = false;
}
