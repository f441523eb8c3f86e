// The hero's half of the QTE that ends a boss.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "engine/draw/Camera.h"
#include "level/GameSceneManager.h"

// "QTEStart" takes hero and boss up; "QTERun0", "QTERun1", … follow one another until the panel ends it; then
// comes "QTEEnd".
class AnimatorPlayerQTE : public TeamBehaviour {
public:
    AnimatorPlayerQTE() : TeamBehaviour(QTE) {}

protected:
    // CurQTEState picks the skill. During the run CurQTERun indexes runSkills, so CurQTEs.QTERun,
    // the bound that onFrame wraps it at, must not exceed the number of runSkills.
    void onEnter() override {
        const QTESkills& skills = role->qteSkills;
        if (role->CurQTEState == QTEStateType::QTEStart)
            startSkill(skills.startSkill);
        else if (role->CurQTEState == QTEStateType::QTEEnd)
            startSkill(skills.endSkill);
        else
            startSkill(skills.runSkills.at(size_t(role->CurQTERun)));
    }

    void onFrame() override {
        if (!role->isNameWithCurStateStype()) return;
        bool isStart = role->CurQTEState == QTEStateType::QTEStart;
        bool isEnd = role->CurQTEState == QTEStateType::QTEEnd;
        // The last clip follows its skill's speed curve, read at the clip's current time. The
        // others take specialAnimatorSpeed. Since this is set anew on each frame, onExit has to
        // put the speed back to 1.
        setClipSpeed(isEnd ? skill->SkillAnimSpeed.at(clip.time) : role->specialAnimatorSpeed);
        // isSetQteUp makes the lift happen once, although the clip's time stays at 1 or more while
        // the skill still runs.
        if (isStart && clip.time >= 1 && !role->isSetQteUp) rise();
        if (!isSkillOver()) return;

        if (isEnd) return comeBack();
        // True only as the start clip hands over to the first run, false after each later one.
        role->animator->set("BeQTEStart", isStart);
        if (isStart) {
            role->CurQTEState = QTEStateType::QTERun;
            role->CurQTERun = 0;
            role->SetQteMove(true);
        } else {
            // The runs go round: with QTERun at 3 they play 0, 1, 2 and then 0 again.
            role->CurQTERun = role->CurQTERun + 1 < role->CurQTEs.QTERun ? role->CurQTERun + 1 : 0;
        }
        role->animator->set("QTERun", role->CurQTERun);
    }

    void onExit() override { setClipSpeed(1); }

private:
    void rise() {
        constexpr float speed = 30;
        role->isSetQteUp = true;
        role->AddForce({0, speed, 0});
        if (role->qteCamera) {
            role->QteSpeedLine();
            role->qteCamera->object().setActive(true);
            if (Ref<Animator> flight = role->qteCamera->object().get<Animator>())
                flight->play("KeldranQTE_Camera");
        }
        role->SetBossPos();
        role->isGravity = true;
    }

    void comeBack() {
        role->SetAnimation(Move);
        Ref<GameSceneManager> scene = GameSceneManager::Instance;
        // The request is used up here even when there is no panel to carry it out.
        if (scene && std::exchange(scene->isMustRecoverToPet, false) && UIManager::panelGame)
            UIManager::panelGame->SetChangePlayer(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerQTE, StateBehaviour)
