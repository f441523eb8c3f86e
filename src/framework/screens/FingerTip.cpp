/*
 * Shows a finger and, if there is a text, a speech bubble with a voice. The bubble hangs on a
 * parent of its own, so disable has to destroy it separately, along with the finger.
 */
#include "framework/screens/FingerTip.h"

#include "data/DataManager.h"
#include "engine/ui/Area.h"
#include "engine/ui/Label.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"

COMPONENT(FingerTip, Component)

void FingerTip::SetFinger(const TipInfo& info) {
    if (!running()) return;
    curTipInfo = info;
    teachLightTF->setActive(info.showLight);
    if (info.destoryTm > 0)
        Tool::SetCoroutine(*this, Action<>(this, [this] { object().setActive(false); }), info.destoryTm);
    // Without a text or a parent for the bubble it ends here, and the voice isn't played either.
    if (info.tip.empty() || !info.TipParent) return;
    tipClone = tipObj.create(info.TipParent);
    Area::of(*tipClone).setOffset(info.tipPos);
    if (info.TipBrother) tipClone->setIndexInParent(info.TipBrother->indexInParent() + 1);
    tipClone->getBelow<Label>()->text = DataManager::Instance->GetText(info.tip);
    SoundManager::self->SetPlaySpeakAC(info.audioClip);
}

void FingerTip::disable() {
    if (curTipInfo.audioClip && SoundManager::self) SoundManager::self->SetStopSpeakAC();
    if (tipClone) tipClone->destroy();
    object().destroy();
}
