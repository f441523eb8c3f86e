#pragma once
#include <map>

#include "engine/content/Template.h"
#include "framework/Game.h"

// A level's road. What stands below it comes in a row, in the file's order: each part where the one before
// ends, and its own place counts from there. The floor, the end of the road and that of the level follow.
class Road : public Component {
public:
    Ref<Object> StartPoint;   // the hero appears here, and the row begins
    Ref<Object> EndPoint;     // the gate, counted from the end of the row
    Ref<Object> left, right;  // ends of the level; the right one is counted like EndPoint
    Template floor;           // a tile, as wide and high as it shall be
    FIELDS(StartPoint, EndPoint, left, right, floor)

    // Height of the level's road there: lifts lead to higher and lower parts of it.
    static float heightAt(float z);

    void wake() override;

private:
    void layFloor(float from, float to, float height) const;
    void clearBuildings() const;
    void raiseRoadside() const;

    static Ref<Road> Instance;
    std::map<float, float> heights;  // of the parts that begin there
    float lowest = 0;                // of them, or 0: the earth of all floors reaches down to it
};

// A part of a road that takes room. Others stand on the way: healing, a switch, a spring.
class Stretch : public Component {
public:
    float length = 0;         // units
    bool hasFloor = true;     // else it is a gap, or brings its own
    bool hasOwnTile = false;  // its floor is a tile of its own: enemies find onto its platforms
    float rise = 0;           // so much higher the road goes on behind it
    FIELDS(length, hasFloor, hasOwnTile, rise)
    Ref<Object> comeBack;  // where those who fall here are put back
    OPTIONAL_FIELDS(comeBack)
};
