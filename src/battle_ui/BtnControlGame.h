#pragma once
#include "engine/ui/Button.h"
#include "framework/Game.h"

// What the buttons of a fight need beside their own operations: a held strike repeats, some grow under the
// finger, and some are hidden at first. It stands beside GamePanel.
class BtnControlGame : public Component {
public:
    std::vector<Ref<Object>> btnSkill;    // by skill button: two skills, then pets
    std::vector<Ref<Object>> btnSwitch;   // lead to the partner
    std::vector<Ref<Object>> btnEnlarge;  // grow while they are held
    Ref<Object> btnAutomatic;             // changes pad and joystick
    Ref<Object> btnPause;
    FIELDS(btnSkill, btnSwitch, btnEnlarge, btnAutomatic, btnPause)

    bool isEnterAttack = false;  // the strike is held
    double time = 0;             // since then, in real time

    void OnClickButtonEnter();  // the strike's button goes down
    void OnClickButtonUp();     // and up
    void Enlarge(int i);
    void ReturnSizeAll();
    CALLABLE(OnClickButtonEnter, OnClickButtonUp, Enlarge, ReturnSizeAll)

    void wake() override;
    void frame() override;
};
