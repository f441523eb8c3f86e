#pragma once
#include <gmock/gmock.h>

#include "../../Hand.h"
#include "engine/content/Template.h"
#include "engine/core/Time.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/Keys.h"
#include "engine/input/Typing.h"

// A canvas of 960 × 540 panel units on a screen of twice as many pixels.
class InterfaceTest : public testing::Test {
protected:
    void SetUp() override {
        engine::Screen::resize({1920, 1080});
        canvas = engine::World::create("canvas");
        canvas->add<engine::Canvas>();
    }
    void TearDown() override {
        engine::World::reset();
        engine::Screen::resize({1280, 720});
    }
    // Builds what the text describes on the canvas.
    engine::Ref<engine::Object> show(const std::string& content) {
        return engine::Template::define("test", content).create(canvas);
    }
    template <class T>
    static engine::Ref<T> find(std::string_view name) {
        return engine::World::find(name)->get<T>();
    }
    engine::Ref<engine::Object> canvas;
};
