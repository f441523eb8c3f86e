#include "engine/core/Type.h"
#include "framework/Game.h"

// Dots that say which of several pages shows. The first child of each is its plain look, the second the lit
// one.
class SelectPoint : public Component {
public:
    std::vector<Ref<Object>> pointsTF;
    FIELDS(pointsTF)

    void hidePoints() { setPointIndex(-1); }
    void setPointIndex(int index) {
        for (int i = 0; i < int(pointsTF.size()); ++i) {
            const auto& looks = pointsTF[size_t(i)]->children();
            looks.at(0)->setActive(i != index);
            looks.at(1)->setActive(i == index);
        }
    }
    CALLABLE(hidePoints, setPointIndex)
};
COMPONENT(SelectPoint, Component)
