#pragma once
#include <memory>

#include "combat/AttackBuff.h"
#include "combat/HurtType.h"
#include "data/BuffEffect.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// Along which axis of its own the camera swings.
enum class CameraShakeType { DepthShark = 0, HorizontalShark = 1, VerticalShark = 2 };

// What one step of an attack, one volume or one bullet does to its victims. Designers set it on the object
// that strikes; all that this object spawns shares it.
struct AnimaPoint {
    // --- damage: the attacker's attack × AttackArgument + Value
    float AttackArgument = 0;
    float Value = 0;
    int nodeId = 0;                // which pair of the skill's table row replaces these two
    bool isPercentDamage = false;  // takes a share of the victim's hit points instead
    float percentDamage = 0;       // that share, in percent
    bool isSkill = false;          // enemies can't block it

    // --- reach, of strikes without a volume
    float damageR = 0;
    bool isAttackRound = false;  // also behind the attacker

    // --- what the victim does
    HurtType hurtType = HurtType::NormalHurt;
    vec3 force{0};               // y: speed upward, z: push along the attacker's facing
    bool isForceAround = false;  // a victim behind the attacker is pushed backward
    bool isBound = false;        // the edge of the picture throws a flung victim back
    vec3 boundForce{0};          // push of such a hit by an enemy, in the world
    AttackBuff attackbuff = AttackBuff::None;
    float attackBuffRate = 0;  // its chance, 0 to 1

    // --- what is seen and heard
    HurtEffectType hurtEffectType = HurtEffectType::None;
    int hurtEffectI = 0;  // which effect of that kind
    SoundClip hitAC;
    bool IsCameraShake = false;
    CameraShakeType cameraShakeType = CameraShakeType::VerticalShark;
    float shakeNowStrength = 0;  // strength of the first swing
    float nowAttenuation = 0;    // what each further one keeps of it
    float nowMinStrehgth = 0;    // the shake ends below this
    float durtion = 0;           // of one swing, in seconds

    FIELDS(AttackArgument, Value, nodeId, isPercentDamage, percentDamage, isSkill, damageR, isAttackRound,
           hurtType, force, isForceAround, isBound, boundForce, attackbuff, attackBuffRate, hurtEffectType,
           hurtEffectI, hitAC, IsCameraShake, cameraShakeType, shakeNowStrength, nowAttenuation,
           nowMinStrehgth, durtion)
};
using AnimaPointPtr = std::shared_ptr<AnimaPoint>;
