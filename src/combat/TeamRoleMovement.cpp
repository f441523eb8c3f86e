// How heroes and pets run, fall, are pushed and turn.
#include "battle_ui/GamePanel.h"
#include "combat/TeamRole.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "framework/start/GameManager.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"
#include "level/road/GroundBoard.h"

// Moves fighters along the road, where z is the way ahead, y the height and x the lane. SetMove
// and the pushes only set speeds, or note a turn for later; move() and DoForceMove carry them out
// through moveControl. testGround gives move() what it needs to choose between walking and
// falling. CheckLockScene keeps the place within the camera's limits and the doors. Grabs, beMove
// and slowing debuffs hold back most of these steps, so a new way of moving has to heed them too.
static constexpr vec3 down{0, -1, 0};

// ================================================================ steps of a frame

void TeamRole::move() {
    bool held = !beMove || (curSpecialType != SpecialType::None && curSpecialType != SpecialType::Attract);
    float step = Time::gameStep(), realStep = Time::realStep();
    // Running goes by real time and falling by game time, so slow motion leaves the run as fast as
    // before.
    float dz = held ? 0 : curSpeedZ * slowDown(CurPlayerDeBuff) * realStep;
    // The wind's pull is added apart from the run, so it works on one who can't walk.
    dz += moveSpeed * attractSpeedRate * realStep;

    // A jump that has just begun is still on the ground but has an upward speed, and must not be
    // stopped here.
    if (isGround && curSpeedY <= 0) {
        curSpeedY = 0;
        // Pressed down by the gap that testGround measured, he stays on the ground when it slopes
        // away.
        moveControl->move({0, isGravity ? -aboveGround : 0, dz});
        return;
    }
    // Without gravity it hangs in the air, and falls on later as fast as before.
    float dy = 0;
    if (isGravity) {
        constexpr float most = ConstData::RoleMaxSpeeY;
        nextSpeedY = std::clamp(curSpeedY - curGravity * step, -most, most);
        // The mean of both speeds: going up at 4 with a gravity of 20 and a step of 0.1, the next
        // speed is 2 and the rise 0.3.
        dy = (curSpeedY + nextSpeedY) / 2 * step;
    }
    float height = object().position().y;
    moveControl->move({0, dy, dz + jumpMoveZ * step});
    curSpeedY = nextSpeedY;
    // Something is overhead if he rose less than half of what was asked: under 0.15 for a rise of
    // 0.3.
    bool isHeadStopped = dy > 0 && object().position().y - height < dy / 2;
    if (isHeadStopped) curSpeedY = nextSpeedY = 0;  // it falls at once
}

// A fighter stands as long as its middle, front or back is over ground.
void TeamRole::testGround() {
    auto groundBelow = [&](float offset) {
        constexpr float reach = 0.15f;
        return solidFrom(groundPoint->position() + vec3(0, 0, offset), down, reach);
    };
    RayHit below = groundBelow(0);
    isGround = below || moveControl->isGrounded() || groundBelow(characterControllerRadius) ||
               groundBelow(-characterControllerRadius);
    // Only the ray under the middle measures the gap. One who stands by his front or back alone
    // gets 0 and isn't pressed down over the edge.
    aboveGround = below ? std::max(object().position().y - below.point.y, 0.f) : 0;
}

void TeamRole::checkBoard() {
    constexpr float reach = 0.8f;
    if (isGround)
        if (RayHit tile = Physics::ray(groundPoint->position(), down, reach, ConstData::GroundLayerMask))
            curGroundBoard = tile.object().get<GroundBoard>();
    SetSokoban();
}

void TeamRole::CheckLockScene() {
    vec3 place = object().position();
    auto hold = [&](const Ref<Object>& low, const Ref<Object>& high, float margin) {
        if (low && place.z < low->position().z + margin)
            place.z = low->position().z + margin;
        else if (high && place.z > high->position().z - margin)
            place.z = high->position().z - margin;
    };
    Ref<CameraManager> camera = CameraManager::Instance;
    if (camera && camera->followType == CameraFollowType::LockScreen)
        hold(camera->LimitminZ, camera->LimitmaxZ, 0);

    constexpr float doorMargin = 1;
    const auto& doors = LevelManger::Instance->doorTFs;
    auto closed = [](const Ref<Object>& door) { return door && door->active() ? door : Ref<Object>(); };
    // Comes after the camera, so the doors have the last word. With closed doors at 10 and 30 he
    // stays between 11 and 29, and an open one holds nobody.
    if (doors.size() >= 2) hold(closed(doors[0]), closed(doors[1]), doorMargin);

    if (place != object().position()) object().setPosition(place);
}

void TeamRole::UpdatePos() {
    // The way since the last call, so a second call in the same frame would make it zero.
    curMoveV3 = object().position() - lastPositionV3;
    lastPositionV3 = object().position();
}

// ================================================================ what is asked for

void TeamRole::SetMove(float dir) {
    MovekeyDir = dir;
    // Zero counts as right, and no case below reads it as a stop: StopMove is there for that.
    bool isRight = dir >= 0;
    auto toward = [&](float speed) { return isRight ? speed : -speed; };
    auto run = [&](float speed) {
        isRun = true;
        curSpeedZ = toward(speed);
    };
    bool lives = curHp > 0 && stateType != PlayerStateType::WillDead;
    bool isFree = curSpecialType == SpecialType::None || curSpecialType == SpecialType::Attract;
    if (!lives || !isFree || !beMove) {
        curSpeedZ = 0;
        return;
    }

    switch (stateType) {
        case PlayerStateType::Attack:
        case PlayerStateType::Skill:
            // A turn during a blow is only noted here, and ChangeAttackRight is true only for a
            // turn to the right.
            BeChangeAttackDir = isRight != isLookRight;
            ChangeAttackRight = BeChangeAttackDir && isRight;
            // The speed stays as it is in an attack; only skills set it below.
            if (stateType == PlayerStateType::Attack) return;
            isSkillEnter = true;
            curSpeedZ = isWalkingSkill() ? toward(moveSkillSpeed) : 0;
            return;
        case PlayerStateType::JumpAttack:
            // The last jump attack can't be turned: out of three, those at 0 and 1 can and the one
            // at 2 can't.
            if (CurJumpAttack + 1 < int(Jumpattacks.size())) face(isRight);
            curSpeedZ = 0;
            return;
        case PlayerStateType::ClimbWall:
            isRun = false;
            curSpeedZ = 0;
            return;
        case PlayerStateType::Sokoban:
            // Pushing goes on at a walk while he keeps his side; the other way lets go of the
            // thing.
            if (isRight == isLookRight) {
                run(walkSpeed);
                return;
            }
            ChangeRotation(isRight);
            SetAnimation(PlayerStateType::Move);
            return;
        default:
            if (!canRun()) {
                curSpeedZ = 0;
                return;
            }
            run(moveMode == PlayerMoveMode::WalkMode ? walkSpeed : moveSpeed);
            ChangeRotation(isRight);
    }
}

// The middle stage of some skills lets the fighter walk, looking ahead.
bool TeamRole::isWalkingSkill() const {
    // CurSkill must be a valid index here, so ask only in the Skill state.
    const Ref<NormalSkill>& middle = skills.at(size_t(CurSkill)).MidSkill;
    return middle && middle->isCanMove && animaInfo.is("Skill", CurSkill, "Middle");
}

bool TeamRole::canRun() const {
    switch (stateType) {
        case PlayerStateType::Move:
            return animaInfo.is("Move");
        case PlayerStateType::Jump:
            // He can steer in the air, but not while jumpCount is 2.
            return jumpCount != 2 && !isGround;
        case PlayerStateType::WindAttract:
            return !animaInfo.is("WindMiddle");
        case PlayerStateType::RunShoot:
        case PlayerStateType::JumpShoot:
        case PlayerStateType::ShowTime:
            return true;
        default:
            return false;
    }
}

void TeamRole::turn(bool isRight) {
    if (isAble() && canRun()) ChangeRotation(isRight);
}

void TeamRole::SetMove(bool beMove) {
    this->beMove = beMove;
    // curSpeedZ is left alone: move() ignores it while beMove is false.
    if (!beMove) isRun = false;
}

// Two short presses to one side soon after one another take energy, if there is enough.
void TeamRole::SetRushAttackTm(bool isDown, bool isLeft) {
    constexpr double shortPress = 0.2, shortPause = 0.5, never = -1e9;  // seconds of game time
    // Called with the same state again and again while a key is held; only changes count.
    if (isDown == tap.isHeld) return;
    tap.isHeld = isDown;
    if (!isDown) {
        tap.isFirstOver = Time::game() - tap.downTm < shortPress;
        tap.upTm = Time::game();
        return;
    }
    // Down at 10.0, up at 10.1 and down again at 10.4 is a second press: the first was shorter
    // than 0.2, the pause no longer than 0.5. The exchange uses the first one up.
    bool isSecond = std::exchange(tap.isFirstOver, false) && Time::game() - tap.upTm <= shortPause;
    bool isOnFoot = stateType != PlayerStateType::RushAttack && stateType != PlayerStateType::Jump;
    // With the start so far back, the release of this press is never short, so a third quick press
    // can't pair with the second.
    tap.downTm = isSecond || !isOnFoot ? never : Time::game();
    if (isSecond && isLeft == tap.isLeft && stateType == PlayerStateType::Move && isAble() &&
        GameManager::gamestate != GameState::Win && UIManager::panelGame)
        UIManager::panelGame->isEnergyEnough();
    tap.isLeft = isLeft;
}

void TeamRole::SetMoveControlDir(bool right, bool left) {
    SetRushAttackTm(right || left, left);
    bePointMoveRight = right;
    bePointMoveLeft = left;
}

void TeamRole::StopMove() {
    curSpeedZ = 0;
    isRun = false;
    // Counts as a release as well, so the next press is seen as a new one.
    SetMoveControlDir(false, false);
}

// ================================================================ facing

void TeamRole::ChangeRotation(bool isRight) {
    if (isRight != isLookRight)
        isToSokoban = false;
    else if (isToSokoban)
        SetToSokoban();
    face(isRight);
}

// The camera always sees the same side of the model: it is mirrored, not turned.
void TeamRole::face(bool isRight) {
    isLookRight = isRight;
    object().setRotation(lookRotation({0, 0, isRight ? 1 : -1}));
    Object& model = animator->object();
    vec3 scale = model.localScale();
    // The sign is set from the absolute value, so facing the same side twice doesn't flip the
    // model back.
    model.setLocalScale({isRight ? std::abs(scale.x) : -std::abs(scale.x), scale.y, scale.z});
    if (roleType == RolesId::GoldKeldran) {  // rests turned a little
        vec3 rest = oriLocalEulerAngles;
        model.setLocalAngles({rest.x, isRight ? rest.y : -rest.y, rest.z});
    }
}

// ================================================================ pushes

void TeamRole::AddForce(vec3 dir) {
    curSpeedY = dir.y;
    curForceZ = dir.z;
}

// A blow's push carries nobody through whom he strikes. One who still comes in stands beside the road.
static float wayToNextEnemy(const TeamRole& hero, float way) {
    const float side = way < 0 ? -1.f : 1.f;
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || enemy->curHp <= 0 || !enemy->isBorned) continue;
        const vec3 apart = enemy->object().position() - hero.object().position();
        // The gap between the two bodies: 1.5 apart with radii of 0.4 and 0.5 leaves 0.6, so a way
        // of 2 is cut to 0.6. Bodies that already overlap leave none.
        const float room = apart.z * side - hero.characterControllerRadius - enemy->characterControllerRadius;
        const bool isAhead = apart.z * side > 0 && std::abs(apart.y) < hero.characterControllerHeight;
        // Each enemy can only shorten the way, so the nearest one decides, whatever their order.
        if (isAhead) way = side * std::clamp(room, 0.f, std::abs(way));
    }
    return way;
}

// Nor over an edge: there he stays.
static float wayOnGround(const TeamRole& hero, float way) {
    constexpr float deepestStep = 1;
    const vec3 place = hero.object().position();
    const float side = way < 0 ? -1.f : 1.f;
    const vec3 toes = place + vec3(0, deepestStep, way + side * hero.characterControllerRadius);
    // The ray starts 1 above his feet and reaches 1 below them, so steps up to that height count
    // as ground. In the air no edge is looked for.
    const bool isEdge = hero.isGround && !TeamRole::solidFrom(toes, down, 2 * deepestStep);
    return isEdge ? 0 : way;
}

void TeamRole::DoForceMove() {
    float way = fadePush(curForceZ, curDrag) * slowDown(CurPlayerDeBuff);
    const bool isBlow = stateType == PlayerStateType::Attack, isSkill = stateType == PlayerStateType::Skill;
    // Blows stop at enemies and at edges, skills only at edges. Other pushes, and those on pets,
    // go their full way.
    if (way != 0 && isBlow && !isPet()) way = wayToNextEnemy(*this, way);
    // Tests the way as already shortened, so an edge beyond the next enemy doesn't stop him.
    if (way != 0 && (isBlow || isSkill) && !isPet()) way = wayOnGround(*this, way);
    if (way != 0 && beMove && curSpecialType == SpecialType::None) moveControl->move({0, 0, way});
}

void TeamRole::ConstSpeedMove() {
    // One who is held loses his speed ahead, but the move below still takes him up or down.
    if (!beMove || curSpecialType != SpecialType::None)
        curForceZ = 0;
    else
        curForceZ *= slowDown(CurPlayerDeBuff);
    moveControl->move(vec3(0, curSpeedY, curForceZ) * Time::gameStep());
}

void TeamRole::MoveOnly(const vec3& moveSpeed) {
    // The speed is turned with the fighter, so its z leads ahead on both sides.
    if (moveControl->enabled()) moveControl->move(object().rotation() * moveSpeed * Time::gameStep());
}

void TeamRole::ClimbTheWall(const vec3& moveSpeed) {
    // These are directions of the world: the facing plays no part.
    moveControl->move(moveSpeed * Time::gameStep());
}
