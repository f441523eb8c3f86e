/*
 * Lays out the chapters of one mode as a row of worlds and draws the roads between them. show()
 * stores the mode in DataManager, and RefreshPanel() rebuilds the whole picture from it and from
 * the saved progress. Worlds are placed first, since the roads are measured from their positions.
 * A change of width brings the same rebuild.
 */
#include "menus/front/PanelSelectMap.h"

#include "data/DataManager.h"
#include "data/StageProgress.h"
#include "engine/content/Checker.h"
#include "framework/start/Version.h"
#include "level/LevelInfor.h"

COMPONENT(PanelSelectMap, Panel)

using Map = PanelSelectMap;
static Checker::AtLeast worlds(StageProgress::chapters, &Map::chapterItems, "chapterItems");
static Checker::AtLeast worldNames(StageProgress::chapters, &Map::txt_ChapterName, "txt_ChapterName");
static Checker::AtLeast worldPictures(StageProgress::chapters, &Map::img_Chapters, "img_Chapters");

void PanelSelectMap::enable() {
    Panel::enable();
    DataManager::Instance->OpenScreenAdvertisement(3);
    const DataManager& data = *DataManager::Instance;
    // Hard mode opens by itself only if all three conditions hold. OnClickEasy() sets
    // isNormalChosen, which keeps the map in normal mode until OnClickDiff() clears it.
    show(data.hadPassChapter && data.isHardNext && !data.isNormalChosen ? HardMode : NormalMode);
}

void PanelSelectMap::show(int mode) {
    DataManager::Instance->selectChapterMode = mode;
    obj_Bgs->setActive(mode == HardMode);
    RefreshPanel();
}

void PanelSelectMap::RefreshPanel() {
    bool isHard = DataManager::Instance->selectChapterMode == HardMode;
    obj_DiffLock->setActive(!StageProgress::isHardOpen());
    obj_easy->setActive(!isHard);
    obj_Diff->setActive(isHard);
    ground->Show(StageProgress::selected().nextChapter());
    placeWorlds();
    for (auto& chapter : chapterItems)
        chapter->Init();
    CheckLines();
}

static float widthOf(const PanelSelectMap& map) {
    return Area::of(*map.chapterItems[0]->object().parent()).size().x;
}

// The window can be pulled wider.
void PanelSelectMap::lateFrame() {
    // placeWorlds() stores the width it used, so the rebuild runs once for a change and not on
    // each frame.
    if (widthOf(*this) != width) RefreshPanel();
}

// From left to right; the template has them up and down in turn. The next world is large and needs more room.
void PanelSelectMap::placeWorlds() {
    int next = StageProgress::selected().chaptersDone(), last = int(chapterItems.size()) - 1;
    // Gap i lies between worlds i and i + 1, so the gaps on both sides of the next world are
    // roomy; a world at either end has just one.
    auto isRoomy = [=](int gap) { return gap == next || gap + 1 == next; };
    int roomy = 0;
    for (int gap = 0; gap < last; ++gap)
        roomy += isRoomy(gap);

    width = widthOf(*this);
    // With five worlds, a width of 1000, roomOfNext 300 and world 2 next, two gaps take 600 and
    // the other two get 200 each. The worlds then stand at -500, -300, 0, 300 and 500.
    float usualRoom = (width - float(roomy) * roomOfNext) / float(last - roomy);
    float x = -width / 2;
    for (int i = 0; i <= last; ++i) {
        Area::of(chapterItems[size_t(i)]->object()).setOffsetX(x);
        x += isRoomy(i) ? roomOfNext : usualRoom;
    }
}

// A road of dots joins each world with the next one; the part that the player has passed is gold.
void PanelSelectMap::CheckLines() {
    StageProgress progress = StageProgress::selected();
    for (size_t i = 0; i < road.size(); ++i) {
        vec2 from = Area::of(chapterItems[i]->object()).offset();
        vec2 way = Area::of(chapterItems.at(i + 1)->object()).offset() - from;
        float length = glm::length(way);
        vec2 along = way / length;
        // Only whole steps count, and what is left over is split between both ends. With a length
        // of 300, roadStart 40 and roadStep 25, 220 / 25 gives 8 dots, 200 long, and the road
        // starts 50 from the world's middle.
        int dots = int((length - 2 * roadStart) / roadStep);
        Area& area = Area::of(*road[i]);
        area.setOffset(from + along * (length - float(dots) * roadStep) * 0.5f);
        road[i]->setLocalAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
        // The images are cut to the dots by their fill: 200 of dots on an image 400 wide gives
        // 0.5, which ends the road after a whole step.
        for (auto& line : road[i]->allBelow<Image>(true))
            line->fillAmount = float(dots) * roadStep / line->area().size().x;
        // With two chapters done, roads 0 and 1 are gold, so the gold reaches the next world.
        obj_lines.at(i)->setActive(int(i) + 1 <= progress.chaptersDone());
    }
}

void PanelSelectMap::OnClickEasy() {
    if (obj_easy->active()) return;
    DataManager::Instance->isNormalChosen = true;
    show(NormalMode);
}

void PanelSelectMap::OnClickDiff() {
    // The marks set by RefreshPanel() also serve as state: a click does nothing while the lock
    // shows or hard mode is already on.
    if (obj_DiffLock->active() || obj_Diff->active()) return;
    DataManager::Instance->isNormalChosen = false;
    show(HardMode);
}

void PanelSelectMap::OnClose() {
    Close();
    // With no progress, Jump() isn't called at all; the other menu opens then, and also when
    // Jump() returns false.
    if (DataManager::Instance->savePassChapterI < 1 || !Version::Jump(2))
        UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
