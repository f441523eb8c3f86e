#pragma once
#include "combat/Suction.h"

// A hero's suction: carries along whom it touches. It ends when his clip has played as far as endAnimaEnd,
// or, with beTimeOnTime, after so many seconds.
class AdsorbSkill : public Suction {
public:
    bool beTimeOnTime = false;
    FIELDS(beTimeOnTime)

    void SetAdsorbEnd() { object().setActive(false); }

    void frame() override;
    void contactEnter(const Contact& contact) override;
};
