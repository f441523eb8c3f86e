#pragma once
#include "framework/Game.h"

// Stars in a row, of which some are lit.
class StarRow : public Component {
public:
    std::vector<Ref<Object>> lit;          // on top of the unlit ones
    std::vector<Ref<Object>> enlargeStar;  // the light around each, while it is new
    FIELDS(lit)
    OPTIONAL_FIELDS(enlargeStar)

    void Show(int count) {
        for (int i = 0; i < int(lit.size()); ++i)
            lit[size_t(i)]->setActive(i < count);
    }

    void disable() override {
        for (auto& light : enlargeStar)
            light->setActive(false);
    }
};
