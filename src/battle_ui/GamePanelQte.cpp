// The QTE that ends a boss. First the taps: game time stands, buttons show one after another, and who misses
// one has lost the chance. Then the storm: the hero has lifted the boss into the sky, and each tap is a blow.
#include "battle_ui/ButtonQTE.h"
#include "battle_ui/GamePanel.h"
#include "battle_ui/QteMonsterBloodBar.h"
#include "combat/Player.h"
#include "combat/RolesId.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/input/Fingers.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "framework/DebugUtil.h"
#include "framework/screens/PanelTutorial.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "level/LevelManger.h"

// The boss offers it, or has lost his last hit points in it.
void GamePanel::SetQte(bool isStart) {
    if (!isStart) {
        endTaps();
        return SetQTEEnd();
    }
    if (isQteTaps || beQTE) return;
    AllPressUp();
    mBloodBar->imgMiddle->fillAmount = mBloodBar->imgTop->fillAmount;  // nothing drains now

    // Later levels have more buttons; a new player learns it by two
    const LevelInfor* level = LevelManger::Instance->playedLevel();
    const DataManager& data = *DataManager::Instance;
    isQteLesson = data.savePassChapterI < 0 && data.isFirstQte;
    qteScript.clear();
    std::vector<QTEButtonTime> inTurn = qteButtonTime;
    std::ranges::stable_sort(inTurn, {}, &QTEButtonTime::StartTime);
    for (QTEButtonTime button : inTurn) {
        constexpr size_t lessonButtons = 2;
        if (isQteLesson ? qteScript.size() == lessonButtons
                        : level && level->ChapterLevel < button.leastLevel)
            continue;
        button.id = int(qteScript.size());
        qteScript.push_back(button);
    }
    if (qteScript.empty()) return Log::error("GamePanel: qteButtonTime has no button for this level");

    isQteTaps = true;
    TimeScale::SetPause(true);
    qteMark.stop();
    qteFalseRect->setActive(false);
    UIStart::instance->UICamera->depth = UIStart::cameraDepthOnTop;
    btnQte->setActive(true);
    qteTips->setActive(!isQteLesson);
    for (auto& control : otherButton)
        control->setActive(false);
    start(ChangeButton());
}

// ================================================================ taps

Routine GamePanel::ChangeButton() {
    SideRandom places(uint32_t(qteScript.size()));  // the same ones each time
    float time = 0;
    for (const QTEButtonTime& button : std::vector(qteScript)) {
        for (; time < button.StartTime; time += Input::away() ? 0 : Time::realStep()) {
            co_await nextFrame();
            if (!isQteTaps) co_return;
        }
        placeQteButton(button, places);
    }
}

// Away from those that still wait, as far as the area has room.
void GamePanel::placeQteButton(const QTEButtonTime& button, SideRandom& places) {
    constexpr float apart = 108;  // panel units, on both axes; also the size of a button
    constexpr int tries = 300;
    vec2 room = glm::max(Area::of(*tfQteArea).size() - apart, vec2(0)), place{0};
    for (int i = 0; i < tries; ++i) {
        place.x = (places.next() - 0.5f) * room.x;
        place.y = (places.next() - 0.5f) * room.y;
        auto isNear = [&](const CurrentButton& other) {
            return !other.hadClick &&
                   (std::abs(place.x - other.x) < apart || std::abs(place.y - other.y) < apart);
        };
        if (std::ranges::none_of(currentButton, isNear)) break;
    }
    Ref<ButtonQTE> made = buttonQTE.create<ButtonQTE>(tfQteArea);
    Area::of(made->object()).setOffset(place);
    made->SetInit(button, isQteLesson);
    currentButton.push_back({button.id, place.x, place.y, false, made->object()});
    teachQteButton();
}

Ref<Object> GamePanel::openQteButton() const {
    auto open = std::ranges::find(currentButton, false, &CurrentButton::hadClick);
    return open == currentButton.end() ? Ref<Object>() : open->btnObj;
}

void GamePanel::teachQteButton() {
    Ref<Object> open = openQteButton();
    if (!isQteLesson || !open || UIManager::GetUIObject(EnumUIType::PanelTutorial)) return;
    TeachStep& step = open == currentButton.front().btnObj ? tutorialQteBtn0 : tutorialQteBtn1;
    step.TeachTF = open;
    teachInQte(step);
}

// Whatever the hero does: the game waits for the player.
void GamePanel::teachInQte(const TeachStep& step) {
    if (auto lesson = UIManager::OpenUI<PanelTutorial>(EnumUIType::PanelTutorial))
        lesson->SetStartTeach(step);
}

void GamePanel::HitQteButton(int id) {
    currentButton.at(size_t(id)).hadClick = true;
    teachQteButton();
    if (currentButton.size() < qteScript.size() || openQteButton()) return;
    constexpr float breath = 0.6f;  // seconds of real time
    Tool::SetCoroutine(*this, Action<>(this, [this] { SetQte(); }), breath, true);
}

void GamePanel::QTEFail() {
    if (!isQteTaps) return;
    endTaps();
    qteFalseRect->setActive(true);
    constexpr float shown = 1;  // seconds of real time
    auto hide = [this] {
        qteFalseRect->setActive(false);
        UIStart::instance->UICamera->depth = UIStart::cameraDepth;
    };
    qteMark = Tool::SetCoroutine(*this, Action<>(this, hide), shown, true);
    if (Player::Instance && Player::Instance->CurQTEs.CurQTEBoss)
        Player::Instance->CurQTEs.CurQTEBoss->SetQteOver();  // else he would never offer it again
}

// However they ended: game time goes on.
void GamePanel::endTaps() {
    if (!std::exchange(isQteTaps, false)) return;
    TimeScale::SetPause(false);
    btnQte->setActive(false);
    for (auto& control : otherButton)
        control->setActive(true);
    for (const CurrentButton& button : std::exchange(currentButton, {}))
        if (button.btnObj) button.btnObj->destroy();
}

// ================================================================ the storm

void GamePanel::SetQte() {
    // The blow that killed him landed in the moment in which time stopped
    if (Player::Instance && Player::Instance->beDead()) return QTEFail();
    endTaps();
    beQTE = true;
    curQTETm = 0;
    clickNum = 0;
    lastClickTm = lastClickScreenTm = Time::game();
    constexpr float depth = 10;
    UIStart::instance->UICamera->depth = depth;
    showAlone(Scene::Storm, true);
    if (Player::Instance) Player::Instance->SetQTEStart(true);
    DebugUtil::Info("开始QTE");
    gObjSpeedLine->setActive(true);
    start([this]() -> Routine {  // a pause on the way doesn't count
        for (float time = 0; time < QTEDelayCountTime; time += Time::paused() ? 0 : Time::realStep())
            co_await nextFrame();
        openSky();
    });
}

void GamePanel::openSky() {
    if (!beQTE) return;
    qmbb->begin(*mBloodBar, imgMonst->sprite);
    rtSky->setActive(true);
    if (!std::exchange(isQteLesson, false)) return;
    DataManager::Instance->isFirstQte = false;
    teachInQte(turorialQteAttack);
}

void GamePanel::OnClickSky() {
    // Where the finger is; a key strikes around the middle
    const auto& fingers = Fingers::all();
    auto finger = std::ranges::find_if(fingers, &Finger::pressed);
    vec3 place = rtSky->toWorld(vec3((blows.next() - 0.5f) * 240, (blows.next() - 0.5f) * 160, 0));
    if (finger != fingers.end()) place = Canvas::fromScreen(finger->position, *rtSky);

    // Dark heroes have two looks of their own
    int hero = DataManager::Instance->curPlayerI;
    bool isDark = hero == int(RolesId::Felqua) || hero == int(RolesId::AnYingFelqua);
    size_t look = !isDark ? 0 : blows.next() > 0.5f ? 1 : 2;
    for (auto& effect : effectClick)
        effect->setActive(false);
    effectClick.at(look)->setPosition(place);
    effectClick[look]->setActive(true);
    damage->setActive(false);  // the number pops anew
    damage->setPosition(place);

    if (!beQTE) return;
    if (DataManager::Instance->savePassChapterI < 1) DataManager::Instance->SetEndTeach();
    ++clickNum;
    lastClickScreenTm = Time::game();
    if (Player::Instance) Player::Instance->SetAttackQTEBoss();
}

void GamePanel::UdateQTERun() {
    if (!beQTE) return;

    // How fast he strikes: as the taps of the last second say, and slower from then on
    Ref<Player> hero = Player::Instance;
    if (hero) hero->SetQTEAniSpeed(-reduce * Time::gameStep(), true);
    if (Time::game() - lastClickTm >= 1) {
        lastClickTm = Time::game();
        if (hero) hero->SetQTEAniSpeed(GetSpeedAdd(), false);
        clickNum = 0;
    }

    // Nobody taps
    constexpr float patience = 2, earliest = 3;  // seconds
    qteClickTip->setActive(Time::game() - lastClickScreenTm >= patience && curQTETm >= earliest &&
                           !UIManager::GetUIObject(EnumUIType::PanelTutorial));

    curQTETm += Time::gameStep();
    if (curQTETm >= QTETime) SetQTEEnd();
}

// 0 for fewer taps than the first band asks.
float GamePanel::GetSpeedAdd() const {
    float speed = 0;
    for (const ShouGan& band : shouGans)
        if (clickNum >= band.clickNum) speed = band.addSpeed;
    return speed;
}

void GamePanel::SetQTEEnd() {
    if (!std::exchange(beQTE, false)) return;
    curQTETm = 0;
    Ref<Player> hero = Player::Instance;
    if (hero) hero->SetQTEStart(false);
    // His coming back shows the controls again
    if (!hero || hero->stateType != PlayerStateType::QTE) showAlone(Scene::Storm, false);
    UIStart::instance->UICamera->depth = UIStart::cameraDepth;
    DebugUtil::Info("结束QTE");
    for (auto& shown : {rtSky, gObjSpeedLine, qteClickTip})
        shown->setActive(false);
}
