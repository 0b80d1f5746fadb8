/*
 * Leads the player from the offer of a level through play, win or loss and back home. Steps are
 * asked of the state machine through MoveTo, and most methods return early when one is refused.
 * OpenLevelInternal makes the LevelRuntimeData in _level, which playing, winning and losing then
 * share until CloseLevel drops it. The gameplay manager and the view get callbacks such as
 * StartLevel, Revive and OnLevelAbandoned, and the flow goes on when they are called. Both pausing
 * and the end of the time can turn into a win, so several methods ask for the state again after
 * telling the game.
 */
#include <algorithm>

#include "ads/InterstitialMediator.h"
#include "ads/midgame/InterstitialMidGameController.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/IGameMode.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/flow/GameFlowStateMachine.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/LivesInventoryItem.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/progress/UserData.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/GameplayCountDownTimer.h"
#include "metagame/welcomeback/WelcomeBackBonusController.h"
#include "presentation/themes/ColorPaletteController.h"

namespace Metagame {

// --- where the player stands ---

int DataManager::GlobalLevelIndex() const {
  return _userProgressionSave->CurrentLevelIndex();
}

int DataManager::CurrentLevelIndexInProgression() const {
  // An open level answers for itself, because after a win _nextLevelInformation already describes
  // the following level while the won one is still open.
  return _level ? _level->LevelIndexInProgression() : _nextLevelInformation.IndexInProgression;
}

// The answer depends on the game mode as well as on the number, so a current mode must be set
// before this is called.
std::optional<int> DataManager::GetLevelDefaultTimeDuration(int levelNumber) {
  return GetLevelInformation(levelNumber, *_currentGameMode).DefaultLevelTimeDuration;
}

GameFlowState DataManager::CurrentState() const {
  return _stateMachine ? _stateMachine->CurrentState() : GameFlowState::None;
}

// False means that the state stands as it was, so callers test it before they change the clock,
// the level or the saved game. A call that comes before there is a state machine throws instead,
// and so can't be taken for a refused step.
bool DataManager::MoveTo(GameFlowState state) {
  if (!_stateMachine) throw Engine::InvalidOperationError("The level flow has not been initialized yet.");
  return _stateMachine->TransitionToState(state);
}

// Asks for the state alone. The clock, panels and saving that the flow methods add are left out,
// so the level may not match its state afterwards.
void DataManager::DebugTransitionToState(GameFlowState state) {
  MoveTo(state);
}

Metagame::LevelRuntimeData& DataManager::Level() const {
  if (!_level) throw Engine::NullReferenceError("No level is open.");
  return *_level;
}

// The mark is stored and a save asked for before listeners are told, so a game that is closed in
// the middle of a level leaves the mark behind.
void DataManager::SetLevelIsActive(bool active) {
  _levelIsActive = active;
  Engine::Preferences::SetInt(LevelIsActiveKey, active);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  LoomwickEventsManager::Get()->OnLevelActiveChanged(active);
}

// --- opening ---

void DataManager::OpenLevel(bool isRestart, std::shared_ptr<IGameMode> gameMode) {
  // A won level still owes its results. Opening another one here would skip them, so the request
  // only lets the game go on.
  if (AwaitsResults()) return ContinueGame();
  // A restart that comes to nothing leaves the player in the level that they had paused for it.
  OfferLevel(isRestart, std::move(gameMode), {this, [this] {
                                                // From the home screen there is nothing to resume;
                                                // only a level in LevelRestart is waiting behind the
                                                // panel.
                                                if (CurrentState() == GameFlowState::LevelRestart)
                                                  ContinueGame();
                                              }});
}

// Without lives a restart gets the lives panel over the standing level, while other openings fail
// at once and show the popup. With lives the way leads through the booster panel, or straight to
// the level where that panel is switched off.
void DataManager::OfferLevel(bool isRestart, std::shared_ptr<IGameMode> gameMode, Action onNotOpened) {
  if (!LivesAllowPlay() && CurrentState() == GameFlowState::LevelRestart) {
    // The level behind the popup stands still until it closes.
    const Action offerAgain(this, [=, this] { OfferLevel(isRestart, gameMode, onNotOpened); });
    // Coming back through OfferLevel counts the lives afresh, so a panel that ends with still no
    // life can't open the level.
    return _view->ShowLivesPanel(offerAgain, onNotOpened);
  }
  if (!LivesAllowPlay()) {
    // This runs before the popup is shown, so the screen it leads to, such as the home screen
    // after ContinueToNextLevel, is asked for first.
    onNotOpened();
    _view->ShowGetMoreLivesPopup();
    return;
  }
  const Action open(this, [this, gameMode, isRestart] { OpenLevelInternal(gameMode, isRestart); });
  if (!GameFeatures::BoosterPanelEnabled()) return open();
  _view->ShowBoosterPanel(GlobalLevelIndex(), IsWinningStreakActive(), GetCurrentWinningStreak(), open,
                          onNotOpened);
}

// The order matters: the mode is set before the level information and collectables are read with
// it, and _level exists before TakeBooster writes to it.
void DataManager::OpenLevelInternal(std::shared_ptr<IGameMode> gameMode, bool isRestart) {
  if (!MoveTo(GameFlowState::LevelOpened)) return;
  _currentGameMode = gameMode ? std::move(gameMode) : _normalGameMode;
  // A restart or a retry arrives here without CloseLevel, so the previous level may still be held
  // and has to be disposed of before it is replaced.
  if (_level) _level->Dispose();
  _midGameBreak->Reset();
  const int levelNumber = GlobalLevelIndex();
  _levelAttemptData->UpdateLevelIndexAndAttempts(levelNumber);
  LoomwickEventsManager::Get()->OnLevelOpening();

  // The mode has the say over the collectables. It gets the default list as a function and can
  // call it for the level number it wants.
  const auto collectables = [this](int level) {
    return _currentGameMode->GetCollectablesForLevel(
        level, [this](int at) { return DefaultLevelCollectablesDataList(at); });
  };
  _level = std::make_shared<Metagame::LevelRuntimeData>(
      levelNumber, GetLevelInformation(levelNumber, *_currentGameMode), collectables, CreateGameplayTimer());
  // Boosters are taken only after the step to LevelOpened was granted, so a refused opening uses
  // none up.
  const bool booster1 = TakeBooster(ConstantsLWK::BOOSTER1_KEY);
  // Where no time runs, extra time would be wasted.
  const bool booster2 = GameFeatures::CountdownTimeEnabled() && TakeBooster(ConstantsLWK::BOOSTER2_KEY);
  if (_currentGameMode->Has(GameModeLevelActions::SendLevelAnalytics)) SendLevelStartAnalytics();

  // The clock isn't running yet; StartLevel, handed over here, sets it going.
  AGameplayManager::Get()->OpenLevel(*_level, isRestart, booster1, booster2, *_currentGameMode,
                                     {this, &DataManager::StartLevel});
  // The life and the active mark come last. If making or opening the level throws, neither has
  // been touched.
  _inventory->Lives().PutOneAtStake();
  SetLevelIsActive(true);
}

// Without a countdown there is still a timer object, so the rest of the flow can call it without
// asking for the feature. The countdown passes its seconds through CalculateLevelTime and reports
// to the manager that exists now, which therefore has to be there first.
std::shared_ptr<GameplayTimer> DataManager::CreateGameplayTimer() {
  if (!GameFeatures::CountdownTimeEnabled()) return std::make_shared<GameplayTimer>(nullptr);
  return std::make_shared<GameplayCountDownTimer>(
      nullptr,
      [](std::optional<int> seconds) { return PlayerCategorization::Get().CalculateLevelTime(seconds); },
      GameplayCountDownTimer::Report(AGameplayManager::Get().Get(), &AGameplayManager::OnUpdateTimer));
}

// A crown's tokens come first. They are worth what those of their event are; while no event takes them there
// are none.
std::vector<CollectableData> DataManager::DefaultLevelCollectablesDataList(int levelNumber) {
  const std::vector<CollectableGameplayData> wishes =
      CollectablesManager::Get()->GetAllActiveCollectableScriptablesWithAmount();
  std::vector<CollectableData> collectables;
  for (const CollectableGameplayData& gift : _winningStreak->GetStreakCollectables(levelNumber)) {
    const auto wish = std::ranges::find(wishes, gift.Collectable, &CollectableGameplayData::Collectable);
    // A gift needs its event only for the collectable's data; the event's own amount may be 0. A
    // gift of 3 then gives one entry of 3. If the event also asks for 1 or more, the second loop
    // adds another entry, and the two are not merged.
    if (wish == wishes.end() || gift.AmountToInstantiate < 1) continue;
    collectables.emplace_back(*wish).startingAmount = gift.AmountToInstantiate;
  }
  for (const CollectableGameplayData& wish : wishes) {
    if (wish.AmountToInstantiate >= 1) collectables.emplace_back(wish);
  }
  return collectables;
}

void DataManager::StartLevel() {
  _view->EnableTimeCheckingOnChallenges(false);
  StartLevelTimer();
  Level().GameplayTimer().OnStartLevel({this, &DataManager::OnTimeRunsOut});
  // The timer is lent by address and has to outlive the countdown. The state is passed as a
  // function because it goes on changing after this call.
  _midGameBreak->StartCountDown(GlobalLevelIndex(), &Level().GameplayTimer(),
                                [this] { return CurrentState(); });
  LoomwickEventsManager::Get()->OnLevelVisuallyOpened(*_level, this);
}

// --- playing ---

// The level can be won while it stands still: by a power-up's last strike under a panel, or when the pause
// itself takes the last piece out of the player's hand, close to its exit. Whatever happens then leads to the
// results.
bool DataManager::AwaitsResults() const {
  // True from the win until OnLevelVisualyCompleted moves the state on.
  return CurrentState() == GameFlowState::LevelWon;
}

// The clock follows only a granted step. If a tutorial ends when the level may no longer run, the
// refusal keeps the time standing.
void DataManager::StartLevelTimer() {
  if (MoveTo(GameFlowState::LevelTimerRunning)) Level().GameplayTimer().ContinueTimer();
}

void DataManager::StopLevelTimer() {
  if (MoveTo(GameFlowState::LevelTimerPaused)) Level().GameplayTimer().StopTimer();
}

void DataManager::PauseGame() {
  // The game is told first because this call can itself win the level. The state is read
  // afterwards, so that a win isn't overwritten by a pause.
  AGameplayManager::Get()->OnGamePaused();
  if (!AwaitsResults()) StopLevelTimer();
}

void DataManager::ContinueGame() {
  // The game is released from its pause even after a win, so that it can get to its visual end;
  // only the clock stays stopped.
  AGameplayManager::Get()->OnGameContinued();
  if (!AwaitsResults()) StartLevelTimer();
}

void DataManager::ShowPauseGamePanel() {
  // Saving comes before the checks, so progress is stored even when no panel follows.
  Save(false);
  if (AwaitsResults()) return;
  PauseGame();
  // Asked again because PauseGame may have won the level. Without this the game would stay paused
  // with no panel to release it.
  if (AwaitsResults()) return ContinueGame();
  // This looks at the state and not at whether the step was granted: a level that was already
  // paused still gets its panel, one that can't pause gets none.
  if (CurrentState() != GameFlowState::LevelTimerPaused) return;
  _view->ShowPausePanel(Level(), {this, &DataManager::ContinueGame}, {this, &DataManager::OnLevelAbandoned});
}

void DataManager::ShowRestartPanel(bool skipFirstPage, Action onContinueCallback) {
  if (AwaitsResults()) return;
  PauseGame();
  if (AwaitsResults()) return ContinueGame();
  if (!MoveTo(GameFlowState::LevelRestart)) return;
  const Action goOn(this, [this, onContinueCallback] {
    onContinueCallback();
    ContinueGame();
  });
  // The new level waits for the interstitial's callback. Lives and boosters are dealt with in
  // OpenLevel, and if nothing comes of it the old level resumes.
  const Action restart(this, [this] {
    Ads::InterstitialMediator::ShowInterstitial({this, [this] { OpenLevel(true); }},
                                                Ads::InterstitialShowEvent::NewGame, {});
  });
  _view->ShowRestartPanel(Level(), goOn, restart, skipFirstPage);
}

// ManualContinueGame is the way back. Until then the level stays in LevelRestart, unless a restart
// or a win moves it on.
void DataManager::ManualRestartTransition() {
  PauseGame();
  if (!AwaitsResults()) MoveTo(GameFlowState::LevelRestart);
}

// Like the calls below it, down to the winning part, this goes through Level() and so throws
// between levels.
void DataManager::IncreaseTimer(int seconds) {
  Level().GameplayTimer().AddSecondsToRemainingTime(seconds);
}

void DataManager::DecreaseTimer(int seconds) {
  Level().GameplayTimer().RemoveSecondsFromRemainingTime(seconds);
}

void DataManager::UpdateNoMoreMovesRewardedVideoAvailable() {
  Level().UpdateNoMoreMovesRewardedVideoAvailable();
}

void DataManager::UpdateTimeIsUpRewardedVideoAvailable() {
  Level().UpdateTimeIsUpRewardedVideoAvailable();
}

void DataManager::OnCollectCollectable(const CollectableData& collectable, int amount) {
  Level().OnCollectCollectable(collectable, amount);
}

int DataManager::GetCollectedCollectableAmount(const CollectableData& collectable) const {
  return Level().GetCollectedCollectableAmount(collectable);
}

int DataManager::GetGroupCollectedCollectableAmount(const CollectableData& collectable) const {
  return Level().GetGroupCollectedCollectableAmount(collectable);
}

// --- winning ---

// All within one frame, so that it reaches the disk together or not at all.
void DataManager::OnLevelWon() {
  const GameFlowState before = CurrentState();
  // The step to LevelWon is asked of a running level, so a standing one is set running first. The
  // clock that this starts is stopped again right after the step.
  if (before == GameFlowState::LevelTimerPaused || before == GameFlowState::LevelRestart) StartLevelTimer();
  if (!MoveTo(GameFlowState::LevelWon)) return;
  Level().GameplayTimer().StopTimer();
  // From here on the two numbers differ: after level 7 is won, GlobalLevelIndex() gives 8 while
  // Level().GlobalLevelIndex is still 7. The streak below is therefore asked about level 8.
  IncreaseGlobalLevelIndex();
  if (IsWinningStreakActive()) _winningStreak->IncreaseStreak();
  // The stars must reach the level before AnnounceWin, whose round report reads Level().Stars.
  const int stars = AGameplayManager::Get()->CalculateStars(Level());
  Level().OnLevelWon(stars);
  AnnounceWin(stars);
  CollectablesManager::Get()->OnLevelComplete(Level().GetCollectedCollectables(false));
  _welcomeBack->UpdateUserEngagement(GlobalLevelIndex());
  TrackSkill();
  SetLevelIsActive(false);
  Save(true);
}

// A saved game that has come during the level may have taken the player further.
void DataManager::IncreaseGlobalLevelIndex() {
  // If level 12 was opened and the saved game now stands at 20, the numbers differ and the index
  // stays at 20. Only a win of the level that is next to play raises it.
  const bool isNextToPlay = Level().GlobalLevelIndex == GlobalLevelIndex();
  if (isNextToPlay && _currentGameMode->Has(GameModeLevelActions::IncreaseLevelIndex))
    _userProgressionSave->IncreaseCurrentLevelIndex();
  // Read again even when this win didn't raise the index, since a newer saved game may have.
  _nextLevelInformation = GetLevelInformation(GlobalLevelIndex(), *_currentGameMode);
  const auto& theme = _nextLevelInformation.LevelTheme;
  if (theme && theme->ColorPalette()) {
    Loomwick::ColorPaletteCore::ColorPaletteController::OverrideColorPalette(theme->ColorPalette());
  }
}

void DataManager::AnnounceWin(int stars) {
  if (_currentGameMode->Has(GameModeLevelActions::SendLevelAnalytics)) SendLevelEndAnalytics(SuccessString);
  // An error that escaped from a listener here would break off OnLevelWon with the index raised
  // but the win not yet saved.
  Quillon::Guarded("A listener of the round's end failed", [this] {
    Quillon::EventManager::Instance().EmitGameRoundFinished(Default, Level().Stars);
    Quillon::EventManager::Instance().EmitGameEnded();
  });
  const auto hub = LoomwickEventsManager::Get();
  if (_currentGameMode->Has(GameModeLevelActions::InvokeOnLevelWonStars)) hub->OnLevelWonStars(stars);
  if (_currentGameMode->Has(GameModeLevelActions::IncreaseWisdom)) hub->OnCalculateWisdom(Level());
  hub->OnLevelWonRuntimeData(Level());
}

void DataManager::OnLevelVisualyCompleted() {
  if (!MoveTo(GameFlowState::LevelVisuallyCompleted)) return;
  Level().GameplayTimer().OnLevelVisuallyCompleted(Level().LevelWon);
  // Win and loss share the same state by now, so the level's own record decides between them.
  Level().LevelWon ? ShowResultsPanel() : ShowRevivePanel();
}

void DataManager::ShowResultsPanel() {
  MoveTo(GameFlowState::Results);
  _midGameBreak->Reset();
  const Action close(this, &DataManager::ReturnToHomeScreen);
  // True from the mode means that it has shown its own panel and takes over the duty to call
  // close.
  if (!_currentGameMode->ShowCustomResultsPanel(Level(), close)) _view->ShowResultsPanel(Level(), close);
}

// --- losing ---

void DataManager::OnTimeRunsOut() {
  AGameplayManager::Get()->OnTimerRunsOut();
  // The call above can still win the level, for instance when a held piece is let go; the loss is
  // then dropped.
  if (AwaitsResults()) return ContinueGame();
  OnLevelLost(LoseType::TimeRunsOut);
  OnLevelVisualyCompleted();
}

// It costs nothing until the player gives up.
void DataManager::OnLevelLost(LoseType loseType) {
  if (!MoveTo(GameFlowState::LevelLost)) return;
  Level().GameplayTimer().StopTimer();
  Level().OnLevelLost(loseType);
  // A level can report more than one end: failed_time here, then success after a revive or quit
  // when the player gives up.
  if (_currentGameMode->Has(GameModeLevelActions::SendLevelAnalytics)) {
    SendLevelEndAnalytics(loseType == LoseType::TimeRunsOut ? "failed_time" : "failed_bar");
  }
}

void DataManager::ShowRevivePanel() {
  const ILoomwickView::ReviveAction revive(this, &DataManager::Revive);
  const Action giveUp(this, &DataManager::OnLevelAbandoned);
  if (!_currentGameMode->ShowCustomRevivePanel(Level(), revive, giveUp))
    _view->ShowRevivePanel(Level(), revive, giveUp);
}

// Takes no coins itself: BuyRevive does the paying, and usingCoins only says which kind of revive
// this is.
void DataManager::Revive(bool usingCoins, bool userInitiallyPressedCloseOnRevive) {
  if (!MoveTo(GameFlowState::Revive)) return;
  const auto game = AGameplayManager::Get();
  Metagame::LevelRuntimeData& level = Level();
  level.CountRevive(usingCoins, userInitiallyPressedCloseOnRevive);
  // A loss by time gets 60 seconds for coins, or what the game grants for a rewarded video. Other
  // losses get no extra time.
  if (level.LoseType == LoseType::TimeRunsOut)
    IncreaseTimer(usingCoins ? SecondsForCoinRevive : game->GetExtraTimeToAddForReviveUsingRewarded());
  level.GameplayTimer().OnRevive();
  game->Revive(usingCoins, level.TotalTimeRunsOutRevivesUsed, level.LoseType,
               {this, &DataManager::OnReviveVisualyCompleted});
}

// The revive itself may have won the level.
void DataManager::OnReviveVisualyCompleted() {
  if (CurrentState() == GameFlowState::Revive) StartLevelTimer();
}

// On false nothing has been charged and the streak stands, so callers must stop there.
bool DataManager::AbandonLevel() {
  if (!MoveTo(GameFlowState::LevelAbandoned)) return false;
  _midGameBreak->Reset();
  Level().GameplayTimer().OnLevelAbandoned();
  if (_currentGameMode->Has(GameModeLevelActions::SendLevelAnalytics)) SendLevelEndAnalytics(QuitString);
  LoomwickEventsManager::Get()->OnLevelAbandoned(
      _currentGameMode->Has(GameModeLevelActions::SendLevelAbandonedForChallenges));
  ResetStreakAndReductLife(QuittingCostsALife());
  Save(true);
  return true;
}

void DataManager::AbandonAndReplayLevel() {
  // The price is paid before the new offer. If that was the last life, the state is LevelAbandoned
  // and not LevelRestart, so OfferLevel goes home first and then shows the popup for more lives.
  if (AbandonLevel()) OfferLevel(true, nullptr, {this, &DataManager::ReturnToHomeScreen});
}

void DataManager::OnLevelAbandoned() {
  if (AwaitsResults()) return ContinueGame();
  if (!AbandonLevel()) return;
  const Action goHome(this, &DataManager::ReturnToHomeScreen);
  if (_currentGameMode->ShowCustomOnLevelAbandonedPanel(Level(), goHome)) return;
  if (!GameFeatures::LivesEnabled()) return ReturnToHomeScreen();
  // This skips OfferLevel, so neither a check of the lives nor the booster panel lies between the
  // button and the level. The panel gets the life figures to go by.
  const Action tryAgain(this, [this] { OpenLevelInternal(_currentGameMode, true); });
  _view->ShowLevelFailedLivesPanel(HasUnlimitedLives(), LivesCount(), tryAgain, goHome);
}

// The streak is lost even when no life is, as with unlimited lives.
void DataManager::ResetStreakAndReductLife(bool costsALife) {
  SetLevelIsActive(false);
  ResetStreak();
  if (costsALife) _inventory->ChangeInventoryItemAmount(ConstantsLWK::LIVES_KEY, -1, true);
}

// --- leaving ---

bool DataManager::CloseLevel() {
  if (!MoveTo(GameFlowState::Home)) return false;
  AGameplayManager::Get()->CloseLevel();
  LoomwickEventsManager::Get()->OnCloseLevel(this);
  // Disposed of only after the game and the listeners have closed, so they can still ask about the
  // level while they do.
  Level().Dispose();
  _level.reset();
  return true;
}

void DataManager::ReturnToHomeScreen() {
  // Read before CloseLevel, which drops the level and its result with it.
  const bool won = _level && _level->LevelWon;
  if (!CloseLevel()) return;
  // The index has already moved on. With a limit of 5, winning level 4 gives 5 and opens the next
  // level directly, without booster panel or lives check; winning level 5 gives 6 and leads home.
  if (won && GlobalLevelIndex() <= GameConfiguration::Get().AutoOpenUpUntilLevelNo) {
    OpenLevelInternal(_currentGameMode, false);
  } else {
    _view->OpenHomeScreen();
  }
}

void DataManager::ContinueToNextLevel() {
  // The level is already closed when the offer is turned down, so only the screen is opened;
  // ReturnToHomeScreen would try to close it a second time.
  if (CloseLevel()) OfferLevel(false, nullptr, {this, [this] { _view->OpenHomeScreen(); }});
}

}  // namespace Metagame
