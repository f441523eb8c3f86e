#pragma once
#include <span>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Joints.h"
#include "engine/draw/Paper.h"
#include "engine/draw/Solid.h"

namespace engine {

// Gathers one camera's solid parts, their ink and flat coloured shapes, and puts them on paper in a few rows.
// All geometry is worked out here, on the processor: that lets ink follow edges and outlines exactly, and a
// phone's or a software renderer's time goes into filling.
class Brush {
public:
    struct Style {
        Color color;
        bool lit = true;  // three tones; else the colour as it is
        float ink = 1;    // width of the outline: 1 is the usual one, 0 none
        Color inkColor = palette::ink;
        float glow = 0;  // width of a light around the whole figure, as `ink`
        Color glowColor;
        bool ghost = false;  // seen through, even at full opacity
    };

    // All that follows is drawn at this share of its distance to the eye. It looks the same, but hides what
    // it has come before.
    float closeness = 1;

    void begin(const View& view);
    const View& view() const { return view_; }

    // `size` is the solid's own, in the space of `place`.
    void solid(const Solid& solid, const mat4& place, const vec3& size, const vec3& offset,
               const Style& style);

    // A shape on the screen, in pixels from the lower left corner, at one depth (-1 near, 1 far) or one for
    // each corner. Its edge is soft. `convex` shapes are cheaper.
    void flat(std::span<const vec2> corners, float depth, const Color& color, bool convex = true);
    void flat(std::span<const vec3> corners, const Color& color);  // convex, depth in z
    // Four corners with a colour each, no soft edge.
    void blend(const vec3 (&corners)[4], const Color (&colors)[4]);
    // The screen place of a point in the world as the flat shapes take it. False behind the camera.
    bool place(const vec3& world, vec3& screen) const;

    // Flat shapes that follow lie behind all solids, each before the last one. At its end they go into the
    // picture, over all that is there.
    void beginBackdrop() { isBackdrop_ = true; }
    void endBackdrop();
    // Rows of the sky, one colour below and another one above. They lie behind all other shapes.
    void band(float low, float high, const Color& below, const Color& above);

    // What was gathered goes into the picture: solids, ink, ghosts.
    void flushSolids();
    // Flat shapes in their order.
    void flushFlats(bool behindSolids);

private:
    using Corner = Paper::Corner;
    using Look = Paper::Way::Look;
    using Depths = Paper::Way::Depths;
    struct Ink {
        float width = 0;  // pixels
        uint32_t color = 0;
    };
    // Between two points. `normal` is that of the surface, none to keep the points' own depth; `inFront`
    // draws it nearer, in pixels.
    void ink(const Joints::Line& line, const vec3& normal, float inFront, const Ink& ink,
             std::vector<Paper::LineCorner>& lines);
    // The same where one sees how the line lies on the surfaces to its sides. None is one that isn't seen.
    enum class Fold { Outward, Inward };
    void inkClose(const Joints::Line& line, const vec3 (&normals)[2], Fold fold, float inFront,
                  const Ink& ink);
    float inkOver(const Solid& solid, const Solid::Face& face, float width) const;
    void inkJoints();
    // A line as it runs over the screen.
    struct Track {
        vec3 start, end;
        float startW, endW;
        vec2 along, across;  // pixels
        float length;
    };
    bool track(const Joints::Line& line, Track& track) const;  // false behind the eye
    // How much the depth of a surface changes from pixel to pixel across the track.
    float slopeAcross(const Track& track, const vec3& normal, const vec3& on) const;
    // A part of the line along its whole length, in pixels.
    struct Strip {
        float from, to;  // its middle is 0
        float past;      // so far it goes on beyond both ends
        float slope;     // of the surface, across
        float steepest;  // a surface seen at a flat angle may not run further from the line
        float inFront;
    };
    void ink(const Track& track, const Strip& strip, const Ink& ink, std::vector<Paper::LineCorner>& lines);
    float depthPerPixel(float w) const;
    float fogAt(const vec3& world) const;
    vec3 drawnAt(const vec3& world) const;  // with `closeness`
    void add(const vec3& at, uint32_t color, std::vector<Corner>& shapes);
    // On the screen, not in the world. They are done then.
    static void draw(Look look, Depths depths, bool blends, std::vector<Corner>& corners);
    // Of the backdrop: first what hides all behind it, then what is seen through, soft edges too.
    struct Layer {
        std::vector<Corner> covers, blends;
    };
    Layer& layerFor(std::span<const vec3> corners, bool covers);
    // With an edge that fades over one pixel.
    void fill(std::span<const vec3> corners, std::span<const uint16_t> triangles, const Color& color);

    View view_;
    vec3 light_{0, 1, 0};
    float panelUnit_ = 1;  // pixels
    std::vector<Corner> faces_, roundFaces_, ghostFaces_, flats_;
    bool isBackdrop_ = false;
    std::vector<Corner> bands_;  // of the sky
    std::vector<Layer> layers_;
    struct Placed {
        vec2 low, high;  // pixels
        size_t layer;
    };
    std::vector<Placed> backdrop_;  // all its shapes
    std::vector<Paper::LineCorner> lines_, ghostLines_, glows_;
    // Of solids so close to the eye that one sees how they are joined: their edges wait until all are there.
    struct Edge {
        size_t body;
        Joints::Line line;
        vec3 normals[2];  // of its faces, none for those that aren't seen
        Ink ink;
    };
    struct CloseBody {
        Ink ink;  // for where it meets another one
        float inFront;
        bool isBall;
    };
    Joints joints_;
    std::vector<Edge> closeEdges_;
    std::vector<CloseBody> closeBodies_;
    std::vector<vec3> points_;  // of the solid in hand, in the world
    std::vector<char> faceSeen_;
    std::vector<vec3> faceNormals_;
};

}  // namespace engine
