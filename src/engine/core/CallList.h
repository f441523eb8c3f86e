#pragma once
#include <map>
#include <vector>

#include "engine/core/World.h"

namespace engine {

// The components that want one kind of call, by order number and then in order of activation. Components may
// enter and leave while the calls run: who entered since they began is called from the next time on.
class CallList {
public:
    explicit CallList(int slot) : slot_(slot) {}

    void add(Component& component) {
        auto& row = rows_[component.type().frameOrder];
        component.slots_[slot_] = int(row.size());
        row.push_back(&component);
    }
    void remove(Component& component) {
        int& place = component.slots_[slot_];
        if (place < 0) return;
        rows_[component.type().frameOrder][size_t(place)] = nullptr;
        place = -1;
        gaps_ = true;
    }
    template <class Call>
    void run(long lastActivation, const char* name, Call call) {
        for (auto& [order, row] : rows_)
            for (size_t i = 0; i < row.size(); ++i) {
                Component* component = row[i];
                if (!component) continue;
                if (component->activation_ > lastActivation) break;
                World::guarded(*component, name, [&] { call(*component); });
            }
        if (gaps_) close();
    }
    void clear() {
        rows_.clear();
        gaps_ = false;
    }

private:
    void close() {
        gaps_ = false;
        for (auto& [order, row] : rows_) {
            size_t kept = 0;
            for (Component* component : row)
                if (component) {
                    component->slots_[slot_] = int(kept);
                    row[kept++] = component;
                }
            row.resize(kept);
        }
    }
    std::map<int, std::vector<Component*>> rows_;
    int slot_;
    bool gaps_ = false;
};

}  // namespace engine
