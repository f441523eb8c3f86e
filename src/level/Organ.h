#pragma once
#include "engine/services/Sound.h"
#include "framework/Game.h"

// A switch that a hero works, for a door or another mechanism. No level has one yet.
class Organ : public Component {
public:
    SoundClip kaiGuanAudio;
    bool isStartAnimaPlayAudio = false;  // it sounds as the hero's clip begins

    virtual void SetOrganActive() = 0;  // the hero's clip is over: the mechanism works
};
