/*
 * A game mode that steps out of the way: it claims all level actions, shows no panel of its own
 * and takes collectables from the default it is handed.
 */
#pragma once

#include "metagame/config/IGameMode.h"

namespace Metagame {

// Level after level, with everything counted and the usual panels.
class NormalGameMode : public IGameMode {
 public:
  static constexpr const char* GameModeName = "LWK_Normal";

  std::string Name() const override { return GameModeName; }
  GameModeLevelActions LevelActions() const override { return GameModeLevelActions::All; }
  // These three answer false and drop the callback uncalled, so going on is left to the caller.
  bool ShowCustomResultsPanel(Level&, Engine::Callback<>) override { return false; }
  bool ShowCustomRevivePanel(Level&, Revive, Engine::Callback<>) override { return false; }
  bool ShowCustomOnLevelAbandonedPanel(Level&, Engine::Callback<>) override { return false; }
  // The index goes through unchanged; an empty function here would throw std::bad_function_call.
  Collectables GetCollectablesForLevel(int globalLevelIndex,
                                       const std::function<Collectables(int)>& byDefault) override {
    return byDefault(globalLevelIndex);
  }
};

}  // namespace Metagame
