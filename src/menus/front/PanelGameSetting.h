#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/Panel.h"

// Sound, controls and language, and what the publisher has to say. Sound and language change at once, the
// controls when the player confirms.
class PanelGameSetting : public Panel {
public:
    Ref<Object> panelOption, panelAbout, panelHelp;  // one of the three shows
    Ref<Object> musicOn, musicOff;                   // whether the sound is on
    Ref<Toggle> togForward, togCross;                // the controls: arrows, or a stick
    Ref<Object> LanguageRoot;                        // the languages, folded out; takes presses beside them
    std::vector<Ref<Toggle>> language;               // by LanguageEnum
    Ref<Label> languageNow;                          // shows while they are folded in
    Ref<ScrollView> helpView;
    Ref<Object> btnMoveDown;  // leads on where the help is longer than its view
    Ref<Label> helpContent, aboutContent;
    Ref<Object> moreTF;  // leads to more games, where there are some
    FIELDS(panelOption, panelAbout, panelHelp, musicOn, musicOff, togForward, togCross, LanguageRoot,
           language, languageNow, helpView, btnMoveDown, helpContent, aboutContent, moreTF)

    void BtnSound();
    void BtnHelp();
    void BtnAbout() { showPage(panelAbout); }
    void OnClickBackOption() { showPage(panelOption); }
    void BtnMore();
    void OnLanguageClick();
    // A language was pressed, be it the one that is chosen.
    void OnLanguagePressed();
    void SetGameLanguage(int id, bool isOn);
    void OnClickMoveDown() { start(moveDown()); }
    void OnClickSure();
    CALLABLE(BtnSound, BtnHelp, BtnAbout, OnClickBackOption, BtnMore, OnLanguageClick, OnLanguagePressed,
             SetGameLanguage, OnClickMoveDown, OnClickSure)

    void wake() override;
    void disable() override;
    void OnBack() override;
    void ShowTexts() override;

private:
    void showPage(const Ref<Object>& page);
    void showSound();
    Toggle& currentLanguage() const;
    Routine moveDown();
};
