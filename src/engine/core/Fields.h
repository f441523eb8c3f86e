#pragma once
#include <cstddef>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Maths.h"

// One line in a class or record names the fields that content and tables may set:
//     int coins = 0;
//     std::vector<Reward> rewards;  // one a day, day 1 first
//     FIELDS(coins, rewards)
// A record that builds on another record uses FIELDS_OF(Base, …); components name their base in COMPONENT.

namespace engine {

struct FieldType;

// A field that content may set by its name.
struct Field {
    std::string_view name;
    const FieldType* type;
    ptrdiff_t offset;  // from the start of the record, or of the component's Component part
    void* in(void* owner) const { return static_cast<char*>(owner) + offset; }
};

// A text that can't become a field's value; says why.
struct FieldError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// How values of one type are read from text. Lists and records may also be filled piece by piece.
struct FieldType {
    std::string name;  // for messages: "whole number", "list of Reward"
    // Throws FieldError. None for types that only child elements can describe.
    void (*read)(void* member, std::string_view text) = nullptr;

    const std::vector<Field>& (*fields)() = nullptr;  // records: their fields
    const FieldType& (*element)() = nullptr;          // lists: what they hold
    void* (*append)(void* list) = nullptr;            // lists: a new last element, to be filled
    void (*clear)(void* list) = nullptr;
    std::shared_ptr<void> (*make)() = nullptr;  // a fresh value, for an operation's argument
};

template <class T>
const FieldType& fieldType();

// Collects the fields that FIELDS names, by offset, from one instance.
struct FieldCollector {
    const void* start;
    std::vector<Field>& fields;
    template <class T>
    void field(const char* name, T& member) {
        fields.push_back({name, &fieldType<std::remove_const_t<T>>(),
                          reinterpret_cast<const char*>(&member) - static_cast<const char*>(start)});
    }
};

// The fields of a record, in the order of its FIELDS line.
template <class Record>
const std::vector<Field>& fieldsOf() {
    static const std::vector<Field> fields = [] {
        std::vector<Field> found;
        auto sample = std::make_unique<Record>();
        FieldCollector collector{sample.get(), found};
        sample->eachField(collector);
        return found;
    }();
    return fields;
}

// --- reading texts, independent of the locale
std::string_view trimmed(std::string_view text);
// Pieces between separators, trimmed; a text of blanks has none.
std::vector<std::string_view> split(std::string_view text, char separator);
int64_t readInteger(std::string_view text, int64_t lowest, int64_t highest);  // throws FieldError
double readNumber(std::string_view text);                                     // throws FieldError
bool readFlag(std::string_view text);                                         // "true", "false", "1", "0"
Color readColor(std::string_view text);  // "#RRGGBB", "#RRGGBBAA", "0.1 0.2 0.3 1"
void readNumbers(std::string_view text, float* numbers, int count);  // "0 1.5 2"

}  // namespace engine

#include "engine/core/FieldTypes.h"

#define FIELDS(...)                                \
    template <class Collector>                     \
    void eachField(Collector& collector) {         \
        ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__) \
    }
#define FIELDS_OF(Base, ...)                       \
    template <class Collector>                     \
    void eachField(Collector& collector) {         \
        Base::eachField(collector);                \
        ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__) \
    }
#define ENGINE_FIELD(member) collector.field(#member, member);

// Applies a macro to each of up to 340 arguments.
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))))
#define ENGINE_EXPAND4(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_FOR_EACH(macro, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_FOR_EACH_STEP(macro, __VA_ARGS__)))
#define ENGINE_FOR_EACH_STEP(macro, first, ...) \
    macro(first) __VA_OPT__(ENGINE_FOR_EACH_AGAIN ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_FOR_EACH_AGAIN() ENGINE_FOR_EACH_STEP
