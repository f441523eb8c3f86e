// What the player presses, by finger, mouse or key, and how long each thing takes until it works again.
#include "battle_ui/ButtonQTE.h"
#include "battle_ui/GamePanel.h"
#include "battle_ui/MovePads.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/start/InitSet.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/road/Organ.h"
#include "pets/Pet.h"

namespace {
constexpr int firstPetSkill = 3;  // from here on Player::SetSkill calls the pets of the team
constexpr int firstPetButton = 2;
constexpr size_t thirdSkillCooldown = 6;

// A key works while its button can be touched: it shows, and no lesson lies over it.
bool isPressable(const Ref<Object>& button) {
    if (!button || !button->activeInWorld()) return false;
    Ref<Object> lesson = UIManager::GetUIObject(EnumUIType::PanelTutorial);
    return !lesson || button->isUnder(*lesson);
}

// He strikes in the air, or comes down after it.
bool isInAirBlow() {
    const Player& hero = *Player::Instance;
    return hero.stateType == PlayerStateType::JumpAttack ||
           (hero.stateType == PlayerStateType::Jump && hero.AfterJumpAttack);
}

template <class T>
Ref<Object> objectOf(const Ref<T>& component) {
    return component ? Ref<Object>(component->object()) : Ref<Object>();
}
}  // namespace

// ================================================================ keys

// All keys of a fight. Each ends where its button does, and does nothing while that is hidden.
void GamePanel::pressByKeys() {
    auto pressed = [](std::string_view key, const Ref<Object>& button) {
        return Keys::pressed(key) && isPressable(button);
    };
    if (tfPause->active() || tfExit->active()) return;  // they cover all buttons
    if (Keys::released("J")) buttons->OnClickButtonUp();
    // The game waits until he pulls a lever. What he presses anyway, in the middle of a fight or of a run,
    // does it.
    constexpr std::array pulls = {"E", "A", "D", "W", "J", "K", "L", "I", "Space"};
    if (OrganRect->activeInWorld() && std::ranges::any_of(pulls, Keys::pressed)) return OrganButtonClick();
    if (Ref<Object> open = openQteButton(); open && Keys::pressed("J"))
        return open->get<ButtonQTE>()->OnClickQTE();
    // A lesson may stop the game, but not the key that it asks for.
    if (Time::paused() && !UIManager::GetUIObject(EnumUIType::PanelTutorial)) return;
    if (GameManager::gamestate != GameState::GameRun) return;

    if (pressed("U", buttons->btnKO)) OnClickKO();
    if (pressed("Q", objectOf(switchButton))) OnClickSwitchRole();
    if (pressed("J", buttons->btnAttack)) buttons->OnClickButtonEnter();
    // Held through a scene, or a change of heroes, it goes on as the keys for running do.
    if (Keys::held("J") && !Time::paused() && isPressable(buttons->btnAttack)) buttons->isEnterAttack = true;
    if (pressed("J", rtSky)) OnClickSky();
    if (pressed("W", buttons->btnJump)) OnClickJump();
    if (pressed("Space", objectOf(rollButton))) OnclickRoll();
    if (pressed("K", objectOf(skillButtons.at(0)))) OnClickSkill(0);
    if (pressed("L", objectOf(skillButtons.at(1)))) OnClickSkill(1);
    if (pressed("I", objectOf(thirdSkill))) OnClickThirdSkill();
    if (pressed("1", objectOf(skillButtons.at(2)))) OnClickSkill(2);
    if (pressed("2", objectOf(skillButtons.at(4)))) OnClickSkill(4);
    if (pressed("3", objectOf(skillButtons.at(5)))) OnClickSkill(5);

    if (Keys::held("P") && Player::Instance && LevelManger::Instance->curGameMode == GameMode::FlyShoot)
        Player::Instance->Shoot();

    // For developers: a skill without its cooldown, and a hit.
    if (!InitSet::instance || !InitSet::instance->isTestCode || !Player::Instance) return;
    if (Keys::pressed("Y")) Player::Instance->SetSkill(0);
    constexpr float hurts = 50;
    if (Keys::pressed("L")) Player::Instance->ReceiveAttack(Strike::plain(hurts));
}

// ================================================================ presses that come too soon

constexpr float lastSecond = 1;  // of a cooldown: its number is 1, and a press counts

// The hero does it now, or as soon as he can.
void GamePanel::ask(Wish wish) {
    if (!Player::Instance || *wish.cooldown > lastSecond) return;
    if (*wish.cooldown <= 0 && wish.deed()) return;
    if (wish.urgency == Urgency::Strike && isComboOver()) return;
    std::erase_if(wishes, [&](const Wish& other) {
        return other.urgency == Urgency::Strike ||
               (other.urgency == wish.urgency && wish.urgency != Urgency::Skill);
    });
    wishes.insert(std::ranges::upper_bound(wishes, wish.urgency, std::greater(), &Wish::urgency), wish);
    if (isComboOver()) Player::Instance->willAttack = Player::Instance->willJumpAttack = false;
}

// Something else is asked for, and comes as soon as he doesn't strike on.
bool GamePanel::isComboOver() const {
    return std::ranges::any_of(
        wishes, [](const Wish& wish) { return wish.urgency > Urgency::Strike && *wish.cooldown <= 0; });
}

void GamePanel::followWishes() {
    if (isForgotten()) return wishes.clear();

    // Skills, finisher and partner outlast whatever is soon over.
    const bool isOccupied = isUnstoppable() || isBusy() || !Player::Instance->isGround;
    for (Wish& wish : wishes) {
        const bool isPatient = wish.urgency == Urgency::Skill || wish.urgency == Urgency::Change;
        const bool waits = *wish.cooldown > 0 || (isPatient ? isOccupied : isUnstoppable());
        if (!waits) wish.left -= Time::gameStep();
    }
    std::erase_if(wishes, [](const Wish& wish) {
        const bool isDone = *wish.cooldown > lastSecond;  // its key was pressed twice
        return isDone || wish.left < 0;
    });

    for (size_t i = 0; i < wishes.size(); ++i) {
        const Wish wish = wishes[i];  // a copy: finisher and partner end all that waits
        if (*wish.cooldown > 0 || !wish.deed()) continue;
        if (i < wishes.size()) wishes.erase(wishes.begin() + std::ptrdiff_t(i));
        return;  // one at a time
    }
}

bool GamePanel::isUnstoppable() {
    using enum PlayerStateType;
    const PlayerStateType state = Player::Instance->stateType;
    return state == Relive || state == ComeIn || state == Skill || state == SpecialSkill;
}

bool GamePanel::isBusy() {
    using enum PlayerStateType;
    constexpr PlayerStateType acts[] = {Attack,     JumpAttack, Skill,    SpecialSkill, FatalSkill,
                                        RushAttack, BackJump,   Hurt,     WakeUp,       Relive,
                                        OpenDoor,   ClimbWall,  RollLoop, Plot};
    return std::ranges::find(acts, Player::Instance->stateType) != std::end(acts);
}

// After these he begins anew.
bool GamePanel::isForgotten() {
    const Ref<Player> hero = Player::Instance;
    return !hero || hero->beDead() || hero->isHeld() || Time::paused() ||
           GameManager::gamestate != GameState::GameRun || UIManager::GetUIObject(EnumUIType::PanelTutorial);
}

// ================================================================ running

// D wins over A, and keys over the pad. Who lets go stops.
void GamePanel::walk() {
    if (!Player::Instance || GameManager::gamestate != GameState::GameRun) return;
    const bool isRide = LevelManger::Instance->curGameMode == GameMode::FlyShoot;
    if (isRide != std::exchange(isSteering, isRide)) {
        AllPressUp();
        showPad(DataManager::Instance->controlKind);
    }
    if (isRide) return;
    Ref<MovePad> pad;
    for (auto& candidate : controlPad)
        if (candidate->activeInWorld()) pad = candidate->getBelow<MovePad>();
    int way = Keys::held("D") ? 1 : Keys::held("A") ? -1 : pad ? pad->direction() : 0;
    if (way != 0 && !isPressable(objectOf(pad))) way = 0;

    // A new direction comes before the blows that he was asked for earlier.
    Player& hero = *Player::Instance;
    if (way != 0 && !(way > 0 ? hero.bePointMoveRight : hero.bePointMoveLeft)) {
        hero.willAttack = false;
        hero.willAttackI = hero.CurAttack;
        hero.tappedWay = way;
    }
    MovePad::runHero(way, isWalking);

    // In a blow, a skill or a roll he can't turn: then a tap lasts until he has. Some skills turn him there
    // and back.
    if (way != 0 || isUnstoppable()) tapEnd = Time::game() + patience;
    const bool hasTurned = hero.isLookRight == (hero.tappedWay > 0) && !isUnstoppable();
    if (hasTurned || Time::game() > tapEnd || isForgotten())
        hero.tappedWay = 0;
    else if (hero.tappedWay != 0)
        hero.turn(hero.tappedWay > 0);
}

void GamePanel::AllPressUp() {
    wishes.clear();
    if (buttons) {
        buttons->OnClickButtonUp();
        buttons->ReturnSizeAll();
    }
    for (auto& pad : controlPad)
        if (pad)
            if (Ref<MovePad> control = pad->getBelow<MovePad>(true)) control->letGo();
    isWalking = false;
    Ref<Player> hero = Player::Instance;
    if (!hero) return;
    hero->isRun = false;
    hero->curSpeedZ = 0;
    hero->tappedWay = 0;
    hero->SetMoveControlDir(false, false);
}

void GamePanel::showPad(int kind) {
    constexpr int joystick = 2;
    const bool isJoystick = kind == joystick || isSteering;
    controlPad.at(0)->setActive(!isJoystick);
    controlPad.at(1)->setActive(isJoystick);
}

void GamePanel::OnClickSwitchPad() {
    int& kind = DataManager::Instance->controlKind;
    kind = kind == 2 ? 1 : 2;
    AllPressUp();
    showPad(kind);
}

void GamePanel::OnClickForward() {
    DataManager::Instance->controlKind = 1;
    DataManager::Instance->SetSaveData();
    SoundManager::self->playPress(SoundManager::self->exit);
}

void GamePanel::OnClickCross() {
    DataManager::Instance->controlKind = 2;
    DataManager::Instance->SetSaveData();
    SoundManager::self->playPress(SoundManager::self->exit);
}

// ================================================================ strike, jump and roll

// No further blow holds up what else he asked for.
bool GamePanel::strike() {
    const bool isInBlow = Player::Instance->stateType == PlayerStateType::Attack || isInAirBlow();
    return !(isInBlow && isComboOver()) && Player::Instance->SetAttack();
}

void GamePanel::OnClickJump() {
    if (!Player::Instance) return;
    // No air blow is followed by it: who strikes there can't be struck, and would never come down.
    auto jump = [] { return Player::Instance->SetJump() || isInAirBlow(); };
    // One press too many in a jump, or on a spring's way, is no wish to leap on from where he lands. Right
    // before that it is.
    constexpr float beforeLanding = 0.2f;
    const bool isInJump = Player::Instance->jumpCount > 0 || Player::Instance->pathTF;
    ask({.urgency = Urgency::Dodge, .deed = jump, .left = isInJump ? beforeLanding : patience});
}

void GamePanel::OnclickRoll() {
    constexpr float lastHalf = 0.5f;  // of a second. Earlier it is one press too many, and no wish to roll on
    if (curRollTime < lastHalf) ask({Urgency::Dodge, [this] { return roll(); }, &curRollTime});
}

bool GamePanel::roll() {
    Player& hero = *Player::Instance;
    if (isSteering || hero.beDead() || hero.isHeld()) return true;
    if (GameSceneManager::Instance && GameSceneManager::Instance->isStayhurt) return true;
    // One press too many neither lets go of a lever nor ends the look at what it moves.
    if (hero.stateType == PlayerStateType::OpenDoor || (hero.organTf && hero.organTf->isFilming()))
        return true;

    // The lesson: this press dodges for sure.
    DataManager& data = *DataManager::Instance;
    const bool taught = data.isBossFirstHurt == 1;
    const bool canRoll = hero.isGround && hero.stateType != PlayerStateType::Skill &&
                         hero.stateType != PlayerStateType::FatalSkill;
    if ((!taught && !canRoll) || !hero.startRoll(taught)) return false;
    if (taught) data.isBossFirstHurt = 2;
    data.SetEndTeach();
    curRollTime = RollCdTime;
    return true;
}

// ================================================================ skills and pets

// The first place of a team is never empty: its pet is owned, or lent to one who has none.
bool GamePanel::canCallPet(int place) const {
    const DataManager& data = *DataManager::Instance;
    int pet = data.curPetArray.at(size_t(place));
    if (pet < 0 || place > 0) return pet >= 0;
    return data._savePets.at(size_t(pet)).isHave || (isHasPet && pet == data.curPetI);
}

float& GamePanel::cooldown(size_t button) {
    bool isPartners = LevelManger::Instance->CurIsUsePet && button != firstPetButton;
    return (isPartners ? skillPetCD : skillCD).at(button);
}

void GamePanel::OnClickSkill(int i) {
    ask({Urgency::Skill, [this, i] { return useSkill(i); }, &cooldown(size_t(i))});
}

bool GamePanel::useSkill(int i) {
    Player& hero = *Player::Instance;
    DataManager& data = *DataManager::Instance;
    GameSceneManager& scene = *GameSceneManager::Instance;

    // Which pet of the team it calls
    bool callsPet = i >= firstPetButton;
    if (isSteering && !callsPet) return true;
    int skill = i == firstPetButton ? firstPetSkill : i;
    int place = skill - firstPetSkill;
    const bool isPetMissing = callsPet && i != firstPetSkill && !canCallPet(place);
    if (!hero.isGround) return isPetMissing;
    if (callsPet) {
        if (isPetMissing) {
            data.showToast("NO_TAKE_PET");
            return true;
        }
        for (const Ref<Pet>& called : scene.listGamePet)
            if (called && called->curArrayIndex == place && called->curHp <= 0) return true;
    }

    // A lesson ends with the press that it asked for
    if (data.savePassChapterI < 0 || (i == firstPetButton && scene.teachPetSkill)) data.SetEndTeach();
    if (i == firstPetButton && std::exchange(scene.teachPetSkill, false)) hero.SetMove(true);

    size_t petsBefore = scene.listGamePet.size();
    if (!hero.SetSkill(skill)) return false;
    if (!callsPet)
        cooldown(size_t(i)) = hero.skills.at(size_t(i)).MidSkill->skillCd;
    else if (scene.listGamePet.size() > petsBefore || scene.checkIsFollowPet(place))
        // Only a pet that came takes its time, whichever hero called it.
        skillCD.at(size_t(i)) = skillPetCD.at(size_t(i)) = btnPetTime;
    return true;
}

void GamePanel::OnClickThirdSkill() {
    float& waits = cooldown(thirdSkillCooldown);
    auto use = [this, &waits] {
        constexpr int third = 2;
        Player& hero = *Player::Instance;
        if (isSteering) return true;
        if (!hero.isGround || !hero.SetSkill(third)) return false;
        waits = hero.skills.at(size_t(hero.CurSkill)).MidSkill->skillCd;
        return true;
    };
    ask({Urgency::Skill, use, &waits});
}

void GamePanel::OnClickKO() {
    auto finish = [this] {
        if (obj_QteLock->active()) {
            DataManager::Instance->showToast("HERO_3STARS_LOCK");
            return true;
        }
        if (isSteering || !Player::Instance->BeCanUseFatalSkill()) return true;
        if (isBusy()) return false;
        AllPressUp();
        GameSceneManager::Instance->setFatalSkill();
        return true;
    };
    ask({Urgency::Change, finish});
}

// ================================================================ cooldowns

void GamePanel::ReduceCD() {
    curRollTime = std::max(curRollTime - Time::realStep(), 0.f);
    changeCd = std::max(changeCd - Time::gameStep(), 0.f);
    for (auto* all : {&skillCD, &skillPetCD})
        for (float& left : *all)
            left = std::max(left - Time::gameStep(), 0.f);
}

void GamePanel::RefreshSkillCd() {
    skillCD.fill(0);
}

void GamePanel::showCooldowns() {
    if (!Player::Instance) return;
    const Player& hero = *Player::Instance;
    auto wholeOf = [&](size_t skill) {
        return skill < hero.skills.size() && hero.skills[skill].MidSkill
                   ? hero.skills[skill].MidSkill->skillCd
                   : 0;
    };
    for (size_t i = 0; i < skillButtons.size(); ++i)
        if (skillButtons[i])
            skillButtons[i]->showCooldown(cooldown(i), i < firstPetButton ? wholeOf(i) : btnPetTime);
    thirdSkill->showCooldown(cooldown(thirdSkillCooldown), wholeOf(2));
    rollButton->showCooldown(curRollTime, RollCdTime);
    switchButton->showCooldown(changeCd, changeRoleCd);
    if (!hero.isCanChangePlayer()) switchButton->imgSkillCD->fillAmount = 1;
    if (isSteering)  // a ride leaves him his shots, his pets and his partner
        for (const Ref<SkillButton>& button : {skillButtons[0], skillButtons[1], thirdSkill, rollButton})
            button->imgSkillCD->fillAmount = 1;
}

// A pet whose time is over leaves as soon as it is free.
void GamePanel::sendPetsHome() {
    if (!GameSceneManager::Instance) return;
    for (const Ref<Pet>& pet : GameSceneManager::Instance->listGamePet) {
        if (!pet || !pet->object().active()) continue;
        float& stayed = petCurStayTime.at(size_t(pet->curArrayIndex));
        if (stayed < petStayTime) {
            stayed += Time::gameStep();
        } else if (pet->stateType == PlayerStateType::Move) {
            stayed = 0;
            pet->SetAnimation(PlayerStateType::ComeBack);
        }
    }
}
