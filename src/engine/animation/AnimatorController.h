#pragma once
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/StateBehaviour.h"

namespace engine {

// The states an animator can play and the ways between them; content, shared by all animators that name it.
//     <controller base="Fighter" int="StateI=-1, AttackI" float="Forward" flag="Angry" trigger="PlayDead">
//       <state name="Stand"/>                                             the first state is the default
//       <state name="Move" mix="Forward" clips="Stand 0, Walk 1, Run 2" when="StateI=2"/>
//       <state name="Attack{0..3}" length="0.8" when="StateI=8, AttackI={}">
//         <AttackNormalEnemy moveSpeed="2"/>                              a behaviour with its fields
//         <to state="Stand" after="1"/>                                   when the clip has ended
//       </state>
//       <to state="Dead" when="PlayDead"/>                                from any state
//       <clip name="Walk" length="0.5" loop="true">…</clip>
//     </controller>
// `when` of a state lists conditions under which it is entered from any state: =, !=, > and <; a flag or
// trigger alone must be set, with "!" before it unset. <names parameter="StateI" Move="2" Attack="8"/> gives
// values names. `overlap` of a transition: the seconds that both states play. A state plays the poses written
// in it, else the clip named by `clip`, else the clip of its own name, and takes `length` seconds for it.
// Clips are looked for in the controller, then in content/Clips. In a controller, <pose like="Stand"/> takes
// the parts that it doesn't name from the first pose of that clip. A controller has all of its bases. A state
// of the same name adds to the base's: its attributes, poses and behaviours replace those of the base, its
// transitions are tried first.
class AnimatorController {
public:
    struct Parameter {
        std::string name;
        bool trigger;  // unset by the transition that it brings about
        double start;
    };
    struct Condition {
        enum class Test { Equal, Unequal, Above, Below } test;
        int parameter;
        double value;
    };
    struct Transition {
        int to;  // state
        std::vector<Condition> conditions;
        float after = -1;   // the state must have played for longer than this, in plays of its clip
        float overlap = 0;  // seconds
    };
    struct Motion {
        const AnimationClip* clip;
        float at;  // value of the parameter at which it plays alone
    };
    struct Behaviour {
        const BehaviourType* type;
        std::unique_ptr<StateBehaviour> model;  // every instance gets its fields
    };
    struct State {
        std::string name;
        // What the game calls this state, for its own lookups: names with commas between.
        std::string tags;
        std::vector<Motion> motions;  // none: the parts stand as authored
        int mixedBy = -1;             // parameter that chooses among several motions
        float length = 0;             // seconds; 0: that of its clips
        float blend = 0;              // seconds in which the parts flow into its pose
        std::vector<Transition> transitions;
        std::vector<Behaviour> behaviours;
    };

    // From content/Controllers/<name>.xml; none, with a line in the log, when there is no such file.
    static const AnimatorController* find(std::string_view name);
    // From a text, for tests.
    static std::unique_ptr<AnimatorController> read(std::string_view name, std::string text);
    // Without any state, for animators that have no other.
    static const AnimatorController& none();

    const std::string& name() const { return name_; }
    const std::vector<State>& states() const { return states_; }
    const std::vector<Parameter>& parameters() const { return parameters_; }
    const std::vector<Transition>& fromAnyState() const { return fromAny_; }
    const std::vector<ClipPart>& parts() const { return parts_; }
    // -1, with a line in the log the first time, when it has none of that name.
    int state(std::string_view name) const;
    int parameter(std::string_view name) const;
    int defaultState() const { return states_.empty() ? -1 : 0; }

    // The clips that a state plays now: the second with this share, the first with the rest. None: the parts
    // stand as authored.
    struct Mix {
        const AnimationClip *first = nullptr, *second = nullptr;
        float share = 0;
    };
    Mix mixOf(int state, const std::vector<double>& parameters) const;

private:
    AnimatorController(std::string_view name, const Element& own);
    void merge(const Element& own);
    void addElement(const Element& element);
    void interpret();
    void readParameters(std::string_view kind);
    void readNames(const Element& element);
    void readState(const Element& element, State& state);
    void readMotions(const Element& element, State& state);
    void readBehaviour(const Element& element, State& state);
    const AnimationClip* clip(std::string_view name);
    AnimationClip readClip(Element element);
    const AnimationClip* addClip(const std::string& name, AnimationClip clip);
    void readTransition(const Element& element, std::string_view to, std::vector<Transition>& list);
    Condition readCondition(std::string_view text) const;
    int stateNamed(std::string_view name) const;
    int parameterNamed(std::string_view name) const;
    int complain(std::string_view kind, std::string_view name) const;

    std::string name_;
    Element content_;  // with that of all bases
    Problems problems_;
    std::vector<Parameter> parameters_;
    std::map<std::string, double, std::less<>> valueNames_;  // "StateI.Move"
    std::vector<State> states_;
    std::vector<Transition> fromAny_;
    std::vector<ClipPart> parts_;
    std::map<std::string, std::unique_ptr<AnimationClip>, std::less<>> clips_;
    mutable std::set<std::string, std::less<>> missing_;  // already reported
};

template <>
struct FieldReader<const AnimatorController*> {
    static constexpr const char* name = "animator controller";
    static const AnimatorController* read(std::string_view text);
};

}  // namespace engine
