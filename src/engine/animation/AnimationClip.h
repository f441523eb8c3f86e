#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/animation/Ease.h"
#include "engine/content/Operations.h"
#include "engine/content/Problems.h"

namespace engine {

// How a part stands under its parent, and how it shows.
struct Placement {
    vec3 position{0};
    quat rotation{1, 0, 0, 0};
    vec3 scale{1};
    Color color;
    bool shown = true;
};
Placement mix(const Placement& from, const Placement& to, float share);

// What of a part a clip moves.
enum Channel { Moved = 1, Turned = 2, Sized = 4, Colored = 8, Shown = 16 };

struct ClipPart {
    std::string path;
    unsigned channels = 0;
};

// A row of poses and events over time. In content:
//     <clip name="Strike" length="0.4">
//       <pose ArmR="-160" Body="-10"/>
//       <pose at="0.15" ArmR="-30" Body="15 0 5, move 0 -0.1 0"/>
//       <pose ArmR="0" Body="0"/>
//       <event at="0.15" call="EffectCollider.OnceAttack"/>
//     </clip>
// An attribute names a part by its object's name, at any depth ("Arm.Hand": the Hand below the Arm; "self":
// the object that plays). Its value lists, with commas between:
//     an angle, or all three   one leans forward what stands up, and swings back what hangs down
//     move x y z, size s, size x y z
//     color #RRGGBB, on, off
// Angles, moves and sizes are relative to how the part was authored. Times are seconds. Poses without a time
// are spread evenly between their neighbours; in a loop the first one follows the last, and a full turn ends
// with a pose at the clip's length. A part moves between the poses that name it, starts as authored when the
// first ones don't, and stays so in clips that never do.
class AnimationClip {
public:
    struct Key {
        float at;   // share of the length
        Ease ease;  // of the way to this key
        vec4 value;
    };
    struct Track {
        int part;
        Channel channel;
        std::vector<Key> keys;
    };
    struct Event {
        float at;  // share of the length
        OperationCall call;
    };

    float length = 1;   // seconds
    bool loop = false;  // else it holds its last pose
    std::vector<ClipPart> parts;
    std::vector<Track> tracks;
    std::vector<Event> events;  // in order of time

    // From an element whose repeated ones are written out.
    static AnimationClip read(const Element& element, Problems& problems);
    // content/Clips/<name>.xml; none, with a line in the log, when there is no such file.
    static const AnimationClip* find(std::string_view name);

    // Counts its parts from now on as those of a list that several clips share.
    void shareParts(std::vector<ClipPart>& all);

    // How the parts stand after so many plays of the clip (2.5: in the middle of the third); `still` is how
    // they were authored.
    void sample(double plays, std::span<const Placement> still, std::vector<Placement>& result) const;

    // Runs `call` for each event from one moment to just before another, both counted in plays.
    template <class Call>
    void eachEvent(double from, double to, Call call) const {
        if (events.empty()) return;
        double last = loop ? std::floor(to) : 0;
        for (double play = loop ? std::floor(from) : 0; play <= last; ++play)
            for (const Event& event : events)
                if (double at = play + event.at; at >= from && at < to) call(event);
    }
};

template <>
struct FieldReader<const AnimationClip*> {
    static constexpr const char* name = "animation clip";
    static const AnimationClip* read(std::string_view text);
};

}  // namespace engine
