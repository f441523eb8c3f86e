// Small companions of switches and machines.
#include "combat/Player.h"
#include "engine/physics/Collider.h"
#include "framework/SoundManager.h"
#include "level/road/Organ.h"

// Shows or hides things as soon as somebody comes here. It works once.
class ShowOrHideOrgan : public Component {
public:
    bool isShow = true;
    std::vector<Ref<Object>> OrganTfs;
    FIELDS(isShow, OrganTfs)

    void contactEnter(const Contact&) override {
        if (std::exchange(isTriggle, true)) return;
        for (auto& thing : OrganTfs)
            thing->setActive(isShow);
    }

private:
    bool isTriggle = false;  // somebody came
};
COMPONENT(ShowOrHideOrgan, Component)

// Shows something for a while, again and again.
class OrganSetIntervalShow : public Component {
public:
    Ref<Object> damageOrgan;
    float delayShowTm = 0, continueShowTm = 0, nextShowIntervalTm = 0;  // seconds
    FIELDS(damageOrgan, delayShowTm, continueShowTm, nextShowIntervalTm)

    void enable() override { start(blink()); }

private:
    Routine blink() {
        damageOrgan->setActive(false);
        co_await gameSeconds(delayShowTm);
        while (true) {
            damageOrgan->setActive(true);
            co_await gameSeconds(continueShowTm);
            damageOrgan->setActive(false);
            co_await gameSeconds(nextShowIntervalTm);
        }
    }
};
COMPONENT(OrganSetIntervalShow, Component)

// In the hero's clip: moves the parts of the switch that he works, whenever it is shown.
class SetKaiGuanOpen : public Component {
public:
    bool isClose = false;  // for the clip that opens; the other one closes
    FIELDS(isClose)

    void enable() override {
        Ref<Player> hero = Player::Instance;
        if (!hero || !hero->organTf || hero->organTf->organAnimas.empty()) return;
        if (hero->isOrganPosition != isClose) return;
        for (auto& part : hero->organTf->organAnimas)
            part->play(isClose ? "Open" : "Close");
        if (!hero->organTf->isStartAnimaPlayAudio && hero->organTf->kaiGuanAudio)
            SoundManager::self->SetEffectAC(hero->organTf->kaiGuanAudio);
    }
};
COMPONENT(SetKaiGuanOpen, Component)

// A machine that is heard as long as it runs.
class SetOrganAudioLoop : public Component {
public:
    SoundClip organAudio;
    float audioLength = 0;  // seconds from one play to the next. 0: as long as the clip
    FIELDS(organAudio, audioLength)

    void enable() override { left = 0; }
    void frame() override {
        left -= Time::gameStep();
        if (left > 0) return;
        left = audioLength > 0 ? audioLength : float(organAudio.length());
        SoundManager::self->SetEffectAC(organAudio);
    }

private:
    float left = 0;
};
COMPONENT(SetOrganAudioLoop, Component)
