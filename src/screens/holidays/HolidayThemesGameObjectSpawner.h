#pragma once

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "presentation/holidays/HolidayThemesLibrary.h"

namespace Loomwick::HolidayThemes::Scripts {

// Marks a spot that can be dressed: what its target wears today is made below its object.
class HolidayThemesGameObjectSpawner final : public Engine::Component {
 public:
  HolidayThemesAssetTarget target = HolidayThemesAssetTarget::HomeBackground;

  void OnCreate() override { UpdateThemeForDate(); }
  void UpdateThemeForDate() { Spawn().Detach(); }

 private:
  Engine::Task<void> Spawn();

  Engine::Ref<Engine::SceneObject> _spawnedInstance;
};

}  // namespace Loomwick::HolidayThemes::Scripts
