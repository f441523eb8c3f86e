#pragma once
#include "engine/animation/Animator.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

class Player;
namespace engine {
struct Contact;
}

// A door that switches open and close.
class OrganDoor : public Component {
public:
    Ref<Animator> doorAnimator;  // plays "Open" and "Close"
    SoundClip organDoorAudio;
    bool IsPosition = true;  // on the side of the switches with isPositive
    FIELDS(doorAnimator, organDoorAudio, IsPosition)

    bool isOpen = false;
    void SetDoorMove(bool isToOpen);
    CALLABLE(SetDoorMove)  // for clips: what opened may close again after a while

private:
    Routine offerPet();
};

// A dangerous zone that switches turn on and off.
class DamageOrgan : public Component {
public:
    Ref<Object> IceZone;
    bool isZoneShow = true;
    FIELDS(IceZone, isZoneShow)

    void SetZoneShow(bool isShow);
};

enum class OrganType { SlidingDoor = 0, WinDoor = 1, IceOrgan = 2, LaserOrgan = 3, MoveOrgan = 4 };

// A switch. The hero who comes to it is asked to work it, or does so by his touch.
class Organ : public Component {
public:
    OrganType organType = OrganType::SlidingDoor;
    Ref<Object> OrganTf;        // what it works: an OrganDoor, DamageOrgan or SetPlaneMove
    bool isCanDouble = false;   // it can be used again
    bool isPositive = true;     // of a door with a switch on each side: this one serves the door's IsPosition
    bool IsActive = true;       // it opens; else it closes a door that is open
    int OpenType = 0;           // the hero's clip
    bool isNotDoAnima = false;  // a touch is enough
    std::vector<Ref<Animator>> organAnimas;  // its own parts: they play "Open" and "Close"
    SoundClip kaiGuanAudio;
    bool isStartAnimaPlayAudio = false;  // it sounds as the hero's clip begins
    bool isNeedCamera = false;
    Ref<Object> CameraLookTF;  // shows what happens, and hides itself
    FIELDS(organType, OrganTf, isCanDouble, isPositive, IsActive, OpenType, isNotDoAnima, kaiGuanAudio,
           isStartAnimaPlayAudio, isNeedCamera)
    OPTIONAL_FIELDS(organAnimas, CameraLookTF)

    virtual void SetOrganActive();  // the hero's clip is over: the mechanism works
    void goBack(bool wasOpening);   // it was cut short: he can pull at once again
    // The hero stands still and sees what happens.
    bool isFilming() const { return CameraLookTF && CameraLookTF->active(); }

    void firstFrame() override;
    void contactEnter(const Contact& contact) override { touch(contact); }
    void contactStay(const Contact& contact) override { touch(contact); }
    void contactExit(const Contact& contact) override;

private:
    void touch(const Contact& contact);
    void workDoor(OrganDoor& door);
    void ask(bool isPositiveSide);
    void answer(bool isPositiveSide);
    Routine work();
    void act();

    bool isOnTriggle = false;  // the hero is there, and was asked
    bool isUsed = false;       // a switch that works once has done so
};
