#pragma once

#include <vector>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Callback.h"

namespace Metagame {

class IRemoteConfigurable;

// Carries remote values into the meta-game's settings: those that the last run has kept as soon as it wakes,
// before the player's records read their settings, and new ones after every fetch.
class LWKConfigsUpdater final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<LWKConfigsUpdater> {
 public:
  static constexpr const char* CountdownTimerRcKey = "LWK_show_timer";
  static constexpr const char* TimeMultiplierRcKey = "LWK_time_multiplier";
  static constexpr const char* IapCatLevelLimitRcKey = "iap_cat_level_limit";
  static constexpr const char* EnableSaleModesRcKey = "LWK_enable_all_sale_modes";
  static constexpr const char* LivesRegenerationIntervalKey = "LWK_lives_regeneration_interval";

  LWKConfigsUpdater() { DontDestroyOnSceneLoad = true; }

  Engine::CallbackList<> OnRemoteConfigUpdated;

  void OnAwake() override;

 private:
  using Configurables = std::vector<IRemoteConfigurable*>;  // records, which live as long as the run

  void GatherReferences();
  void OnConfigFetched();
  void UpdateSharedValues();
  void UpdateLivesInterval();

  Configurables _common, _ofStrategy;
};

}  // namespace Metagame
