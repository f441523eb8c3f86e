#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// One toast: it rises, fades and hides, also in a pause.
class ShowWordTips : public Component {
public:
    Ref<Label> wordTip;
    Ref<Group> fade;
    FIELDS(wordTip, fade)

    // It comes from `rise` below where it stands. The action runs when it is done.
    void ShowWordTip(const std::string& tip, float rise, float widest, Action<> action);
    // The next one follows: this one rises a line higher.
    void MakeRoom();
    bool isRead(const std::string& tip) const { return fade->alpha == 1 && wordTip->text == tip; }

private:
    Routine show(float rise, Action<> endAction);
    void riseTo(const vec3& place);

    vec3 first{0};  // below here stand the ones that followed it
    vec3 end{0};    // where it comes to rest
    Tween rising;
};
