/*
 * Hashes all that is drawn into one sum for each tile, and turns the tiles whose sums differ from
 * the last picture's into rectangles to redraw. A picture goes through begin(), then add() and
 * cover() in drawing order, then find() once, which keeps the sums for the next comparison. The
 * order counts, since each sum is mixed into what the tile held before.
 */
#include "engine/draw/Changes.h"

namespace engine {

static uint64_t mixed(uint64_t sum, uint64_t value) {
    sum = (sum ^ value) * 0x9E3779B97F4A7C15ull;
    return sum ^ sum >> 32;
}

uint64_t Changes::sum(std::span<const std::byte> bytes, uint64_t start) {
    uint64_t word;
    size_t at = 0;
    for (; at + sizeof word <= bytes.size(); at += sizeof word) {
        memcpy(&word, &bytes[at], sizeof word);
        start = mixed(start, word);
    }
    word = 0;
    // The rest is padded with zeros: 20 bytes make two whole words and a third from the last four.
    // Without the check an empty rest would index past the span.
    if (at < bytes.size()) memcpy(&word, &bytes[at], bytes.size() - at);
    return mixed(start, word);
}

void Changes::begin(glm::ivec2 size) {
    // 1280x720 and 1270x710 both give 20 by 12 tiles, so the number of sums alone would not reveal
    // the new size.
    if (size != size_) forget();
    size_ = size;
    tiles_ = (size + tile - 1) / tile;
    now_.assign(size_t(tiles_.x * tiles_.y), 0);
}

void Changes::add(const Part& pixels, uint64_t sum) {
    const glm::ivec2 from = glm::max(pixels.from, 0) / tile;
    const glm::ivec2 to = glm::min((pixels.to + tile - 1) / tile, tiles_);
    for (int y = from.y; y < to.y; ++y)
        for (int x = from.x; x < to.x; ++x) {
            uint64_t& all = now_[size_t(y * tiles_.x + x)];
            all = mixed(all, sum);
        }
}

void Changes::cover(const Part& pixels, uint64_t sum) {
    // Whatever lies below may change unseen in the tiles that are covered whole.
    const glm::ivec2 from = (glm::max(pixels.from, 0) + tile - 1) / tile;
    // Rounds inward, unlike add(): pixels 60 to 130 touch tiles 0 to 2 but cover only tile 1. A
    // last tile cut off by the picture's edge still counts as covered.
    const glm::ivec2 to = glm::mix(pixels.to / tile, tiles_, glm::greaterThanEqual(pixels.to, size_));
    for (int y = from.y; y < to.y; ++y)
        for (int x = from.x; x < to.x; ++x)
            now_[size_t(y * tiles_.x + x)] = 0;
    add(pixels, sum);
}

const std::vector<Changes::Part>& Changes::find() {
    parts_.clear();
    if (last_.size() != now_.size()) {
        parts_.push_back({{0, 0}, size_});
        last_ = now_;
        return parts_;
    }
    // Changed tiles side by side
    for (int y = 0; y < tiles_.y; ++y)
        for (int x = 0; x < tiles_.x; ++x) {
            const size_t at = size_t(y * tiles_.x + x);
            if (now_[at] == last_[at]) continue;
            if (!parts_.empty() && parts_.back().to == glm::ivec2(x, y + 1))
                parts_.back().to.x = x + 1;
            else
                parts_.push_back({{x, y}, {x + 1, y + 1}});
        }
    std::swap(now_, last_);
    // Each part costs a round of drawing: two are joined where that takes in few other tiles.
    constexpr int roundsWorth = 6;  // tiles
    auto area = [](const Part& part) { return (part.to.x - part.from.x) * (part.to.y - part.from.y); };
    for (size_t i = 0; i < parts_.size(); ++i)
        for (size_t j = 0; j < i; ++j) {
            const Part both{glm::min(parts_[i].from, parts_[j].from), glm::max(parts_[i].to, parts_[j].to)};
            // Tiles 0 and 7 of a row are joined, as 8 is not above 1 + 1 + 6; tiles 0 and 8 stay
            // apart. Parts that overlap are joined at any cost.
            if (!parts_[i].touches(parts_[j]) && area(both) > area(parts_[i]) + area(parts_[j]) + roundsWorth)
                continue;
            parts_[j] = both;
            parts_.erase(parts_.begin() + long(i));
            i = 0;  // the larger part may reach others now
            break;
        }
    // Where most of the picture changed, one round for all of it is quicker.
    int changed = 0;
    for (const Part& part : parts_)
        changed += area(part);
    if (changed * 2 > tiles_.x * tiles_.y) parts_.assign(1, {{0, 0}, tiles_});
    // The last tiles may reach past the picture: twelve rows end at 768, cut to a height of 720.
    for (Part& part : parts_)
        part = {part.from * tile, glm::min(part.to * tile, size_)};
    return parts_;
}

}  // namespace engine
