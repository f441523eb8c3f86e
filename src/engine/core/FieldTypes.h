/*
 * Describes C++ types at run time, so that content's text can be read into fields through untyped
 * pointers. fieldType<T>() builds one FieldType per type on first use, and describeType fills in
 * its functions by kind: reference, action or event, list, shared or plain record, or a value with
 * a FieldReader. Records name their members in eachField, which fieldsOf runs once on a sample.
 * Types and records refer to each other, so a nested value is handled by the same functions as an
 * outer one.
 */
#pragma once
// How each kind of field is read. A new kind of value gets a specialisation of FieldReader beside its class.
#include <array>
#include <limits>
#include <span>

#include "engine/core/Action.h"
#include "engine/core/Fields.h"

namespace engine {

// Reads an enumeration by name or number. Names come from the compiler's own text of a template, for values
// from -1 to 255.
namespace detail {
constexpr int lowestEnumerator = -1, highestEnumerator = 255;
// 257 in all: index 0 stands for -1, index 1 for 0.
constexpr int enumeratorCount = highestEnumerator - lowestEnumerator + 1;
using EnumeratorNames = std::array<std::string_view, enumeratorCount>;  // empty for numbers without one

template <class E, E... values>
std::string_view enumeratorText() {
    // GCC and Clang spell out the template arguments here: a value with an enumerator by its name,
    // any other as a number.
    return __PRETTY_FUNCTION__;
}
EnumeratorNames readEnumerators(std::string_view text);  // as enumeratorText gives it
// For a text that is none of the names.
int readEnumNumber(std::string_view text, std::span<const std::string_view> names);
}  // namespace detail

template <class E>
const detail::EnumeratorNames& enumeratorNames() {
    // Expands the offsets 0 to 256 into a single instance of enumeratorText, so one text covers
    // all values. The static makes this happen once per enumeration.
    static const auto names = []<int... offset>(std::integer_sequence<int, offset...>) {
        return detail::readEnumerators(
            detail::enumeratorText<E, static_cast<E>(offset + detail::lowestEnumerator)...>());
    }
    (std::make_integer_sequence<int, detail::enumeratorCount>());
    return names;
}
// The enumerator's name; empty for a number without one.
template <class E>
std::string_view enumName(E value) {
    // The value 3 has index 4. Values outside -1 to 255 miss the table and give an empty name.
    int index = int(value) - detail::lowestEnumerator;
    const auto& names = enumeratorNames<E>();
    return index >= 0 && index < int(names.size()) ? names[size_t(index)] : std::string_view();
}
template <class E>
E readEnum(std::string_view text) {
    text = trimmed(text);
    const auto& names = enumeratorNames<E>();
    // Numbers without a name have empty entries, and an empty text would match the first of them;
    // it goes to readEnumNumber instead.
    if (!text.empty())
        for (size_t i = 0; i < names.size(); ++i)
            if (names[i] == text) return static_cast<E>(int(i) + detail::lowestEnumerator);
    return static_cast<E>(detail::readEnumNumber(text, names));
}

// Specialise it to teach content a new kind of value: `static constexpr const char* name` and
// `static T read(std::string_view)`, which throws FieldError.
template <class T, class = void>
struct FieldReader;

template <class T>
struct FieldReader<T, std::enable_if_t<std::is_integral_v<T> && !std::is_same_v<T, bool>>> {
    static constexpr const char* name = "whole number";
    static T read(std::string_view text) {
        // Passes the type's own limits: 0 and 255 for uint8_t. The maximum of uint64_t doesn't fit
        // into int64_t, so eight-byte types get int64_t's maximum as their upper limit.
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
    // Taken as it stands, blanks included.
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
        // A glm vector's components lie one after another, so it can be filled like an array.
        readNumbers(text, &value[0], count);
        return value;
    }
};
template <>
struct FieldReader<quat> {
    static constexpr const char* name = "three angles in degrees";
    static quat read(std::string_view text) { return fromAngles(FieldReader<vec3>::read(text)); }
};

std::string readableName(const std::type_info& type);
template <class T>
T* castTo(Component& component);
// Declared ahead because this and fieldsOf need each other: a record's fields have types, and a
// record's type has fields.
template <class T>
const FieldType& fieldType();
template <class Record>
const std::vector<Field>& fieldsOf();
struct FieldCollector;

namespace detail {
template <class T>
concept Record = requires(T t, FieldCollector& v) {
    t.eachField(v);
};
template <class T>
concept Readable = requires {
    FieldReader<T>::read(std::string_view());
};
// True when T is an instance of the template Kind, as in isKind<Ref<Object>, Ref>.
template <class T, template <class...> class Kind>
constexpr bool isKind = false;
template <class... Parts, template <class...> class Kind>
constexpr bool isKind<Kind<Parts...>, Kind> = true;

template <class T>
constexpr bool isFieldType =
    isKind<T, Ref> || isKind<T, Action> || isKind<T, Event> || Record<T> || Readable<T>;
// Goes inward, so a list of lists counts when the innermost type does.
template <class T>
constexpr bool isFieldType<std::vector<T>> = isFieldType<T>;
// Only records may stand behind a shared_ptr, since reading makes the target and fills its fields.
template <class T>
constexpr bool isFieldType<std::shared_ptr<T>> = Record<T>;

// A record's text is its fields' texts in order, with commas between.
void readRecord(const std::vector<Field>& fields, void* record, std::string_view text);
void readList(const FieldType& type, void* list, std::string_view text);
void pointToObject(Ref<Object>& member, Object& target);
std::string shortName(const std::string& readable);  // without its namespaces

template <class T>
struct DescribeReference;
template <class T>
struct DescribeReference<Ref<T>> {
    static void add(FieldType& type) {
        if constexpr (std::is_same_v<T, Object>) {
            type.name = "object";
            type.pointToObject = [](void* member, Object& target) {
                pointToObject(*static_cast<Ref<Object>*>(member), target);
            };
        } else {
            type.name = shortName(readableName(typeid(T)));
            // A dynamic_cast rather than a comparison of types, so a reference to a base class
            // takes components of derived classes.
            type.accepts = [](const Component& candidate) {
                return dynamic_cast<const T*>(&candidate) != nullptr;
            };
            type.pointToComponent = [](void* member, Component& target) {
                *static_cast<Ref<T>*>(member) = castTo<T>(target);
            };
        }
    }
};

template <class T>
struct DescribeAction;
template <template <class...> class Kind, class... Args>
struct DescribeAction<Kind<Args...>> {
    static void add(FieldType& type) {
        type.name = "operation";
        // Parameters are described without const and reference: `const std::string&` counts as
        // std::string.
        type.data = {&fieldType<std::decay_t<Args>>()...};
        type.follow = [](void* member, FieldType::Call call) {
            Action<Args...> action([call = std::move(call)](Args... args) {
                // The arguments' addresses in parameter order, so two arguments make three
                // entries. They are good only while the call runs. The closing null also keeps the
                // array from being empty when there are no parameters.
                void* data[] = {const_cast<void*>(static_cast<const void*>(std::addressof(args)))...,
                                nullptr};
                call(data);
            });
            // An event gains one more handler; an action loses what it held before.
            if constexpr (isKind<Kind<Args...>, Event>)
                static_cast<Kind<Args...>*>(member)->add(std::move(action));
            else
                *static_cast<Kind<Args...>*>(member) = std::move(action);
        };
    }
};

template <class T>
[[gnu::cold]] void describeList(FieldType& type) {
    using Element = typename T::value_type;
    // Names nest: a vector of vectors of float is a "list of list of number".
    type.name = "list of " + fieldType<Element>().name;
    type.element = &fieldType<Element>;
    if constexpr (std::is_same_v<Element, bool>) {  // its flags have no addresses
        // With append and at left unset, such a list can only be read whole. It is built aside, so
        // a piece that throws leaves the member as it was.
        type.read = [](void* member, std::string_view text) {
            T list;
            for (std::string_view piece : split(text, ','))
                list.push_back(readFlag(piece));
            *static_cast<T*>(member) = std::move(list);
        };
    } else {
        // The address holds until the next append, which may move the elements.
        type.append = [](void* list) -> void* { return &static_cast<T*>(list)->emplace_back(); };
        type.at = [](void* list, size_t index) -> void* { return &(*static_cast<T*>(list))[index]; };
        type.read = [](void* member, std::string_view text) { readList(fieldType<T>(), member, text); };
    }
}

// A type that is no field's, but an operation's parameter, has a name only.
// All that describes types runs once: it is built small, not fast.
template <class T>
[[gnu::cold]] FieldType describeType() {
    FieldType type;
    // Entity classes stop here even if they have an eachField: they can't be copied, so the assign
    // below would not compile for them.
    if constexpr (!isFieldType<T> || std::is_convertible_v<T*, Entity*>) {
        type.name = readableName(typeid(T));
        return type;
    } else {
        using Delete = void (*)(void*);  // one kind of deleter for all types: less to compile
        // The deleter casts back to T, so T's destructor runs although the pointer is void.
        type.make = [] {
            return std::shared_ptr<void>(static_cast<void*>(new T()),
                                         Delete([](void* value) { delete static_cast<T*>(value); }));
        };
        type.assign = [](void* member, const void* value) {
            *static_cast<T*>(member) = *static_cast<const T*>(value);
        };
        // The order of these branches matters at the end: a type that has both a FieldReader and
        // an eachField is read by its FieldReader.
        if constexpr (isKind<T, Ref>) {
            DescribeReference<T>::add(type);
        } else if constexpr (isKind<T, Action> || isKind<T, Event>) {
            DescribeAction<T>::add(type);
        } else if constexpr (isKind<T, std::vector>) {
            describeList<T>(type);
        } else if constexpr (isKind<T, std::shared_ptr>) {
            using Target = typename T::element_type;
            type.name = "record";
            // The function itself, not its result: a record may hold a shared_ptr or list of its
            // own kind, and calling fieldsOf here would enter the same static while it is still
            // being initialised.
            type.fields = &fieldsOf<Target>;
            type.record = [](void* member) -> void* {
                auto& target = *static_cast<T*>(member);
                // Made on first access; an existing record is kept, so its other fields stay.
                if (!target) target = std::make_shared<Target>();
                return target.get();
            };
            type.read = [](void* member, std::string_view text) {
                // Starts from a new record, not from what the member held, and replaces the member
                // only after the whole text was read.
                auto target = std::make_shared<Target>();
                readRecord(fieldsOf<Target>(), target.get(), text);
                *static_cast<T*>(member) = std::move(target);
            };
            // Each component gets a record of its own.
            type.assign = [](void* member, const void* value) {
                // Replaces the general assign set above, which would copy the pointer and leave
                // both sides sharing one record. Null stays null.
                auto& from = *static_cast<const T*>(value);
                *static_cast<T*>(member) = from ? std::make_shared<Target>(*from) : nullptr;
            };
        } else if constexpr (Readable<T>) {
            type.name = FieldReader<T>::name;
            type.read = [](void* member, std::string_view text) {
                *static_cast<T*>(member) = FieldReader<T>::read(text);
            };
        } else {
            type.name = "record";
            type.fields = &fieldsOf<T>;
            // The member is itself the record, so there is nothing to make, and reading changes it
            // in place.
            type.record = [](void* member) { return member; };
            type.read = [](void* member, std::string_view text) { readRecord(fieldsOf<T>(), member, text); };
        }
        return type;
    }
}
}  // namespace detail

// Collects the fields that FIELDS names, by offset, from one instance.
struct FieldCollector {
    const void* start;
    std::vector<Field>& fields;
    bool optional = false;
    template <class T>
    void field(const char* name, T& member) {
        // Without this check a field of an unknown type would compile and get a description with
        // nothing but a name.
        static_assert(detail::isFieldType<T>, "this type needs a FieldReader beside its class");
        add(name, fieldType<T>(), &member);
    }

private:
    void add(const char* name, const FieldType& type, const void* member);
};

// The fields of a record, in the order of its FIELDS line.
template <class Record>
const std::vector<Field>& fieldsOf() {
    static const std::vector<Field> fields = [] {
        std::vector<Field> found;
        // eachField needs real members to refer to, so a record must have a default constructor.
        // The sample is gone when the lambda returns, while the list stays.
        auto sample = std::make_unique<Record>();
        FieldCollector collector{sample.get(), found};
        sample->eachField(collector);
        return found;
    }();
    return fields;
}

template <class T>
const FieldType& fieldType() {
    // Filled on the first call and never moved, so its address can be stored, as DescribeAction
    // does for parameters.
    static const FieldType type = detail::describeType<T>();
    return type;
}

}  // namespace engine
