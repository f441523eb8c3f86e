#pragma once
#include "level/road/PathBase.h"
#include "level/road/SpringPad.h"

class Player;
namespace engine {
struct Contact;
}

// The flight over which springs throw the hero, or the vehicle of a ride.
class SpringPath : public PathBase {
public:
    int rollLoopI = 0;  // the clip that he rolls with
    FIELDS(rollLoopI)

    Ref<Object> flying;  // who is on the way
};

// A pad that throws whoever passes it. It works once.
class Spring : public SpringPad {
public:
    Ref<SpringPath> springPath;  // left out: the one above it
    OPTIONAL_FIELDS(springPath)

    void wake() override;
    void firstFrame() override;
    void frame() override;
    void contactEnter(const Contact& contact) override { touch(contact); }
    void contactExit(const Contact& contact) override { touch(contact); }

private:
    void touch(const Contact& contact);
    bool leadsOn() const { return springPath && !springPath->pathPointTFs.empty(); }
    void launch(Object& visitor);
    void throwHero(Player& hero);
    void landHero(Player& hero);
    void throwVehicle(Object& vehicle);
    void carryPets(const Player& hero) const;
    void startHere() const;

    bool isEnter = false;  // it has thrown somebody
};
