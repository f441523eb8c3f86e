/*
 * Turns sprite descriptions in XML into cached Sprite objects and rasterises them into
 * premultiplied RGBA pictures. Loading stores raw descriptions under keys such as "Icons/diamond";
 * finding one merges it with its base, fills in its {words} and keeps the result; drawing parses
 * the kept shapes again and paints them in document order. The descriptions and finished sprites
 * live in one function-static Library, which reads the Sprites folder at its first use. A
 * description loaded after its sprite was found doesn't change that sprite.
 */
#include "engine/draw/SpriteLibrary.h"

#include <SDL2/SDL_image.h>

#include "engine/content/Checker.h"
#include "engine/content/Resources.h"
#include "engine/core/Log.h"
#include "engine/draw/Font.h"

namespace engine {

namespace {

// A <sprite> element as it stands in its file.
struct Description {
    std::string file;   // its name without folder and ending
    std::string place;  // "Sprites/Icons.xml:12", for messages
    // Everything written on the element, name and base included, so each attribute can also serve
    // as a {word}.
    std::map<std::string, std::string, std::less<>> attributes;
    std::string shapes;
};

struct Library {
    // Kept raw under "File/name"; bases and {words} are only resolved when find builds the sprite.
    std::map<std::string, Description, std::less<>> descriptions;
    // Same keys as the descriptions. An entry is added at the first find and not replaced
    // afterwards, so the plain pointers handed out stay valid.
    std::map<std::string, std::unique_ptr<Sprite>, std::less<>> sprites;
    std::set<std::string, std::less<>> missing;  // already told
};

Library& library() {
    static Library library;
    static bool read = false;
    // The flag must be set before the loop: load calls library() itself, and that inner call has
    // to return at once instead of reading the folder again.
    if (!std::exchange(read, true))
        for (const std::string& name : Resources::list("Sprites"))
            if (!name.ends_with(".png")) SpriteLibrary::load(XmlFile(name));
    return library;
}

std::string printed(const pugi::xml_node& node) {
    // Raw format adds no indentation or line breaks, so text inside the shapes isn't padded.
    std::ostringstream out;
    node.print(out, "", pugi::format_raw);
    return out.str();
}

// With the sprite's base first; its own attributes win.
Description whole(const Description& own, int depth = 0) {
    auto base = own.attributes.find("base");
    if (base == own.attributes.end()) return own;
    // A base without a slash belongs to the same file: "tile" used in Icons.xml is looked up as
    // "Icons/tile".
    std::string name =
        base->second.find('/') == std::string::npos ? own.file + "/" + base->second : base->second;
    auto found = library().descriptions.find(name);
    // Bases that refer to each other in a circle would recurse without end. Past this depth the
    // chain is cut: the error is logged and the description is used without its base.
    constexpr int deepest = 20;
    if (found == library().descriptions.end() || depth > deepest) {
        Log::error("{}: there is no base {}", own.place, name);
        return own;
    }
    Description all = whole(found->second, depth + 1);
    // For a "coin" with base "tile" and its own color, the size comes from the tile and the color
    // from the coin. As {words} are filled only after this merge, the tile's {color} takes the
    // coin's value.
    for (auto& [key, value] : own.attributes)
        all.attributes[key] = value;
    all.shapes += own.shapes;
    return all;
}

// Puts attributes in the place of {words}.
std::string filled(const Description& sprite) {
    std::string text;
    size_t from = 0;
    for (;;) {
        // One pass from left to right: text that was put in isn't searched again, so braces inside
        // an attribute's value stay as they are. A brace that is never closed ends the loop and is
        // copied with the rest. An unknown word is logged and leaves nothing in its place.
        size_t open = sprite.shapes.find('{', from);
        size_t close = sprite.shapes.find('}', open);
        if (open == std::string::npos || close == std::string::npos) break;
        text.append(sprite.shapes, from, open - from);
        std::string word = sprite.shapes.substr(open + 1, close - open - 1);
        auto found = sprite.attributes.find(word);
        if (found != sprite.attributes.end())
            text += found->second;
        else
            Log::error("{}: nothing says what {{{}}} is", sprite.place, word);
        from = close + 1;
    }
    return text.append(sprite.shapes, from);
}

// Replaces <cut> elements by SVG paths.
void drawCuts(pugi::xml_node parent) {
    for (pugi::xml_node node = parent.first_child(); node;) {
        // Fetched first, because a cut is removed from the tree below and could no longer lead to
        // its sibling.
        pugi::xml_node next = node.next_sibling();
        if (std::string_view(node.name()) != "cut") {
            drawCuts(node);
            node = next;
            continue;
        }
        // A stroke width counts only if there is a stroke; 1 is SVG's own default.
        float line = node.attribute("stroke") ? node.attribute("stroke-width").as_float(1) : 0;
        // SVG paints half of a stroke on either side of the path, so the path moves inward by half
        // its width. With x 0, width 40 and stroke 2 it runs from 1 to 39, and the paint covers
        // exactly 0 to 40.
        float left = node.attribute("x").as_float() + line / 2,
              top = node.attribute("y").as_float() + line / 2;
        float right = left + node.attribute("width").as_float() - line;
        float bottom = top + node.attribute("height").as_float() - line;
        float cut = node.attribute("cut").as_float(8);
        std::string_view corners = node.attribute("corners").as_string("tl br");
        auto at = [&](const char* corner) { return corners.find(corner) != corners.npos ? cut : 0.f; };
        float tl = at("tl"), tr = at("tr"), br = at("br"), bl = at("bl");
        // Clockwise from the upper left, two points for each corner; where a corner isn't cut, its
        // two points coincide. The 40 by 40 example with stroke 2 and cut 8 gives 9 1, 39 1, 39 1,
        // 39 31, 31 39, 1 39, 1 39 and 1 9.
        std::string path = fmt::format("M{} {}L{} {}L{} {}L{} {}L{} {}L{} {}L{} {}L{} {}Z", left + tl, top,
                                       right - tr, top, right, top + tr, right, bottom - br, right - br,
                                       bottom, left + bl, bottom, left, bottom - bl, left, top + tl);
        if (float shadow = node.attribute("shadow").as_float(); shadow > 0) {
            // Inserted before the shape itself, so it is painted underneath. It has a stroke of
            // the same width, which makes it as large as the shape it belongs to.
            pugi::xml_node below = parent.insert_child_before("path", node);
            below.append_attribute("d") = path.c_str();
            below.append_attribute("transform") = fmt::format("translate({0} {0})", shadow).c_str();
            const char* color = node.attribute("shadow-fill").as_string("#0D0F20");
            below.append_attribute("fill") = color;
            below.append_attribute("stroke") = color;
            below.append_attribute("stroke-width") = line;
        }
        pugi::xml_node shape = parent.insert_child_before("path", node);
        shape.append_attribute("d") = path.c_str();
        // Only these attributes pass from the cut to the path.
        for (const char* kept : {"fill", "stroke", "stroke-width", "opacity", "fill-opacity", "transform"})
            if (auto attribute = node.attribute(kept)) shape.append_copy(attribute);
        parent.remove_child(node);
        node = next;
    }
}

// Searches all levels below the parent and gives 0 when there is no shadow. The result decides how
// far the overhang reaches to the right and the bottom.
float deepestShadow(const pugi::xml_node& parent) {
    float deepest = 0;
    for (const pugi::xml_node& node : parent.children())
        deepest = std::max({deepest, node.attribute("shadow").as_float(), deepestShadow(node)});
    return deepest;
}

// Lays one premultiplied picture over another.
void over(const uint8_t* from, uint8_t* onto, const Color& tint = {}) {
    // The share of the lower picture that still shows through: an opaque pixel with a tint of
    // alpha 0.5 leaves half of it.
    float clear = 1 - float(from[3]) / 255 * tint.a;
    // The source is premultiplied by its own alpha already, so its colours need the tint's alpha
    // as well to stay premultiplied.
    const float parts[] = {tint.r * tint.a, tint.g * tint.a, tint.b * tint.a, tint.a};
    for (int i = 0; i < 4; ++i)
        onto[i] = uint8_t(std::min(255.f, float(from[i]) * parts[i] + float(onto[i]) * clear + 0.5f));
}

void layShapes(const std::string& svg, SpriteLibrary::Picture& picture) {
    SDL_RWops* source = SDL_RWFromConstMem(svg.data(), int(svg.size()));
    SDL_Surface* drawn = IMG_LoadSizedSVG_RW(source, picture.size.x, picture.size.y);
    // The loader leaves the stream open, so it is closed here whether or not the drawing
    // succeeded.
    SDL_RWclose(source);
    if (!drawn) {
        Log::error("sprite: {}: {}", SDL_GetError(), svg);
        return;
    }
    // SDL_image keeps the proportions of the SVG, so the surface may differ a little from the size
    // asked for. Only the part that both have is copied.
    for (int y = 0; y < std::min(drawn->h, picture.size.y); ++y) {
        auto* row = static_cast<uint8_t*>(drawn->pixels) + y * drawn->pitch;
        for (int x = 0; x < std::min(drawn->w, picture.size.x); ++x) {
            uint8_t* pixel = row + x * 4;
            // The surface holds straight alpha, while over() expects premultiplied colours: 200 at
            // alpha 128 becomes 100.
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t(pixel[i] * pixel[3] / 255);
            over(pixel, &picture.pixels[size_t(y * picture.size.x + x) * 4]);
        }
    }
    SDL_FreeSurface(drawn);
}

void layText(const pugi::xml_node& node, vec2 shift, float scale, SpriteLibrary::Picture& picture) {
    bool bold = node.attribute("bold").as_bool(true);
    float size = node.attribute("size").as_float(20) * scale;
    Color color;
    // An unreadable colour is logged, and the text is still drawn in the default one.
    try {
        color = readColor(node.attribute("fill").as_string("#F4F6FF"));
    } catch (const FieldError& e) {
        Log::error("sprite text: {}", e.what());
    }
    std::u32string text = letters(node.text().get());
    // Measured in pixels, since size already includes the scale; half of it is taken off x to
    // centre the line.
    float width = 0;
    for (char32_t code : text)
        width += Font::advance(code, bold) * size;
    vec2 at{(node.attribute("x").as_float() + shift.x) * scale - width / 2,
            (node.attribute("y").as_float() + shift.y) * scale + Font::baseline * size};
    for (char32_t code : text) {
        Font::Picture letter = Font::draw(code, bold, size, 0);
        // The letter's corner counts upward from the base line while picture rows count downward,
        // hence the minus. Only the drawn place is rounded: the pen keeps its fraction, so
        // rounding errors don't add up along the line.
        glm::ivec2 corner{int(std::round(at.x)) + letter.corner.x, int(std::round(at.y)) - letter.corner.y};
        for (int y = 0; y < letter.size.y; ++y)
            for (int x = 0; x < letter.size.x; ++x) {
                glm::ivec2 p = corner + glm::ivec2(x, y);
                // Letters may reach beyond the picture; those pixels are dropped, as writing them
                // would hit another row or leave the buffer.
                if (p.x >= 0 && p.y >= 0 && p.x < picture.size.x && p.y < picture.size.y)
                    over(&letter.pixels[size_t(y * letter.size.x + x) * 4],
                         &picture.pixels[size_t(p.y * picture.size.x + p.x) * 4], color);
            }
        at.x += Font::advance(code, bold) * size;
    }
}

SpriteLibrary::Picture readPicture(const std::string& path, int most) {
    // Stays at size 0 without pixels if the file can't be read or is too large; it isn't scaled
    // down to fit.
    SpriteLibrary::Picture picture;
    SDL_Surface* file = IMG_Load(path.c_str());
    // Converted to four bytes in the order R, G, B, A, which the copying below relies on.
    SDL_Surface* surface = file ? SDL_ConvertSurfaceFormat(file, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    if (!surface || surface->w > most || surface->h > most) {
        Log::error("{}: {}", path,
                   surface ? fmt::format("wider or higher than {} pixels", most) : SDL_GetError());
    } else {
        picture.size = {surface->w, surface->h};
        picture.pixels.resize(size_t(surface->w * surface->h) * 4);
        for (int y = 0; y < surface->h; ++y)
            for (int x = 0; x < surface->w; ++x) {
                auto* from = static_cast<uint8_t*>(surface->pixels) + y * surface->pitch + x * 4;
                uint8_t* to = &picture.pixels[size_t(y * surface->w + x) * 4];
                for (int i = 0; i < 3; ++i)
                    to[i] = uint8_t(from[i] * from[3] / 255);
                to[3] = from[3];
            }
    }
    // SDL accepts null here, so the failed cases need no branch of their own.
    SDL_FreeSurface(surface);
    SDL_FreeSurface(file);
    return picture;
}

// "8", or one number for each side.
vec4 readSides(std::string_view text) {
    vec4 sides;
    // Several numbers are read as left, bottom, right, top; a single "8" goes to all four sides.
    if (split(text, ' ').size() > 1)
        readNumbers(text, &sides[0], 4);
    else
        sides = vec4(float(readNumber(text)));
    return sides;
}

}  // namespace

void SpriteLibrary::load(const XmlFile& file) {
    // "Sprites/Icons.xml" becomes "Icons", the first half of the key of each sprite in it.
    std::string folder = std::filesystem::path(file.name()).stem().string();
    for (const pugi::xml_node& node : file.root().children("sprite")) {
        Description description;
        description.file = folder;
        description.place = file.place(node);
        for (const pugi::xml_attribute& attribute : node.attributes())
            description.attributes[attribute.name()] = attribute.value();
        for (const pugi::xml_node& shape : node.children())
            description.shapes += printed(shape);
        // A second sprite of the same name in the file replaces the earlier description.
        library().descriptions[fmt::format("{}/{}", folder, node.attribute("name").value())] =
            std::move(description);
    }
}

// Builds a sprite once and then returns the same pointer. An unknown name gives null without a log
// line: Sprite::find logs it, and the field reader throws instead.
const Sprite* SpriteLibrary::find(std::string_view name) {
    Library& all = library();
    if (auto found = all.sprites.find(name); found != all.sprites.end()) return found->second.get();
    auto found = all.descriptions.find(name);
    if (found == all.descriptions.end()) return nullptr;

    Description description = whole(found->second);
    auto sprite = std::make_unique<Sprite>();
    sprite->name_ = name;
    sprite->shapes_ = filled(description);
    auto& attributes = description.attributes;
    // A bad number is logged and the sprite is still returned. Size and border share this block,
    // so a bad size leaves the border unread.
    try {
        std::string size = attributes.contains("size") ? attributes["size"] : "40";
        if (split(size, ' ').size() > 1)
            readNumbers(size, &sprite->size_[0], 2);
        else
            sprite->size_ = vec2(float(readNumber(size)));
        if (attributes.contains("border")) sprite->border_ = readSides(attributes["border"]);
    } catch (const FieldError& e) {
        Log::error("{}: {}", found->second.place, e.what());
    }
    // A picture file takes precedence over shapes and gets no overhang.
    if (attributes.contains("file")) {
        sprite->picture_ = Resources::path("Sprites/" + attributes["file"]).string();
    } else {
        pugi::xml_document shapes;
        // Parsed here to measure the shadows and to report broken XML with its place; draw parses
        // again without a message. The svg element gives the shapes the single root that a
        // document needs.
        if (auto result = shapes.load_string(("<svg>" + sprite->shapes_ + "</svg>").c_str()); !result)
            Log::error("{}: {}", found->second.place, result.description());
        constexpr float softEdge = 1;
        float shadow = deepestShadow(shapes) + softEdge;
        // In the order left, bottom, right, top. A shadow of 3 falls to the lower right and gives
        // 1, 4, 4, 1.
        sprite->overhang_ = {softEdge, shadow, shadow, softEdge};
    }
    return (all.sprites[std::string(name)] = std::move(sprite)).get();
}

SpriteLibrary::Picture SpriteLibrary::draw(const Sprite& sprite, float pixelsPerUnit, int most) {
    if (!sprite.picture_.empty()) {
        Picture file = readPicture(sprite.picture_, most);
        // A file comes in its own resolution whatever pixelsPerUnit says: 128 pixels for a width
        // of 64 units make a scale of 2.
        file.scale = float(file.size.x) / sprite.size_.x;
        return file;
    }
    vec4 overhang = sprite.overhang_;  // left, bottom, right, top
    vec2 room = sprite.size_ + vec2(overhang.x + overhang.z, overhang.y + overhang.w);
    // One pixel less than the limit, so that rounding up below can't exceed it. A 40 by 40 sprite
    // with overhang 1, 4, 4, 1 needs 45 units: with a limit of 64 its scale is at most 63 / 45 =
    // 1.4.
    float scale = std::min(pixelsPerUnit, float(most - 1) / std::max(room.x, room.y));
    Picture picture;
    picture.size = glm::ivec2(glm::ceil(room * scale));
    picture.scale = scale;
    picture.pixels.resize(size_t(picture.size.x * picture.size.y) * 4);

    pugi::xml_document shapes;
    shapes.load_string(("<svg>" + sprite.shapes_ + "</svg>").c_str());
    // Must come before the shapes are printed, since an SVG renderer doesn't know cut elements.
    drawCuts(shapes.document_element());
    vec2 shift{overhang.x, overhang.w};
    // The size is the rounded one divided by the scale, not the room itself, so that shapes are
    // drawn at exactly the scale that layText uses. The group moves the origin past the left and
    // top overhang.
    std::string open =
        fmt::format("<svg width=\"{}\" height=\"{}\"><g transform=\"translate({} {})\">",
                    float(picture.size.x) / scale, float(picture.size.y) / scale, shift.x, shift.y);
    std::string gathered;
    // Shapes gathered so far are painted before each text, which keeps the document's order of
    // what covers what. Each run is an SVG of its own, so a gradient serves only the shapes in its
    // run.
    auto lay = [&] {
        if (!gathered.empty()) layShapes(open + gathered + "</g></svg>", picture);
        gathered.clear();
    };
    for (const pugi::xml_node& node : shapes.document_element().children()) {
        if (std::string_view(node.name()) != "text") {
            gathered += printed(node);
            continue;
        }
        lay();
        layText(node, shift, scale, picture);
    }
    lay();
    return picture;
}

// Drawing quietly passes over elements it doesn't know: tell the author.
static void checkElements(const pugi::xml_node& parent, const XmlFile& file) {
    constexpr std::string_view known[] = {"rect",           "circle", "ellipse", "line", "polyline",
                                          "polygon",        "path",   "g",       "defs", "linearGradient",
                                          "radialGradient", "stop",   "cut",     "text"};
    for (const pugi::xml_node& node : parent.children()) {
        // Comments and plain text are nodes too, but not elements to be checked.
        if (node.type() != pugi::node_element) continue;
        if (std::find(std::begin(known), std::end(known), node.name()) == std::end(known))
            Log::error("{}: sprites have no <{}>", file.place(node), node.name());
        checkElements(node, file);
    }
}

static Checker::Kind spriteFiles("sprites", [](const std::string& name) {
    XmlFile file(name);
    std::string folder = std::filesystem::path(file.name()).stem().string();
    for (const pugi::xml_node& node : file.root().children()) {
        if (node.type() != pugi::node_element) continue;
        checkElements(node, file);
        // Drawn only for its messages: problems with the SVG or a picture file show up in the log,
        // and the result is thrown away.
        if (const Sprite* sprite = Sprite::find(folder + "/" + node.attribute("name").value()))
            SpriteLibrary::draw(*sprite, 1, 1000);
    }
});

const Sprite* Sprite::find(std::string_view name) {
    const Sprite* found = SpriteLibrary::find(name);
    // The insertion succeeds only the first time a name is missing, which limits the log to one
    // line for each.
    if (!found && library().missing.emplace(name).second) Log::error("There is no sprite {}", name);
    return found;
}

bool Sprite::exists(std::string_view name) {
    // Looks at the descriptions alone, so asking neither builds the sprite nor logs anything.
    return library().descriptions.contains(name);
}

const Sprite* FieldReader<const Sprite*>::read(std::string_view text) {
    // Blank text is a valid way to set no sprite; only a name that can't be found is an error.
    if (trimmed(text).empty()) return nullptr;
    const Sprite* found = SpriteLibrary::find(trimmed(text));
    if (!found) throw FieldError(fmt::format("there is no sprite {}", text));
    return found;
}

}  // namespace engine
