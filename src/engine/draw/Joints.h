#pragma once
#include <span>
#include <vector>

#include "engine/draw/Solid.h"

namespace engine {

// Solids that sit in one another, as the parts of a figure do. Where ink is wide enough to see it, the edges
// that others hide must not show through as specks, and the lines along which two surfaces meet need ink too.
class Joints {
public:
    struct Line {
        vec3 from, to;
    };
    // A solid as it stands in the world.
    struct Body {
        const Solid* solid;
        std::span<const vec3> points, normals;  // the latter of its faces
        std::span<const char> faceSeen;         // they look at the eye
        bool isBall;                            // a line follows where flat parts come out of it
    };
    // Gives the body's number.
    size_t add(const Body& body);
    void clear();

    // Call it once all bodies are there, before what follows.
    void findNeighbours();
    // The pieces of a line on these two bodies that lie inside of no other one.
    void cut(size_t one, size_t two, const Line& line, std::vector<Line>& pieces) const;
    // Takes away what flat parts hide of lines on a ball, but for the other body on which they lie. Its ink
    // is drawn so far before it that it would show through.
    void hide(size_t ball, size_t other, const vec3& eye, std::vector<Line>& pieces) const;

    struct Meeting {
        Line line;
        size_t one, two;  // bodies
        vec3 normals[2];  // of their surfaces
    };
    const std::vector<Meeting>& findMeetings();

private:
    struct Placed {
        const Solid* solid;
        bool isBall;
        size_t point, face;  // its first ones below
        vec3 low, high;
    };
    const vec3& pointOf(const Placed& body, size_t corner) const {
        return points_[body.point + body.solid->corners[corner]];
    }
    static bool isFlat(const Placed& body) { return body.solid->cornerNormals.empty(); }
    void meet(size_t one, size_t two);

    std::vector<Placed> bodies_;
    std::vector<vec3> points_, normals_;
    std::vector<char> faceSeen_;
    std::vector<std::pair<size_t, size_t>> neighbours_;  // both ways, in order
    std::vector<size_t> firstNeighbour_;                 // of each body, and the end
    std::vector<Meeting> meetings_;
};

}  // namespace engine
