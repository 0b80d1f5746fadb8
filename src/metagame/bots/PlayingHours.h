#pragma once

#include <array>

namespace Metagame {

// How much simulated players play in each hour of their day, as weights.
// clang-format off
inline constexpr std::array<float, 24> PlayingHours = {
     554,  509,  568,  771,  952, 1230, 1343, 1578, 1720, 1892, 2215, 2226,
    2374, 2628, 2591, 3017, 3550, 3668, 3614, 3151, 2381, 1660, 1117,  666};
// clang-format on

}  // namespace Metagame
