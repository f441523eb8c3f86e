// Heroes, skills and pets, as the panel of a fight shows them.
#include "battle_ui/CombatWidget.h"
#include "battle_ui/GamePanel.h"
#include "battle_ui/HeroTitle.h"
#include "battle_ui/LifeFill.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Fingers.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "framework/start/GameManager.h"
#include "framework/start/Version.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

// A label is laid out anew when its text changes, so only then.
static void write(Label& label, std::string text) {
    if (label.text != text) label.text = std::move(text);
}

// By place in the team: the buttons that call a pet.
static constexpr std::array petButtons = {2, 4, 5};

// Scenes may overlap, so the widgets return when the last one has gone. If he dies during a
// finisher, the end of Finisher still leaves Death in the set, and AllUI stays hidden.
void GamePanel::showAlone(Scene scene, bool isAlone) {
    if (isAlone) {
        AllPressUp();
        scenesAlone.insert(scene);
    } else {
        scenesAlone.erase(scene);
    }
    for (auto& shown : AllUI)
        if (shown) shown->setActive(scenesAlone.empty());
    if (tfRevive->active()) clock->setActive(true);  // he may pay for what is left
}

// ================================================================ each frame

void GamePanel::UpdatePoint() {
    // Without maximum life there is nothing to divide by below.
    if (!Player::Instance || Player::Instance->HP == 0) return;
    const Player& hero = *Player::Instance;
    imgHp->value = lifeFill(hero.curHp / hero.HP, *imgHp->fill);
    // The title holds role and level, so a mismatch tells of a new hero, a level gained, or the
    // empty name that UpdateDisplay leaves while HP is 0.
    if (textHeroName->text != heroTitle(hero.GetRoleID(), hero.level)) UpdateDisplay();
    showPets();

    constexpr float full = 100;
    // Capped before both uses: 130 fills the gauge to 1 and reads 100%, 45 gives 0.45.
    float rate = std::min(LevelManger::Instance->CurDodgeRate, full);
    imgKO->value = rate / full;
    write(*textKO, format("{0}%", rate));
    bool isReady = !obj_QteLock->active() && !isSteering && hero.BeCanUseFatalSkill();
    effectBtnKO->setActive(isReady);
    DataManager& data = *DataManager::Instance;
    // Saved the first time the finisher is ready, and not again in later frames.
    if (isReady && !data.isSetFatal) {
        data.isSetFatal = true;
        data.SetSaveData();
    }

    // The other hero's face is darkened until he can come: the seconds stand out from it
    constexpr Color away{0.5f, 0.5f, 0.5f, 1}, ready{1, 1, 1, 1};
    Ref<Player> other = GameSceneManager::otherHero();
    // Without another hero this is false, and his portrait depends on changeCd alone.
    const bool hasFallen = other && other->curHp <= 0;
    imgHeadZor.at(1)->color = hasFallen || changeCd > 0 ? away : ready;
    switchButton->obj_petDeads->setActive(hasFallen);

    if (GameManager::gamestate == GameState::Win) {
        goMonstHp->setActive(false);
        gObjGameMap->setActive(false);
    }
}

void GamePanel::showPets() {
    // Places without a pet stay null, which the loop below relies on. A curArrayIndex beyond the
    // three places throws.
    std::array<const Pet*, petButtons.size()> called{};  // by place in the team
    if (GameSceneManager::Instance)
        for (const Ref<Pet>& pet : GameSceneManager::Instance->listGamePet)
            if (pet) called.at(size_t(pet->curArrayIndex)) = pet.get();

    const DataManager& data = *DataManager::Instance;
    for (size_t place = 0; place < called.size(); ++place) {
        const Pet* pet = called[place];
        bool isOut = pet && pet->object().active();
        // Places 0, 1 and 2 belong to buttons 2, 4 and 5, while cards and stay times go by place.
        SkillButton& button = *skillButtons.at(size_t(petButtons[place]));
        // Taken from life and not from isOut, so a fallen pet keeps its mark after its object is
        // switched off.
        button.obj_petDeads->setActive(pet && pet->curHp <= 0);
        // The fill runs down as the stay goes on: after 6 of 24 seconds it is 1 - 0.25 = 0.75.
        button.imgPetStay->fillAmount = isOut ? 1 - petCurStayTime[place] / petStayTime : 0;

        PetCard& card = *petCards.at(place);
        card.object().setActive(isOut);
        // From here on the pet isn't null, since isOut includes that.
        if (!isOut) continue;
        int id = data.curPetArray[place];
        card.imgPet->sprite = ImageManager::spPetRect(id);
        card.imgPetHp->value = lifeFill(pet->curHp / pet->HP, *card.imgPetHp->fill);
        write(*card.textPetName, petTitle(id));
    }
}

// Once a hero, as soon as he is strong enough to have it.
void GamePanel::pointOutSecondSkill() {
    constexpr int level = 3;
    constexpr float seconds = 3;
    DataManager& data = *DataManager::Instance;
    // The level tested below is the saved one of curPlayerI, which says nothing about a hero on
    // trial.
    if (!Version::hadFilishComein || isInShiYong || LevelManger::Instance->CurIsUsePet) return;
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    // A reference into the saved data: setting it before SetSaveData is what keeps the hint from
    // coming again.
    bool& isKnown = data.isPlaySkill2.at(size_t(data.curPlayerI));
    if (isKnown || hero.level < level || !skillButtons.at(1)->object().active()) return;
    isKnown = true;
    data.SetSaveData();
    objSkill2Around->setActive(true);
    Tool::SetCoroutine(*this, Action<>(this, [this] { objSkill2Around->setActive(false); }), seconds);
}

// ================================================================ after a change

void GamePanel::UpdateDisplay() {
    if (!Player::Instance) return;
    const Player& hero = *Player::Instance;
    // Who has just come knows himself from his first frame on: UpdatePoint calls again then.
    if (hero.HP == 0) return write(*textHeroName, "");
    const DataManager& data = *DataManager::Instance;
    int id = hero.GetRoleID();
    write(*textHeroName, heroTitle(id, hero.level));

    // Portraits
    bool hasPartner = GameSceneManager::hasPartner();
    imgHeadZor.at(0)->sprite = imgMapZor->sprite = heroPortrait(id);
    obj_SecondRole->setActive(hasPartner);
    // The second portrait is of the one not in control. With 2 and 5 in curPlayerArray it shows 5,
    // or 2 while CurIsUsePet is set.
    if (hasPartner)
        imgHeadZor.at(1)->sprite =
            heroPortrait(data.curPlayerArray[LevelManger::Instance->CurIsUsePet ? 0 : 1]);

    // Skills, by stars. A hero on trial always has two of them
    constexpr int lentSkills = 2;
    // The icons go by role, the buttons by stars: at roleStageI 2 the first two show. A trial
    // started by ChangePlayer has stage 0 and still gets two through lentSkills.
    const RoleSkillSprite& icons = data.playerSkillSprite.at(size_t(id));
    SkillButton* skills[] = {skillButtons.at(0).get(), skillButtons.at(1).get(), thirdSkill.get()};
    for (int i = 0; i < int(std::size(skills)); ++i) {
        skills[i]->imgSkill->sprite = icons.normalSkillSprites.at(size_t(i));
        skills[i]->object().setActive(hero.roleStageI > i || (isInShiYong && i < lentSkills));
    }
    // Has to follow the loop, which would switch the button on again. UpdateTutorial sets
    // isSkill0Taught and calls back here to bring it out.
    if (data.savePassChapterI < 0 && !isSkill0Taught) skills[0]->object().setActive(false);
    const bool isLocked = hero.roleStageI < Player::starsForFinisher;
    obj_QteLock->setActive(isLocked);
    textKO->object().parent()->setActive(!isLocked);  // the gauge, which lies below the lock

    // Pets
    for (size_t place = 0; place < petButtons.size(); ++place) {
        // curPetArray is read only for a place whose pet can be called; the others get the lock.
        skillButtons.at(size_t(petButtons[place]))->imgSkill->sprite =
            canCallPet(int(place)) ? ImageManager::spPetRect(data.curPetArray[place]) : lockSprite;
    }
}

// ================================================================ the finisher's word

void GamePanel::KOWord() {
    constexpr float longest = 3.5f;  // seconds; the finisher itself is over by then
    // Depth and hidden widgets last until HideKoWorld, so each call needs that one after it, even
    // when the delay is too long and no word is shown.
    UIStart::instance->UICamera->depth = UIStart::cameraDepthOnTop;
    showAlone(Scene::Finisher, true);
    if (koWordDelayTime > longest) return;
    Tool::SetCoroutine(
        *this,
        Action<>(this,
                 [this] {
                     // By the end of the delay he may have left the finisher or been replaced, so
                     // hero and state are looked up anew.
                     if (!Player::Instance || Player::Instance->stateType != PlayerStateType::FatalSkill)
                         return;
                     if (auto& word = effectKO.at(size_t(Player::Instance->GetRoleID())))
                         word->setActive(true);
                 }),
        koWordDelayTime);
}

void GamePanel::HideKoWorld() {
    // Clears the words of all heroes, as the one in control may have changed since KOWord.
    for (auto& word : effectKO)
        if (word) word->setActive(false);
    UIStart::instance->UICamera->depth = UIStart::cameraDepth;
    showAlone(Scene::Finisher, false);
}

// ================================================================ energy for double taps

namespace {
constexpr float energyShownTm = 2;  // seconds
constexpr float energyFadeTm = 0.5f;
}  // namespace

bool GamePanel::isEnergyEnough() {
    // Set before the check, so a refused double tap shows the bar as well.
    energyBarTime = energyShownTm;
    gObjEnergyBar->object().setActive(true);
    placeEnergyBar();
    // With consumePersent at 0.3, a bar of 0.5 drops to 0.2 and the tap counts; at 0.2 it is
    // refused and nothing is taken. UpdateEnergyBar reads energyReturn too.
    energyReturn = imgEnergyBar->value >= consumePersent;
    if (energyReturn) imgEnergyBar->value -= consumePersent;
    return energyReturn;
}

void GamePanel::UpdateEnergyBar() {
    float step = Time::gameStep(), back = addBarPersent * step;
    // After a tap that was paid for, the gain is put aside in energyUncountTime while the bar
    // shows, so the drop stays visible. After a refused one the bar fills before the player's
    // eyes.
    if (imgEnergyBar->value < 1)
        (energyReturn && energyBarTime > 0 ? energyUncountTime : imgEnergyBar->value) += back;
    if (energyBarTime > 0) {
        energyBarTime -= step;
        placeEnergyBar();
        // The goal turns to 0 for the last half second, just the time a full fade takes.
        float goal = energyBarTime > energyFadeTm ? 1.f : 0.f;
        float way = step / energyFadeTm;
        // Moves alpha by at most one step towards the goal and not past it: with a step of 0.05 s,
        // way is 0.1 and 0.4 becomes 0.5.
        gObjEnergyBar->alpha = std::clamp(goal, gObjEnergyBar->alpha - way, gObjEnergyBar->alpha + way);
    }
    // Not an else, since the time may have run out in the branch above.
    if (energyBarTime <= 0) {
        energyBarTime = 0;
        // Emptied as it is added, or the same gain would come back in each later frame.
        imgEnergyBar->value += std::exchange(energyUncountTime, 0.f);
        gObjEnergyBar->object().setActive(false);
    }
    // The gain of one frame, or the sum put aside, can carry the bar past 1.
    imgEnergyBar->value = std::min(imgEnergyBar->value, 1.f);
}

void GamePanel::placeEnergyBar() {
    constexpr vec3 behindHim{0, 1.1f, -1.2f};
    if (Player::Instance)
        CombatWidget::place(gObjEnergyBar->object(), Player::Instance->object().toWorld(behindHim));
}

// ================================================================ what buffs do

void GamePanel::OnClickBuff(int i) {
    imgBuff.at(size_t(i))->setActive(true);
}

void GamePanel::UpdateBuff() {
    if (Player::Instance)
        for (size_t i = 0; i < btnBuff.size(); ++i) {
            // buffs, btnBuff and imgBuff share one index. When a buff ends, its tip goes with the
            // button that opened it.
            bool isAtWork = Player::Instance->CurPlayerDeBuff.contains(buffs.at(i));
            btnBuff[i]->setActive(isAtWork);
            if (!isAtWork) imgBuff.at(i)->setActive(false);
        }
    const auto& fingers = Fingers::all();
    // A finger lifted anywhere closes all tips, with or without a hero.
    if (std::none_of(fingers.begin(), fingers.end(), [](const Finger& finger) { return finger.released(); }))
        return;
    for (auto& tip : imgBuff)
        tip->setActive(false);
}
