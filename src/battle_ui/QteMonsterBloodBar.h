#pragma once
#include "battle_ui/Damage.h"
#include "battle_ui/MonsterBloodBar.h"

// The boss's hit points in his QTE: larger, with his portrait, a count of the hits, and a number for each
// that is far larger than the damage.
class QteMonsterBloodBar : public MonsterBloodBar {
public:
    Ref<Image> imgHead;
    Ref<Object> objHitNum;  // the count
    Ref<Label> imgNum;
    Ref<Damage> damage;
    FIELDS(imgHead, objHitNum, imgNum, damage)

    int hitTime = 0;  // hits in this QTE

    // It takes over from the usual bar.
    void begin(const MonsterBloodBar& mbb, const Sprite* head);
    void GetHurt(float hurt) override;
    // The number that a hit shows.
    int FixHurt(float hurt);

private:
    SideRandom chance{7};
};
