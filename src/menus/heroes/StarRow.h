#pragma once
#include "framework/Game.h"

// Stars in a row, of which some are lit.
class StarRow : public Component {
public:
    std::vector<Ref<Object>> lit;  // on top of the unlit ones
    FIELDS(lit)

    void Show(int count) {
        for (int i = 0; i < int(lit.size()); ++i)
            lit[size_t(i)]->setActive(i < count);
    }
};
