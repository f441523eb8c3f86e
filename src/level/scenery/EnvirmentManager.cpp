/*
 * Lets skills tint the scenery, change the sky's fog and slow or stop game time, each for a while.
 * ShowEnvirmentEffect, once enabled below a Player, hands its entries to the manager or the
 * camera. SetColor starts tint and SetFog together and sets a timer for Rest, which leads back to
 * the default colour and the fog stored in firstFrame. Time effects have their own timer. These
 * timers and tweens run in real time, so a stopped game doesn't hold them up.
 */
#include "level/scenery/EnvirmentManager.h"

#include "combat/Player.h"
#include "engine/animation/Tween.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"

COMPONENT(EnvirmentManager, Component)

Ref<EnvirmentManager> EnvirmentManager::instance;

void EnvirmentManager::firstFrame() {
    for (auto& parent : sceneParents)
        if (!sky) sky = parent->getBelow<Sky>();
    if (sky) first = before = latest = {sky->fog, sky->fogColor, sky->fogStart, sky->fogEnd};
}

void EnvirmentManager::AddParent(Ref<Object> parent, bool clearBefore) {
    if (clearBefore) sceneParents.clear();
    sceneParents.push_back(parent);
}

// What came since the last change is scenery, too.
void EnvirmentManager::tint(const Color& target, float speed) {
    std::vector<Ref<Renderer>> scenery;
    for (auto& parent : sceneParents)
        if (parent) std::ranges::copy(parent->allBelow<Renderer>(true), std::back_inserter(scenery));
    // The new tween starts from `now`, which the old one kept up to date, so a change halfway
    // through doesn't jump.
    Tweens::stop(*this);
    Tweens::color(*this, now, target, speed, [this, scenery](const Color& color) {
        now = color;
        for (auto& part : scenery)
            if (part) part->material.set(part->material.has("_Tint") ? "_Tint" : "_TintColor", color);
    }).realTime();
}

void EnvirmentManager::SetColor(const Color& color, const SceneFogConfig& fogData, float speed,
                                float duration) {
    tint(color, speed);
    SetFog(fogData, speed);
    // A later call cancels the earlier return. With a duration of 1, a second call after 0.5
    // seconds moves the return from 1 to 1.5. The duration includes the way there: at speed 0.3
    // the full look lasts about 0.7 seconds.
    goingBack.stop();
    goingBack = Tool::SetCoroutine(
        *this, [this, speed] { Rest(speed); }, duration, true);
}

void EnvirmentManager::SetFog(SceneFogConfig data, float speed) {
    before = std::exchange(latest, data);
    if (!sky) return;
    Tweens::stop(*sky);
    // Fog goes on or off at once; only its colour and distances take `speed` seconds.
    sky->fog = data.isOpen;
    const float start = sky->fogStart, end = sky->fogEnd;
    Tweens::color(*sky, sky->fogColor, data.fogColor, speed, [this](const Color& color) {
        sky->fogColor = color;
    }).realTime();
    Tweens::number(*sky, 0, 1, speed, [this, data, start, end](float share) {
        sky->fogStart = glm::mix(start, data.startDis, share);
        sky->fogEnd = glm::mix(end, data.endDis, share);
    }).realTime();
}

void EnvirmentManager::SwitchFog(bool isOpen) {
    // All three stored looks change too, or the next return would undo the switch.
    if (sky) sky->fog = first.isOpen = before.isOpen = latest.isOpen = isOpen;
}

// What has ended doesn't come back: a return is no change of its own. By value: it may be `before` itself.
void EnvirmentManager::returnTo(SceneFogConfig fog, float speed) {
    SetFog(fog, speed);
    // SetFog has just put the ended look into `before`. Overwriting it makes a second ResumeFog
    // keep this fog instead of bringing the ended one back.
    before = fog;
}

void EnvirmentManager::ResumeFog() {
    returnTo(before, 0);
}

void EnvirmentManager::Rest(float speed) {
    tint(Color(), speed);
    returnTo(first, speed);
}

void EnvirmentManager::StartTimeScale(float timeScale, float duration) {
    // Must come before the flags are set: if slow motion followed a stop, isStopped would be
    // overwritten and the pause never lifted.
    endTimeScale();
    isStopped = timeScale <= 0;
    isSlow = !isStopped;
    if (isStopped)
        TimeScale::SetPause(true);
    else
        Time::setSlowMotion(timeScale);
    timeEffect = Tool::SetCoroutine(*this, Action<>(this, &EnvirmentManager::endTimeScale), duration, true);
}

void EnvirmentManager::endTimeScale() {
    timeEffect.stop();
    // Each flag is cleared as it is read, so a repeated call, as from disable(), undoes nothing
    // twice and leaves a pause that didn't start here alone.
    if (std::exchange(isStopped, false)) TimeScale::SetPause(false);
    if (std::exchange(isSlow, false)) Time::setSlowMotion(1);
}

// ---------------------------------------------------------------- what skills carry

enum class EnvirmentEffectType { none = 0, 时间特效 = 1, 相机特效 = 2, 场景特效 = 3 };  // time, camera, scene

// Changes the whole scene while a hero shows this.
class ShowEnvirmentEffect : public Component {
public:
    struct EnvirmentEffectConfig {
        EnvirmentEffectType envirmentType = EnvirmentEffectType::none;
        float speed = 0.3f, duration = 1;  // seconds on the way, and until it goes back
        SceneFogConfig fogConfig;
        Color targetColor;
        CameraEffectConfig cameraConfig;
        float timeScale = 1;
        FIELDS(envirmentType, speed, duration, fogConfig, targetColor, cameraConfig, timeScale)
    };
    std::vector<EnvirmentEffectConfig> envirmentConfigs;
    FIELDS(envirmentConfigs)

    void enable() override {
        Ref<Player> hero = object().getUpward<Player>();
        Ref<EnvirmentManager> scene = EnvirmentManager::instance;
        Ref<CameraManager> camera = CameraManager::Instance;
        if (!hero) return;
        // Entries start together. Of two time entries the later one holds, since StartTimeScale
        // ends the one before.
        for (const EnvirmentEffectConfig& effect : envirmentConfigs)
            switch (effect.envirmentType) {
                case EnvirmentEffectType::时间特效:
                    if (scene) scene->StartTimeScale(effect.timeScale, effect.duration);
                    break;
                case EnvirmentEffectType::相机特效:
                    if (camera) camera->SetCameraEffect(effect.cameraConfig, effect.duration);
                    break;
                case EnvirmentEffectType::场景特效:
                    if (scene)
                        scene->SetColor(effect.targetColor, effect.fogConfig, effect.speed, effect.duration);
                    break;
                case EnvirmentEffectType::none:
                    break;
            }
    }
};
COMPONENT(ShowEnvirmentEffect, Component)

class ShowEffects : public Component {
public:
    std::vector<Ref<Object>> effects;
    FIELDS(effects)

    void enable() override {
        for (auto& effect : effects)
            effect->setActive(true);
    }
};
COMPONENT(ShowEffects, Component)
