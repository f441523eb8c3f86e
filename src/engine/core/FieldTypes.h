#pragma once
// How each kind of field is read. A new kind of value gets a specialisation of FieldReader beside its class.
#include <limits>

#include "engine/core/Fields.h"

namespace engine {

// Reads an enumeration by name or number. Names come from the compiler's own text of a template, for values
// from -1 to 255.
namespace detail {
template <auto value>
constexpr std::string_view enumeratorName() {
    std::string_view text = __PRETTY_FUNCTION__;
    size_t from = text.find("value = ") + 8;
    text = text.substr(from, text.find_first_of(";]", from) - from);
    if (text.find('(') != text.npos) return {};  // a number without an enumerator is printed as a cast
    size_t scope = text.rfind("::");
    return scope == text.npos ? text : text.substr(scope + 2);
}
constexpr int lowestEnumerator = -1, highestEnumerator = 255;
template <class E, int... offset>
constexpr auto enumeratorNames(std::integer_sequence<int, offset...>) {
    return std::array<std::string_view, sizeof...(offset)>{
        enumeratorName<static_cast<E>(offset + lowestEnumerator)>()...};
}
}  // namespace detail

template <class E>
const auto& enumeratorNames() {
    constexpr int count = detail::highestEnumerator - detail::lowestEnumerator + 1;
    static constexpr auto names = detail::enumeratorNames<E>(std::make_integer_sequence<int, count>());
    return names;
}
// The enumerator's name; empty for a number without one.
template <class E>
std::string_view enumName(E value) {
    int index = int(value) - detail::lowestEnumerator;
    const auto& names = enumeratorNames<E>();
    return index >= 0 && index < int(names.size()) ? names[size_t(index)] : std::string_view();
}
template <class E>
E readEnum(std::string_view text) {
    text = trimmed(text);
    const auto& names = enumeratorNames<E>();
    if (!text.empty())
        for (size_t i = 0; i < names.size(); ++i)
            if (names[i] == text) return static_cast<E>(int(i) + detail::lowestEnumerator);
    return static_cast<E>(
        readInteger(text, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

// Specialise it to teach content a new kind of value: `static constexpr const char* name` and
// `static T read(std::string_view)`, which throws FieldError.
template <class T, class = void>
struct FieldReader;

template <class T>
struct FieldReader<T, std::enable_if_t<std::is_integral_v<T> && !std::is_same_v<T, bool>>> {
    static constexpr const char* name = "whole number";
    static T read(std::string_view text) {
        return T(readInteger(
            text, int64_t(std::numeric_limits<T>::min()),
            sizeof(T) < 8 ? int64_t(std::numeric_limits<T>::max()) : std::numeric_limits<int64_t>::max()));
    }
};
template <class T>
struct FieldReader<T, std::enable_if_t<std::is_floating_point_v<T>>> {
    static constexpr const char* name = "number";
    static T read(std::string_view text) { return T(readNumber(text)); }
};
template <class T>
struct FieldReader<T, std::enable_if_t<std::is_enum_v<T>>> {
    static constexpr const char* name = "name or number of an enumeration";
    static T read(std::string_view text) { return readEnum<T>(text); }
};
template <>
struct FieldReader<bool> {
    static constexpr const char* name = "true or false";
    static bool read(std::string_view text) { return readFlag(text); }
};
template <>
struct FieldReader<std::string> {
    static constexpr const char* name = "text";
    static std::string read(std::string_view text) { return std::string(text); }
};
template <>
struct FieldReader<Color> {
    static constexpr const char* name = "colour";
    static Color read(std::string_view text) { return readColor(text); }
};
template <int count>
struct FieldReader<glm::vec<count, float>> {
    static constexpr const char* name = "numbers with blanks between";
    static glm::vec<count, float> read(std::string_view text) {
        glm::vec<count, float> value;
        readNumbers(text, &value[0], count);
        return value;
    }
};
template <>
struct FieldReader<quat> {
    static constexpr const char* name = "three angles in degrees";
    static quat read(std::string_view text) { return fromAngles(FieldReader<vec3>::read(text)); }
};

namespace detail {
template <class T>
concept Record = requires(T t, FieldCollector& v) {
    t.eachField(v);
};
template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::true_type {};

// A record's text is its fields' texts in order, with commas between.
void readRecord(const std::vector<Field>& fields, void* record, std::string_view text);

template <class T>
FieldType describeType() {
    FieldType type;
    type.make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
    if constexpr (IsList<T>::value) {
        using Element = typename T::value_type;
        type.name = "list of " + fieldType<Element>().name;
        type.element = &fieldType<Element>;
        type.append = [](void* list) -> void* { return &static_cast<T*>(list)->emplace_back(); };
        type.clear = [](void* list) { static_cast<T*>(list)->clear(); };
        // Records are parted by ";", everything else by ",".
        type.read = [](void* member, std::string_view text) {
            const FieldType& element = fieldType<Element>();
            if (!element.read) throw FieldError("needs child elements");
            T list;
            for (std::string_view piece : split(text, element.fields || element.element ? ';' : ','))
                element.read(&list.emplace_back(), piece);
            *static_cast<T*>(member) = std::move(list);
        };
    } else if constexpr (Record<T>) {
        type.name = "record";
        type.fields = &fieldsOf<T>;
        type.read = [](void* member, std::string_view text) { readRecord(fieldsOf<T>(), member, text); };
    } else {
        type.name = FieldReader<T>::name;
        type.read = [](void* member, std::string_view text) {
            *static_cast<T*>(member) = FieldReader<T>::read(text);
        };
    }
    return type;
}
}  // namespace detail

template <class T>
const FieldType& fieldType() {
    static const FieldType type = detail::describeType<T>();
    return type;
}

}  // namespace engine
