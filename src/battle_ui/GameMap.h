#pragma once
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "framework/Game.h"

class Enemy;

// How far the hero has come along the road, and where enemies are. A level without the objects "StartPoint"
// and "EndPoint" has no map.
class GameMap : public Component {
public:
    Ref<Object> posEnermy;       // holds the marks of enemies,
    Template mark;               // made from this
    Ref<Area> posZOR;            // the hero's
    Ref<Area> mapStart, mapEnd;  // the track's ends
    Ref<Image> walked;           // filled as far as he has come
    FIELDS(posEnermy, mark, posZOR, mapStart, mapEnd, walked)

    void enable() override;
    void frame() override;

private:
    static bool isMarkable(const Enemy& enemy);
    float placeOf(const Object& object) const;
    void show(Object& shown, const Enemy& enemy) const;

    Ref<Object> startPoint, endPoint;
    std::vector<Ref<Object>> emList;  // marks; those too many are hidden
};
