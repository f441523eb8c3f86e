/*
 * Brings scenes in one stage per frame. Scenes::load puts a shared state at the back of a queue;
 * Scenes::change, run at the end of the frame, moves only the front state a stage on, and the
 * SceneLoad handles that callers keep read that same state. Later loads wait until the front one
 * is Done and leaves the queue.
 */
#include "engine/content/Scenes.h"

#include <deque>

#include "engine/content/Blueprint.h"
#include "engine/content/Composer.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/core/World.h"

namespace engine {

// Each stage takes the end of one frame.
struct SceneLoad::State {
    enum Stage { Asked, Read, Prepared, Entered, Done };
    std::string name;
    Template content;
    Stage stage = Asked;
    bool failed = false;
};

bool SceneLoad::done() const {
    return !state_ || state_->stage == State::Done;
}
bool SceneLoad::failed() const {
    return state_ && state_->failed;
}
float SceneLoad::progress() const {
    // The stage's number over that of Done, which is 4: Prepared is 2 and gives 0.5. A failed load
    // is Done too, so it gives 1.
    return state_ ? float(state_->stage) / float(State::Done) : 1;
}
Wait SceneLoad::operator co_await() const {
    // The condition holds its own copy of the handle, so the state lives on even when the awaited
    // handle was a temporary.
    return until([load = *this] { return load.done(); });
}

namespace {
std::deque<std::shared_ptr<SceneLoad::State>>& waiting() {
    static std::deque<std::shared_ptr<SceneLoad::State>> loads;
    return loads;
}
std::string& currentName() {
    static std::string name;
    return name;
}
}  // namespace

const std::string& Scenes::current() {
    return currentName();
}

SceneLoad Scenes::load(std::string_view name) {
    SceneLoad load;
    load.state_ = std::make_shared<SceneLoad::State>();
    load.state_->name = name;
    load.state_->content = Template(fmt::format("Scenes/{}", name));
    waiting().push_back(load.state_);
    return load;
}

void Scenes::reset() {
    waiting().clear();
    currentName().clear();
}

static void enter(SceneLoad::State& load) {
    World::clearScene();
    currentName() = load.name;
    std::vector<Ref<Object>> active;
    // All roots are built before the first is activated, so code that runs on waking finds the
    // whole scene built.
    for (auto& [object, isActive] : load.content.buildAll())
        if (isActive) active.push_back(object);
    World::activate(active);
}

void Scenes::change() {
    if (waiting().empty()) return;
    std::shared_ptr<SceneLoad::State> load =
        waiting().front();  // what the scene's objects do may reset the row
    using Stage = SceneLoad::State::Stage;
    switch (load->stage) {
        case Stage::Asked:
            if (!load->content.exists()) {
                Log::error("There is no scene \"{}\"", load->name);
                load->failed = true;
                load->stage = Stage::Done;
                break;
            }
            Composer::readAhead(load->content.name());
            load->stage = Stage::Read;
            return;
        case Stage::Read:
            load->content.prepare();
            load->stage = Stage::Prepared;
            return;
        case Stage::Prepared:
            load->stage = Stage::Entered;
            // Runs the objects' own code, which may empty the queue; the return after it keeps
            // pop_front away from an empty one. The next call makes the load Done.
            enter(*load);
            return;
        default:
            load->stage = Stage::Done;
    }
    waiting().pop_front();
}

}  // namespace engine
