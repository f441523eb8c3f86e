#include "engine/Frame.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/content/Scenes.h"
#include "engine/core/Routine.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/draw/Render.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/services/Messages.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"

namespace engine {

static bool keepsPicture = false;  // in this frame

void Frame::keepPicture() {
    keepsPicture = true;
}

void Frame::step(Picture picture) {
    // What came in since the last frame
    Time::advance();
    Input::deliver();
    Pointers::deliver();
    Messages::deliver();

    // Components that became active, before anything else reaches them
    World::runFirstFrames();

    // Physics, and what its contacts created
    Physics::step();
    World::runFirstFrames();

    // The game's own frame
    keepsPicture = false;
    World::runFrames();
    Routines::run();
    Tweens::run();
    Animators::run();
    World::runLateFrames();

    // What came into being meanwhile is ready before it is seen
    World::runFirstFrames();

    if (picture == Picture::Draw && !keepsPicture) {
        Canvas::numberAll();
        if (Render::picture()) Screen::show();
    }
    Routines::runEndOfFrame();

    // Nobody is in the middle of anything now
    World::bury();
    Preferences::endFrame();
    Scenes::change();
}

}  // namespace engine
