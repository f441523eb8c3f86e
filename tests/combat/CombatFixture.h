/*
 * Sets up a small fight: a hero and enemies that don't act by themselves, a level and a shortened
 * frame. Tests place fighters with stand or enemyAt, let step carry time and physics on, and then
 * read the hits that each Dummy has kept.
 */
#pragma once
#include <gmock/gmock.h>

#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/content/Resources.h"
#include "engine/core/Layers.h"
#include "engine/physics/Physics.h"
#include "level/LevelManger.h"

// Fighters that only keep the hits they get.
template <class Role>
class Dummy : public Role {
public:
    std::vector<AttackParam> hits;
    // specials[i] belongs to hits[i]: both grow with each hit, even when no special comes with it.
    std::vector<SpecialAttackPtr> specials;
    using RoleBase::ReceiveAttack;
    // Just what RoleBase does on waking is kept. The emptied methods below keep the real role from
    // acting by itself.
    void wake() override { RoleBase::wake(); }
    void enable() override {}
    void firstFrame() override {}
    void frame() override {}
    void disable() override {}
    void ReceiveAttack(AttackParam hit, SpecialAttackPtr special) override {
        hits.push_back(hit);
        specials.push_back(special);
    }
};

// A hero at the origin, looking along +z, who deals 100, and a level without enemies.
class CombatFixture : public testing::Test {
protected:
    CombatFixture() {
        Layers::load(Resources::text("Layers").value(), "Layers.xml");
        ConstData::init();
        World::create("level").add<LevelManger>();
        hero->AttackBase = 100;
        // Without critical hits the damage can be foretold.
        hero->CritRate = 0;
        Player::Instance = hero;
    }

    template <class Role>
    static Ref<Dummy<Role>> stand(const char* name, const char* layer, vec3 place) {
        // Created inactive and switched on last, so that the role has its place, layer and
        // controller from the start.
        Object& object = World::createInactive(name);
        object.setPosition(place);
        object.setLayer(Layers::number(layer));
        object.add<CharacterController>();
        auto& role = object.add<Dummy<Role>>();
        object.setActive(true);
        return role;
    }
    Ref<Dummy<Enemy>> enemyAt(float z, float y = 0) {
        auto enemy = stand<Enemy>("enemy", "Enemy", {0, y, z});
        LevelManger::Instance->AddEnemyInList(*enemy);
        return enemy;
    }

    // Time moves on first, physics comes before the frame methods and routines, and what was
    // destroyed is buried last.
    static void step(int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            Time::advance();
            World::runFirstFrames();
            Physics::step();
            World::runFrames();
            Routines::run();
            World::bury();
        }
    }

    Ref<Dummy<Player>> hero = stand<Player>("hero", "player", vec3(0));
};
