// Scripts that place, mirror, time and fade effects.
#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "enemies/Enemy.h"
#include "engine/animation/Tween.h"
#include "engine/content/Template.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Particles.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"
#include "level/scripts/ParticleMirror.h"

// Small components that hang on effect objects and do their work in the engine's callbacks. Mostly
// enable() sets the start and frame() counts on by the game step, so times stretch with game time.
// The colour scripts share setTint(): FadeHide drives it by a tween, while ColorPulse works out a
// blend and leaves it to its subclasses where the colour goes. GhostShadow makes objects that then
// live by themselves, as GhostItem fades and destroys them. Effects that end by hiding can be
// shown again, so their clocks are set anew at the start.
COMPONENT(ParticleMirror, Component)

// ---------------------------------------------------------------- places

void ParticleMirror::enable() {
    CurRole = object().getUpward<RoleBase>(true);
    RefreshPos();
}

void ParticleMirror::SetPlayer(Ref<RoleBase> sender) {
    if (!sender) return;
    CurRole = sender;
    RefreshPos();
}

void ParticleMirror::RefreshPos() {
    // For a boss effect the role from enable() or SetPlayer() is dropped and looked up again. If
    // several bosses are listed the last one wins; if there is none, CurRole stays null and
    // place() leaves the effect where it is.
    if (isBoss) {
        CurRole = nullptr;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy && enemy->roleBaseType == RoleBaseType::Boss) CurRole = enemy;
    }
    place();
}

void ParticleMirror::place() {
    if (!CurRole) return;
    const Object& role = CurRole->object();
    const bool isRight = role.forward().z > 0;
    // The offset is added along the world's axes and doesn't turn with the role, which is why each
    // side needs a place and an angle of its own.
    object().setPosition(role.position() + (isRight ? origanlPt : leftPt));
    object().setLocalAngles(isRight ? origanlAngle : leftAngle);
}

// As the hero looks.
class ParticleScaling : public Component {
public:
    void enable() override {
        // Set only on enable, so a later turn of the hero doesn't flip an effect that is already
        // shown. It replaces the whole scale, not just the sign of x.
        if (Player::Instance) object().setLocalScale({Player::Instance->isLookRight ? 1 : -1, 1, 1});
    }
};
COMPONENT(ParticleScaling, Component)

// ---------------------------------------------------------------- times

// Hides itself, or another object, once its particles are gone.
class ParticleAutoDestroy : public Component {
public:
    Ref<Object> TargetObj;
    bool isOnlyHide = true;
    FIELDS(isOnlyHide)
    OPTIONAL_FIELDS(TargetObj)

    void enable() override { start(watch()); }

private:
    Routine watch() {
        constexpr float interval = 0.25f;  // seconds
        auto isAlive = [this] {
            return std::ranges::any_of(object().allBelow<Particles>(),
                                       [](const Ref<Particles>& one) { return one->alive(); });
        };
        // Waits before it looks for the first time, so particles that have not yet begun at
        // enable() are not taken for gone. The end is noticed up to 0.25 s late.
        do
            co_await gameSeconds(interval);
        while (isAlive());
        if (isOnlyHide) (TargetObj ? TargetObj : Ref<Object>(object()))->setActive(false);
    }
};
COMPONENT(ParticleAutoDestroy, Component)

// Its particles keep their speed in slow motion and in a pause.
class ParticleIgnoreTimeScale : public Component {
public:
    void enable() override {
        for (auto& particles : object().allBelow<Particles>(true))
            particles->realTime = true;
    }
};
COMPONENT(ParticleIgnoreTimeScale, Component)

class SetSkillHide : public Component {
public:
    float FireTime = 0;  // seconds until it hides itself
    bool isHideWithTime = true;
    FIELDS(FireTime, isHideWithTime)

    void enable() override { left = FireTime; }
    void frame() override {
        // The time runs down only while isHideWithTime is set, as the check comes first. A
        // FireTime of 0 hides it in its first frame.
        if (isHideWithTime && (left -= Time::gameStep()) <= 0) object().setActive(false);
    }

private:
    float left = 0;
};
COMPONENT(SetSkillHide, Component)

// ---------------------------------------------------------------- colours

static void setTint(const std::vector<Ref<Renderer>>& parts, const Color& color) {
    for (auto& part : parts)
        part->material.set("_TintColor", color);
}

// Fades all below it out, or back in.
class FadeHide : public Component {
public:
    bool isHide = true;
    float continueTm = 0.5f;  // seconds
    FIELDS(isHide, continueTm)
    void SetHide(bool isToHide) {
        // Collected once for the whole fade: a renderer added below meanwhile is not tinted by it.
        const std::vector<Ref<Renderer>> parts = object().allBelow<Renderer>(true);
        constexpr Color seen{1, 1, 1, 1}, gone{1, 1, 1, 0};
        // Two fades at once would both write `now`. The new one starts from the `now` that the old
        // one reached, so turning back halfway doesn't jump, but it still takes the full
        // continueTm.
        Tweens::stop(*this);
        Tweens::color(*this, now, isToHide ? gone : seen, continueTm, [this, parts](const Color& color) {
            now = color;
            setTint(parts, color);
        });
    }
    CALLABLE(SetHide)

    void enable() override {
        // Starts from the opposite end, as a fade cut short by disable() leaves `now` somewhere in
        // between.
        now.a = isHide ? 1 : 0;
        SetHide(isHide);
    }
    void disable() override {
        Tweens::stop(*this);
        // The tint lies in the materials and would outlast the stopped tween.
        setTint(object().allBelow<Renderer>(true), Color());
    }

private:
    Color now{1, 1, 1, 1};
};
COMPONENT(FadeHide, Component)

// Blends between two colours, and stays a while at each.
class ColorPulse : public Component {
public:
    Color colorA, colorB;
    float stayTmA = 0, stayTmB = 0;  // seconds at each
    float changeCD = 1;              // on the way
    FIELDS(colorA, colorB, stayTmA, stayTmB, changeCD)

    void enable() override { time = 0; }
    void frame() override {
        // One round is A to B, stay at B, B to A, stay at A. With changeCD 1, stayTmB 2 and
        // stayTmA 1 it lasts 5 s: at 0.5 the share of B is 0.5, at 2 it is 1, at 3.5 it is 1 - 0.5
        // = 0.5, and at 4.5 it is held at 0.
        const float round = 2 * changeCD + stayTmA + stayTmB;
        time += Time::gameStep();
        // fmod by 0 gives no number, so without any duration no colour is set.
        if (round <= 0) return;
        float at = std::fmod(time, round);
        float share = at < changeCD ? at / changeCD : 1;  // of colorB
        // Now `at` counts from the start of the way back. The lower bound of 0.001 avoids a
        // division by 0 when changeCD is 0, and the colours then simply switch.
        if (at -= changeCD + stayTmB; at > 0) share = std::max(1 - at / std::max(changeCD, 0.001f), 0.f);
        auto blend = [share](float a, float b) { return a + (b - a) * share; };
        setColor({blend(colorA.r, colorB.r), blend(colorA.g, colorB.g), blend(colorA.b, colorB.b),
                  blend(colorA.a, colorB.a)});
    }

protected:
    virtual void setColor(const Color& color) = 0;

private:
    float time = 0;
};

class ChangeMaterialColor : public ColorPulse {
protected:
    void setColor(const Color& color) override { setTint(object().allBelow<Renderer>(true), color); }
};

class ChangeRoleBaseColor : public ColorPulse {
public:
    Ref<RoleBase> role;  // left out: the one above it
    OPTIONAL_FIELDS(role)
    void disable() override {
        if (shown) shown->SetColor(Color());
        shown = nullptr;
    }

protected:
    void setColor(const Color& color) override {
        // Looked up once and kept until disable(), so that the role which was coloured is also the
        // one that gets its colour back, even if `role` changes meanwhile.
        if (!shown) shown = role ? role : object().getUpward<RoleBase>();
        if (shown) shown->SetColor(color);
    }

private:
    Ref<RoleBase> shown;  // whom it colours now
};
COMPONENT(ColorPulse, Component)
COMPONENT(ChangeMaterialColor, ColorPulse)
COMPONENT(ChangeRoleBaseColor, ColorPulse)

// ---------------------------------------------------------------- afterimages

// The hero as he stood, fading.
class GhostItem : public Component {
public:
    float duration = 2;  // seconds
    Ref<Snapshot> picture;

    void frame() override {
        age += Time::gameStep();
        // Leaving here also keeps a duration of 0 from reaching the division below.
        if (age >= duration) return object().destroy();
        Color rim = picture->material.color("_RimColor");
        // Only the alpha changes, the rest of the rim colour stays as GhostShadow set it. With a
        // duration of 2, an age of 0.5 gives 0.75.
        rim.a = 1 - age / duration;
        picture->material.set("_RimColor", rim);
    }

private:
    float age = 0;
};
COMPONENT(GhostItem, Component)

// On a hero's figure: leaves afterimages while he rolls, but for the slow-motion roll.
class GhostShadow : public Component {
public:
    float duration = 2, interval = 0.1f;  // seconds: of one of them, and between two
    float Intension = 1;
    Color color{0.8f, 0.95f, 1, 1};
    Ref<Object> player;  // what clips turn to the right and to the left
    FIELDS(duration, interval, Intension, color)
    OPTIONAL_FIELDS(player)

    void Reset() { face(1); }
    void Reset1() { face(-1); }
    CALLABLE(Reset, Reset1)

    void lateFrame() override {
        Ref<Player> hero = object().getUpward<Player>();
        if (!hero || hero->stateType != PlayerStateType::RushAttack || hero->isRollDrog) return;
        // Starting at -1, lastTime lets the first one through at once for intervals below a
        // second. With 0.1 s between them and 2 s of life, about 20 can be seen together.
        if (Time::game() < lastTime + interval) return;
        lastTime = Time::game();
        Object& ghost = World::create("ghost");
        auto& picture = ghost.add<Snapshot>();
        picture.take(object());
        picture.material.look = Material::Look::Ghost;
        picture.material.set("_Intension", Intension);
        picture.material.set("_RimColor", color);
        auto& item = ghost.add<GhostItem>();
        item.duration = duration;
        // GhostItem::frame() uses the picture without a check, so it must be set before the item's
        // first frame.
        item.picture = picture;
    }

private:
    void face(float side) {
        if (player) player->setLocalScale({side, 1, 1});
    }

    double lastTime = -1;  // game time of the last one
};
COMPONENT(GhostShadow, Component)

// ---------------------------------------------------------------- an effect that flies

// It strikes nobody.
class CGEffectCollider : public RoleSpawn {
public:
    float speed = 0;  // ahead, units a second
    bool isAutoDestroy = true;
    float autoDestroyDelayTime = 1;  // seconds
    Template destroyEffectObj;       // shown at its end
    FIELDS(speed, isAutoDestroy, autoDestroyDelayTime, destroyEffectObj)

    void frame() override {
        object().setPosition(object().position() + object().forward() * speed * Time::gameStep());
        // While endTime is still 0 this would end the effect in its first frame, so SubInit() has
        // to run before.
        if (!isAutoDestroy || Time::game() < endTime) return;
        if (destroyEffectObj) ResourcePool::Instance().Spawn(destroyEffectObj, object().position());
        // Hidden and not destroyed, so the object can be used again; SubInit() then sets a new
        // end.
        object().setActive(false);
    }

protected:
    void SubInit() override { endTime = Time::game() + autoDestroyDelayTime; }

private:
    double endTime = 0;
};
COMPONENT(CGEffectCollider, RoleSpawn)
