#include "engine/draw/Mesh.h"
#include "framework/Game.h"

// The quiet colour in which a place dresses the troops that stand in it. In places without one they wear
// their own.
class Livery : public Component {
public:
    static inline Ref<Livery> here;

    Color color;
    FIELDS(color)

    void wake() override { here = this; }
};
COMPONENT(Livery, Component)

// On a troop's figure: its parts of this colour are what the place dresses. Figures from the pool come to
// other places, so they change each time they appear.
class Dress : public Component {
public:
    Color color;
    FIELDS(color)

    void wake() override {
        for (const Ref<Mesh>& part : object().allBelow<Mesh>(true))
            if (part->color == color) parts.push_back(part);
    }
    void enable() override {
        for (const Ref<Mesh>& part : parts)
            part->color = Livery::here ? Livery::here->color : color;
    }

private:
    std::vector<Ref<Mesh>> parts;
};
COMPONENT(Dress, Component)
