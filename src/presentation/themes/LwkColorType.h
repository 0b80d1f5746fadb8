/*
 * Lists the colour keys that widgets ask for and palette records give by name. A key that a
 * palette leaves out is painted in the missing colour.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Loomwick::ColorPaletteCore {

// The places of the screens that a palette colours.
enum class LwkColorType {
  NavigationBarBaseColor = 0,
  NavigationBarSelectedColor = 1,
  NavigationBarCircleColor = 2,
  HomeTopHudHeartsAndCoinsBackground = 3,
  HomeChallengeButtonOuterCircle = 4,
  HomeChallengeButtonInnerCircle = 5,
  HomeChallengeButtonTextBackground = 6,
  WeeklyChallengeHomeBannerBackground = 7,
  HomeSceneLevelIndexOuterCircle = 8,
  HomeSceneLevelIndexInnerCircle = 9,
  HomeSceneSettingsTopHud = 10,
};
// A new value belongs here too, as records are matched by name. Renaming one makes records with
// the old name lose their entry.
BOOST_DESCRIBE_ENUM(LwkColorType, NavigationBarBaseColor, NavigationBarSelectedColor,
                    NavigationBarCircleColor, HomeTopHudHeartsAndCoinsBackground,
                    HomeChallengeButtonOuterCircle, HomeChallengeButtonInnerCircle,
                    HomeChallengeButtonTextBackground, WeeklyChallengeHomeBannerBackground,
                    HomeSceneLevelIndexOuterCircle, HomeSceneLevelIndexInnerCircle, HomeSceneSettingsTopHud)

}  // namespace Loomwick::ColorPaletteCore
