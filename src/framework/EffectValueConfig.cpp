/*
 * Sets a property of an effect by its name, with a value whose type was fixed by the word before
 * it in the text.
 */
#include "framework/EffectValueConfig.h"

void EffectValueConfig::setOn(Component& effect) const {
    const Field* field = effect.type().field(scName);
    bool isSet = std::visit(
        [&](const auto& value) {
            // The types must be the same, as nothing is converted: "int 3" doesn't fit a float
            // property. The test has to come before assign, which gets the value as a bare
            // pointer.
            if (!field || field->type != &fieldType<std::decay_t<decltype(value)>>()) return false;
            field->type->assign(field->in(&effect), &value);
            return true;
        },
        objValue);
    if (!isSet) Log::warning("{} has no property {} of this kind", effect.type().name, scName);
}

EffectValue engine::FieldReader<EffectValue>::read(std::string_view text) {
    text = trimmed(text);
    // Without a space find gives npos, so the whole text is the kind and the value is empty.
    std::string_view kind = text.substr(0, text.find(' '));
    std::string_view value = trimmed(text.substr(kind.size()));
    if (kind == "float") return FieldReader<float>::read(value);
    if (kind == "color") return FieldReader<Color>::read(value);
    if (kind == "int") return FieldReader<int>::read(value);
    if (kind == "bool") return FieldReader<bool>::read(value);
    if (kind == "text") return std::string(value);
    throw FieldError(fmt::format("there is no kind of value \"{}\"", kind));
}
