#pragma once

#include "engine/core/Action.h"

// The hubs' gift for a video, once a day.
void watchDailyGift(engine::Action<> taken);
