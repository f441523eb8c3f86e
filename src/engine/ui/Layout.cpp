/*
 * Gives children their positions, and sizes too in a grid, on enabling and late in each frame.
 * Both kinds first measure the content, then let fit resize the object's own area, and only then
 * place the children by the size that came out.
 */
#include "engine/ui/Layout.h"

namespace engine {
COMPONENT(Layout, Component)
COMPONENT(Row, Layout)
COMPONENT(Grid, Layout)

void Layout::put(Area& child, vec2 corner) {
    Rect room = Area::of(object()).rect(), rect = child.rect();
    vec2 scale = vec2(child.object().localScale());
    // Corners count downward while y points up. Taking off the scaled edge makes the pivot
    // irrelevant: with the room's left at -200, corner 10 and a child from -50 to 50, x becomes
    // -140.
    vec2 place(room.min.x + corner.x - rect.min.x * scale.x, room.max.y - corner.y - rect.max.y * scale.y);
    vec3 now = child.object().localPosition();
    if (vec2(now) != place) child.object().setLocalPosition(vec3(place, now.z));
}

void Layout::fit(vec2 size, bool width, bool height) {
    if (!fits) return;
    Area& area = Area::of(object());
    vec2 given = area.size() - area.ownSize();  // the parent's share
    // Only the own part can be set, so the parent's share is taken off: 300 wished with 100 given
    // makes 200.
    area.setSize({width ? size.x - given.x : area.ownSize().x, height ? size.y - given.y : area.ownSize().y});
}

void Row::arrange() {
    const int along = downward ? 1 : 0, across = 1 - along;
    // Padding before and after, along and across; the row runs right or down.
    float before = downward ? padding[3] : padding[0], after = downward ? padding[1] : padding[2];
    float head = downward ? padding[0] : padding[3], foot = downward ? padding[2] : padding[1];
    float length = 0, widest = 0;
    eachChild([&](Area& child) {
        length += (length > 0 ? spacing : 0) + child.size()[along];
        widest = std::max(widest, child.size()[across]);
    });
    vec2 needed(0);
    needed[along] = before + length + after;
    needed[across] = head + widest + foot;
    fit(needed, !downward, downward);

    vec2 size = Area::of(object()).size();
    float room = size[across] - head - foot;
    // A row that is too long begins at its start and runs over the end, whatever `start` says.
    float at = before + std::max(0.f, size[along] - needed[along]) * start;
    eachChild([&](Area& child) {
        vec2 corner(0);
        corner[along] = at;
        // Corners count from above, alignment from below.
        corner[across] = head + (room - child.size()[across]) * (downward ? align : 1 - align);
        put(child, corner);
        at += child.size()[along] + spacing;
    });
}

void Grid::arrange() {
    int count = 0;
    eachChild([&](Area&) { ++count; });
    vec2 step = cell + spacing;
    float room = Area::of(object()).size().x - padding[0] - padding[2];
    // The last cell needs no spacing after it, so one is added to the room: 320 with cells of 100
    // and spacing 8 gives 328 / 108, so 3. The 0.01 keeps an exact fit from being rounded down.
    int width = columns > 0 ? columns : std::max(1, int((room + spacing.x + 0.01f) / step.x));
    // Rounds up: 7 children in 3 columns take 3 rows.
    int rows = (count + width - 1) / width;
    vec2 taken(float(std::min(width, std::max(count, 1))) * step.x - spacing.x,
               std::max(0.f, float(rows) * step.y - spacing.y));
    // Without fixed columns the width decides their number, so it can't also follow from them.
    fit({padding[0] + taken.x + padding[2], padding[1] + taken.y + padding[3]}, columns > 0, true);

    room = Area::of(object()).size().x - padding[0] - padding[2];
    // Counts all columns, even empty ones, so a short row keeps to the same columns as a full one.
    float full = float(width) * step.x - spacing.x;
    vec2 first(padding[0] + (room - full) * align, padding[3]);
    int index = 0;
    eachChild([&](Area& child) {
        child.setSize(cell - (child.size() - child.ownSize()));
        // In 3 columns, index 5 goes to column 2 of row 1, both counted from 0.
        put(child, first + vec2(float(index % width), float(index / width)) * step);
        ++index;
    });
}

}  // namespace engine
