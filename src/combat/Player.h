#pragma once
#include "combat/TeamRole.h"
#include "combat/RolesId.h"
enum class PlayerStateType { Move = 0, Skill = 6, RushAttack = 9, SpecialSkill = 26, BeBitten = 32 };
class Player : public TeamRole {
public:
    static inline Ref<Player> Instance;
    Ref<Enemy> catchEnemy, kickTarget;
    int curKickNum = 0;
    float curSpeedZ = 0;
    bool isSkillEnter = false, BeChangeAttackDir = false, ChangeAttackRight = false;
    bool isRun = false, beMove = true, isStartRoll = false;
    PlayerStateType stateType = PlayerStateType::Move;
    void ChangeRotation(bool) {}
    void SetAnimation(PlayerStateType s) { stateType = s; }
    void GetLeastHpEnemy() {}
    int GetRoleID() { return 0; }
    int dodgeReports = 0; bool avoided = false;
    void SetDodge(bool, Enemy&, float) {}
    void SetDodgeSuccess(bool ok, Enemy&) { ++dodgeReports; avoided = ok; }
    bool SetSkill(int) { return true; }
    void SetMove(bool) {}
    bool Rolling() { return true; }
    bool BeCanUseFatalSkill() { return false; }
    void SetMoveControlDir(bool, bool) {}
    void SetRelive(bool) {}
    void SetFatalSkill() {}
    using RoleBase::ReceiveAttack;
    std::vector<AttackParam> hits;
    void ReceiveAttack(AttackParam hit, SpecialAttackPtr) override { hits.push_back(hit); }
    void wake() override { RoleBase::wake(); Instance = this; }
};
inline float TeamRole::GetDamage(float a, float v, bool c) { float d = AttackBase * a + v; return c ? d + d * CritDamage : d; }
inline bool TeamRole::GetDamageIsCritical() { return CritRate > 0 && CritRate * 100 > float(Random::range(1, 100)); }
inline bool TeamRole::BeAttackEnemy(Enemy& enemy, float damageR, bool isAttackRound) {
    vec3 gap = reinterpret_cast<RoleBase&>(enemy).object().position() - object().position();
    return glm::length(gap) < damageR && (isAttackRound || angleBetween(object().forward(), gap) < 90);
}
inline void TeamRole::SetAddDodge() {}
[[maybe_unused]] inline const engine::Type& teamType = engine::detail::registerType<TeamRole, RoleBase>("TeamRole");
[[maybe_unused]] inline const engine::Type& playerType = engine::detail::registerType<Player, TeamRole>("Player");
