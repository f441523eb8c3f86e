/*
 * Turns the texts of content and tables into typed values, and tells what a field's type needs.
 * The readers of single values trim their text, must use up the whole of it and throw FieldError
 * where it doesn't fit. readList and readRecord cut a text into pieces and hand each to the read
 * function that the element's or the field's type carries, so nested values are built from the
 * same steps. The enum helpers work on a text that lists enumerators and on the table of names
 * made from it.
 */
#include "engine/core/Fields.h"

#include <charconv>

#include "engine/core/Object.h"

namespace engine {

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    size_t from = text.find_first_not_of(blanks);
    if (from == text.npos) return {};
    // Some character here isn't blank, so the search from the end can't fail.
    return text.substr(from, text.find_last_not_of(blanks) - from + 1);
}

std::vector<std::string_view> split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    text = trimmed(text);
    if (text.empty()) return pieces;
    // A separator at the end still leaves an empty last piece: "a;" gives "a" and "". Without a
    // further separator `to` is npos, and substr cuts the huge length down to what is left.
    for (size_t from = 0;;) {
        size_t to = text.find(separator, from);
        pieces.push_back(trimmed(text.substr(from, to - from)));
        if (to == text.npos) break;
        from = to + 1;
    }
    return pieces;
}

int64_t readInteger(std::string_view text, int64_t lowest, int64_t highest) {
    text = trimmed(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    int64_t value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // A number too long for 64 bits is still read to its last digit, with result_out_of_range as
    // its error. It passes this test and gets the message about the range below.
    if (error == std::errc::invalid_argument || end != text.data() + text.size())
        throw FieldError(fmt::format("\"{}\" is no whole number", text));
    if (error != std::errc() || value < lowest || value > highest)
        throw FieldError(fmt::format("{} is out of range", text));
    return value;
}

double readNumber(std::string_view text) {
    text = trimmed(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars also takes "inf" and "nan"; isfinite turns them away.
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value))
        throw FieldError(fmt::format("\"{}\" is no number", text));
    return value;
}

bool readFlag(std::string_view text) {
    text = trimmed(text);
    if (text == "true" || text == "1") return true;
    if (text == "false" || text == "0") return false;
    throw FieldError(fmt::format("\"{}\" is neither true nor false", text));
}

void readNumbers(std::string_view text, float* numbers, int count) {
    std::string_view rest = trimmed(text);
    for (int i = 0; i < count; ++i) {
        size_t end = rest.find_first_of(" \t\n");
        if (rest.empty()) throw FieldError(fmt::format("\"{}\" has not {} numbers", text, count));
        // Written at once: when a later number fails, the earlier ones already stand in the
        // caller's array.
        numbers[i] = float(readNumber(rest.substr(0, end)));
        rest = end == rest.npos ? std::string_view() : trimmed(rest.substr(end));
    }
    if (!rest.empty()) throw FieldError(fmt::format("\"{}\" has more than {} numbers", text, count));
}

Color readColor(std::string_view text) {
    text = trimmed(text);
    if (!text.starts_with('#')) {
        float numbers[4] = {0, 0, 0, 1};
        // Three numbers leave alpha at 1. With any other count readNumbers asks for exactly four,
        // or throws.
        readNumbers(text, numbers, split(text, ' ').size() == 3 ? 3 : 4);
        return {numbers[0], numbers[1], numbers[2], numbers[3]};
    }
    uint32_t value = 0;
    std::string_view digits = text.substr(1);
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    if (error != std::errc() || end != digits.data() + digits.size() ||
        (digits.size() != 6 && digits.size() != 8))
        throw FieldError(fmt::format("\"{}\" is no colour", text));
    // Six digits get an opaque alpha: FF8000 becomes FF8000FF. The parts are then 255 / 255 = 1,
    // 128 / 255 or about 0.5, 0 and 1.
    if (digits.size() == 6) value = value << 8 | 0xFF;
    auto part = [value](int shift) { return float(value >> shift & 0xFF) / 255; };
    return {part(24), part(16), part(8), part(0)};
}

bool FieldType::needsObjects() const {
    static std::map<const FieldType*, bool> answers;  // a record may hold a list of its own kind
    // The entry is made before the parts are asked, with what the type itself tells. A record that
    // meets its own kind again further down finds this entry and gets false, which ends the
    // recursion; its other fields then decide.
    auto [answer, unknown] = answers.emplace(this, pointToObject || pointToComponent || follow);
    if (!unknown || answer->second) return answer->second;
    bool needs = element && element().needsObjects();
    if (fields)
        for (const Field& field : fields())
            needs = needs || field.type->needsObjects();
    return answers[this] = needs;
}

// "… values = {Kind::First, (Kind)1, Kind::Third}]": a number without an enumerator is printed as a cast.
detail::EnumeratorNames detail::readEnumerators(std::string_view text) {
    constexpr std::string_view listStart = "values = ";
    // The 1 more skips the opening brace.
    text = text.substr(text.find(listStart) + listStart.size() + 1);
    EnumeratorNames names;
    for (std::string_view& name : names) {
        std::string_view piece = text.substr(0, text.find_first_of(",}"));
        // Two more than the piece, for the comma and the blank. In the example above,
        // "Kind::First" takes 11 + 2 characters and leaves "(Kind)1, Kind::Third}]". That cast is
        // skipped, so its place keeps an empty name and "Third" still lands at index 2. The names
        // are views into `text`, whose characters must outlive them.
        text.remove_prefix(std::min(text.size(), piece.size() + 2));
        if (piece.starts_with('(')) continue;
        size_t scope = piece.rfind("::");
        name = scope == piece.npos ? piece : piece.substr(scope + 2);
    }
    return names;
}

int detail::readEnumNumber(std::string_view text, std::span<const std::string_view> names) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    bool isNumber = error == std::errc() && end == text.data() + text.size();
    // A number below the lowest enumerator wraps round to a huge place and fails the comparison
    // with the size.
    size_t place = size_t(number) - size_t(lowestEnumerator);
    bool isNamed = place < names.size() && !names[place].empty();
    // Of some kinds only the first has a name: the others are numbers of a table.
    bool isOpen = std::ranges::count_if(names, [](auto name) { return !name.empty(); }) <= 1;
    if (isNumber && (isNamed || isOpen)) return number;
    std::string known;
    for (std::string_view name : names)
        if (!name.empty()) known += fmt::format("{}{}", known.empty() ? "" : ", ", name);
    throw FieldError(fmt::format("\"{}\" is none of {}", text, known));
}

void detail::pointToObject(Ref<Object>& member, Object& target) {
    member = target;
}

std::string detail::shortName(const std::string& readable) {
    size_t scope = readable.rfind("::");
    return scope == readable.npos ? readable : readable.substr(scope + 2);
}

void FieldCollector::add(const char* name, const FieldType& type, const void* member) {
    // The distance in bytes from `start`, which Field::in adds to an owner's address again. The
    // member must therefore lie inside the object at `start`. The type is kept by address and has
    // to outlive the field.
    fields.push_back(
        {name, &type, static_cast<const char*>(member) - static_cast<const char*>(start), optional});
}

void detail::readList(const FieldType& type, void* list, std::string_view text) {
    const FieldType& element = type.element();
    if (!element.read) throw FieldError("can't be read from a text");
    // Pieces go into a fresh list. When a plain element can't be read, the exception leaves before
    // the assignment below, and the caller's list stays as it was.
    std::shared_ptr<void> whole = type.make();
    std::string faults;
    for (std::string_view piece : split(text, element.separator())) {
        void* added = type.append(whole.get());
        if (!element.fields) {
            element.read(added, piece);
            continue;
        }
        // A bad record stays empty: the others are found at their places.
        try {
            if (piece.empty()) throw FieldError("nothing stands before or after a \";\"");
            // Read apart from the list, since readRecord may have set some fields before it
            // throws. Of a record with two whole numbers, "1,2; x,3; 5,6" gives three elements:
            // the second stays as appended, and "5,6" keeps index 2.
            std::shared_ptr<void> record = element.make();
            element.read(record.get(), piece);
            element.assign(added, record.get());
        } catch (const FieldError& error) {
            faults += fmt::format("{}{}", faults.empty() ? "" : ", ", error.what());
        }
    }
    // With faulty records the list is set all the same, and only then are their faults thrown
    // together.
    type.assign(list, whole.get());
    if (!faults.empty()) throw FieldError(faults);
}

void detail::readRecord(const std::vector<Field>& fields, void* record, std::string_view text) {
    std::vector<std::string_view> pieces = split(text, ',');
    if (pieces.size() > fields.size())
        throw FieldError(fmt::format("\"{}\" has more than {} values", text, fields.size()));
    // Pieces go to the fields in their order in the vector. Fewer pieces than fields leave the
    // remaining ones untouched.
    for (size_t i = 0; i < pieces.size(); ++i) {
        if (!fields[i].type->read) throw FieldError(fmt::format("{} needs a child element", fields[i].name));
        fields[i].type->read(fields[i].in(record), pieces[i]);
    }
}

}  // namespace engine
