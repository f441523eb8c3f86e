/*
 * Turns clip elements into tracks of keys and samples those tracks into placements. Reading gives
 * each pose a time, then files its attributes as keys, one track for each pair of part and
 * channel, with times as shares of the clip's length. Clips found by name are kept for the rest of
 * the run, so pointers to them stay valid. Sampling starts from the authored placements and
 * expects them in the order that the tracks' part numbers refer to, which shareParts changes to
 * that of a common list.
 */
#include "engine/animation/AnimationClip.h"

#include "engine/content/Braces.h"
#include "engine/content/Checker.h"
#include "engine/content/Resources.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr Ease usualEase = Ease::InOutSine;

int partIndex(std::vector<ClipPart>& parts, std::string_view path) {
    for (size_t i = 0; i < parts.size(); ++i)
        if (parts[i].path == path) return int(i);
    parts.push_back({std::string(path)});
    return int(parts.size()) - 1;
}

// The reference holds only until the next track is added, so a key has to be pushed at once. A
// part's channel bit is set together with its first track of that channel.
AnimationClip::Track& trackOf(AnimationClip& clip, int part, Channel channel) {
    for (AnimationClip::Track& track : clip.tracks)
        if (track.part == part && track.channel == channel) return track;
    clip.parts[size_t(part)].channels |= channel;
    return clip.tracks.emplace_back(AnimationClip::Track{part, channel, {}});
}

// One number that stands for all three axes, or three.
vec3 readSize(std::string_view text) {
    if (split(text, ' ').size() == 1) return vec3(float(readNumber(text)));
    return FieldReader<vec3>::read(text);
}

// One angle leans forward or back; three are all angles.
vec3 readTurn(std::string_view text) {
    if (split(text, ' ').size() == 1) return vec3(float(readNumber(text)), 0, 0);
    return FieldReader<vec3>::read(text);
}

void readPart(AnimationClip& clip, int part, float at, Ease ease, std::string_view text) {
    for (std::string_view piece : split(text, ',')) {
        std::string_view word = piece.substr(0, piece.find(' ')), rest = piece.substr(word.size());
        // The value is read before this runs, so a bad one throws without leaving a track that has
        // no keys; valueAt relies on there being at least one.
        auto add = [&](Channel channel, const vec4& value) {
            trackOf(clip, part, channel).keys.push_back({at, ease, value});
        };
        if (word == "move") {
            add(Moved, vec4(FieldReader<vec3>::read(rest), 0));
        } else if (word == "size") {
            add(Sized, vec4(readSize(rest), 0));
        } else if (word == "color") {
            Color color = readColor(rest);
            add(Colored, vec4(color.r, color.g, color.b, color.a));
        } else if (word == "on" || word == "off") {
            add(Shown, vec4(word == "on"));
        } else {
            add(Turned, vec4(readTurn(piece), 0));
        }
    }
}

// The seconds at which poses stand. Those that say none are spread evenly between their neighbours; after the
// last pose of a loop comes the first one again.
std::vector<float> timesOf(const std::vector<const Element*>& poses, float length, bool loop) {
    // Four poses without times in a looping clip of length 1 get an end mark at 1 and stand at 0,
    // 0.25, 0.5 and 0.75. Without the loop the last pose itself stands at 1, and the others at 0,
    // 1/3 and 2/3.
    constexpr float open = -1;
    std::vector<float> times;
    for (const Element* pose : poses)
        times.push_back(pose->find("at") ? float(readNumber(pose->value("at"))) : open);
    if (loop) times.push_back(length);
    if (times.front() == open) times.front() = 0;
    // With the last time known, the search for the next known one below can't run off the end.
    if (times.back() == open) times.back() = length;
    for (size_t i = 1; i < times.size(); ++i) {
        if (times[i] != open) continue;
        size_t next = i;
        while (times[next] == open)
            ++next;
        times[i] = times[i - 1] + (times[next] - times[i - 1]) / float(next - i + 1);
    }
    // Drops the end mark of a loop, which belongs to no pose.
    times.resize(poses.size());
    return times;
}

void readPoses(AnimationClip& clip, const std::vector<const Element*>& poses, Problems& problems) {
    if (poses.empty()) return;
    std::vector<float> times = timesOf(poses, clip.length, clip.loop);
    for (size_t i = 0; i < poses.size(); ++i) {
        // A FieldError from here passes the inner try and ends the reading of the clip, events
        // included. One from a part's value costs only the rest of that attribute.
        Ease ease = poses[i]->find("ease") ? readEnum<Ease>(poses[i]->value("ease")) : usualEase;
        for (const Element::Attribute& part : poses[i]->attributes) {
            if (part.name == "at" || part.name == "ease") continue;
            std::string path = part.name;
            std::replace(path.begin(), path.end(), '.', '/');
            try {
                readPart(clip, partIndex(clip.parts, path), times[i] / clip.length, ease, part.value);
            } catch (const FieldError& error) {
                problems.add(part.place, "{}: {}", part.name, error.what());
            }
        }
    }
}

// An operation that no component has is a slip of the pen.
OperationCall readCall(std::string_view text) {
    OperationCall call(text);
    const auto& types = Type::all();
    if (std::none_of(types.begin(), types.end(), [&](const Type* type) { return call.fits(*type); }))
        throw FieldError(fmt::format("there is no operation {}", text));
    return call;
}

// `authored` is the value of a part that no pose changes.
vec4 valueAt(const AnimationClip::Track& track, float at, bool loop, const vec4& authored) {
    // A key exactly at the asked time counts as passed, so next is the first key still to come.
    const auto& keys = track.keys;
    size_t next = 0;
    while (next < keys.size() && keys[next].at <= at)
        ++next;
    if (!loop && next == keys.size()) return keys.back().value;
    // In a loop the last key of the play before comes before the first, and the first again after the last.
    // Otherwise a part that the first poses leave out starts as it was authored.
    const AnimationClip::Key start{0, usualEase, authored};
    // With looping keys at 0.25 and 0.75, time 0.1 lies between the last key, moved back to -0.25,
    // and the first: 0.35 / 0.5, or 0.7 of the way before easing. Time 0.9 lies between 0.75 and
    // the first key moved on to 1.25.
    const AnimationClip::Key& from = next > 0 ? keys[next - 1] : loop ? keys.back() : start;
    const AnimationClip::Key& to = next < keys.size() ? keys[next] : keys.front();
    // Being shown can't be mixed: the former key holds until the next one is reached.
    if (track.channel == Shown) return from.value;
    float begin = next == 0 && loop ? from.at - 1 : from.at;
    float end = next == keys.size() ? to.at + 1 : to.at;
    // A key beyond the clip's length can turn the span round: looping keys at 0.3 and 1.5 give a
    // begin of 0.5 and an end of 0.3 for time 0.1.
    if (end <= begin) return to.value;
    return glm::mix(from.value, to.value, eased(to.ease, (at - begin) / (end - begin)));
}

AnimationClip fromFile(const std::string& file) {
    Problems problems;
    AnimationClip clip = AnimationClip::read(Braces().fillWhole(Element::read(XmlFile(file))), problems);
    for (const std::string& line : problems.lines())
        Log::error("{}", line);
    return clip;
}
Checker::Kind clips("clip", [](const std::string& file) { fromFile(file); });

}  // namespace

Placement mix(const Placement& from, const Placement& to, float share) {
    Placement result;
    result.position = glm::mix(from.position, to.position, share);
    // The shorter way round; close enough to an even turn, and much cheaper.
    quat end = glm::dot(from.rotation, to.rotation) < 0 ? -to.rotation : to.rotation;
    // The weighted sum of two different turns is shorter than 1 and has to be brought back to unit
    // length to be a rotation.
    result.rotation = glm::normalize(from.rotation * (1 - share) + end * share);
    result.scale = glm::mix(from.scale, to.scale, share);
    result.color = lerp(from.color, to.color, share);
    // The target's flag counts from the start of the mix, even at share 0.
    result.shown = to.shown;
    return result;
}

AnimationClip AnimationClip::read(const Element& element, Problems& problems) {
    AnimationClip clip;
    std::vector<const Element*> poses;
    for (const Element& child : element.children)
        if (child.name == "pose") poses.push_back(&child);
    try {
        clip.loop = element.find("loop") && readFlag(element.value("loop"));
        if (element.find("length"))
            clip.length = float(readNumber(element.value("length")));
        else if (!poses.empty() && poses.back()->find("at"))
            clip.length = float(readNumber(poses.back()->value("at")));
        // The clip is returned in spite of the error, so it gets a length that others can divide
        // by. Its poses and events are left out.
        if (clip.length <= 0) {
            clip.length = 1;
            throw FieldError("a clip's length must be above 0");
        }
        readPoses(clip, poses, problems);
        for (const Element& child : element.children)
            if (child.name == "event")
                clip.events.push_back(
                    {float(readNumber(child.value("at"))) / clip.length, readCall(child.value("call"))});
    } catch (const FieldError& error) {
        problems.add(element.place, "{}", error.what());
    }
    // Outside the try, so that events read before an error are ordered too. Those at the same time
    // keep the order of the file.
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const Event& a, const Event& b) { return a.at < b.at; });
    return clip;
}

const AnimationClip* AnimationClip::find(std::string_view name) {
    static std::map<std::string, std::unique_ptr<AnimationClip>, std::less<>> clips;
    auto found = clips.find(name);
    if (found == clips.end()) {
        std::unique_ptr<AnimationClip> clip;
        std::string file = fmt::format("Clips/{}", name);
        if (Resources::exists(file)) {
            clip = std::make_unique<AnimationClip>(fromFile(file));
        } else {
            Log::error("There is no animation clip {}", file);
        }
        // A missing clip is stored as null, so the log names it only once.
        found = clips.emplace(name, std::move(clip)).first;
    }
    return found->second.get();
}

void AnimationClip::shareParts(std::vector<ClipPart>& all) {
    // Old part number to new one: if the shared list holds Arm and this clip has Body and Arm,
    // Body is added as 1 and places becomes 1, 0.
    std::vector<int> places;
    for (const ClipPart& part : parts) {
        places.push_back(partIndex(all, part.path));
        all[size_t(places.back())].channels |= part.channels;
    }
    for (Track& track : tracks)
        track.part = places[size_t(track.part)];
    // The tracks no longer refer to this list, so a clip with tracks can't be renumbered a second
    // time.
    parts.clear();
}

void AnimationClip::sample(double plays, std::span<const Placement> still,
                           std::vector<Placement>& result) const {
    result.assign(still.begin(), still.end());
    // A loop keeps the fraction, 2.5 plays giving 0.5; any other clip stops at its end.
    auto at = float(loop ? plays - std::floor(plays) : std::min(plays, 1.));
    for (const Track& track : tracks) {
        Placement& part = result[size_t(track.part)];
        auto value = [&](const vec4& authored) { return valueAt(track, at, loop, authored); };
        // Moves, turns and sizes are laid over the authored placement, so they start from values
        // that change nothing: 0, 0 and 1. Color and visibility replace it, so they start from the
        // authored value itself.
        switch (track.channel) {
            case Moved:
                part.position += vec3(value(vec4(0)));
                break;
            case Turned:
                // Multiplied on the right, the clip's turn works in the part's own axes, before
                // the authored rotation.
                part.rotation = part.rotation * fromAngles(vec3(value(vec4(0))));
                break;
            case Sized:
                part.scale *= vec3(value(vec4(1)));
                break;
            case Colored: {
                vec4 color = value({part.color.r, part.color.g, part.color.b, part.color.a});
                part.color = {color.x, color.y, color.z, color.w};
                break;
            }
            case Shown:
                part.shown = value(vec4(part.shown)).x != 0;
                break;
        }
    }
}

const AnimationClip* FieldReader<const AnimationClip*>::read(std::string_view text) {
    if (trimmed(text).empty()) return nullptr;
    const AnimationClip* clip = AnimationClip::find(trimmed(text));
    if (!clip) throw FieldError(fmt::format("there is no animation clip \"{}\"", text));
    return clip;
}

}  // namespace engine
