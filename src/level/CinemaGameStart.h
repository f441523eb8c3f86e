#pragma once
#include "level/CinemaMgr.h"

// The opening of a level: after it come the camera, the hero and the level's panel.
class CinemaGameStart : public CinemaInterface {
public:
    Ref<Object> cameraManager;  // the camera's rig: inactive until then
    FIELDS(cameraManager)

    void StartAction() override;
    void EndAction() override;

private:
    Routine beginLevel();
};

// A cutscene within a level: the game waits, without camera and panel, and another hero comes out of it.
class CinemaInGame : public CinemaInterface {
public:
    void StartAction() override;
    void EndAction() override;
    void disable() override { goOn(); }

private:
    void goOn();

    Ref<Object> rig;
    bool isPausing = false;  // it holds the game
};

// A cutscene around which nothing happens.
class CinemaStart : public CinemaInterface {};
