/*
 * Each frame this gathers the enemies that are striking, gives the ones that have stopped their
 * own rim back and paints the rest. The list of painted enemies lasts from one frame to the next:
 * it tells whose look has to be restored, also when the component is switched off in the middle of
 * a blow.
 */
#include "enemies/Enemy.h"
#include "engine/draw/Mesh.h"
#include "level/LevelManger.h"

// On something large behind a fight. While it is shown, enemies who strike have a pale line of their own: one
// sees their blows coming before it, too.
class PaleStrikers : public Component {
public:
    Color line;
    FIELDS(line)

    void frame() override {
        // This takes the old list and leaves an empty one to fill. An enemy that has gone
        // meanwhile is an empty reference in it and is passed over.
        std::vector<Ref<Enemy>> before = std::exchange(strikers, {});
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy && isStriking(*enemy)) strikers.push_back(enemy);
        for (auto& enemy : before)
            if (enemy && std::ranges::find(strikers, enemy) == strikers.end()) showOwnLook(*enemy);
        for (auto& enemy : strikers)
            outline(*enemy, line, 1);
    }

    void disable() override {
        for (auto& enemy : strikers)
            if (enemy) showOwnLook(*enemy);
        strikers.clear();
    }

private:
    static bool isStriking(const Enemy& enemy) {
        using enum EnemyStateType;
        return enemy.curStateType == Attack || enemy.curStateType == Skill || enemy.curStateType == FlyAttack;
    }

    static void outline(Enemy& enemy, const Color& color, float power) {
        for (Enemy::SkinAbout& part : enemy.skinAbout) {
            if (!part.bodyskinnes) continue;
            part.bodyskinnes->material.set("_RimColor", color);
            part.bodyskinnes->material.set("_RimPower", power);
        }
    }

    static void showOwnLook(Enemy& enemy) {
        if (enemy.skinAbout.empty()) return;
        const Enemy::SkinAbout& part = enemy.skinAbout[0];
        // The first part speaks for all: the rim of the material it wears now goes onto every
        // part.
        const Material& look = enemy.isNeedSetMaterial ? part.skillMaterial : part.normalMaterial;
        outline(enemy, look.rim(), look.rimPower());
    }

    std::vector<Ref<Enemy>> strikers;
};
COMPONENT(PaleStrikers, Component)
