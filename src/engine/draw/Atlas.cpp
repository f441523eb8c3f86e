#include "engine/draw/Atlas.h"

#include <GLES3/gl3.h>

#include "engine/draw/Font.h"
#include "engine/draw/Paper.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteLibrary.h"

namespace engine {

std::function<void()> Atlas::beforeEmptied;

namespace {

constexpr int pageSize = Atlas::pageSize;
constexpr int gap = 1;  // clear pixels between neighbours, so that their edges stay clean when turned

// Rows of pieces of about the same height.
struct Shelf {
    int y, height, used;
};
struct Page {
    GLuint texture = 0;
    std::vector<Shelf> shelves;
    int filled = 0;
};
std::vector<Page> pages;
std::unordered_map<uint64_t, Atlas::Patch> patches;
int emptied = 0;

// As many as hold all that a menu and the screens below it show. Sprites grow with the picture.
size_t mostPages() {
    constexpr float usual = 4, usualScale = 720 / 540.f;  // in a window of 1280 × 720
    const float larger = std::max(Screen::pixelsPerPanelUnit() / usualScale, 1.f);
    return size_t(std::ceil(usual * larger * larger));
}

constexpr int whiteSize = 4;  // in the corner of each page
// What an empty page holds: below the white spot, on a shelf whose height is a multiple of 4.
constexpr int largest = (pageSize - whiteSize - gap) / 4 * 4 - 2 * gap;

void startPage(Page& page) {
    page.shelves.assign(1, {0, whiteSize + gap, whiteSize + gap});
    page.filled = whiteSize + gap;
}

void addPage() {
    Page page;
    glGenTextures(1, &page.texture);
    glBindTexture(GL_TEXTURE_2D, page.texture);
    std::vector<uint32_t> clear(size_t(pageSize) * pageSize);
    for (int y = 0; y < whiteSize; ++y)
        std::fill_n(&clear[size_t(y * pageSize)], whiteSize, ~0u);
    const GLenum format = Paper::textureFormat();
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), pageSize, pageSize, 0, format, GL_UNSIGNED_BYTE,
                 clear.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    startPage(page);
    pages.push_back(std::move(page));
}

void emptyAll() {
    ++emptied;
    patches.clear();
    for (; pages.size() > mostPages(); pages.pop_back())
        glDeleteTextures(1, &pages.back().texture);
    for (Page& page : pages)
        startPage(page);
}

bool findPlace(Page& page, glm::ivec2 size, glm::ivec2& place) {
    Shelf* best = nullptr;
    for (Shelf& shelf : page.shelves)
        if (shelf.height >= size.y && shelf.height <= size.y * 5 / 4 + 4 && shelf.used + size.x <= pageSize &&
            (!best || shelf.height < best->height))
            best = &shelf;
    if (!best) {
        int height = (size.y + 3) / 4 * 4;
        if (page.filled + height > pageSize) return false;
        best = &page.shelves.emplace_back(Shelf{page.filled, height, 0});
        page.filled += height;
    }
    place = {best->used, best->y};
    best->used += size.x;
    return true;
}

// A page with room; the place is set. None for what no page could hold.
Page* findPage(glm::ivec2 size, glm::ivec2& place) {
    for (Page& page : pages)
        if (findPlace(page, size, place)) return &page;
    if (pages.size() < mostPages()) {
        addPage();
    } else {
        if (Atlas::beforeEmptied) Atlas::beforeEmptied();
        emptyAll();
    }
    return findPlace(pages.back(), size, place) ? &pages.back() : nullptr;
}

// Puts a picture (premultiplied, rows from the top) on a page.
Atlas::Patch store(glm::ivec2 size, const std::vector<uint8_t>& pixels) {
    Atlas::Patch patch;
    if (size.x <= 0 || size.y <= 0) return patch;
    glm::ivec2 room = size + 2 * gap, place;
    Page* page = findPage(room, place);
    if (!page) return patch;
    // With its clear border: the place may have been used before.
    std::vector<uint8_t> framed(size_t(room.x * room.y) * 4);
    for (int y = 0; y < size.y; ++y)
        std::copy_n(&pixels[size_t(y * size.x) * 4], size.x * 4,
                    &framed[size_t((y + gap) * room.x + gap) * 4]);
    Paper::orderColors(framed.data(), framed.size() / 4);
    glBindTexture(GL_TEXTURE_2D, page->texture);
    glTexSubImage2D(GL_TEXTURE_2D, 0, place.x, place.y, room.x, room.y, Paper::textureFormat(),
                    GL_UNSIGNED_BYTE, framed.data());
    patch.page = int(page - pages.data());
    patch.topLeft = place + gap;
    patch.size = size;
    return patch;
}

}  // namespace

Atlas::Patch Atlas::letter(char32_t code, bool bold, float pixels, float outline) {
    auto size = uint64_t(pixels * 4 + 0.5f), ring = uint64_t(outline * 4 + 0.5f);
    uint64_t key = uint64_t(code) << 40 | uint64_t(bold) << 32 | ring << 16 | size;
    if (auto found = patches.find(key); found != patches.end()) return found->second;
    Font::Picture picture = Font::draw(code, bold, float(size) / 4, float(ring) / 4);
    Patch patch = store(picture.size, picture.pixels);
    patch.corner = {picture.corner.x, picture.corner.y - picture.size.y};
    return patches[key] = patch;
}

Atlas::Patch Atlas::sprite(const Sprite& sprite, float pixelsPerUnit) {
    // Sprites have addresses below 2^48; the top bit sets them apart from letters.
    uint64_t key =
        1ull << 63 | (reinterpret_cast<uint64_t>(&sprite) >> 3) << 16 | uint64_t(pixelsPerUnit * 64);
    if (auto found = patches.find(key); found != patches.end()) return found->second;
    SpriteLibrary::Picture picture = SpriteLibrary::draw(sprite, pixelsPerUnit, largest);
    Patch patch = store(picture.size, picture.pixels);
    patch.scale = picture.scale;
    return patches[key] = patch;
}

Atlas::Patch Atlas::white(int page) {
    if (pages.empty()) addPage();
    Patch patch;
    patch.page = std::clamp(page, 0, int(pages.size()) - 1);
    patch.topLeft = vec2(whiteSize / 2);
    return patch;
}

void Atlas::fitPicture() {
    if (pages.size() > mostPages()) emptyAll();
}

int Atlas::timesEmptied() {
    return emptied;
}

unsigned Atlas::texture(int page) {
    if (pages.empty()) addPage();
    return pages[size_t(page)].texture;
}

float Atlas::drawnScale(float pixelsPerUnit) {
    float plain = Screen::pixelsPerPanelUnit();
    float steps = 2 * std::log2(std::max(pixelsPerUnit, 0.001f) / plain);
    constexpr float overshoot = 0.3f;  // something that swings a little past its size is not drawn anew
    return plain * std::exp2(std::clamp(std::ceil(steps - overshoot), -2.f, 8.f) / 2);
}

}  // namespace engine
