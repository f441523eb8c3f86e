/*
 * Lets the hero work a door, a damage zone or platforms from a switch. touch() claims the switch
 * with isOnTriggle, and ask() offers the action on the game panel, or carries it out at once if
 * isNotDoAnima is set. answer() sends the hero into his opening move, and SetOrganActive() starts
 * work(), which may film the scene and calls act() for the effect itself. goBack() frees the
 * switch and turns its moving parts back.
 */
#include "level/road/Organ.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/physics/Collider.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"
#include "level/GameSceneManager.h"
#include "level/road/MovePlane.h"

COMPONENT(OrganDoor, Component)
COMPONENT(DamageOrgan, Component)
COMPONENT(Organ, Component)

// ---------------------------------------------------------------- what switches work

void OrganDoor::SetDoorMove(bool isToOpen) {
    isOpen = isToOpen;
    doorAnimator->play(isToOpen ? "Open" : "Close");
    if (organDoorAudio) SoundManager::self->SetEffectAC(organDoorAudio);
    if (isToOpen) start(offerPet());
}

// Behind the first door waits the first pet, for a player without one.
Routine OrganDoor::offerPet() {
    constexpr int levelOfFirstPet = 2;
    const DataManager& data = *DataManager::Instance;
    if (data.selectChapterI != levelOfFirstPet || data._savePets[0].isHave) co_return;
    // The name is checked along with the time, since the animator may still report the clip before
    // this one just after play().
    co_await until([this] { return doorAnimator->state().is("Open") && doorAnimator->state().time >= 1; });
    if (Ref<GameSceneManager> scene = GameSceneManager::Instance; scene && scene->guidePetPeiYangCao)
        scene->guidePetPeiYangCao->setActive(false);
    UIManager::OpenUI(EnumUIType::PanelGetPet);
}

void DamageOrgan::SetZoneShow(bool isShow) {
    IceZone->setActive(isShow);
    isZoneShow = isShow;
}

// ---------------------------------------------------------------- the switch

void Organ::firstFrame() {
    if (!OrganTf || organType == OrganType::WinDoor) return;
    const bool isDoor = organType == OrganType::SlidingDoor;
    // A sliding door needs an OrganDoor; the other types need a DamageOrgan or a SetPlaneMove.
    if (isDoor ? !OrganTf->get<OrganDoor>() : !OrganTf->get<DamageOrgan>() && !OrganTf->get<SetPlaneMove>())
        Log::error("{}: {} is nothing that a switch of the type {} works", object().path(), OrganTf->path(),
                   enumName(organType));
}

// Who gives way to his partner leaves him there.
void Organ::contactExit(const Contact& contact) {
    if (Ref<Player> hero = contact.object().get<Player>(); hero && hero == Player::Instance)
        isOnTriggle = false;
}

void Organ::touch(const Contact& contact) {
    // While the flag is set he isn't asked again. It falls when he leaves, in goBack(), or when he
    // answers outside the Move state.
    if (isOnTriggle || !OrganTf) return;
    Ref<Player> hero = contact.object().get<Player>();
    if (!hero || (hero->stateType != PlayerStateType::Move && !isNotDoAnima)) return;
    isOnTriggle = true;
    hero->organTf = this;

    if (organType == OrganType::SlidingDoor) {
        if (Ref<OrganDoor> door = OrganTf->get<OrganDoor>()) workDoor(*door);
    } else if (organType != OrganType::WinDoor && (isCanDouble || !isUsed)) {
        Ref<DamageOrgan> zone = OrganTf->get<DamageOrgan>();
        // A zone that is shown asks for the other side, because act() will hide it. Platforms have
        // no zone and count as the positive side.
        ask(!zone || !zone->isZoneShow);
    }
}

void Organ::workDoor(OrganDoor& door) {
    // With isCanDouble, a switch works only while the door's IsPosition equals its own isPositive;
    // without it, only while IsPosition is true.
    if (isCanDouble ? door.IsPosition != isPositive : !door.IsPosition) return;
    if (IsActive && !door.isOpen) {
        ask(true);
    } else if (!IsActive && door.isOpen) {
        door.SetDoorMove(false);
        // Closing needs no question. It also flips the side, so at a door with two switches the
        // one with the other isPositive has the next turn.
        door.IsPosition = !door.IsPosition;
    }
}

void Organ::ask(bool isPositiveSide) {
    if (isNotDoAnima) return SetOrganActive();
    if (UIManager::panelGame)
        UIManager::panelGame->SetOrganActive({this, [this, isPositiveSide] { answer(isPositiveSide); }});
}

// Whoever stands there by now works it. A partner who has only just come is asked again.
void Organ::answer(bool isPositiveSide) {
    Player& hero = *Player::Instance;
    // A hero who is busy when the answer comes loses the claim, so that touch() can ask him again.
    isOnTriggle = hero.stateType == PlayerStateType::Move;
    if (!isOnTriggle) return;
    hero.organTf = this;
    hero.SetOpenDoor(OpenType, isPositiveSide);
}

void Organ::goBack(bool wasOpening) {
    isOnTriggle = false;
    // Only parts that have reached the expected clip are reversed: after an opening, those in
    // "Open" play "Close".
    for (auto& part : organAnimas)
        if (part->state().is(wasOpening ? "Open" : "Close")) part->play(wasOpening ? "Close" : "Open");
}

void Organ::SetOrganActive() {
    start(work());
}

Routine Organ::work() {
    // Held for the whole routine: the hero who is stopped for the camera must be the one who is
    // let go at the end, even if his partner takes over meanwhile.
    Ref<Player> hero = Player::Instance;
    const bool isFilmed = isNeedCamera && CameraLookTF && hero;
    if (isFilmed) {
        constexpr float cameraWay = 1;  // seconds
        CameraLookTF->setActive(true);
        hero->SetMove(false);
        co_await gameSeconds(cameraWay);
    }
    act();
    if (!isFilmed) co_return;
    co_await until([this] { return !isFilming(); });
    if (hero) hero->SetMove(true);
}

void Organ::act() {
    // From now on touch() refuses a switch without isCanDouble, unless it works a sliding door.
    isUsed = true;
    // The first part found decides. A door is always opened here, while a zone changes between
    // shown and hidden.
    if (Ref<OrganDoor> door = OrganTf->get<OrganDoor>())
        door->SetDoorMove(true);
    else if (Ref<DamageOrgan> zone = OrganTf->get<DamageOrgan>())
        zone->SetZoneShow(!zone->isZoneShow);
    else if (Ref<SetPlaneMove> planes = OrganTf->get<SetPlaneMove>())
        planes->SetMove();
}
