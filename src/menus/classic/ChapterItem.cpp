#include "data/DataManager.h"
#include "engine/ui/Button.h"
#include "framework/EventTriggerListener.h"

// A level of the oldest level list: a press chooses it.
class ChapterItem : public Component {
public:
    Ref<Button> btn;
    std::vector<Ref<Object>> starsTF;  // the first star to light is the second one, in the middle
    FIELDS(btn, starsTF)

    void setChapterI(int chapterI) {
        EventTriggerListener::Get(btn->object())
            .SetEventHandle(EnumTouchEventType::OnClick, {this, [=, this] { BtnChapterInto(chapterI); }});
    }
    void BtnChapterInto(int index) {
        DataManager& data = *DataManager::Instance;
        if (data.savePassChapterI + 1 < index) return;
        data.selectChapterI = index;
        data.SetSaveData();
    }
    void showChapter(int chapterI) {
        constexpr int order[] = {1, 0, 2};
        int stars = DataManager::Instance->chapterStars.at(size_t(chapterI));
        for (int i = 0; i < int(std::size(order)); ++i)
            starsTF.at(size_t(order[i]))->setActive(i < stars);
    }
    CALLABLE(setChapterI, BtnChapterInto, showChapter)
};
COMPONENT(ChapterItem, Component)
