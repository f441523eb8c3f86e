/*
 * Keeps a record for each key by its name and hands out its changes one per frame. Presses and
 * releases both pass through change, which adds them to the key's own queue; deliver takes one
 * from the front, and the queries read the result.
 */
#include "engine/input/Keys.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/input/Input.h"

namespace engine {
namespace {

struct Key {
    std::string name;
    bool down = false;
    bool changed = false;      // in this frame
    std::vector<bool> coming;  // changes that no frame has seen yet
};
std::vector<Key> keys;  // those that were ever touched

const Key* find(std::string_view name) {
    for (const Key& key : keys)
        if (key.name == name) return &key;
    return nullptr;
}

}  // namespace

bool Keys::held(std::string_view name) {
    const Key* key = find(name);
    return key && key->down;
}
bool Keys::pressed(std::string_view name) {
    const Key* key = find(name);
    return key && key->down && key->changed;
}
bool Keys::released(std::string_view name) {
    const Key* key = find(name);
    return key && !key->down && key->changed;
}
bool Keys::anyPressed() {
    return std::ranges::any_of(keys, [](const Key& key) { return key.down && key.changed; });
}

void Keys::change(std::string_view name, bool down) {
    // Only presses are turned away, so a key can come up while input is off.
    if (down && !Input::enabled()) return;
    Key* key = const_cast<Key*>(find(name));
    if (!key) key = &keys.emplace_back(Key{std::string(name), false, false, {}});
    // Compared with the state after all waiting changes, so the queue strictly alternates: with a
    // press waiting, a second press is dropped and a release is added.
    bool last = key->coming.empty() ? key->down : key->coming.back();
    if (last != down) key->coming.push_back(down);
}

void Keys::deliver() {
    for (Key& key : keys) {
        key.changed = !key.coming.empty();
        if (!key.changed) continue;
        key.down = key.coming.front();
        key.coming.erase(key.coming.begin());
    }
}

void Keys::releaseAll() {
    // Every name here is already in the list, so change adds no key and the loop stays valid.
    for (Key& key : keys)
        change(key.name, false);
}
void Keys::reset() {
    keys.clear();
}

}  // namespace engine
