#pragma once

namespace engine {

// How a movement spends its time: In starts slowly, Out arrives slowly, InOut does both.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InOutExpo,
    InBack,  // draws back first; OutBack shoots past the end and returns
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};

// The share of the way at a share of the time: 0 at 0, and 1 at 1.
float eased(Ease ease, float time);

}  // namespace engine
