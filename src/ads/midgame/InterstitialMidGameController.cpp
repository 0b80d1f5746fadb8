/*
 * Runs one countdown per level start and ends it by showing a panel. StartCountDown checks through
 * IsBreakDue whether the player may get a break, then detaches CountDown, which waits for enough
 * play time and for a running level timer before it calls ShowMidGameInterstitial. InitializeAsync
 * has to finish first, or no break is ever due. The cancellation source in _countdown is the one
 * handle on the detached task.
 */
#include "ads/midgame/InterstitialMidGameController.h"

#include "ads/InterstitialMediator.h"
#include "ads/VipHelper.h"
#include "ads/midgame/InterstitialMidGameConfig.h"
#include "engine/flow/Waits.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/time/GameplayTimer.h"

namespace Ads {

InterstitialMidGameController::InterstitialMidGameController(
    std::shared_ptr<const InterstitialMidGameConfig> config,
    std::shared_ptr<const Metagame::AdsStartingLevelConfigs> startingLevels,
    std::function<std::string()> engagementGroup, Engine::CancellationToken onDestroyCancellationToken)
    : _config(std::move(config)),
      _startingLevels(std::move(startingLevels)),
      _engagementGroup(std::move(engagementGroup)),
      _onDestroy(std::move(onDestroyCancellationToken)) {}

Engine::Task<void> InterstitialMidGameController::InitializeAsync() {
  if (!_config) co_return;
  // IsBreakDue asks for the VIP status, so _initialized is set only once that module is ready.
  co_await VipHelper::WaitForVipModuleReady(_onDestroy);
  _initialized = true;
}

void InterstitialMidGameController::StartCountDown(int currentLevelIndex,
                                                   Metagame::GameplayTimer* gameplayTimer,
                                                   StateQuery getCurrentState) {
  if (!gameplayTimer || !IsBreakDue(currentLevelIndex)) return;
  // Cancels the countdown of an earlier start, so that two never run side by side.
  Reset();
  _countdown.emplace();
  CountDown(currentLevelIndex, gameplayTimer, std::move(getCurrentState), _countdown->Token()).Detach();
}

bool InterstitialMidGameController::IsBreakDue(int currentLevelIndex) const {
  // _initialized comes first: it is true only with a configuration, so _config may be dereferenced
  // after it.
  if (!_initialized || !_config->Enabled() ||
      currentLevelIndex < _startingLevels->InterstitialStartingLevel || VipHelper::IsVipActive())
    return false;
  const std::string group = _engagementGroup();
  if (group != "Engaged" && group != "HighlyEngaged") return false;
  // With cooldownLevels 3 and a break last shown in level 10, level 13 gives 3 > 3 and is refused;
  // level 14 is due.
  return _lastShownLevelIndex == -1 ||
         currentLevelIndex - _lastShownLevelIndex > _config->interstitialMidGameData.cooldownLevels;
}

Engine::Task<void> InterstitialMidGameController::CountDown(int currentLevelIndex,
                                                            Engine::Ref<Metagame::GameplayTimer> timer,
                                                            StateQuery getCurrentState,
                                                            Engine::CancellationToken token) {
  const double triggerSeconds = _config->interstitialMidGameData.triggerAfterMinutes * 60.0;
  // Looks once a second, with the timer tested before each use because it can vanish during a
  // wait. 7 minutes make 420 seconds.
  while (timer && timer->TotalTimeElapsed() < triggerSeconds)
    co_await Engine::Seconds(1, token);
  // A vanished timer ends this wait too, and then nothing is shown.
  co_await Engine::Until(
      [&] { return !timer || getCurrentState() == Metagame::GameFlowState::LevelTimerRunning; }, token);
  if (timer) ShowMidGameInterstitial(currentLevelIndex);
}

void InterstitialMidGameController::ShowMidGameInterstitial(int currentLevelIndex) {
  // Without an available ad the level is not recorded, so the cooldown does not start.
  if (!InterstitialMediator::IsInterstitialAvailable()) return;
  _lastShownLevelIndex = currentLevelIndex;
  // The panel is kept for later breaks and made anew only when it is gone.
  if (!_panel) {
    _panel = Engine::Instantiate<IInterstitialMidGamePanel>(_config->panel);
    _panel->Initialize(*_config);
  }
  _panel->ShowInterstitialMidGamePanel(*_config);
}

void InterstitialMidGameController::CheckForCancellation() {
  // _countdown is tested first, as it is set only when there is a configuration to ask. A
  // cancelled countdown stays off until the next StartCountDown.
  if (_countdown && !_config->GameplayAllowsInterstitial()) Reset();
}

void InterstitialMidGameController::Reset() {
  if (_countdown) _countdown->Cancel();
  _countdown.reset();
}

}  // namespace Ads
