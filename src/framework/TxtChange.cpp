/*
 * Puts a translated text on the label beside the component, and checks keys when they are read
 * from content. A key missing from the English table is refused there, before Read asks for its
 * text.
 */
#include "framework/TxtChange.h"

#include "data/DataManager.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Object.h"
#include "engine/ui/Label.h"

COMPONENT(TxtChange, Component)

void TxtChange::Read() {
    Ref<Label> label = object().get<Label>();
    if (label && DataManager::Instance && !stringKey.key.empty())
        label->text = DataManager::Instance->GetText(stringKey.key) + addition;
}

// All languages have the same keys. Numbers and signs need no translation.
TextKey engine::FieldReader<TextKey>::read(std::string_view text) {
    // Static, so the table is loaded once, at the first key.
    static const XmlFile table("LanguageConfig/EnglishConfig");
    std::string key(text);
    // Bytes from 0x80 up belong to signs beyond ASCII and count as letters. So "12/30" passes
    // without a look at the table, while "Lv 3" must be in it.
    auto isLetter = [](unsigned char sign) { return std::isalpha(sign) || sign >= 0x80; };
    if (std::any_of(key.begin(), key.end(), isLetter) && !table.root().child(key.c_str()))
        throw FieldError(fmt::format("the language tables have no text \"{}\"", key));
    return {key};
}
