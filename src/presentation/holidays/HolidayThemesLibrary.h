#pragma once

#include "engine/storage/Record.h"
#include "presentation/holidays/WeeklyCore.h"

namespace Loomwick::HolidayThemes::Scripts {

// The spots of the screens that can be dressed.
enum class HolidayThemesAssetTarget {
  HomePlayButtonBack = 0,
  HomePlayButtonFront = 1,
  HomeBackground = 2,
  HomeAboveAllBeforePlay = 3,
  HomeWisdom = 4,
  ResultsWisdom = 5,
  GameplayTopCanvas = 6,
  RoundButtonFront = 7,
  RoundedSquareButtonFront = 8,
  PowerUp1Front = 9,
  PowerUp2Front = 10,
  PowerUp3Front = 11,
};
BOOST_DESCRIBE_ENUM(HolidayThemesAssetTarget, HomePlayButtonBack, HomePlayButtonFront, HomeBackground,
                    HomeAboveAllBeforePlay, HomeWisdom, ResultsWisdom, GameplayTopCanvas, RoundButtonFront,
                    RoundedSquareButtonFront, PowerUp1Front, PowerUp2Front, PowerUp3Front)

// Names what LoadLater fetches once its season has come.
struct AssetReference {
  std::string key;
  explicit operator bool() const { return !key.empty(); }
};
BOOST_DESCRIBE_STRUCT(AssetReference, (), (key))

// A designer record: the calendar of one spot.
struct HolidayEventAssetReference : WeeklyEvent::WeeklyCore<AssetReference> {};
BOOST_DESCRIBE_STRUCT(HolidayEventAssetReference, (WeeklyEvent::WeeklyCore<AssetReference>), ())

struct HolidayThemeEnumGameObjectPair {
  HolidayThemesAssetTarget target = HolidayThemesAssetTarget::HomePlayButtonBack;
  Engine::Record<HolidayEventAssetReference> asset;
};
BOOST_DESCRIBE_STRUCT(HolidayThemeEnumGameObjectPair, (), (target, asset))

// A designer record. Among several calendars of one spot their order decides.
struct HolidayThemesLibrary {
  std::vector<HolidayThemeEnumGameObjectPair> themeObjects;
};
BOOST_DESCRIBE_STRUCT(HolidayThemesLibrary, (), (themeObjects))

}  // namespace Loomwick::HolidayThemes::Scripts
