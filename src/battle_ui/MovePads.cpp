/*
 * Turns touches and keys into the hero's movement. Both controls share the lesson check and the
 * finger's place relative to their middle, but keep different state: one remembers which halves
 * are held, the other where its knob stands. runHero takes a direction, below, at or above 0, and
 * tells the hero to run or stop. In the FlyShoot mode the knob's control also steers each frame.
 */
#include "battle_ui/MovePads.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "level/LevelManger.h"

COMPONENT(MovePad, PointerTarget)
COMPONENT(Joy2, MovePad)
COMPONENT(Joystick, MovePad)

void MovePad::endLesson() {
    if (DataManager::Instance->savePassChapterI < 1) DataManager::Instance->SetEndTeach();
}

bool MovePad::isHeldUp() {
    Ref<GamePanel> panel = UIManager::panelGame;
    return UIManager::GetUIObject(EnumUIType::PanelTutorial) ||
           (panel && panel->OrganRect && panel->OrganRect->active());
}

// The caller keeps isRunning between calls, as it marks the change from running to standing. The
// hero is stopped once, at that change; later calls with 0 leave him alone, so an idle control
// doesn't disturb other movement. Player::Instance must exist.
void MovePad::runHero(int way, bool& isRunning) {
    Player& hero = *Player::Instance;
    if (way != 0) {
        if (!isRunning) endLesson();
        hero.SetMove(float(way));
        hero.SetMoveControlDir(way > 0, way < 0);
    } else if (isRunning) {
        hero.isRun = false;
        hero.curSpeedZ = 0;
        hero.SetMoveControlDir(false, false);
    }
    isRunning = way != 0;
}

// Where the finger is from the middle of the control, in its own units.
static vec2 fromMiddle(const Pointer& pointer, const MovePad& pad) {
    const Area& area = Area::of(pad.object());
    return pointer.on(area) - area.rect().centre();
}

// ================================================================ two halves

void Joy2::pointerDown(Pointer& pointer) {
    endLesson();
    follow(pointer);
}

void Joy2::drag(Pointer& pointer) {
    if (isHeldUp())
        letGo();
    else
        follow(pointer);
}

void Joy2::follow(const Pointer& pointer) {
    float x = fromMiddle(pointer, *this).x;
    // A finger exactly on the middle changes nothing: the side held before stays held.
    if (x != 0) hold(x<0, x> 0);
}

void Joy2::letGo() {
    hold(false, false);
}

void Joy2::OnClickRightDown() {
    // The left side is passed on as it was, so both sides can be held at once.
    isHeldUp() ? letGo() : hold(isClickLeft, true);
}

void Joy2::OnClickRightUp() {
    // Letting go of the right side leaves the left one held, unless a lesson or the OrganRect is
    // open.
    hold(isClickLeft && !isHeldUp(), false);
}

void Joy2::hold(bool left, bool right) {
    isClickLeft = left;
    isClickRight = right;
    markLeft->setActive(left);
    markRight->setActive(right);
}

// ================================================================ the knob

void Joystick::pointerDown(Pointer& pointer) {
    endLesson();
    isClick = true;
    follow(pointer);
}

void Joystick::follow(const Pointer& pointer) {
    constexpr float radius = 57;     // the knob's way, in units of the control
    constexpr float touchDis = 300;  // a finger further away moves it no more, in panel units
    vec2 way = fromMiddle(pointer, *this);
    float distance = glm::length(way);
    // The scale turns the distance into panel units for the limit; beyond it the knob stays where
    // it was. Within it, a finger at (114, 0) puts the knob at (57, 0): same direction, cut to the
    // radius.
    if (distance * object().localScale().x < touchDis)
        controlcenter->setOffset(distance < radius ? way : way * (radius / distance));
}

void Joystick::letGo() {
    isClick = false;
    controlcenter->setOffset(vec2(0));
    for (auto& mark : {upFlag, downFlag, leftFlag, rightFlag})
        mark->setActive(false);
}

// Straight up or down counts as left.
int Joystick::direction() const {
    constexpr float centre = 0.25f;  // panel units
    vec2 knob = controlcenter->offset();
    if (!isClick || glm::length(knob) <= centre) return 0;
    return knob.x > 0 ? 1 : -1;
}

void Joystick::frame() {
    vec2 knob = controlcenter->offset();
    // Up and down need the larger share. On an exact diagonal such as (40, 40) neither holds, so
    // it counts as sideways.
    bool isUp = knob.y > std::abs(knob.x), isDown = -knob.y > std::abs(knob.x);
    upFlag->setActive(isClick && isUp);
    downFlag->setActive(isClick && isDown);
    leftFlag->setActive(isClick && !isUp && !isDown && knob.x <= 0);
    rightFlag->setActive(isClick && !isUp && !isDown && knob.x > 0);
    const bool isRide = LevelManger::Instance && LevelManger::Instance->curGameMode == GameMode::FlyShoot;
    if (duckKey) duckKey->setActive(isRide);
    // Steering reads the marks, so they must be set for this frame first.
    if (isRide) steer();
}

void Joystick::steer() const {
    constexpr float duck = 0.2f;  // share of the ring's height that the knob must be pulled down
    if (!Player::Instance) return;
    float height = Area::of(object()).size().y;
    const bool isRight = Keys::held("D"), isLeft = Keys::held("A"), isDown = Keys::held("S");
    // With D and A held together, right wins.
    if (isRight || isLeft || isDown)  // keys win over the knob
        Player::Instance->SetRaceModeDir(!isRight && !isLeft, isDown, isRight);
    else if (!isClick || upFlag->active())
        Player::Instance->SetRaceModeDir(true, false, false);
    else if (!downFlag->active())
        Player::Instance->SetRaceModeDir(false, false, rightFlag->active());
    else if (controlcenter->offset().y < -duck * height)
        Player::Instance->SetRaceModeDir(true, true, false);
}
