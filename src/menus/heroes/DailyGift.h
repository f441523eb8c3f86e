#pragma once

// The hubs' gift for a video, some times a day.
void watchDailyGift();
