/*
 * Grants rewarded videos from a daily allowance. ShowAdAndVideo asks canPlayToday, which for a
 * video leads back to videosLeft, and that subtracts the stored count from the table's limit.
 */
#include "sdk/IPush.h"

#include "data/Stored.h"
#include "engine/content/Rows.h"

namespace {

// Places that pay a rewarded video equally often, from content/ConfigData/Video_Places.xml.
struct VideoPlaces {
    std::vector<int> positions;
    int timesADay = 0;
    FIELDS(positions, timesADay)

    static const std::vector<VideoPlaces>& all() {
        // Read at the first call and kept, so later changes to the table need a restart.
        static const auto places = engine::readRows<VideoPlaces>("ConfigData/Video_Places");
        return places;
    }
};

Stored<int, DailyStore> watchedAt(int position) {
    return Stored<int, DailyStore>(fmt::format("videosWatched{}", position));
}

}  // namespace

void IPush::ShowAdAndVideo(int position, AdResult callback) {
    const PushType type = typeAt(position);
    if (!canPlayToday(position, type)) return callback(false, type, AdPlayResultCode::上限, 0);
    // Counted before the callback runs, so one that asks videosLeft already sees this video gone.
    if (type == PushType::Video) watchedAt(position) += 1;
    callback(true, type, AdPlayResultCode::成功, 0);
}

int IPush::videosLeft(int position) {
    for (const VideoPlaces& places : VideoPlaces::all())
        if (std::ranges::count(places.positions, position))
            return std::max(places.timesADay - watchedAt(position), 0);
    return 0;
}

void IPush::startNewDay() {
    for (const VideoPlaces& places : VideoPlaces::all())
        for (int position : places.positions)
            watchedAt(position) = 0;
}
