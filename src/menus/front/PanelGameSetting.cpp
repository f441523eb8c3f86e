/*
 * Shows and changes the settings, and switches between the pages for options, help and about.
 * Sound goes straight to SoundManager and language to DataManager, while the choice of controls
 * stays in the toggles until OnClickSure saves it. A change of language covers the screen with
 * circlePanel for a moment, and several methods here depend on whether that is on.
 */
#include "menus/front/PanelGameSetting.h"

#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "framework/TxtChange.h"
#include "sdk/LPaymentSDK.h"

COMPONENT(PanelGameSetting, Panel)

// How a level is controlled, as it is saved.
enum ControlKind { Forward = 1, Cross = 2 };

void PanelGameSetting::wake() {
    showSound();
    bool isCross = DataManager::Instance->controlKind == Cross;
    togCross->setQuietly(isCross);
    togForward->setQuietly(!isCross);
    currentLanguage().setQuietly(true);
    moreTF->setActive(LPaymentSDK::HaveMoreGame());
    ShowTexts();
}

void PanelGameSetting::disable() {
    Panel::disable();
    // SetGameLanguage turns circlePanel on and leaves it to a routine to turn it off; closing the
    // settings in between must not leave it standing.
    DataManager::Instance->circlePanel->setActive(false);
}

void PanelGameSetting::ShowTexts() {
    helpContent->text = LPaymentSDK::GetHelp();
    aboutContent->text = LPaymentSDK::GetAbout();
    // Its own label has no text before the list was open.
    const TxtChange& name = *currentLanguage().object().getBelow<TxtChange>(true);
    languageNow->text = DataManager::Instance->GetText(name.stringKey.key);
}

// Goes back one layer at a time: first the language list folds in, then help or about gives way to
// the options, and only from there the panel closes.
void PanelGameSetting::OnBack() {
    SoundManager::self->playPress(SoundManager::self->exit_);
    if (LanguageRoot->active())
        LanguageRoot->setActive(false);
    else if (!panelOption->active())
        OnClickBackOption();
    else
        Close();
}

void PanelGameSetting::showPage(const Ref<Object>& page) {
    for (auto& each : {panelOption, panelAbout, panelHelp})
        each->setActive(each == page);
}

// ---------------------------------------------------------------- sound

void PanelGameSetting::BtnSound() {
    SoundManager& sound = *SoundManager::self;
    if (sound.beAllSoundPlay) {
        sound.SetAllSoundStop();
    } else {
        sound.SetAllSoundPlay();
        // The background music is set anew after the sound is switched on.
        sound.SetPlayBgAC(sound.bg_miracal);
    }
    showSound();
}

void PanelGameSetting::showSound() {
    musicOn->setActive(SoundManager::self->beAllSoundPlay);
    musicOff->setActive(!SoundManager::self->beAllSoundPlay);
}

// ---------------------------------------------------------------- language

// Languages that can't be chosen here have English texts.
Toggle& PanelGameSetting::currentLanguage() const {
    // The number of the language is the index in the list. With 3 toggles a current language of 5
    // falls back to English, whose toggle must therefore exist.
    auto current = size_t(DataManager::Instance->GetCurrentLanguage());
    return *language.at(current < language.size() ? current : size_t(LanguageEnum::English));
}

void PanelGameSetting::OnLanguageClick() {
    LanguageRoot->setActive(!LanguageRoot->active());
}

void PanelGameSetting::OnLanguagePressed() {
    // When the press changed the language, circlePanel is on and the routine in SetGameLanguage
    // folds the list in. Otherwise no routine is running, and it has to be done here.
    bool isChanging = DataManager::Instance->circlePanel->active();  // the list goes when that is done
    if (!isChanging) LanguageRoot->setActive(false);
}

void PanelGameSetting::SetGameLanguage(int id, bool isOn) {
    // When one toggle goes off as another goes on, only the one that is on may set the language.
    if (!isOn) return;
    DataManager::Instance->circlePanel->setActive(true);
    DataManager::Instance->SetGameLanguage(LanguageEnum(id));
    start([this]() -> Routine {
        co_await gameSeconds(1);
        DataManager::Instance->circlePanel->setActive(false);
        LanguageRoot->setActive(false);
    });
}

// ---------------------------------------------------------------- the rest

void PanelGameSetting::BtnHelp() {
    showPage(panelHelp);
    float height = helpContent->textSize().y;
    helpContent->area().setSize({0, height});
    // Compares the text with its view: 600 units of help in a view of 400 show the button, 300
    // don't.
    btnMoveDown->setActive(height > Area::of(helpView->object()).size().y);
}

Routine PanelGameSetting::moveDown() {
    constexpr float speed = 100;  // panel units a second
    // Moves the content by speed times the length of the frame, so 0.02 seconds give 2 units, and
    // ends once the view's position is down to 0.
    while (helpView->position().y > 0) {
        Area& content = *helpView->content;
        content.setOffsetY(content.offset().y + speed * Time::gameStep());
        co_await nextFrame();
    }
}

void PanelGameSetting::BtnMore() {
    LPaymentSDK::StartMoreGame();
}

void PanelGameSetting::OnClickSure() {
    // Only togCross is asked; whenever it is off, Forward is saved.
    DataManager::Instance->controlKind = togCross->on ? Cross : Forward;
    DataManager::Instance->SetSaveData();
    Close();
}
