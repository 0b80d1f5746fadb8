/*
 * Declares the controller that times a break within a level. Its owner awaits InitializeAsync
 * once, calls StartCountDown for a level and CheckForCancellation while it is played, and may stop
 * the wait with Reset. The level of the last break outlives a Reset, so the cooldown counts across
 * levels.
 */
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"
#include "metagame/flow/GameFlowState.h"

namespace Metagame {
struct AdsStartingLevelConfigs;
class GameplayTimer;
}  // namespace Metagame

namespace Ads {

class IInterstitialMidGamePanel;
struct InterstitialMidGameConfig;

// Gives an engaged player a break with an interstitial after a long time in one level. The DataManager owns
// it.
class InterstitialMidGameController final : public Engine::Mortal {
 public:
  using StateQuery = std::function<Metagame::GameFlowState()>;

  // Without a configuration there is never a break.
  InterstitialMidGameController(std::shared_ptr<const InterstitialMidGameConfig> config,
                                std::shared_ptr<const Metagame::AdsStartingLevelConfigs> startingLevels,
                                std::function<std::string()> engagementGroup,
                                Engine::CancellationToken onDestroyCancellationToken);
  // The detached countdown uses this object's members, so it must be cancelled before they go.
  ~InterstitialMidGameController() override { Reset(); }

  Engine::Task<void> InitializeAsync();
  void StartCountDown(int currentLevelIndex, Metagame::GameplayTimer* gameplayTimer,
                      StateQuery getCurrentState);
  void CheckForCancellation();  // every frame
  void Reset();

 private:
  bool IsBreakDue(int currentLevelIndex) const;
  Engine::Task<void> CountDown(int currentLevelIndex, Engine::Ref<Metagame::GameplayTimer> timer,
                               StateQuery getCurrentState, Engine::CancellationToken token);
  void ShowMidGameInterstitial(int currentLevelIndex);

  std::shared_ptr<const InterstitialMidGameConfig> _config;
  // Read without a null test, so it must be set whenever there is a configuration.
  std::shared_ptr<const Metagame::AdsStartingLevelConfigs> _startingLevels;
  std::function<std::string()> _engagementGroup;
  Engine::CancellationToken _onDestroy;
  Engine::Ref<IInterstitialMidGamePanel> _panel;
  // Set from StartCountDown until Reset; it stays set after the countdown has run to its end.
  std::optional<Engine::CancellationSource> _countdown;
  // -1 until the first break, which therefore needs no cooldown.
  int _lastShownLevelIndex = -1;
  // Stays false without a configuration, which keeps every later step from touching the null
  // pointer.
  bool _initialized = false;
};

}  // namespace Ads
