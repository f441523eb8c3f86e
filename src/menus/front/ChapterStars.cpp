/*
 * Shows a chapter's stars as a bar and a count, and its box as waiting, taken or still closed, all
 * from one reading of the progress.
 */
#include "menus/front/ChapterStars.h"

#include "data/StageProgress.h"

COMPONENT(ChapterStars, Component)

void ChapterStars::Show(int chapter) {
    StageProgress progress = StageProgress::selected();
    int stars = progress.chapterStars(chapter);
    bar->set(float(stars) / StageProgress::fullStars);
    count->text = fmt::format("{}/{}", stars, StageProgress::fullStars);

    bool isWaiting = progress.isBoxWaiting(chapter);
    obj_redPoint->setActive(isWaiting);
    imgBox->sprite = progress.isBoxTaken(chapter) ? emptyBox : closedBox;
    aniBox->setEnabled(isWaiting);
    // The shaking may have stopped halfway, so the box is set upright.
    if (!isWaiting) aniBox->object().setLocalAngles(vec3(0));
}
