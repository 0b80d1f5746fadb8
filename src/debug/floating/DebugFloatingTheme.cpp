/*
 * Makes the game dress itself for a date of the tester's choice. Each button passes a date to
 * ForceDate, which stores it in the holiday controller and then has the parts of the screens that
 * depend on it refreshed.
 */
#include "debug/floating/DebugFloatingTheme.h"

#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Scenes.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/time/AppTime.h"
#include "presentation/holidays/HolidayThemeController.h"
#include "screens/holidays/HolidayThemesGameObjectSpawner.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/results/ResultsPanelWithChallenges.h"

namespace DebugMenu {

using Engine::DateTime;

void DebugFloatingTheme::Setup() {
  if (!Metagame::GameConfiguration::Get().HolidayThemeController().HasThemes())
    return Engine::DestroyNow(&Object());
  // The time is read at the press and not in Setup, so it is the current one even after hours of
  // play.
  resetBtn->onClick.Add([] { ForceDate(Metagame::AppTime::Get().CurrentDateTime()); });
  christmasBtn->onClick.Add([] { ForceDate(DateTime(2024, 12, 20)); });
  newYearsBtn->onClick.Add([] { ForceDate(DateTime(2025, 1, 1)); });
}

void DebugFloatingTheme::ForceDate(DateTime date) {
  using Loomwick::HolidayThemes::Scripts::HolidayThemesGameObjectSpawner;
  // The date has to be set before the calls below, which bring the screens in line with it.
  Metagame::GameConfiguration::Get().HolidayThemeController().forcedDate = date;
  for (auto* spawner : Engine::Scenes::FindAll<HolidayThemesGameObjectSpawner>(true)) {
    spawner->UpdateThemeForDate();
  }
  // Either panel may be missing from the scenes, so each is looked up and refreshed on its own.
  if (auto* home = Engine::Scenes::Find<Screens::HomeScreenPanel>(true))
    home->TryCreateThemeProgressIndicator();
  if (auto* results = Engine::Scenes::Find<Screens::ResultsPanelWithChallenges>(true))
    results->TryCreateThemeProgressIndicator();
}

}  // namespace DebugMenu
