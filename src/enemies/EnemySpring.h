#pragma once
#include "level/road/PathBase.h"
#include "level/road/SpringPad.h"

class Enemy;
namespace engine {
struct Contact;
}

// The way over which enemies jump from one platform to the next: an arc through three places (start, bend and
// landing), which they begin where they stand.
class EnemySpringPath : public PathBase {
public:
    EnemySpringPath() { isMoveToPath = true; }
    std::vector<vec3> getMovePoints() const override { return realPoints; }
    vec3 landing() const { return pathPointTFs.back()->position(); }

    void wake() override;

private:
    std::vector<vec3> realPoints;
};

// The pad at its start. It launches the enemies that head for its path.
class EnemySpring : public SpringPad {
public:
    Ref<EnemySpringPath> springPath;  // left out: the one above it
    OPTIONAL_FIELDS(springPath)

    void wake() override;
    void contactEnter(const Contact& contact) override;
    // One that stands on it already may choose the path, too.
    void contactStay(const Contact& contact) override { contactEnter(contact); }

private:
    void launch(Enemy& enemy) const;
    static void land(Enemy& enemy);
};
