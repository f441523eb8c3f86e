#pragma once
#include "framework/Game.h"

// What the buttons of a fight need beside their own operations: a held strike repeats, and some grow under
// the finger. It stands beside GamePanel.
class BtnControlGame : public Component {
public:
    // After the panel: what was pressed earlier comes before a held strike.
    static constexpr int frameOrder = 2;

    Ref<Object> btnAttack, btnJump, btnKO, btnPause;
    std::vector<Ref<Object>> btnEnlarge;  // grow while they are held
    FIELDS(btnAttack, btnJump, btnKO, btnPause, btnEnlarge)

    bool isEnterAttack = false;  // the strike is held
    double time = 0;             // since then, in real time

    void OnClickButtonEnter();  // the strike's button goes down
    void OnClickButtonUp();     // and up
    void Enlarge(int i);
    void ReturnSizeAll();
    CALLABLE(OnClickButtonEnter, OnClickButtonUp, Enlarge, ReturnSizeAll)

    void firstFrame() override;
    void frame() override;
};
