/*
 * Picks the game language, remembers it in the preferences and loads its text table. initLanguage
 * takes the saved choice or else the device language, and both go through SetGameLanguage, which
 * GetText depends on for its entries.
 */
#include "data/DataManager.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Type.h"
#include "engine/services/Device.h"
#include "framework/UIManager.h"

static constexpr const char* languageKey = "SAVE_KEY_LANGUAGE";

static LanguageEnum systemLanguage() {
    switch (Device::language()) {
        case Device::Language::Chinese:
        case Device::Language::ChineseSimplified:
            return LanguageEnum::Chinese;
        case Device::Language::ChineseTraditional:
            return LanguageEnum::Chinese_Traditional;
        default:
            return LanguageEnum::English;
    }
}

void DataManager::initLanguage() {
    int saved = Preferences::getInt(languageKey, -1);
    // The default of -1 and numbers outside the enum both count as no choice. SetGameLanguage
    // stores the result, so the device language decides only until something valid is saved.
    bool isChosen = saved >= int(LanguageEnum::English) && saved <= int(LanguageEnum::Arabic);
    SetGameLanguage(isChosen ? LanguageEnum(saved) : systemLanguage());
    Log::info("当前语言 ： {}", enumName(CurrentLanguage));
}

void DataManager::SetGameLanguage(LanguageEnum lan) {
    CurrentLanguage = lan;
    Preferences::setInt(languageKey, int(lan));

    // Languages without a table of their own show the English texts.
    XmlFile table(lan == LanguageEnum::Chinese               ? "LanguageConfig/ChineseConfig"
                  : lan == LanguageEnum::Chinese_Traditional ? "LanguageConfig/Chinese_Traditional"
                                                             : "LanguageConfig/EnglishConfig");
    Language.clear();
    for (pugi::xml_node entry : table.root())
        if (entry.type() == pugi::node_element &&
            !Language.try_emplace(entry.name(), entry.text().get()).second)
            Log::warning("{}: the text {} stands there twice", table.place(entry), entry.name());
    // The texts are refreshed last, once the new table is complete.
    UIManager::ShowTexts();
}

std::string DataManager::GetText(const std::string& str) const {
    // A missing key comes back as the text itself, so gaps show up on screen.
    auto found = Language.find(str);
    return found == Language.end() ? str : found->second;
}
