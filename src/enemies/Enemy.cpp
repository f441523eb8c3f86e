/*
 * Carries an enemy through its life and from state to state. wake() stores the designed values
 * that later lives start from, enable() clears the last life, and SpawnInit() adds level, hit
 * points and entrance. frame() lets the enemy fall from the start, but lets it act only once
 * SpawnInit() has set isReadConfig and the hero has come. ChangeState() checks a change, lets the
 * old state go, enters the new one and then tells the animator. disable() drops what the life
 * still holds, so that the object can be enabled again.
 */
#include "enemies/Enemy.h"

#include "combat/Player.h"
#include "config/ConfigData.h"
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "engine/draw/Mesh.h"
#include "engine/physics/Physics.h"
#include "framework/DebugUtil.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/start/InitSet.h"
#include "level/LevelManger.h"
#include "level/SpaceShip.h"

COMPONENT(Enemy, RoleBase)

// ---------------------------------------------------------------- life

// Whole figures, but for what their clips show for a moment.
static std::vector<Ref<Object>> piecesOf(const Object& body) {
    std::vector<Ref<Object>> pieces;
    for (const Ref<Figure>& figure : body.allBelow<Figure>(true))
        for (Object* piece : figure->object().children())
            if (piece->active()) pieces.push_back(*piece);
    return pieces;
}

void Enemy::wake() {
    RoleBase::wake();
    parentTF = object().parent();
    // SpawnInit() rescales super elites, so the designed scale is kept here, before a life has
    // changed it.
    oriScale = object().localScale();
    oriDrag = drag;
    oriGravity = gravity;
    // What designers listed wins; only an empty list is filled from the figures found.
    if (skinAbout.empty())
        for (const Ref<Figure>& figure : object().allBelow<Figure>(true))
            skinAbout.emplace_back().bodyskinnes = figure;
    if (bodyObjs.empty()) bodyObjs = piecesOf(object());
    findStates();
}

// The states that its animator stands for, by the tags of the controller's states.
void Enemy::findStates() {
    // One animator state can stand for several types, as its tags are split at commas, and a type
    // that several states carry is listed once. Without an animator the list stays empty, and
    // ChangeState() then refuses everything.
    allTypes.clear();
    if (!animator) return;
    for (const AnimatorController::State& state : animator->usedController().states())
        for (std::string_view tag : split(state.tags, ','))
            if (StateType type = readEnum<StateType>(tag); !CheckIsHaveState(type)) allTypes.push_back(type);
}

void Enemy::enable() {
    showIce(false);
    SetBody(true);  // the dark may have hidden it in its last life
    // Must precede the choices and draws below, which belong to the new life.
    ResetData();
    SetBodyMaterial(false);  // each place has its light
    target = Player::Instance;
    if (Ref<LevelManger> level = LevelManger::Instance) {
        level->AddEnemyInList(*this);
        doorTFs = level->doorTFs;
    }
    ChoseNextAttack();
    ChoseNextSkill();
    runSpeed = Random::range(minRunSpeed, maxRunSpeed);
    walkSpeed = Random::range(minWalkSpeed, maxWalkSpeed);
    backStateTime = Random::range(minBackStateTime, maxBackStateTime);
    if (animator) animator->setEnabled(true);
    tellAnimator("Forward", 1);
    // Last, so that a kind can override what was set above.
    InitData();
}

static void hide(const Ref<Object>& part) {
    if (part) part->setActive(false);
}

void Enemy::ResetData() {
    // Puts each field of EnemyLife back to its initial value, so a new field there needs no line
    // here. What is kept outside that struct must be reset by hand, as below.
    static_cast<EnemyLife&>(*this) = {};
    isDead = false;
    isGravity = true;
    SetCharacterController(true);  // the last life may have ended in the air or in somebody's grip
    curGroundBoard = nullptr;
    afterHurtType = RoleBaseType::Player;
    drag = oriDrag;
    gravity = oriGravity;
    // Relies on RemoveBuff() taking the entry out of the map, or the loop would not end. Asking
    // for the first entry anew avoids an iterator that the removal has made invalid.
    while (!curEnemyDeBuff.empty())
        RemoveBuff(curEnemyDeBuff.begin()->first);
    for (auto* part : {&blockCollider, &qteDownEffect, &comeCamera, &qteCamera, &cameraShark,
                       &deadStertEffect, &EliteEffect})
        hide(*part);
}

// The order matters: the level picks the table row, the row gives HP, a super elite's factor
// multiplies it, and curHp copies the result. A row with 200 life and an hpAdd of 1.5 gives 300
// for both.
void Enemy::SpawnInit(const EnemyClass& enemyClass) {
    takeLevels(enemyClass);
    object().setLocalScale(oriScale);
    enemyComeAnimation = enemyClass.enemyCome;
    curIdleType = enemyClass.idleType;
    isSuperElite = enemyClass.isElite;
    Ref<LevelManger> room = LevelManger::Instance;
    if (enemyClass.isKeyEnemy)
        room->keyEnemy = *this;
    else if (room->keyEnemy == this)  // in its last life
        room->keyEnemy = nullptr;
    targetPos = enemyClass.targetPoint;
    ReadConfigData();
    // An ordinary enemy would otherwise keep the factor of a super elite's life before it.
    attackAdd = 1;
    if (isSuperElite) {
        object().setLocalScale(enemyClass.eliteScale);
        HP *= enemyClass.hpAdd;
        attackAdd = enemyClass.attackAdd;
    }
    curHp = HP;
    isReadConfig = true;
    if (room->spaceShip) {
        spaceShip = room->spaceShip;
        // Replaces the hero, whom enable() made the target.
        SetTarget(spaceShip);
    }
    bool takesFirstLane =
        enemyType == EnemyType::Kelbrant || enemyComeAnimation == EnemyComeAnimation::Provoke;
    // The room needs at least one lane. A lane at 2 with a behindLane of 1.5 puts trackX at 0.5.
    trackX = room->layerXs[takesFirstLane ? 0 : size_t(Random::range(0, int(room->layerXs.size())))];
    trackX -= behindLane;
    // A pattern can bring its own controller, so it is taken before the entrance asks for a state.
    takePatterns(enemyClass);
    if (roleBaseType != RoleBaseType::FlyShoot) SetComeAnimation();
    if (isSuperElite && EliteEffect) EliteEffect->setActive(true);
}

// Its own level and that of its debuffs: those of its entry, or those of the level that is played.
void Enemy::takeLevels(const EnemyClass& enemyClass) {
    // The boss dungeon comes first and uses one number for both levels, then the entry's own
    // numbers if isUseLevel is set, then those of the played level. If none applies, both keep
    // their values until they are raised to 0.
    const DataManager& data = *DataManager::Instance;
    int mode = data.selectChapterMode;
    if (mode == BossDungeon) {
        level = buffLevel = data.savePassChapterI;
    } else if (enemyClass.isUseLevel) {
        level = mode == HardMode ? enemyClass.enemyHardLevel : enemyClass.enemyLevel;
        buffLevel = mode == HardMode ? enemyClass.enemyHardBuffLevel : enemyClass.enemyBuffLevel;
    } else if (const LevelInfor* played = LevelManger::Instance->playedLevel()) {
        level = mode == NormalMode ? played->enemyLevel : played->enemyHardLevel;
        buffLevel = mode == NormalMode ? played->buffLevel : played->buffHardLevel;
    }
    level = std::max(level, 0);  // the introduction has no record, and a new player has passed no level
    buffLevel = std::max(buffLevel, 0);
}

void Enemy::ReadConfigData() {
    const Monster_Data* row = nullptr;
    // Takes the row with the nearest level: between rows 10 and 20, level 14 gets row 10, four
    // away against six. The comparison is strict, so of two equally near rows the one met first
    // stays.
    for (const auto& [rowLevel, candidate] : ConfigData::Instance().enemyConfigdata[int(enemyType)])
        if (!row || std::abs(rowLevel - level) < std::abs(row->level - level)) row = &candidate;
    // Without a row, HP, AttackBase and the other values stay as they were, and SpawnInit() goes
    // on with them.
    if (!row) {
        Log::error("{}: Monster_Data has no row for {}", object().name(), enumName(enemyType));
        return;
    }
    if (row->level != level)
        Log::error("{}: Monster_Data has no level {} of {}; it takes level {}", object().name(), level,
                   enumName(enemyType), row->level);
    HP = float(row->life);
    AttackBase = row->atk;
    shieldValue = row->shieldValue;
    dropAmount = row->dropAmount;
}

// Provoke and Attack both head for the lane; Provoke also leaves isNeedProvoke set. If the
// controller lacks the state, ChangeState() logs it and the entrance doesn't begin.
void Enemy::SetComeAnimation() {
    switch (enemyComeAnimation) {
        case EnemyComeAnimation::ComeAnimation:
            return ChangeState(StateType::Come);
        case EnemyComeAnimation::DefaultIdle:
            return ChangeState(StateType::ComeIdle);
        case EnemyComeAnimation::Provoke:
            isNeedProvoke = true;
            [[fallthrough]];
        case EnemyComeAnimation::Attack:
            return ChangeState(StateType::MoveToTrack);
    }
}

void Enemy::disable() {
    // Comes first, while curStateType still tells the hooks of kinds what there is to let go.
    leaveState(StateType::None);
    hideBlood();
    if (LevelManger::Instance) LevelManger::Instance->RemoveEnemyInList(*this);
    if (isNeedSetMaterial) SetBodyMaterial(false);
    // Also makes mayChangeTo() refuse every state until ResetData() clears it.
    isDead = true;
    for (auto& effect : effectInBody)
        hide(effect);
    // This loop gives up the effect objects but leaves the entries in the map; ResetData() removes
    // what is left of them.
    for (auto& [kind, debuff] : curEnemyDeBuff)
        hide(std::exchange(debuff.DebuffTFObj, {}));  // by the next life another enemy may burn with it
    SkillReduction();
    HideAllObjInRole();
    moveTween.stop();
    if (isSuperElite && LevelManger::Instance) LevelManger::Instance->SetEnemyFear();
    SubOnDisable();
}

// ---------------------------------------------------------------- a frame

void Enemy::frame() {
    Ref<LevelManger> level = LevelManger::Instance;
    bool isWon = GameManager::gamestate == GameState::Win;

    // What goes on always.
    SetShadow(feet() + seenAt() - object().position());
    dieWhenDue();
    stayInQte();
    // A stopped animator could not show the death that victory asks for below.
    if (isWon && animator && !animator->enabled()) SetInterrupt(-1, false);
    Down();
    findGround();

    // It acts once it is set up and the hero is there, until the level is won.
    if (!isReadConfig || !level || !level->isPlayerCome || hasReactedToWin) return;
    // A held enemy refuses this change, so hasReactedToWin stays false and the next frame tries
    // again.
    if (isWon) {
        ChangeState(StateType::Dead);
        hasReactedToWin = curStateType != StateType::Controlled;  // whoever holds it lets it go first
        return;
    }
    CheckOutOfRoom();
    // The check above may have taken the enemy out of play, and then nothing below may touch it.
    if (!running()) return;
    placeEliteEffect();

    IsColliderWall();
    updateDebuffs();
    // isNameWithCurStateStype() compares with this copy, not with the animator itself, so its
    // answer is as old as the last frame that got here.
    if (animator) animaInfo = animator->state();
    updateTimers();
    if (showBloodtime <= 0) hideBlood();
    // Debuffs and timers are updated above this return and so go on under ice, while the search
    // for a target and the kind's own step rest.
    if (IsFrozen() || !running()) return;

    findBoard();
    findDistance();
    turnToShip();
    SubUpdate();
}

// deadTm is the earliest moment, not the exact one. With deadTm at 20 and a Hurt state that lasts
// until 20.6, death comes in the first frame after 20.6.
void Enemy::dieWhenDue() {
    if (isNoHp && Time::game() >= deadTm && isAtRest()) ChangeState(StateType::Dead);
}

// Controlled must count as unrest, since mayChangeTo() would refuse death to a held enemy anyway.
bool Enemy::isAtRest() const {
    using enum StateType;
    bool reels = curStateType == Hurt || curStateType == HurtDown || curStateType == HurtBottom;
    return !reels && curStateType != Controlled && !isQteRun;
}

// The ring of a super elite lies on the ground below it.
void Enemy::placeEliteEffect() {
    if (!isSuperElite || !EliteEffect) return;
    vec3 middle = seenAt() + characterControllerCenter;
    // The ring is lifted by 0.03 so that it doesn't sink into the surface. With no ground within 5
    // units it is moved 300 units down instead of being switched off, and returns as soon as the
    // ray hits again.
    RayHit ground = Physics::ray(middle, {0, -1, 0}, 5, ConstData::GroundLayerMask);
    constexpr float outOfSight = -300;
    EliteEffect->setPosition(ground ? ground.point + vec3(0, 0.03f, 0) : middle + vec3(0, outOfSight, 0));
}

// ---------------------------------------------------------------- states

bool Enemy::CheckIsHaveState(StateType stateType) const {
    return std::find(allTypes.begin(), allTypes.end(), stateType) != allTypes.end();
}

bool Enemy::mayChangeTo(StateType next) const {
    using enum StateType;
    // Death is final until the next life.
    if (isDead || curStateType == Dead) return false;
    // Even Dead is refused here. Whoever holds the enemy must release it through Hurt.
    if (curStateType == Controlled) return next == Hurt;
    // The change of pattern can't be blocked or started twice, but hurt, death and the other
    // states still end it.
    if (curStateType == HpChange)
        return next != Defense && next != DefenseState && next != Dizziness && next != HpChange;
    return true;
}

// Entering the present state again is allowed in general, and then runs through leaving and
// entering like any other change.
void Enemy::ChangeState(StateType stateType) {
    using enum StateType;
    if (!CheckIsHaveState(stateType)) {
        DebugUtil::Error(fmt::format("重要！！！！{}的动画状态机不含有{}状态,请找程序！！！", object().name(),
                                     enumName(stateType)));
        return;
    }
    if (!mayChangeTo(stateType)) return;
    if (InitSet::instance && !InitSet::instance->hideEnemyLog)
        DebugUtil::Info(fmt::format("{}: {} → {}, HP {}, {}", object().name(), enumName(curStateType),
                                    enumName(stateType), curHp, isGround ? "on the ground" : "in the air"));

    // Must run before curStateType is overwritten, because it reads the state that ends.
    leaveState(stateType);
    if (isStopAnimator) SetInterrupt(-1, false);
    curStateType = stateType;
    // StateI goes last, so that the animator already has the clip numbers when it learns of the
    // state. An enemy that vanished while entering is not told.
    if (enterState(stateType)) tellAnimator("StateI", int(stateType));
}

void Enemy::leaveState(StateType next) {
    using enum StateType;
    if (next == None) return;  // the next life draws anew
    // The next attack is drawn as soon as this one ends. Attack followed by Attack keeps its
    // number, whereas a skill below draws anew even before another skill.
    if (curStateType == Attack && next != Attack) ChoseNextAttack();
    if (curStateType == Skill) {
        isOverPreSkill = false;
        ChoseNextSkill();
    }
    if (curStateType == MoveToSpring) {
        // The path belongs to this one walk; a later one must look it up again.
        targetBoard = nullptr;
        targetPath = nullptr;
    }
}

// What the animator must know of the new state besides its number. False when the enemy is gone.
bool Enemy::enterState(StateType stateType) {
    using enum StateType;
    // Numbers are set before a clip is played or StateI is told. Cases with play() name their clip
    // directly; the others leave the choice to the animator's parameters.
    switch (stateType) {
        case Come:
            play("Come");
            break;
        case Controlled:
            tellAnimator("ControlledI", catchedType);
            break;
        case Dead:
            return enterDead();
        case Hurt:
            // With no hurt type the number stored earlier stays in use. FlyHurt gives 2, so the
            // clip is Hurt2.
            if (CurHurtType != HurtType::None) curHurtI = clipOf(CurHurtType);
            tellAnimator("HurtI", curHurtI);
            play(fmt::format("Hurt{}", curHurtI));
            break;
        case Attack:
            tellAnimator("AttackI", CurAttack);
            play(fmt::format("Attack{}", CurAttack));
            break;
        case Skill:
            tellAnimator("SkillI", CurSkill);
            break;
        case DefenseState:
            tellAnimator("DefenseI", isDefenseState);
            break;
        case QteNormalB:
            tellAnimator("qteBI", Random::range(0, 3));
            break;
        case ComeIdle:
            tellAnimator("ComeIdleI", int(curIdleType));
            break;
        case HurtBottom:
            play("HurtBottom");
            break;
        case SwallowHurt:
            tellAnimator("SwallowHurtI", Random::range(0, 2));
            break;
        case HpChange:
            play("HpChange");
            break;
        case BossSpecialHurt:
            tellAnimator("BossSpecialHurt", 0);
            play("BossSpecialHurt");
            break;
        default:
            break;
    }
    return true;
}

int Enemy::clipOf(HurtType hurtType) {
    switch (hurtType) {
        case HurtType::InFlyHurt:
            return 1;
        case HurtType::FlyHurt:
        case HurtType::FatalCatchedHurt:
            return 2;
        case HurtType::RotHurt:
            return 3;
        case HurtType::SkillCatchedHurt:
            return 4;
        default:
            return 0;
    }
}

bool Enemy::enterDead() {
    hide(blockCollider);
    // Read before the ice is removed below, since the later steps still depend on it.
    bool isFrozen = IsFrozen(), isShattered = isFrozen && frozenDeadEffect;
    bool isBoss = roleBaseType == RoleBaseType::Boss;
    if (isShattered) {
        RemoveBuff(AttackBuff::AttackIce);
        ResourcePool::Instance().Spawn(frozenDeadEffect, seenAt(), object().rotation());
    }
    // A frozen enemy without a shatter effect gets no dying clip, and a shattered one vanishes
    // instead. A shattered boss stays and plays its clip as if it had not been frozen.
    if (!isFrozen || (isShattered && isBoss)) {
        tellAnimator("DeadI", drawDeadClip());
        if (enemyType == EnemyType::JinBiGuai) tellAnimator("PlayDead", 1);
    }
    if (Ref<LevelManger> level = LevelManger::Instance) {
        // It leaves the list before BossKillAllEnemy() runs, so the level no longer counts it
        // among the others.
        level->RemoveEnemyInList(*this);
        if (isBoss) level->BossKillAllEnemy();
    }
    // Comes last, because it ends the object's activity; running() then reports false, and
    // ChangeState() skips the animator.
    if (isShattered && !isBoss) object().setActive(false);
    return running();
}

int Enemy::drawDeadClip() const {
    constexpr float flung = 10;  // units a second
    // The sign of the speed doesn't matter: at -12 with a flyDeadI of 3 the clip is 3. With a
    // flyDeadI of -1 it draws from normalDeadIs, or takes 0 if that is empty.
    if (std::abs(curSpeedZ) >= flung && flyDeadI >= 0) return flyDeadI;
    return normalDeadIs.empty() ? 0 : normalDeadIs[size_t(Random::range(0, int(normalDeadIs.size())))];
}

// Tells whether the animator has reached the clip of the present state, which can lag behind a
// change. States without a case here answer false, even while their clip plays.
bool Enemy::isNameWithCurStateStype() {
    using enum StateType;
    switch (curStateType) {
        case Attack:
            return animaInfo.is("Attack", CurAttack);
        case Skill:
            // The lead-in clip counts as the skill until isOverPreSkill is set; after that it
            // would be a leftover.
            return animaInfo.is("Skill", CurSkill) || (!isOverPreSkill && animaInfo.is("SkillPre", CurSkill));
        case Hurt:
            return animaInfo.is("Hurt", curHurtI);
        case HurtBottom:
            return animaInfo.is("HurtBottom");
        case HpChange:
            return animaInfo.is("HpChange");
        default:
            return false;
    }
}

void Enemy::play(const std::string& state) {
    if (animator) animator->play(state);
}

void Enemy::tellAnimator(std::string_view parameter, double value) {
    if (animator) animator->set(parameter, value);
}
