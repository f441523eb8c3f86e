#pragma once
#include "combat/Player.h"
#include "StageFixture.h"

// The first hero of the content on a wide floor, as soon as he may act.
class HeroStage : public StageFixture {
protected:
    HeroStage() {
        Template("Managers/SoundManager").create();
        GameManager::gamestate = GameState::GameRun;
        data->savePassChapterI = 2;
        hero = enter();
        statesUntil("Move");
        frames(2);
    }

    static Ref<Player> enter(vec3 place = vec3(0)) {
        Template("Heroes/Keldran0").createAt(place);
        return Player::Instance;
    }
    // What his animator plays on the way to a state.
    std::vector<std::string> statesUntil(std::string_view last) {
        constexpr int longest = 600;  // frames
        std::vector<std::string> seen;
        for (int i = 0; i < longest && (seen.empty() || seen.back() != last); ++i) {
            frames(1);
            std::string_view now = hero->animator->state().name;
            if (seen.empty() || seen.back() != now) seen.emplace_back(now);
        }
        return seen;
    }
    void strike(float damage, HurtType hurtType) {
        hero->DodgeRate = 0;
        AttackParam hit;
        hit.damage = damage;
        hit.hurtType = hurtType;
        hero->ReceiveAttack(hit);
    }

    Ref<Player> hero;
};
