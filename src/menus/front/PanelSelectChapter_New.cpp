/*
 * Shows one page of levels for each chapter and leads from there into a level or a dungeon.
 * currentPage is the chapter that counts, while shownPage is where the strip stands during a
 * slide. Arrows and the strip of names both go through showPage(), which redraws the texts and
 * pictures at once and lets the pages slide after them. The mode, chapter and level chosen here
 * are written to DataManager, where other menus pick them up. Both ways into a level pass
 * choose(), which refuses locked ones.
 */
#include "menus/front/PanelSelectChapter_New.h"

#include "data/StageProgress.h"
#include "engine/content/Checker.h"
#include "engine/ui/Format.h"
#include "framework/PanelShowTips.h"
#include "level/LevelInfor.h"
#include "menus/front/LevelPreview.h"
#include "menus/front/LevelStart.h"
#include "menus/Menus.h"

COMPONENT(PanelSelectChapter_New, Panel)

using Picker = PanelSelectChapter_New;
static Checker::AtLeast pages(StageProgress::chapters, &Picker::ListPages, "ListPages");
// RefreshPage() reads this list at the page number with at(), so a list shorter than the number of
// chapters would throw there.
static Checker::AtLeast values(StageProgress::chapters, &Picker::scroValues, "scroValues");
static Checker::AtLeast numbers(StageProgress::chapters, &Picker::txt_chapters, "txt_chapters");
static Checker::AtLeast chapterNames(StageProgress::chapters, &Picker::txt_chaptersName, "txt_chaptersName");

constexpr int levelsPerPage = StageProgress::levelsPerChapter;

void PanelSelectChapter_New::enable() {
    Panel::enable();
    DataManager& data = *DataManager::Instance;
    data.OpenScreenAdvertisement(3);
    // The panel opens in normal mode even if hard mode was chosen before. This has to come before
    // RefreshPage(), which takes its pictures from the mode.
    data.selectChapterMode = NormalMode;
    data.selectChapterI = StageProgress(NormalMode).nextLevel();
    currentPage = StageProgress(NormalMode).nextChapter();
    RefreshPage();
    // The first placing is immediate; only showPage() slides.
    placePages(float(currentPage));
}

// ---------------------------------------------------------------- what it shows

const PanelSelectChapter_New::ModeLook& PanelSelectChapter_New::look() const {
    return DataManager::Instance->selectChapterMode == NormalMode ? sprite_Normals : sprite_Hards;
}

void PanelSelectChapter_New::RefreshPage() {
    DataManager& data = *DataManager::Instance;
    bool isHard = data.selectChapterMode == HardMode;
    txt_CurrentModel->text = data.GetText(isHard ? "MODE_HARD" : "MODE_NORMAL");
    img_Top->sprite = look().top;
    img_CurrentModel->sprite = look().badge;
    img_bottom->sprite = look().bottom;
    img_exit->sprite = look().exit;
    obj_easy->setActive(!isHard);
    obj_Diff->setActive(isHard);
    obj_Goldlock->setActive(!StageProgress(NormalMode).isPassed(unlockGoldLevel));
    obj_Reslock->setActive(!StageProgress(NormalMode).isPassed(unlockResLevel));

    btn_Left->setActive(currentPage > 0);
    btn_right->setActive(currentPage < StageProgress::chapters - 1);
    // StarBox and PanelSelectLevel take their chapter from selectPlanetI, so it must follow each
    // turn of the page.
    data.selectPlanetI = currentPage;
    ground->Show(currentPage);
    // currentPage already holds the new page here, so a scroll event set off by this line would
    // find the same page and turn nothing.
    bottomScro->setHorizontalPosition(scroValues.at(size_t(currentPage)));
    for (size_t i = 0; i < txt_chaptersName.size(); ++i) {
        txt_chapters.at(i)->text = std::to_string(i + 1);
        txt_chaptersName[i]->text = data.GetText(data.ChapterName.at(i));
        txt_chaptersName[i]->color = txt_chapters[i]->color =
            int(i) == currentPage ? currentColor : otherColor;
    }
    for (auto& page : ListPages)
        page->RefreshPage(look().tile);
    initBox();
}

void PanelSelectChapter_New::initBox() {
    const DataManager& data = *DataManager::Instance;
    // The hint counts down to an empty text: with 2 stars short it names 2, and with all of them
    // it disappears.
    int missing = StageProgress::fullStars - StageProgress::selected().chapterStars(currentPage);
    stars->Show(currentPage);
    txt_explain->text = missing > 0 ? format(data.GetText("STARS_TO_BOX"), missing) : "";
}

// ---------------------------------------------------------------- turning pages

void PanelSelectChapter_New::placePages(float page) {
    // The value may lie between two pages. At 1.5 the strip is moved by one and a half mapsWidth,
    // the page with pageNum 1 gets FadeAt(-0.5) and the one with pageNum 2 gets FadeAt(0.5).
    shownPage = page;
    Area::of(*mapTrans).setOffsetX(page * mapsWidth);
    for (auto& one : ListPages)
        one->FadeAt(float(one->pageNum) - page);
}

void PanelSelectChapter_New::showPage(int page) {
    constexpr float seconds = 0.5f;
    currentPage = page;
    RefreshPage();
    // A slide that is still running is stopped first, so that two don't pull at the strip
    // together. The new one starts from shownPage, not from a whole page: interrupted at 1.4, it
    // goes on from 1.4 without a jump.
    sliding.stop();
    sliding = Tweens::number(*this, shownPage, float(page), seconds, [this](float at) { placePages(at); });
}

void PanelSelectChapter_New::OnclickLeft() {
    // Adding the number of chapters first keeps the remainder from going negative: page 0 leads to
    // the last page instead of -1.
    showPage((currentPage + StageProgress::chapters - 1) % StageProgress::chapters);
}

void PanelSelectChapter_New::OnclickRight() {
    showPage((currentPage + 1) % StageProgress::chapters);
}

// The strip rests at the chapter whose place is nearest: a notch of the wheel turns a page either way.
void PanelSelectChapter_New::OnChangeScroll() {
    float width = Area::of(bottomScro->object()).size().x;
    if (bottomScro->content->size().x <= width) return;  // all names show: there is nothing to drag
    // Picks the page whose resting place is closest. With places 0, 0.25 and 0.5 and the strip at
    // 0.3, the distances are 0.3, 0.05 and 0.2, so page 1 wins.
    auto distance = [at = bottomScro->position().x](float value) { return std::abs(value - at); };
    int page = int(std::ranges::min_element(scroValues, {}, distance) - scroValues.begin());
    // The strip snaps even if the page stays the same, so a short drag springs back to its place.
    bottomScro->setHorizontalPosition(scroValues[size_t(page)]);
    if (page != currentPage) showPage(page);
}

void PanelSelectChapter_New::showMode(int mode) {
    DataManager::Instance->selectChapterMode = mode;
    RefreshPage();
}

void PanelSelectChapter_New::OnclickEasy() {
    showMode(NormalMode);
}

void PanelSelectChapter_New::OnclickHard() {
    showMode(HardMode);
}

// ---------------------------------------------------------------- into a level

// False, with a word to the player, while it is locked.
bool PanelSelectChapter_New::choose(int level) {
    DataManager& data = *DataManager::Instance;
    // Levels are numbered through all chapters: with five to a page, level 3 of page 2 has index 2
    // * 5 + 3 = 13.
    int index = currentPage * levelsPerPage + level;
    if (ChapterPage::isOpen(index)) {
        data.selectChapterI = index;
        return true;
    }
    const bool isHard = data.selectChapterMode == HardMode;
    std::string why;
    // The order decides which reason the player reads. In hard mode the same chapter must first be
    // done in normal mode; then the first level of a page points to the chapter before. That text
    // gets currentPage unchanged, because counted from 1 it is the previous chapter: page 2 shows
    // chapter 3 and names chapter 2. Any other case names the level just before.
    if (isHard && !StageProgress(NormalMode).isChapterDone(currentPage))
        why = format(data.GetText("Please_pass4"), currentPage + 1);
    else if (isHard && level == 0)
        why = format(data.GetText("Please_pass3"), currentPage);
    else
        why = StageProgress::levelName(index - 1, data.GetText(isHard ? "Please_pass5" : "Please_pass2"));
    data.panelShowTips->ShowWordTips(why);
    return false;
}

void PanelSelectChapter_New::OnclickItem(int level) {
    if (!choose(level)) return;
    RefreshPage();
    DataManager::Instance->SetEndTeach();
    UIManager::OpenUI(EnumUIType::PanelChapterGoal_New);
}

void PanelSelectChapter_New::RolePowerJudge(int level) {
    if (!choose(level)) return;
    RefreshPage();
    const DataManager& data = *DataManager::Instance;
    // By now choose() has stored the level, so it stays chosen even when a weak hero is turned
    // away.
    if (isHeroTooWeak())
        data.showToast("Inadequate_combat_effectiveness");
    else
        StartGame();
}

void PanelSelectChapter_New::StartGame() {
    const DataManager& data = *DataManager::Instance;
    // Mode and level come from DataManager, so choose() must have accepted a level before this
    // runs.
    LevelStart{.mode = data.selectChapterMode,
               .level = data.selectChapterI,
               .menus = {EnumUIType::PanelChapterGoal_New, EnumUIType::PanelSelectChapter_New}}
        .begin();
}

// ---------------------------------------------------------------- to other menus

void PanelSelectChapter_New::openDungeon(EnumUIType panel, const char* button, int unlockLevel) {
    const DataManager& data = *DataManager::Instance;
    logPress(LoggedPage::Levels, button);
    // The test looks at normal mode even while hard mode is shown, just as the locks drawn by
    // RefreshPage() do.
    if (StageProgress(NormalMode).isPassed(unlockLevel))
        UIManager::OpenUI(panel);
    else
        data.panelShowTips->ShowWordTips(
            StageProgress::levelName(unlockLevel, data.GetText("PASS_CHAPTER_LATER_UNLOK")));
}

void PanelSelectChapter_New::OnclickGoldLevel() {
    openDungeon(EnumUIType::PanelGold_new, "金币关按钮", unlockGoldLevel);
}

void PanelSelectChapter_New::OnclickResLevel() {
    openDungeon(EnumUIType::PanelBoss_new, "boss关按钮", unlockResLevel);
}

void PanelSelectChapter_New::OnClickBack() {
    playClick();
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
