#include "engine/animation/Animator.h"
#include "engine/draw/Drawn.h"
#include "framework/Panel.h"
#include "framework/SoundManager.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"

// How a hero puts on his armour, while the game waits: first his card, then he himself. The animators of both
// run in real time.
class PanelSuitUp : public Panel {
public:
    Ref<Object> objCard, objEffect;  // the card, and what flies around it
    Ref<Animator> aniCard;
    Ref<Object> objVaunter;  // the hero
    Ref<Animator> aniVaunter;
    std::vector<Ref<Object>> tfRender;  // their solid parts lie over the interface
    SoundClip acBackGround;             // at the start
    SoundClip acZor;                    // what he says,
    float zorTime = 0;                  // so many seconds after ZorSound
    FIELDS(objCard, objEffect, aniCard, objVaunter, aniVaunter, tfRender, acBackGround, acZor, zorTime)

    // For events of its animations.
    void ZorSound() {
        Tool::SetCoroutine(*this, Action<>(this, [this] { SoundManager::self->SetPlaySpeakAC(acZor); }),
                           zorTime, true);
    }
    CALLABLE(ZorSound)

    void enable() override {
        Panel::enable();
        TimeScale::SetPause(true);
        objVaunter->setActive(false);
        objCard->setActive(true);
        objEffect->setActive(true);
        constexpr int above = 100;
        for (auto& group : tfRender)
            for (auto& part : group->allBelow<Drawn>(true))
                part->sortingOrder += above;
        SoundManager::self->TemporaryBgAc(true);
        SoundManager::self->SetEffectAC(acBackGround);
    }

    void frame() override {
        auto isOver = [](const Ref<Object>& part, const Ref<Animator>& animator) {
            return part->active() && animator->state().time >= 1;
        };
        if (isOver(objCard, aniCard)) {
            objCard->setActive(false);
            objEffect->setActive(false);
            objVaunter->setActive(true);
        } else if (isOver(objVaunter, aniVaunter)) {
            Close();
        }
    }

    void disable() override {
        TimeScale::SetPause(false);
        SoundManager::self->TemporaryBgAc(false);
        Panel::disable();
    }
};
COMPONENT(PanelSuitUp, Panel)
