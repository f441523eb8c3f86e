#pragma once
#include "engine/ui/Image.h"
#include "framework/Game.h"

// Sky and hills of a chapter, behind the screens on which levels are chosen.
class ChapterGround : public Component {
public:
    struct Look {
        const Sprite* sky = nullptr;
        Color far, near;  // hills
        FIELDS(sky, far, near)
    };
    std::vector<Look> looks;  // by chapter
    int chapter = 0;          // whose look it has until somebody says more
    Ref<Image> sky;
    std::vector<Ref<Image>> far, near;
    FIELDS(looks, chapter, sky, far, near)

    void Show(int chapter);

    void enable() override { Show(chapter); }
};
