/*
 * Adds up the parts of a skill into one ratio and one fixed amount, and writes them as a line of
 * text. isDamage picks the list to read, and the row's two multipliers scale each pair in it.
 */
#include "menus/heroes/SkillDamage.h"

#include "combat/Strike.h"
#include "data/DataManager.h"
#include "engine/ui/Format.h"

SkillDamage AllDamdge(const SkillDamdge& row) {
    SkillDamage sum;
    const std::string& pairs = row.isDamage == 1 ? row.damagePointAmount : row.restorePoint;
    // Two separators make three parts. A part that yields no pair adds nothing.
    int count = int(std::ranges::count(pairs, ';')) + 1;
    for (int i = 0; i < count; ++i)
        if (auto pair = Strike::damagePair(pairs, i)) {
            sum.ratio += pair->x * row.percentDamageMultiple;
            sum.damage += pair->y * row.constDamageMultiple;
        }
    return sum;
}

std::string damageLine(const SkillDamdge& row, bool heals) {
    SkillDamage sum = AllDamdge(row);
    // Cut, but only after the hundredths: sums of fractions fall just short of whole numbers.
    int percent = int(std::lround(sum.ratio * 10000) / 100);
    // A ratio summed to 0.2999999 gives 3000 hundredths and so 30, where a plain cut would give
    // 29.
    return format(DataManager::Instance->GetText(heals ? "SKILL_HEALING" : "ATK_COLOR"), percent,
                  int(sum.damage));
}
