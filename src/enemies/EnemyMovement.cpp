#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SlabCollider.h"
#include "engine/services/Sound.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/road/GroundBoard.h"

// How enemies walk, fall, slide and turn.

static constexpr vec3 down{0, -1, 0};

// ---------------------------------------------------------------- speeds

// What ice, slowness and a coming kick leave of a speed.
float Enemy::slowed(float speed) const {
    return IsFrozen() || isKickTarget ? 0 : speed * slowDown(curEnemyDeBuff);
}

void Enemy::move(const vec3& way) {
    if (moveControl && moveControl->enabled()) moveControl->move(way);
}

void Enemy::DoMove(float speed, bool isSetSpeed) {
    if (isSetSpeed)
        MoveAlong(object().forward(), speed);
    else
        move(object().forward() * speed * Time::gameStep());
}

void Enemy::MoveAlong(const vec3& direction, float speed) {
    move(direction * slowed(speed) * Time::gameStep());
}

void Enemy::DomoveY(float speed) {
    MoveAlong(object().up(), speed);
}

void Enemy::DoJump() {
    curSpeedY = jumpSpeed;
}

void Enemy::AddForce(vec3 dir) {
    curSpeedY = dir.y;
    curSpeedZ = dir.z;
}

// A push ignores the facing, and ice doesn't hold it.
void Enemy::ForceMove() {
    float way = fadePush(curSpeedZ, drag) * slowDown(curEnemyDeBuff);
    if (way == 0) return;
    if (!isKickTarget) move({0, 0, way});
    nextPosition = object().position() + vec3(0, 0, curSpeedZ * Time::gameStep());
}

// Slowness works on the speeds themselves: they shrink with every frame.
void Enemy::ConstSpeedMove() {
    curSpeedY = slowed(curSpeedY);
    curSpeedZ = slowed(curSpeedZ);
    move(vec3(0, curSpeedY, curSpeedZ) * Time::gameStep());
}

void Enemy::Down() {
    if (!isGravity) return;
    constexpr float weight = 0.002f;  // units that it presses on its ground: one that rises lifts it
    if (isGround && curSpeedY <= 0) return move({0, -weight, 0});
    if (isKickTarget) return;  // it hangs in the air until it is kicked
    float seconds = Time::gameStep(), next = curSpeedY - gravity * seconds;
    move({0, seconds * (curSpeedY + next) / 2, 0});
    curSpeedY = next;
}

// ---------------------------------------------------------------- what is around it

vec3 Enemy::feet() const {
    return groundPoint ? groundPoint->position() : object().position();
}

void Enemy::findGround() {
    isGround = false;
    if (!isGravity || !moveControl) return;
    uint32_t floors = ConstData::GroundLayerMask | ConstData::BoardLayerMask | ConstData::BridgeLayerMask;
    isGround =
        moveControl->isGrounded() || Physics::ray(feet(), down, moveControl->skinWidth + 0.02f, floors);
}

RayHit Enemy::findWall(const vec3& direction, float reach) const {
    return Physics::ray(feet() + vec3(0, 0.3f, 0), direction, reach, ConstData::GroundLayerMask);
}

// Bosses keep so far from the middle of a door, which would hide their faces. They feel its wall from there.
static constexpr float doorstep = 1.1f, fromDoorstep = 1;

void Enemy::IsColliderWall() {
    colliderTF = nullptr;
    if (!isGuiding && (!isGravity || isGround)) {
        vec3 ahead = object().forward();
        float reach = characterControllerRadius + 0.2f;
        if (roleBaseType == RoleBaseType::Boss) reach = std::max(reach, fromDoorstep);
        RayHit wall = findWall(ahead, reach);
        if (!wall) wall = findWall(-ahead, reach);
        if (wall) colliderTF = wall.object();
    }
    isCollideWall = bool(colliderTF);
}

void Enemy::findBoard() {
    RayHit ground = Physics::ray(feet(), down, isGravity ? 0.5f : 20, ConstData::GroundLayerMask);
    if (!ground) return;
    if (Ref<GroundBoard> board = ground.object().get<GroundBoard>()) curGroundBoard = board;
}

void Enemy::findDistance() {
    if (!target) return;
    DistanceToPlayer = object().position().z - target->object().position().z;
    if (runsAway()) DistanceToPlayer = -DistanceToPlayer;
}

vec3 Enemy::GetPoint(const vec3& position) const {
    RayHit ground = Physics::ray(position + vec3(0, 8, 0), down, 10, ConstData::GroundLayerMask);
    return ground ? ground.point : position;
}

bool Enemy::GetIsOnTrack() const {
    constexpr float near = 0.05f;
    return std::abs(object().position().x - trackX) <= near;
}

// ---------------------------------------------------------------- nobody gets lost

// The ground above it: it has sunk in while the hero stands on that. Null where there is none.
static RayHit groundAbove(const Enemy& enemy) {
    constexpr float deep = 0.5f;
    const vec3 place = enemy.object().position();
    const float height = Player::Instance ? Player::Instance->object().position().y + deep - place.y : 0;
    if (!enemy.isGravity || height <= 2 * deep) return {};
    const RayHit ground =
        Physics::ray(place + vec3(0, height, 0), down, height - deep, ConstData::GroundLayerMask);
    const bool isFloor = ground && !ground.collider->isTrigger && !castTo<SlabCollider>(*ground.collider);
    return isFloor ? ground : RayHit();
}

// On its lane, where it fell; above a gap beside the hero.
static vec3 placeOnRoad(const Enemy& enemy) {
    constexpr float above = 8, search = 10;
    const vec3 hero = Player::Instance ? Player::Instance->object().position() : vec3(0);
    vec3 place{enemy.trackX, hero.y, enemy.object().position().z};
    if (!Physics::ray(place + vec3(0, above, 0), down, search, ConstData::GroundLayerMask)) place.z = hero.z;
    return enemy.GetPoint(place);
}

// A room stays locked while an enemy lives, and a victory may ask for it: whoever gets out of the room, into
// the ground or off the road, however that came, comes back or is beaten. Those of the ride come and go.
void Enemy::CheckOutOfRoom() {
    constexpr float fallenOut = -40;
    const bool isBoss = roleBaseType == RoleBaseType::Boss;
    const bool isFallen = isBorned && object().position().y <= fallenOut;
    if (roleBaseType == RoleBaseType::FlyShoot) {
        if (isFallen) object().setActive(false);
        return;
    }
    if (isQteRun || isBeAttakInQte) return;

    if (doorTFs.size() == 2 && doorTFs[0] && doorTFs[1]) {
        const float z = object().position().z, first = doorTFs[0]->position().z,
                    last = doorTFs[1]->position().z;
        const bool isOut = z <= first || z >= last;
        if ((isOut || isBoss) && last - first > 2 * doorstep)
            Tool::SetPositionZ(object(), std::clamp(z, first + doorstep, last - doorstep));
    }
    if (!isFallen) {
        if (RayHit ground = groundAbove(*this)) object().setPosition(ground.point);
        return;
    }
    object().setPosition(placeOnRoad(*this));
    AddForce(vec3(0));
    LookTarget();
    if (isBoss) return;
    curHp = 0;
    countDeath();
    SetDeadEffect();
}

// ---------------------------------------------------------------- facing

float Enemy::strikeAngle() const {
    return neverTurns() ? 360 : 90;
}

void Enemy::Rotate(const vec3& direction) {
    Rotate(lookRotation(direction, object().rotation()));
}

void Enemy::Rotate(const quat& rotation) {
    if (!neverTurns()) object().setRotation(rotation);
}

// Also with its target right beside it, it looks along the level: else it would walk off the floor.
void Enemy::LookTarget() {
    if (!target) return;
    float way = target->object().position().z - object().position().z;
    if (way == 0) way = object().forward().z < 0 ? -1 : 1;
    Rotate(vec3(0, 0, way));
}

void Enemy::SetRotationToTarget() {
    constexpr float near = 2;
    if (std::abs(DistanceToPlayer) <= near) return;
    bool isRight = DistanceToPlayer < 0;
    if (IsLookRight() != isRight) Rotate(vec3(0, 0, isRight ? 1 : -1));
}

bool Enemy::IsLookRight() const {
    return object().angles() == vec3(0);
}

bool Enemy::judgeAttackDirect() const {
    if (!target) return false;
    vec3 toTarget = target->object().position() - object().position();
    toTarget.y = 0;
    return glm::dot(object().forward(), toTarget) > 0;
}

void Enemy::Mirror(bool isLeft) {
    if (!animator) return;
    vec3 scale = animator->object().localScale();
    scale.x = isLeft ? -std::abs(scale.x) : std::abs(scale.x);
    animator->object().setLocalScale(scale);
}

void Enemy::SetMirrorNormal() {
    Mirror(false);
}

// ---------------------------------------------------------------- other platforms

bool Enemy::IsOnSameBoard(const Ref<GroundBoard>& board) const {
    return !board || !curGroundBoard || board->index == curGroundBoard->index;
}

void Enemy::FindNextBoard(const Ref<GroundBoard>& board) {
    if (IsOnSameBoard(board)) return;
    // One platform at a time.
    bool isAhead = board->index > curGroundBoard->index;
    const auto& boards = LevelManger::Instance->groundBoards;
    size_t next = size_t(curGroundBoard->index + (isAhead ? 1 : -1));
    targetBoard = next < boards.size() ? boards[next] : nullptr;
    targetPath = !targetBoard ? nullptr
                 : isAhead    ? targetBoard->springPathLeft
                              : targetBoard->springPathRight;
}

bool Enemy::SetFindSpring(const Ref<GroundBoard>& board) {
    if (IsOnSameBoard(board)) return false;
    FindNextBoard(board);
    if (targetPath) ChangeState(StateType::MoveToSpring);
    return bool(targetPath);
}

// ---------------------------------------------------------------- kicks and steps

bool Enemy::GetIsCanBeKicked() const {
    return isBorned && curHp > 0 && !isComeIdle && !isGuiding;
}

bool Enemy::JudgeIsCanBeKicked(bool isLeft, float distance) const {
    if (doorTFs.size() < 2 || !doorTFs[0] || !doorTFs[1]) return true;
    float z = object().position().z;
    return (isLeft ? z - doorTFs[0]->position().z : doorTFs[1]->position().z - z) > distance;
}

void Enemy::playMoveAudio() {
    if (!moveAC || Time::game() < moveAudioEnd) return;
    Sound::effects().playBeside(moveAC);
    moveAudioEnd = Time::game() + moveAC.length();
}
