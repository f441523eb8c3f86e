#pragma once
#include <cstddef>
#include <functional>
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
//     Ref<Button> btnClose;         // takes the descendant of its own name when content says nothing
//     FIELDS(coins, rewards, btnClose)
//     OPTIONAL_FIELDS(hint)         // references that may stay none: the checker doesn't miss them
// Components inherit those of the base that COMPONENT names.

namespace engine {

class Component;
class Object;
struct FieldType;

// A field that content may set by its name.
struct Field {
    std::string_view name;
    const FieldType* type;
    ptrdiff_t offset;       // from the start of the record, or of the component's Component part
    bool optional = false;  // a reference that may stay none
    void* in(void* owner) const { return static_cast<char*>(owner) + offset; }
};

// A text that can't become a field's value; says why.
struct FieldError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// How values of one type are read, copied and filled. What doesn't apply to the type is null.
struct FieldType {
    std::string name;  // for messages: "whole number", "list of Reward"
    // Throws FieldError.
    void (*read)(void* member, std::string_view text) = nullptr;
    std::shared_ptr<void> (*make)() = nullptr;  // a fresh value
    void (*assign)(void* member, const void* value) = nullptr;

    // --- records
    const std::vector<Field>& (*fields)() = nullptr;
    void* (*record)(void* member) = nullptr;  // where the fields lie: a shared record lies elsewhere

    // --- lists
    const FieldType& (*element)() = nullptr;
    void* (*append)(void* list) = nullptr;  // a new last element, to be filled
    void* (*at)(void* list, size_t index) = nullptr;

    // --- references: to any object, or to a component that `accepts` says yes to
    void (*pointToObject)(void* member, Object& target) = nullptr;
    void (*pointToComponent)(void* member, Component& target) = nullptr;
    bool (*accepts)(const Component& candidate) = nullptr;

    // --- actions and events: what they are called with, and how something is made to follow them
    using Call = std::function<void(void* const* data)>;
    std::vector<const FieldType*> data;
    void (*follow)(void* member, Call call) = nullptr;

    // Some part of the value can only be set in a finished tree of objects.
    bool needsObjects() const;
    // What parts the pieces of a list of such values: ";" for records and lists, else ",".
    char separator() const { return fields || element ? ';' : ','; }
};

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

#define FIELDS(...)                                      \
    template <class Collector>                           \
    [[gnu::cold]] void eachField(Collector& collector) { \
        ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__)       \
    }
#define OPTIONAL_FIELDS(...)                                     \
    template <class Collector>                                   \
    [[gnu::cold]] void eachOptionalField(Collector& collector) { \
        ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__)               \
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
