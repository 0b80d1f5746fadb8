/*
 * Declares the enums that analytics events speak of, and two templates that turn a value into its
 * text or list all values. The templates have no bodies here; they work for the enums instantiated
 * in the source file.
 */
#pragma once

#include <string>
#include <vector>

#include "core/bus/CoreMessages.h"

namespace Analytics {

using AdvertisementType = QuillonCore::AdvertisementType;
enum class AdvertisementEvent { Click, Show, Close, Impression };
// A member's position picks its text, so a new member needs its tag at the same place, or the
// later screens get their neighbours' names.
enum class AppScreen {
  Game,
  EndGame,
  EndRound,
  Pause,
  Settings,
  Levels,
  JourneyLevels,
  Store,
  Restart,
  Revive,
  NeedAnotherPowerUp,
  Booster,
  Chest,
  NewJourney,
  EndOfJourney,
  PlayMoreLevelsToUnlockJourney,
};
enum class GameMode { Default };
enum class GameEvent { Start, Finish, Win, Lose };
enum class ThemeItem { CardBack, Background };
enum class GameItem { RemoveAds };
enum class InAppPurchaseEvent { Click, Complete, Fail, Cancel };
enum class TutorialAction { Open, Finish, Skip };
enum class TutorialSource { FirstOpen, Menu };
enum class TutorialScreen { Screen1, Screen2 };

// How a value is called in events; a number that is no member gives its digits.
template <class Enum>
std::string GetAnalyticsName(Enum value);

// In the order of their numbers, starting at zero.
template <class Enum>
std::vector<Enum> AllValuesOf();

}  // namespace Analytics
