/*
 * Paints sky and hills in the look of one chapter. Show remembers the chapter it was given, so
 * enabling the object again brings back the same look.
 */
#include "menus/front/ChapterGround.h"

#include "data/StageProgress.h"
#include "engine/content/Checker.h"

COMPONENT(ChapterGround, Component)

static Checker::AtLeast looks(StageProgress::chapters, &ChapterGround::looks, "looks");

void ChapterGround::Show(int ofChapter) {
    chapter = ofChapter;
    const Look& look = looks.at(size_t(chapter));
    sky->sprite = look.sky;
    for (auto& hills : far)
        hills->color = look.far;
    for (auto& hills : near)
        hills->color = look.near;
}
