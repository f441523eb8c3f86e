/*
 * Takes over from the usual boss bar and dresses up each damaging hit with a running count and an
 * inflated number, while the base bar still receives the real damage.
 */
#include "battle_ui/QteMonsterBloodBar.h"

COMPONENT(QteMonsterBloodBar, MonsterBloodBar)

void QteMonsterBloodBar::begin(const MonsterBloodBar& mbb, const Sprite* head) {
    copy(mbb);
    imgHead->sprite = head;
    hitTime = 0;
    objHitNum->setActive(false);
}

void QteMonsterBloodBar::GetHurt(float hurt) {
    if (hurt > 0) {
        constexpr int mostHits = 999;
        hitTime = std::min(hitTime + 1, mostHits);
        imgNum->text = std::to_string(hitTime);
        objHitNum->setActive(false);  // it pops anew
        objHitNum->setActive(true);
        damage->SetNum(FixHurt(hurt));
    }
    MonsterBloodBar::GetHurt(hurt);
}

int QteMonsterBloodBar::FixHurt(float hurt) {
    struct Step {
        float below;
        int factor, more;
    };
    constexpr float any = std::numeric_limits<float>::max();
    // A hurt of 60 takes the row below 100: 100 + 60 * 2 + 200 = 420, plus the random part. The
    // last row catches larger hurts, so the search finds a row for them too.
    constexpr Step steps[] = {{10, 10, 0}, {50, 4, 100}, {100, 2, 200}, {500, 1, 500}, {any, 1, 400}};
    constexpr int least = 100;
    const Step& step = *std::ranges::find_if(steps, [=](const Step& one) { return hurt < one.below; });
    return least + int(chance.next() * least) + int(hurt) * step.factor + step.more;
}
