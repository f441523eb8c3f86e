/*
 * Measures letters and draws them into small colour pictures with FreeType, and splits UTF-8 text
 * into code points. The two faces are opened on first use and kept, and measuring and drawing
 * share them. If a face cannot be opened, advance() answers 0.5 and draw() gives an empty picture.
 */
#include "engine/draw/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include "engine/core/Log.h"
#include "engine/draw/Palette.h"

namespace engine {

namespace {

struct Face {
    FT_Face face = nullptr;
    std::unordered_map<char32_t, float> advances;
};

FT_Library library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// The file holds the faces of several regions; this one has the simplified Chinese forms.
constexpr FT_Long simplifiedChinese = 2;

Face& faceOf(bool bold) {
    static Face faces[2];
    static bool opened[2] = {false, false};
    Face& face = faces[bold];
    // The flag is set before the attempt, so a missing file is tried and logged only once, and its
    // face stays null from then on.
    if (!std::exchange(opened[bold], true)) {
        std::string path =
            fmt::format("/usr/share/fonts/opentype/noto/NotoSansCJK-{}.ttc", bold ? "Bold" : "Regular");
        if (FT_New_Face(library(), path.c_str(), simplifiedChinese, &face.face) != 0) {
            face.face = nullptr;
            Log::error("The font {} is missing: no text shows (package fonts-noto-cjk)", path);
        }
    }
    return face;
}

}  // namespace

float Font::advance(char32_t code, bool bold) {
    Face& face = faceOf(bold);
    if (!face.face) return 0.5f;
    auto [found, fresh] = face.advances.try_emplace(code);
    if (fresh) {
        FT_Fixed advance = 0;
        // Unscaled loading gives font units, whatever size draw() last set on this shared face.
        // Divided by the units per em, 500 of 1000 become 0.5.
        FT_Load_Char(face.face, code, FT_LOAD_NO_SCALE);
        advance = face.face->glyph->advance.x;
        found->second = float(advance) / float(face.face->units_per_EM);
    }
    return found->second;
}

// Lays a grey bitmap onto the picture in one colour.
static void lay(const FT_BitmapGlyph glyph, const Color& color, Font::Picture& picture) {
    // Both corners are measured from the start on the base line with y up, while the rows run
    // downwards, hence the swapped subtraction for the top.
    int left = glyph->left - picture.corner.x, top = picture.corner.y - glyph->top;
    for (int y = 0; y < int(glyph->bitmap.rows); ++y) {
        for (int x = 0; x < int(glyph->bitmap.width); ++x) {
            int px = left + x, py = top + y;
            if (px < 0 || py < 0 || px >= picture.size.x || py >= picture.size.y) continue;
            float cover = float(glyph->bitmap.buffer[y * glyph->bitmap.pitch + x]) / 255;
            uint8_t* pixel = &picture.pixels[size_t(py * picture.size.x + px) * 4];
            const float parts[] = {color.r, color.g, color.b, 1};
            for (int i = 0; i < 4; ++i)
                pixel[i] = uint8_t(float(pixel[i]) * (1 - cover) + parts[i] * cover * 255 + 0.5f);
        }
    }
}

Font::Picture Font::draw(char32_t code, bool bold, float size, float outline) {
    Picture picture;
    FT_Face face = faceOf(bold).face;
    if (!face) return picture;
    // FreeType counts in 64ths of a point, and at 72 dots per inch a point is one pixel, so the
    // size is in pixels.
    FT_Set_Char_Size(face, 0, FT_F26Dot6(size * 64), 72, 72);
    if (FT_Load_Char(face, code, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return picture;
    FT_Glyph letter = nullptr, around = nullptr;
    FT_Get_Glyph(face->glyph, &letter);
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(library(), &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                       0);
        FT_Glyph_Copy(letter, &around);
        // Only the outer border is kept. Filled, it covers the letter's own area too, so the ink
        // has to be laid first and the white letter over it.
        FT_Glyph_StrokeBorder(&around, stroker, false, true);
        FT_Glyph_To_Bitmap(&around, FT_RENDER_MODE_NORMAL, nullptr, true);
        FT_Stroker_Done(stroker);
    }
    FT_Glyph_To_Bitmap(&letter, FT_RENDER_MODE_NORMAL, nullptr, true);
    auto widest = FT_BitmapGlyph(around ? around : letter);
    picture.size = {widest->bitmap.width, widest->bitmap.rows};
    picture.corner = {widest->left, widest->top};
    picture.pixels.resize(size_t(picture.size.x * picture.size.y) * 4);
    if (around) lay(widest, palette::ink, picture);
    lay(FT_BitmapGlyph(letter), {}, picture);
    FT_Done_Glyph(letter);
    if (around) FT_Done_Glyph(around);
    return picture;
}

std::u32string letters(std::string_view text) {
    std::u32string found;
    for (size_t i = 0; i < text.size();) {
        auto first = uint8_t(text[i]);
        int more = first < 0x80 ? 0 : first >> 5 == 6 ? 1 : first >> 4 == 14 ? 2 : first >> 3 == 30 ? 3 : -1;
        // The first byte keeps only its low bits, fewer the more bytes follow: C3 A9 starts with
        // 3, then 3 << 6 | 0x29 gives 0xE9.
        char32_t code = more < 0 ? U'?' : more == 0 ? first : first & (0x3F >> more);
        ++i;
        for (int k = 0; k < more; ++k, ++i) {
            if (i >= text.size() || (uint8_t(text[i]) >> 6) != 2) {
                // The byte that broke the letter isn't skipped but starts the next one: C3 41
                // becomes "?" and then "A".
                code = U'?';
                break;
            }
            code = code << 6 | (uint8_t(text[i]) & 0x3F);
        }
        found.push_back(code);
    }
    return found;
}

}  // namespace engine
