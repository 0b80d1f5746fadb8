#pragma once

#include "engine/flow/Task.h"
#include "engine/objects/SceneObject.h"
#include "presentation/holidays/HolidayThemesLibrary.h"

namespace Loomwick::HolidayThemes::Scripts {

// Says what the screens wear on the day on which the game was opened; they don't change at midnight. The game
// configuration holds it. A calendar that fails is reported and names nothing.
class HolidayThemeController {
 public:
  HolidayThemeController(Engine::Record<HolidayThemesLibrary> themeLibrary, Engine::DateTime openAppDateTime)
      : _themeLibrary(std::move(themeLibrary)), _openAppDateTime(openAppDateTime) {}

  std::optional<Engine::DateTime> forcedDate;  // a tester's; what is dressed already has to ask again

  bool HasThemes() const { return _themeLibrary && !_themeLibrary->themeObjects.empty(); }
  // What the spot's first calendar names.
  AssetReference GetAssetReference(HolidayThemesAssetTarget target) const;
  // What the first of the spot's calendars that names anything does, made on a later frame; else absent.
  Engine::Task<Engine::Ref<Engine::SceneObject>> LoadAndInstantiateAsync(
      HolidayThemesAssetTarget target, Engine::Ref<Engine::SceneObject> parent) const;
  void ReleaseInstance(Engine::SceneObject* instance) const;

 private:
  std::vector<AssetReference> AskCalendars(HolidayThemesAssetTarget target) const;

  Engine::Record<HolidayThemesLibrary> _themeLibrary;
  Engine::DateTime _openAppDateTime;
};

}  // namespace Loomwick::HolidayThemes::Scripts
