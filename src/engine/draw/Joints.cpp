/*
 * Finds the lines along which the surfaces of bodies cross, and trims lines by what other bodies
 * enclose or hide from the eye. After clear(), add() appends each body's points, normals and seen
 * flags to shared lists, and the body remembers where its own begin. findNeighbours() has to run
 * once all bodies are in, because cut(), hide() and findMeetings() go through its pairs. The
 * trimming narrows a stretch of a line plane by plane and takes what remains of it out of the
 * pieces.
 */
#include "engine/draw/Joints.h"

namespace engine {

namespace {

// A piece of a line, from 0 at its start to 1 at its end.
struct Stretch {
    // Starts as the whole line, so that each plane tested can only narrow it.
    float from = 0, to = 1;
};

// So far under a surface a line counts as hidden: those that lie in it are seen.
constexpr float skin = 0.001f;

// What of the stretch lies behind a plane, by the distances of the line's ends from it.
bool keepBehind(Stretch& stretch, float start, float end) {
    // Distances are positive in front of the plane. The shift leaves a line that is less than a
    // skin deep in front, and so visible.
    start += skin;
    end += skin;
    if (start >= 0 && end >= 0) return false;
    // The ends lie on different sides from here on, so the divisor is never zero. With 0.3 at the
    // start and -0.1 at the end the crossing is at 0.3 / 0.4 = 0.75, and only what comes after it
    // is behind.
    if (start >= 0)
        stretch.from = std::max(stretch.from, start / (start - end));
    else if (end >= 0)
        stretch.to = std::min(stretch.to, start / (start - end));
    // False means that nothing is left behind all the planes so far; callers then stop and don't
    // use the stretch.
    return stretch.from < stretch.to;
}

bool overlap(const vec3& low, const vec3& high, const vec3& otherLow, const vec3& otherHigh) {
    // Boxes that merely touch count as overlapping, so flat bodies without thickness are found
    // too.
    return glm::all(glm::lessThanEqual(low, otherHigh)) && glm::all(glm::lessThanEqual(otherLow, high));
}

void remove(const Stretch& hidden, std::vector<Stretch>& rest) {
    // Goes backwards because the remainders are appended: they lie behind the index and aren't
    // visited again. Taking 0.25 to 0.75 out of 0 to 1 leaves 0 to 0.25 and 0.75 to 1.
    for (size_t i = rest.size(); i-- > 0;) {
        const Stretch whole = rest[i];
        if (hidden.to <= whole.from || hidden.from >= whole.to) continue;
        rest.erase(rest.begin() + long(i));
        if (hidden.from > whole.from) rest.push_back({whole.from, hidden.from});
        if (hidden.to < whole.to) rest.push_back({hidden.to, whole.to});
    }
}

// Takes away what lies in the shadow that a triangle throws if the eye is the light.
void hideBehind(const vec3 (&corners)[3], const vec3& normal, const vec3& eye,
                std::vector<Joints::Line>& pieces) {
    // Backwards as in remove(), since pieces are erased and appended on the way. The shadow is
    // what lies behind the triangle's plane and within three planes, each through the eye and one
    // side.
    for (size_t i = pieces.size(); i-- > 0;) {
        const Joints::Line whole = pieces[i];
        Stretch hidden;
        auto behind = [&](const vec3& out, const vec3& on) {
            return keepBehind(hidden, glm::dot(out, whole.from - on), glm::dot(out, whole.to - on));
        };
        bool isHidden = behind(normal, corners[0]);
        for (int side = 0; side < 3 && isHidden; ++side) {
            const vec3 &from = corners[side], &to = corners[(side + 1) % 3], &inner = corners[(side + 2) % 3];
            // Normalized so that the skin is a true distance. The cross product may point either
            // way, depending on the order of the corners, so it is turned away from the third
            // corner.
            vec3 out = glm::normalize(glm::cross(to - from, from - eye));
            if (glm::dot(out, inner - from) > 0) out = -out;
            isHidden = behind(out, from + out * (2 * skin));  // no seam between two triangles
        }
        if (!isHidden) continue;
        pieces.erase(pieces.begin() + long(i));
        if (hidden.from > 0) pieces.push_back({whole.from, glm::mix(whole.from, whole.to, hidden.from)});
        if (hidden.to < 1) pieces.push_back({glm::mix(whole.from, whole.to, hidden.to), whole.to});
    }
}

// Where a triangle crosses a plane, as places along their common line. False when it doesn't.
bool crossing(const vec3 (&corners)[3], const vec3& normal, const vec3& on, const vec3& along,
              std::pair<float, vec3> (&ends)[2]) {
    float above[3];
    for (int i = 0; i < 3; ++i)
        above[i] = glm::dot(normal, corners[i] - on);
    int found = 0;
    for (int i = 0; i < 3 && found < 2; ++i) {
        const int next = (i + 1) % 3;
        // A corner exactly in the plane counts as above it, so the sign changes at two sides or at
        // none, and the division below never has a zero divisor.
        if ((above[i] < 0) == (above[next] < 0)) continue;
        const vec3 at = glm::mix(corners[i], corners[next], above[i] / (above[i] - above[next]));
        // The place is measured in lengths of `along`, which need not be 1. Both triangles of a
        // pair are given the same vector, so their places can be compared.
        ends[found++] = {glm::dot(along, at), at};
    }
    if (found < 2) return false;
    if (ends[0].first > ends[1].first) std::swap(ends[0], ends[1]);
    return true;
}

}  // namespace

// Indices given out by add() mean nothing after this. The neighbours stay as they were until
// findNeighbours() runs again.
void Joints::clear() {
    bodies_.clear();
    points_.clear();
    normals_.clear();
    faceSeen_.clear();
}

size_t Joints::add(const Body& body) {
    // Where the body's points and normals begin has to be noted before they are appended. A body
    // needs at least one point, as its box grows from the first. The seen flags are read at the
    // same places as the normals, so there must be one for each face.
    Placed placed{body.solid, body.isBall, points_.size(), normals_.size(), body.points[0], body.points[0]};
    for (const vec3& point : body.points) {
        placed.low = glm::min(placed.low, point);
        placed.high = glm::max(placed.high, point);
    }
    points_.insert(points_.end(), body.points.begin(), body.points.end());
    normals_.insert(normals_.end(), body.normals.begin(), body.normals.end());
    faceSeen_.insert(faceSeen_.end(), body.faceSeen.begin(), body.faceSeen.end());
    bodies_.push_back(placed);
    return bodies_.size() - 1;
}

// Lists each pair in both directions, so that the neighbours of one body stand together. If only
// bodies 0 and 1 of three overlap, the pairs are (0, 1) and (1, 0), and the starts are 0, 1, 2, 2.
void Joints::findNeighbours() {
    neighbours_.clear();
    firstNeighbour_.clear();
    for (size_t i = 0; i < bodies_.size(); ++i) {
        firstNeighbour_.push_back(neighbours_.size());
        for (size_t j = 0; j < bodies_.size(); ++j)
            if (i != j && overlap(bodies_[i].low, bodies_[i].high, bodies_[j].low, bodies_[j].high))
                neighbours_.emplace_back(i, j);
    }
    // One more start than there are bodies: it closes the range of the last one.
    firstNeighbour_.push_back(neighbours_.size());
}

void Joints::cut(size_t one, size_t two, const Line& line, std::vector<Line>& pieces) const {
    // Kept between calls to reuse its memory, so only one thread may cut at a time.
    static std::vector<Stretch> rest;
    rest.assign(1, {});
    const vec3 low = glm::min(line.from, line.to), high = glm::max(line.from, line.to);
    for (size_t i = firstNeighbour_[one]; i < firstNeighbour_[one + 1]; ++i) {
        const size_t other = neighbours_[i].second;
        const Placed& body = bodies_[other];
        // Only neighbours of `one` are tried, so the line has to lie within that body's box. The
        // body `two` is left out, so it takes nothing away from the line.
        if (other == two || !overlap(low, high, body.low, body.high)) continue;
        auto behind = [&](Stretch& hidden, const vec3& normal, const vec3& on) {
            return keepBehind(hidden, glm::dot(normal, line.from - on), glm::dot(normal, line.to - on));
        };
        auto behindFace = [&](Stretch& hidden, size_t face) {
            return behind(hidden, normals_[body.face + face],
                          points_[body.point + body.solid->faces[face].point]);
        };
        const std::vector<Solid::Face>& faces = body.solid->faces;
        if (!body.solid->isCutOut) {
            Stretch hidden;
            // Inside means behind every face, which holds only for convex solids; those that are
            // cut out go the longer way below.
            bool isInside = faces.size() > 1;  // a single face holds nothing
            for (size_t face = 0; face < faces.size() && isInside; ++face)
                isInside = behindFace(hidden, face);
            if (isInside) remove(hidden, rest);
            continue;
        }
        // Between its two flat sides, in one of the triangles that it is made of
        Stretch between;
        if (!behindFace(between, 0) || !behindFace(between, 1)) continue;
        const vec3 across = normals_[body.face];
        // Counts from 0, so the first face's corners have to be the first ones of the solid. A
        // cut-out shape may be hollow in places, but each of its triangles is convex and can be
        // tested by planes.
        for (size_t corner = 0; corner < faces[0].corners; corner += 3) {
            Stretch hidden = between;
            bool isInside = true;
            for (size_t side = 0; side < 3 && isInside; ++side) {
                const vec3 &from = pointOf(body, corner + side), &to = pointOf(body, corner + (side + 1) % 3),
                           &inner = pointOf(body, corner + (side + 2) % 3);
                // Lies in the flat side and stands square on the triangle's edge. Together with
                // `between` the three edges enclose a prism.
                vec3 out = glm::normalize(glm::cross(to - from, across));
                if (glm::dot(out, inner - from) > 0) out = -out;
                // No seam between two triangles
                isInside = behind(hidden, out, from + out * (2 * skin));
            }
            if (isInside) remove(hidden, rest);
        }
    }
    // The old contents are replaced. Nothing remains if the whole line is inside other bodies, and
    // the pieces need not come in order along the line.
    pieces.clear();
    for (const Stretch& piece : rest)
        pieces.push_back({glm::mix(line.from, line.to, piece.from), glm::mix(line.from, line.to, piece.to)});
}

void Joints::hide(size_t ball, size_t other, const vec3& eye, std::vector<Line>& pieces) const {
    // Its ink never lies further before it than half its extent, also where it is flat or small.
    const Placed& own = bodies_[ball];
    const vec3 forward = glm::normalize(eye - own.low) * glm::distance(own.low, own.high) / 2.f;
    // With no pieces the box stays inside out and overlaps nothing, so the loop below leaves
    // everything as it is. Hiding only shortens pieces, so the box needn't be worked out again
    // between bodies.
    vec3 low(1e9f), high(-1e9f);
    for (const Line& piece : pieces)
        for (const vec3& at : {piece.from, piece.to, piece.from + forward, piece.to + forward}) {
            low = glm::min(low, at);
            high = glm::max(high, at);
        }
    for (size_t i = firstNeighbour_[ball]; i < firstNeighbour_[ball + 1]; ++i) {
        const Placed& body = bodies_[neighbours_[i].second];
        if (neighbours_[i].second == other || !isFlat(body) || !overlap(low, high, body.low, body.high))
            continue;
        const std::vector<Solid::Face>& faces = body.solid->faces;
        for (size_t face = 0; face < faces.size(); ++face) {
            // A face turned away needs no shadow of its own, and its normal would put the wrong
            // side behind it.
            if (!faceSeen_[body.face + face]) continue;
            const size_t first = faces[face].firstCorner;
            for (size_t corner = first; corner < first + faces[face].corners; corner += 3)
                hideBehind({pointOf(body, corner), pointOf(body, corner + 1), pointOf(body, corner + 2)},
                           normals_[body.face + face], eye, pieces);
        }
    }
}

void Joints::meet(size_t one, size_t two) {
    // Faces that look at the eye, where both bodies are
    const Placed* both[] = {&bodies_[one], &bodies_[two]};
    // Surfaces can only cross where the two boxes overlap, so faces outside this common box are
    // dropped before they are compared in pairs.
    const vec3 low = glm::max(both[0]->low, both[1]->low), high = glm::min(both[0]->high, both[1]->high);
    struct Near {
        size_t face;
        vec3 low, high;
    };
    static std::vector<Near> near[2];
    for (int i = 0; i < 2; ++i) {
        near[i].clear();
        const std::vector<Solid::Face>& faces = both[i]->solid->faces;
        for (size_t f = 0; f < faces.size(); ++f) {
            if (!faceSeen_[both[i]->face + f]) continue;
            vec3 faceLow(1e9f), faceHigh(-1e9f);
            for (size_t corner = faces[f].firstCorner, end = corner + faces[f].corners; corner < end;
                 ++corner) {
                faceLow = glm::min(faceLow, pointOf(*both[i], corner));
                faceHigh = glm::max(faceHigh, pointOf(*both[i], corner));
            }
            if (overlap(faceLow, faceHigh, low, high)) near[i].push_back({f, faceLow, faceHigh});
        }
    }
    using Ends = std::pair<float, vec3>[2];
    for (const auto& [f, fLow, fHigh] : near[0])
        for (const auto& [g, gLow, gHigh] : near[1]) {
            if (!overlap(fLow, fHigh, gLow, gHigh)) continue;
            const Solid::Face* faces[] = {&both[0]->solid->faces[f], &both[1]->solid->faces[g]};
            const vec3 normals[] = {normals_[both[0]->face + f], normals_[both[1]->face + g]};
            const vec3 along = glm::cross(normals[0], normals[1]);
            constexpr float flattest = 0.02f;  // sine: surfaces that hardly differ meet nowhere
            // For normals of length 1 the cross product is as long as the sine of the angle
            // between them. Comparing squares saves the root: 0.02 becomes 0.0004, an angle of a
            // little over one degree.
            if (glm::dot(along, along) < flattest * flattest) continue;
            // Each triangle of one face where it crosses the plane of the other one
            auto eachCrossing = [&](int i, auto use) {
                // Any point of the other face fixes its plane, together with that face's normal.
                const vec3& on = points_[both[1 - i]->point + faces[1 - i]->point];
                for (size_t corner = faces[i]->firstCorner, end = corner + faces[i]->corners; corner < end;
                     corner += 3) {
                    Ends ends;
                    if (crossing({pointOf(*both[i], corner), pointOf(*both[i], corner + 1),
                                  pointOf(*both[i], corner + 2)},
                                 normals[1 - i], on, along, ends))
                        use(ends);
                }
            };
            eachCrossing(0, [&](const Ends& a) {
                eachCrossing(1, [&](const Ends& b) {
                    // Both triangles cover a stretch of the same line, and they meet where the
                    // stretches overlap: 1 to 4 and 3 to 6 give 3 to 4. The later start and the
                    // earlier end are taken.
                    const auto& from = a[0].first > b[0].first ? a[0] : b[0];
                    const auto& to = a[1].first < b[1].first ? a[1] : b[1];
                    // Stretches that only touch give no meeting. Each pair of triangles adds its
                    // own, so one joint between two faces may come in several pieces.
                    if (from.first < to.first)
                        meetings_.push_back({{from.second, to.second}, one, two, {normals[0], normals[1]}});
                });
            });
        }
}

const std::vector<Joints::Meeting>& Joints::findMeetings() {
    meetings_.clear();
    // Other round surfaces have their outline where another one comes out of them, or nearly so.
    for (const auto& [one, two] : neighbours_) {
        const Placed &a = bodies_[one], &b = bodies_[two];
        // Each pair is listed twice, and `one < two` takes it once. Flat bodies meet flat ones and
        // balls; two balls, or any other round body, are passed over.
        if (one < two && (isFlat(a) ? isFlat(b) || b.isBall : a.isBall && isFlat(b))) meet(one, two);
    }
    return meetings_;
}

}  // namespace engine
