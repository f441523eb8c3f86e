#pragma once
#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "engine/Frame.h"
#include "engine/input/Fingers.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"

// Plays with the interface as the player does: by a finger on the screen, while frames go on.
class Hand {
public:
    // Presses an object and lets go. A test fails when it can't be found or touched.
    static void click(std::string_view name) {
        engine::Ref<engine::Object> object = engine::World::find(name);
        if (!object) {
            ADD_FAILURE() << "there is no active object " << name;
            return;
        }
        click(*object);
    }
    static void click(engine::Object& object) {
        press(placeOf(object));
        engine::Ref<engine::Object> hit = engine::Pointers::of(finger)->under();
        if (!hit || !hit->isUnder(object))
            ADD_FAILURE() << object.path()
                          << " can't be touched: " << (hit ? hit->path() + " covers it" : "no hit");
        release();
    }
    // Down, across in a few frames, and up.
    static void drag(glm::vec2 from, glm::vec2 to, int frames = 5) {
        press(from);
        for (int i = 1; i <= frames; ++i)
            move(glm::mix(from, to, float(i) / float(frames)));
        release();
    }

    // Pixels from the lower left corner. Each is followed by one frame.
    static void press(glm::vec2 place) {
        at() = place;
        engine::Fingers::press(finger, place);
        engine::Frame::step();
    }
    static void move(glm::vec2 place) {
        at() = place;
        engine::Fingers::move(finger, place);
        engine::Frame::step();
    }
    static void release() {
        engine::Fingers::release(finger, at());
        engine::Frame::step();
    }
    static glm::vec2 placeOf(engine::Object& object) {
        return engine::Canvas::toScreen(engine::Area::of(object).centre(), object);
    }

private:
    static constexpr int finger = 1;
    static glm::vec2& at() {
        static glm::vec2 place{0};
        return place;
    }
};
