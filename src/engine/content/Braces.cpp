/*
 * Fills the braces in content texts and works out how many copies an element stands for. copies()
 * takes the first attribute that repeats and returns one Braces for each copy; filling with such a
 * copy then picks its number or word through meaning(). Filled attributes keep their raw text
 * together with Braces that share the parameter table, so Filling::again can work them out anew
 * after the table has changed.
 */
#include "engine/content/Braces.h"

#include "engine/core/Fields.h"

namespace engine {
namespace {

struct Range {
    double first, last;
    bool whole;
};

std::optional<Range> rangeIn(std::string_view inner) {
    size_t dots = inner.find("..");
    if (dots == inner.npos) return {};
    try {
        Range range{readNumber(inner.substr(0, dots)), readNumber(inner.substr(dots + 2)), true};
        // Only a range between whole numbers makes copies; {0.5..2} merely runs along with a
        // repeat that other braces set.
        range.whole = range.first == std::floor(range.first) && range.last == std::floor(range.last);
        return range;
    } catch (const FieldError&) {
        return {};
    }
}

// What one pair of braces stands for in a copy; none when it means nothing to us.
std::optional<std::string> meaning(std::string_view inner, const Braces& copy) {
    if (inner.empty()) return copy.number.empty() ? std::optional<std::string>() : copy.number;
    if (copy.parameters)
        for (const auto& parameter : *copy.parameters)
            if (parameter.name == inner) return parameter.value;
    if (auto range = rangeIn(inner)) {
        if (copy.count < 2) return fmt::format("{}", range->first);
        // Both ends are reached: with {-390..390} and seven copies, index 2 gives -390 + 780 * 2 /
        // 6 = -130. A single copy has returned above, as count - 1 would be 0 here.
        double value = range->first + (range->last - range->first) * copy.index / (copy.count - 1);
        return fmt::format("{}", float(value));
    }
    if (inner.find('|') != inner.npos) {
        auto words = split(inner, '|');
        // The words start over when there are more copies than words: with {a|b}, index 4 gives a
        // again.
        return std::string(words[size_t(copy.index) % words.size()]);
    }
    return {};
}

// Both ends count, in either direction: {1..7} and {7..1} give 7. A range is held to 10000 copies,
// and 0 means that the braces repeat nothing.
int copiesFor(std::string_view inner) {
    if (auto range = rangeIn(inner); range && range->whole)
        return int(std::min(std::abs(range->last - range->first), 9999.0)) + 1;
    return inner.find('|') == inner.npos ? 0 : int(split(inner, '|').size());
}

// Visits the innermost braces first, so that they may stand in one another: {1..{count}}.
template <class Replace>
void eachBraces(std::string& text, Replace replace) {
    // With a count of 7, {1..{count}} first becomes {1..7}; the search goes on behind the 7 and
    // meets the outer pair. It moves past whatever was put in or left alone, so the loop ends.
    for (size_t end = text.find('}'); end != text.npos;) {
        size_t start = text.rfind('{', end);
        size_t next = end + 1;
        if (start != text.npos)
            if (auto value = replace(std::string_view(text).substr(start + 1, end - start - 1))) {
                text.replace(start, end + 1 - start, *value);
                next = start + value->size();
            }
        end = text.find('}', next);
    }
}

}  // namespace

std::string Braces::fill(std::string_view text) const {
    std::string filled(text);
    eachBraces(filled, [this](std::string_view inner) { return meaning(inner, *this); });
    return filled;
}

const Element::Attribute* Braces::parameterIn(std::string_view text) const {
    // The length is compared first, so substr never starts behind the end of a short text.
    if (parameters)
        for (const auto& parameter : *parameters)
            if (text.size() == parameter.name.size() + 2 && text.substr(1, text.size() - 2) == parameter.name)
                return &parameter;
    return nullptr;
}

Element Braces::fill(const Element& element) const {
    Element result{element.name, element.attributes, {}, fill(element.text), element.place};
    for (auto& attribute : result.attributes)
        if (attribute.value.find('{') != std::string::npos) {
            // Takes the raw text before the value is overwritten. The copied Braces still point to
            // the same parameter table, which is how a later change reaches this attribute.
            attribute.filling = std::make_shared<const Filling>(Filling{attribute.value, *this});
            fill(attribute);
        }
    return result;
}

void Braces::fill(Element::Attribute& attribute) const {
    const std::string& text = attribute.filling->text;
    attribute.value = fill(text);
    // A fault in a parameter's value is one of the line that gives it.
    if (auto* parameter = parameterIn(text)) attribute.place = parameter->place;
}

// Outer parameters first: inner ones may be made of them.
void Filling::again(Element& element) {
    auto fill = [](std::vector<Element::Attribute>& attributes) {
        for (auto& attribute : attributes)
            if (attribute.filling) attribute.filling->braces.fill(attribute);
    };
    for (auto table = element.parameters.rbegin(); table != element.parameters.rend(); ++table)
        fill(**table);
    fill(element.attributes);
    for (Element& child : element.children)
        again(child);
}

Element Braces::fillWhole(const Element& element) const {
    Element result = fill(element);
    for (const Element& child : element.children)
        for (const Braces& copy : copies(child))
            result.children.push_back(copy.fillWhole(child));
    return result;
}

std::vector<Braces> Braces::copies(const Element& element) const {
    for (const auto& attribute : element.attributes) {
        if (attribute.value.find('{') == std::string::npos) continue;
        int count = 0;
        std::string range, text = attribute.value;
        eachBraces(text, [&](std::string_view inner) -> std::optional<std::string> {
            // Inner braces are put in by now, so range reads 1..7 and not 1..{count}.
            if (!count && (count = copiesFor(inner))) range = inner;
            // Ranges and word lists stay as they are here: only what may stand inside them is
            // filled in.
            if (inner.find_first_of(".|") != inner.npos) return {};
            return meaning(inner, *this);
        });
        if (!count) continue;
        std::vector<Braces> copies;
        for (int i = 0; i < count; ++i) {
            Braces copy{parameters, i, count, {}};
            // Needs the index and count set above: for {1..7} the third copy has index 2 and gets
            // 1 + 6 * 2 / 6 = 3.
            copy.number = *meaning(range, copy);
            copies.push_back(std::move(copy));
        }
        return copies;
    }
    // Nothing repeats, so the one copy keeps the outer index and number, and {} still works
    // further down.
    return {*this};
}

}  // namespace engine
