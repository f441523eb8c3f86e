/*
 * Registers floor tiles with the level and lets bottom tiles hurt the fighter who enters them.
 * contactEnter() takes him as the victim and strikes at once; a reset tile then moves him to a
 * rebirth point, while the others strike again from frame() and let his body glow more and more in
 * between. Leaving, vanishing, being replaced and the tile's own disabling all end in letGo(),
 * which undoes the glow and the isStayhurt flag shared through GameSceneManager.
 */
#include "level/road/GroundBoard.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "engine/content/Checker.h"
#include "engine/draw/Mesh.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

COMPONENT(GroundBoard, Component)

static Checker::Rule<GroundBoard> unitBoxes([](const std::string& file, const GroundBoard& board) {
    const Ref<BoxCollider> box = board.object().get<BoxCollider>();
    if (!box || box->size != vec3(1))
        Log::error("{}.xml: {}: a tile needs a BoxCollider of size 1: its object's scale makes it large",
                   file, board.object().path());
});

void GroundBoard::firstFrame() {
    if (LevelManger::Instance) LevelManger::Instance->AddToBoards(*this);
}

vec3 GroundBoard::topEnd(float side) const {
    // The scale serves as the size because the box itself has size 1. At position (0, 0, 10) with
    // scale (4, 2, 6), side -1 gives (0, 1, 7) and side 1 gives (0, 1, 13).
    vec3 scale = object().scale();
    return object().position() + vec3(0, scale.y / 2, side * scale.z / 2);
}

// ---------------------------------------------------------------- bottom tiles

// Skills, finishers and grabs go on: nothing else would end them.
static void stop(TeamRole& role) {
    using enum PlayerStateType;
    constexpr std::array stopped{Move, Attack, Jump, JumpAttack, RushAttack};
    if (std::ranges::count(stopped, role.stateType) == 0) return;
    role.SetAnimation(Move);
    role.CurMoveState = MoveState::Idle;
}

void GroundBoard::contactEnter(const Contact& contact) {
    if (!isBottom || contact.object().layer() != ConstData::PlayerLayer) return;
    Ref<TeamRole> visitor = contact.object().get<TeamRole>();
    const bool isBackAlready =
        isReset && contact.object().position().y > pointLeft().y;  // a neighbour was quicker
    if (!visitor || isBackAlready) return;
    // This must come before victim changes, as letGo() restores the glow through it. A fighter who
    // enters twice is thus read below with his own glow, not with a raised one.
    letGo();  // of the one whose place he takes
    victim = visitor;
    isOccupied = true;
    curtime = 0;
    hurt();
    if (Ref<Figure> body = victim->object().getBelow<Figure>())
        glowBefore = body->material.number("_RimPower");
    if (isReset)
        putBack(*victim);
    else if (GameSceneManager::Instance)
        GameSceneManager::Instance->isStayhurt = true;
    stop(*victim);
}

void GroundBoard::frame() {
    // Who gives way to his partner, or is thrown by a spring, leaves without an exit call.
    if (!victim || !victim->moveControl->running()) letGo();
    if (!victim || isReset) return;
    // With a time_dis of 2 the glow climbs from 0 to about 1, then falls back to 0 in the frame of
    // the hit.
    if (curtime >= time_dis) {
        curtime = 0;
        hurt();
    } else {
        curtime += Time::gameStep();
    }
    constexpr float glowASecond = 0.5f;  // a warning of the next hit
    showGlow(curtime * glowASecond);
}

void GroundBoard::contactExit(const Contact& contact) {
    // If two fighters stand in it, the exit of the earlier one changes nothing for the later one.
    if (victim && &contact.object() == &victim->object()) letGo();
}

void GroundBoard::disable() {
    letGo();
}

void GroundBoard::letGo() {
    // frame() calls this whenever there is no victim, so a free tile must leave the shared flag
    // alone. The separate isOccupied still lets the flag be cleared when the victim was destroyed
    // and his reference is empty.
    if (!std::exchange(isOccupied, false)) return;
    if (GameSceneManager::Instance) GameSceneManager::Instance->isStayhurt = false;
    if (victim && !isReset) showGlow(glowBefore);
    victim = nullptr;
}

void GroundBoard::hurt() const {
    // A damagePercent of 0.5 takes 150 from a fighter whose HP is 300.
    const float damage = isPercent ? damagePercent * victim->HP : damageNum;
    victim->ReceiveAttack(isReset ? Strike::sure(damage, HurtType::None)
                                  : Strike::plain(damage, HurtType::None));
}

void GroundBoard::putBack(TeamRole& visitor) {
    const Ref<Player> hero = visitor.object().get<Player>();
    if (hero && hero->obj_DownEffect) hero->obj_DownEffect->setActive(true);
    if (GameSceneManager::Instance)
        visitor.object().setPosition(GameSceneManager::Instance->GetNearRebirthPos());
    if (hero && CameraManager::Instance) CameraManager::Instance->meetHero(hero->object().position());
    constexpr float breath = 0.5f;  // else a key that he still holds leads him straight back into it
    visitor.SetMove(false);
    // The ground's own delay: he may give way to his partner meanwhile.
    auto letMove = [role = Ref<TeamRole>(visitor)] {
        if (role) role->SetMove(true);
    };
    Tool::SetCoroutine(*this, letMove, breath);
}

void GroundBoard::showGlow(float power) const {
    if (Ref<Figure> body = victim->object().getBelow<Figure>()) body->material.set("_RimPower", power);
}
