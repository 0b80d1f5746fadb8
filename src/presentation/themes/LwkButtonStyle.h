/*
 * Names the button styles that palette records refer to by name.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Loomwick::ColorPaletteCore {

enum class LwkButtonStyle { Green = 0, Red = 1, GreenSmall = 2, GraySmall = 3 };
BOOST_DESCRIBE_ENUM(LwkButtonStyle, Green, Red, GreenSmall, GraySmall)

}  // namespace Loomwick::ColorPaletteCore
