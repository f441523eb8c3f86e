/*
 * Turns controller XML into the states, parameters, transitions and clips that animators play. The
 * constructor does all of it: merge() lays the bases and then the controller's own elements over
 * each other in content_, and interpret() walks that tree twice, first for names, clips and
 * states, then for what refers to them. Field errors and unknown names go to problems_ and are
 * logged at the end, so a controller with a bad element still loads with the rest. Those built by
 * find() stay in one map for the whole run; once built, a controller changes only in missing_.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/content/Braces.h"
#include "engine/content/Checker.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Resources.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr float usualBlend = 0.08f;  // seconds; short enough that a strike keeps its anticipation

bool isOneOf(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::find(names.begin(), names.end(), name) != names.end();
}
bool isPoses(const Element& child) {
    return isOneOf(child.name, {"pose", "event"});
}
// Whatever is neither pose, event nor transition counts, so a misspelt child of a state is
// reported by readBehaviour() as an unknown behaviour.
bool isBehaviour(const Element& child) {
    return !isPoses(child) && child.name != "to";
}

// `state` adds to the one of the same name that a base has.
void addTo(Element& base, Element state) {
    // One own pose or event drops all poses and events of the base, and one own behaviour drops
    // all its behaviours. Transitions are kept from both.
    bool ownPoses = std::any_of(state.children.begin(), state.children.end(), isPoses);
    bool ownBehaviours = std::any_of(state.children.begin(), state.children.end(), isBehaviour);
    for (const auto& attribute : state.attributes)
        base.set(attribute);
    // The base's survivors go behind the state's own children. That order puts the state's own
    // transitions first in State::transitions.
    for (Element& child : base.children)
        if (!(ownPoses && isPoses(child)) && !(ownBehaviours && isBehaviour(child)))
            state.children.push_back(std::move(child));
    base.children = std::move(state.children);
}

// An attribute that is there but can't be read throws FieldError; `otherwise` stands in for an
// absent one only.
float readFloat(const Element& element, std::string_view attribute, float otherwise) {
    const auto* found = element.find(attribute);
    return found ? float(readNumber(found->value)) : otherwise;
}

}  // namespace

// --- where controllers come from

AnimatorController::AnimatorController(std::string_view name, const Element& own) : name_(name) {
    // Braces are filled before merging, so that addElement() compares final names: an own
    // "Attack2" must meet the base's state even if it was written as part of "Attack{0..3}".
    merge(Braces().fillWhole(own));
    interpret();
    for (const std::string& line : problems_.lines())
        Log::error("{}", line);
}

const AnimatorController& AnimatorController::none() {
    static const AnimatorController none("none", {});
    return none;
}

// Null is a valid entry: the file is missing, or the controller is still being built further up
// the call stack. Building one may call find() again for its bases; `place` stays valid meanwhile,
// since a std::map doesn't move its entries.
const AnimatorController* AnimatorController::find(std::string_view name) {
    static std::map<std::string, std::unique_ptr<AnimatorController>, std::less<>> controllers;
    if (auto found = controllers.find(name); found != controllers.end()) return found->second.get();
    // Known from now on, so that one that is its own base finds nothing.
    std::unique_ptr<AnimatorController>& place = controllers[std::string(name)];
    std::string file = fmt::format("Controllers/{}", name);
    if (Resources::exists(file))
        place.reset(new AnimatorController(name, Element::read(XmlFile(file))));
    else
        Log::error("There is no animator controller {}", file);
    return place.get();
}

std::unique_ptr<AnimatorController> AnimatorController::read(std::string_view name, std::string text) {
    return std::unique_ptr<AnimatorController>(
        new AnimatorController(name, Element::read(XmlFile(name, std::move(text)))));
}

// Goes through read() rather than find(), so the controller is built afresh from the text and
// dropped at once. What counts is the problems that its constructor logs.
static Checker::Kind controllers("controller", [](const std::string& file) {
    AnimatorController::read(file + ".xml", Resources::text(file).value_or(""));
});

// All bases first, one after the other, then the controller's own elements over them.
void AnimatorController::merge(const Element& own) {
    content_.place = own.place;
    auto add = [this](const Element& from) {
        // A copy, since the value may be lengthened. With int="StateI=-1" in the base and
        // int="StateI=0" here, the list becomes "StateI=-1,StateI=0", and readParameters() lets
        // the later start value win.
        for (auto attribute : from.attributes) {
            // Lists grow; everything else is replaced.
            if (isOneOf(attribute.name, {"int", "float", "flag", "trigger"}) && content_.find(attribute.name))
                attribute.value = fmt::format("{},{}", content_.value(attribute.name), attribute.value);
            content_.set(attribute);
        }
        for (const Element& child : from.children)
            addElement(child);
    };
    // The content_ of a base already holds that of its own bases, so one level is enough here.
    // Later bases override earlier ones.
    for (std::string_view base : split(own.value("base"), ',')) {
        if (const AnimatorController* controller = find(base))
            add(controller->content_);
        else
            problems_.add(own.place, "its base {} is missing, or built on this very controller", base);
    }
    add(own);
}

// States and clips are unique by name in content_, and one that is redefined keeps its place. So
// the first state of the first base that has any remains the default state. A clip is replaced
// whole, a state is combined by addTo(), and other elements pile up in order.
void AnimatorController::addElement(const Element& element) {
    auto same = content_.children.end();
    if (isOneOf(element.name, {"state", "clip"}))
        same = std::find_if(content_.children.begin(), content_.children.end(), [&](const Element& other) {
            return other.name == element.name && other.value("name") == element.value("name");
        });
    if (same == content_.children.end())
        content_.children.push_back(element);
    else if (element.name == "state")
        addTo(*same, element);
    else
        *same = element;
}

// --- what they say

void AnimatorController::interpret() {
    // Parameters come first of all, since conditions and mixed clips look up their index.
    for (std::string_view kind : {"int", "float", "flag", "trigger"})
        readParameters(kind);
    // What states refer to comes before them.
    for (const Element& element : content_.children) {
        // This pass creates all states by name alone, so that a transition can point to a state
        // further down. It also completes states_ before references into it are handed to
        // readState().
        if (element.name == "names")
            readNames(element);
        else if (element.name == "clip")
            addClip(std::string(element.value("name")), readClip(element));
        else if (element.name == "state")
            states_.emplace_back().name = element.value("name");
        else if (element.name != "to")
            problems_.add(element.place, "a controller has no <{}>", element.name);
    }
    // Counts the states in the same order in which the pass above appended them, so each element
    // meets its own entry.
    size_t index = 0;
    for (const Element& element : content_.children)
        if (element.name == "state")
            readState(element, states_[index++]);
        else if (element.name == "to")
            readTransition(element, element.value("state"), fromAny_);
}

// "StateI=-1, AttackI": later ones of the same name set another start value.
void AnimatorController::readParameters(std::string_view kind) {
    for (std::string_view piece : split(content_.value(kind), ',')) {
        std::string_view name = trimmed(piece.substr(0, piece.find('=')));
        double start = 0;
        try {
            // A start value that can't be read leaves 0 and the parameter is still added, so
            // conditions that name it keep working.
            if (size_t sign = piece.find('='); sign != piece.npos) start = readNumber(piece.substr(sign + 1));
        } catch (const FieldError& error) {
            problems_.add(content_.place, "{}: {}", name, error.what());
        }
        // A parameter named again keeps its index and its kind; only the start value changes.
        int known = parameterNamed(name);
        if (known >= 0)
            parameters_[size_t(known)].start = start;
        else
            parameters_.push_back({std::string(name), kind == "trigger", start});
    }
}

void AnimatorController::readNames(const Element& element) {
    // Caught for each attribute, so one bad number doesn't cost the other names. Move="2" for the
    // parameter StateI is kept as "StateI.Move", the key that readCondition() builds.
    for (const Element::Attribute& value : element.attributes)
        try {
            if (value.name != "parameter")
                valueNames_[fmt::format("{}.{}", element.value("parameter"), value.name)] =
                    readNumber(value.value);
        } catch (const FieldError& error) {
            problems_.add(value.place, "{}: {}", value.name, error.what());
        }
}

void AnimatorController::readState(const Element& element, State& state) {
    state.tags = element.value("tags");
    try {
        state.length = readFloat(element, "length", 0);
        // The state's own blend goes before that of the controller, and usualBlend comes last.
        state.blend = readFloat(element, "blend", readFloat(content_, "blend", usualBlend));
        readMotions(element, state);
    } catch (const FieldError& error) {
        // The state stays in states_ with what was read so far, since removing it would shift the
        // indices that transitions hold. Its transitions and behaviours are still read below.
        problems_.add(element.place, "{}", error.what());
    }
    // A `when` on the state itself is a transition into it from any state; `after` and `overlap`
    // are then read from the state element too.
    if (element.find("when")) readTransition(element, state.name, fromAny_);
    for (const Element& child : element.children)
        if (child.name == "to")
            readTransition(child, child.value("state"), state.transitions);
        else if (isBehaviour(child))
            readBehaviour(child, state);
}

void AnimatorController::readMotions(const Element& element, State& state) {
    if (element.find("clips")) {
        state.mixedBy = parameterNamed(element.value("mix"));
        if (state.mixedBy < 0) throw FieldError("clips need a parameter that mixes them");
        for (std::string_view piece : split(element.value("clips"), ',')) {
            // "Walk 1" gives the name "Walk", and the rest, " 1", is the parameter value at which
            // it plays alone.
            std::string_view name = piece.substr(0, piece.find(' '));
            const AnimationClip* found = clip(name);
            if (!found) throw FieldError(fmt::format("there is no clip {}", name));
            state.motions.push_back({found, float(readNumber(piece.substr(name.size())))});
        }
        // mixOf() walks the motions upward and relies on this order.
        std::stable_sort(state.motions.begin(), state.motions.end(),
                         [](const Motion& a, const Motion& b) { return a.at < b.at; });
        return;
    }
    const AnimationClip* played = nullptr;
    if (std::any_of(element.children.begin(), element.children.end(), isPoses)) {
        played = addClip(state.name + " ", readClip(element));  // a name of no other's
    } else if (element.find("clip")) {
        played = clip(element.value("clip"));
        if (!played) throw FieldError(fmt::format("there is no clip {}", element.value("clip")));
    } else {
        // Without a clip of the state's name there is no error: the motions stay empty and the
        // parts stand as authored.
        played = clip(state.name);
    }
    if (played) state.motions.push_back({played, 0});
}

void AnimatorController::readBehaviour(const Element& element, State& state) {
    const BehaviourType* type = BehaviourType::find(element.name);
    // A type without `make` is reported like an unknown one, because no model can be created from
    // it.
    if (!type || !type->make) {
        problems_.add(element.place, "there is no state behaviour {}", element.name);
        return;
    }
    std::unique_ptr<StateBehaviour> model = type->make();
    FieldValue::fill(type->fields(), model.get(), element, problems_);
    state.behaviours.push_back({type, std::move(model)});
}

// Looks among the controller's own clips first, so they hide a file of the same name. A clip from
// a file is copied before shareParts() works on it, and the copy is found in clips_ next time.
const AnimationClip* AnimatorController::clip(std::string_view name) {
    if (auto found = clips_.find(name); found != clips_.end()) return found->second.get();
    if (!Resources::exists(fmt::format("Clips/{}", name))) return nullptr;
    return addClip(std::string(name), *AnimationClip::find(name));
}

// Takes the element by value, since filling in `like` changes the poses while content_ must stay
// as merged.
AnimationClip AnimatorController::readClip(Element element) {
    for (Element& pose : element.children) {
        std::string name = pose.take("like");
        if (name.empty()) continue;
        auto model = std::find_if(
            content_.children.begin(), content_.children.end(),
            [&](const Element& other) { return other.name == "clip" && other.value("name") == name; });
        if (model == content_.children.end() || model->children.empty()) {
            problems_.add(pose.place, "like: there is no clip {}", name);
            continue;
        }
        // The pose's own parts win, and its timing is never taken from the model.
        for (const Element::Attribute& part : model->children[0].attributes)
            if (!isOneOf(part.name, {"at", "ease"}) && !pose.find(part.name)) pose.attributes.push_back(part);
    }
    return AnimationClip::read(element, problems_);
}

// Motions hold raw pointers to these clips. They stay valid as the map grows, but adding a name
// again destroys the earlier clip, so do that only while no motion refers to it.
const AnimationClip* AnimatorController::addClip(const std::string& name, AnimationClip clip) {
    clip.shareParts(parts_);
    return (clips_[name] = std::make_unique<AnimationClip>(std::move(clip))).get();
}

void AnimatorController::readTransition(const Element& element, std::string_view to,
                                        std::vector<Transition>& list) {
    try {
        Transition transition{stateNamed(to), {}};
        if (transition.to < 0) throw FieldError(fmt::format("there is no state {}", to));
        // A condition that can't be read throws before the transition is stored. Keeping it with
        // fewer conditions would let it happen too often.
        for (std::string_view piece : split(element.value("when"), ','))
            transition.conditions.push_back(readCondition(piece));
        transition.after = readFloat(element, "after", -1);
        transition.overlap = readFloat(element, "overlap", 0);
        list.push_back(std::move(transition));
    } catch (const FieldError& error) {
        problems_.add(element.place, "{}", error.what());
    }
}

AnimatorController::Condition AnimatorController::readCondition(std::string_view text) const {
    using Test = Condition::Test;
    // "Angry" becomes "Angry is not 0", and "!Angry" below becomes "Angry is 0".
    Condition condition{Test::Unequal, -1, 0};  // a flag alone
    std::string_view name = text;
    if (text.starts_with('!')) {
        condition.test = Test::Equal;
        name = trimmed(text.substr(1));
    } else if (size_t sign = text.find_first_of("!=<>"); sign != text.npos) {
        name = trimmed(text.substr(0, sign));
        condition.test = text[sign] == '='   ? Test::Equal
                         : text[sign] == '<' ? Test::Below
                         : text[sign] == '>' ? Test::Above
                                             : Test::Unequal;
        // "!=" takes two characters, the other signs one. For "StateI=Move" the value is "Move",
        // looked up as "StateI.Move"; only when there is no such name is it read as a number.
        std::string_view value = trimmed(text.substr(sign + (text[sign] == '!' ? 2 : 1)));
        auto named = valueNames_.find(fmt::format("{}.{}", name, value));
        condition.value = named != valueNames_.end() ? named->second : readNumber(value);
    }
    condition.parameter = parameterNamed(name);
    if (condition.parameter < 0) throw FieldError(fmt::format("there is no parameter {}", name));
    return condition;
}

// --- lookups

int AnimatorController::stateNamed(std::string_view name) const {
    for (size_t i = 0; i < states_.size(); ++i)
        if (states_[i].name == name) return int(i);
    return -1;
}
int AnimatorController::parameterNamed(std::string_view name) const {
    for (size_t i = 0; i < parameters_.size(); ++i)
        if (parameters_[i].name == name) return int(i);
    return -1;
}
int AnimatorController::state(std::string_view name) const {
    int found = stateNamed(name);
    return found >= 0 ? found : complain("state", name);
}
int AnimatorController::parameter(std::string_view name) const {
    int found = parameterNamed(name);
    return found >= 0 ? found : complain("parameter", name);
}
// insert() tells whether the name is new, so a lookup repeated in each frame warns once.
int AnimatorController::complain(std::string_view kind, std::string_view name) const {
    if (missing_.insert(fmt::format("{} {}", kind, name)).second)
        Log::warning("The animator controller {} has no {} {}", name_, kind, name);
    return -1;
}

// `state` must be a valid index and `parameters` must be in the order of parameters(); neither is
// checked.
AnimatorController::Mix AnimatorController::mixOf(int state, const std::vector<double>& parameters) const {
    const State& playing = states_[size_t(state)];
    const std::vector<Motion>& motions = playing.motions;
    if (motions.empty()) return {};
    if (playing.mixedBy < 0) return {motions[0].clip, motions[0].clip, 0};
    auto value = float(parameters[size_t(playing.mixedBy)]);
    // `next` becomes the first motion above the value. Below the first or beyond the last motion,
    // that one plays alone.
    size_t next = 0;
    while (next < motions.size() && motions[next].at <= value)
        ++next;
    if (next == 0) return {motions[0].clip, motions[0].clip, 0};
    const Motion& below = motions[next - 1];
    if (next == motions.size()) return {below.clip, below.clip, 0};
    // With Stand 0, Walk 1, Run 2 and a value of 1.25, this gives Walk, Run and a share of 0.25.
    // The divisor can't be 0, since below.at <= value < motions[next].at.
    return {below.clip, motions[next].clip, (value - below.at) / (motions[next].at - below.at)};
}

// Empty text is a field left unset, not an error.
const AnimatorController* FieldReader<const AnimatorController*>::read(std::string_view text) {
    if (trimmed(text).empty()) return nullptr;
    const AnimatorController* controller = AnimatorController::find(trimmed(text));
    if (!controller) throw FieldError(fmt::format("there is no animator controller \"{}\"", text));
    return controller;
}

}  // namespace engine
