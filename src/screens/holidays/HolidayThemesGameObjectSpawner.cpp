#include "screens/holidays/HolidayThemesGameObjectSpawner.h"

#include <utility>

#include "metagame/config/GameConfiguration.h"
#include "presentation/holidays/HolidayThemeController.h"

namespace Loomwick::HolidayThemes::Scripts {

// The old one goes when the new one is known, so that two requests in one frame leave one object.
Engine::Task<void> HolidayThemesGameObjectSpawner::Spawn() {
  const HolidayThemeController& themes = Metagame::GameConfiguration::Get().HolidayThemeController();
  const Engine::Ref<Engine::SceneObject> spawned = co_await themes.LoadAndInstantiateAsync(target, Object());
  themes.ReleaseInstance(std::exchange(_spawnedInstance, spawned));
}

}  // namespace Loomwick::HolidayThemes::Scripts
