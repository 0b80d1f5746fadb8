/*
 * Runs a level from its opening to its results, between the meta-game that calls it and the board
 * whose events it answers. OpenLevel loads a variant of the level and starts a routine that waits
 * for the clock, teaches, and then strikes with the lightning booster. During play, collected
 * tokens go to the DataManager while Update stops and restarts the clock. A cleared board is
 * reported as won at once, but the results wait until the board has finished. Routines and the
 * power-up in hand outlast single calls, so opening or closing a level ends them first.
 */
#include "play/RuvGamePlayManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/Application.h"
#include "engine/base/EnumName.h"
#include "engine/base/Random.h"
#include "engine/desktop/Desktop.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "framework/native/BackButtonController.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/InputLock.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/time/GameplayTimer.h"
#include "platform/crashes/CrashReports.h"
#include "play/BoardDriver.h"
#include "play/RuvDataManager.h"
#include "play/WayOutOffer.h"
#include "play/hud/FreezePowerUpAnimation.h"
#include "play/hud/LevelClock.h"
#include "play/hud/TopHud.h"
#include "play/tutorial/RuvTutorialController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/VocabularyNames.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/themes/ThemeController.h"

namespace Play {

using Metagame::ConstantsLWK;
using Metagame::DataManager;
using Metagame::InputLock;
using Puzzle::GameMechanicType;
using Quillon::Debug;
using RUV::Core::Utilities;
using RUV::Core::GridElements::Piece;
using RUV::Core::Movement::PieceInputManager;

namespace {

constexpr int SecondsToStrike = 1;  // at most, from the tap on a piece

bool IsClockRunning() {
  // Without a data manager no clock runs, so callers needn't check for one themselves.
  const auto player = DataManager::Get();
  return player && player->CurrentState() == Metagame::GameFlowState::LevelTimerRunning;
}

void PlayBoardSound(const char* name, float volume = 1) {
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->PlaySoundVaried({name, volume});
}

void PauseFreezeLoop(bool pause) {
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->PauseUnPauseFreezeLoop(pause);
}

}  // namespace

Engine::Ref<RuvGamePlayManager> RuvGamePlayManager::Get() {
  // Null while another kind of gameplay manager is in charge.
  return dynamic_cast<RuvGamePlayManager*>(Metagame::AGameplayManager::Get().Get());
}

RUV::Core::LevelController& RuvGamePlayManager::Board() const {
  return *board->levelController;
}

void RuvGamePlayManager::OnStart() {
  Engine::Application::Current().targetFrameRate = 60;
  pauseButton->onClick.Add([] { DataManager::Get()->ShowPauseGamePanel(); });
  Quillon::BackButtonController::OnUnclaimed().Add(this, &RuvGamePlayManager::PauseWithBackKey);
  Board().OnPieceRemovedFromBoard.Add(this, &RuvGamePlayManager::OnPieceRemovedFromBoard);
  Board().OnBoardCleared.Add(this, &RuvGamePlayManager::OnBoardCleared);
  Board().OnLevelFinished.Add(this, &RuvGamePlayManager::OnLevelFinished);
  Metagame::Listen(Metagame::HubChannels::Get().OnStarsScreenShowEvent, this,
                   &RuvGamePlayManager::ShowSceneOfNextLevel);

  auto& hand = Board().Need<PieceInputManager>();
  hand.OnPieceBeginDrag.Add(this, [](auto&) { PlayBoardSound("pick_up", 0.8f); });
  hand.OnPieceSnappedToPosition.Add(this, [this](Piece& piece) {
    // A piece can also snap into place as it leaves. Only one that is still among the board's
    // pieces makes the sound of being put down.
    if (std::ranges::count(Board().GetPieces(), &piece, &Engine::Ref<Piece>::Get)) PlayBoardSound("put_down");
  });
}

void RuvGamePlayManager::Update() {
  const bool plays = IsClockRunning();
  const bool isWatched = plays && Engine::Application::Current().HasFocus();
  const bool isReading = isWatched && IsInPowerUpMode() && tutorialController->IsTeaching();
  // This stands before the early return so that a stopped clock also lets the screen go dark
  // again.
  Engine::Desktop::KeepAwake(isWatched);  // who thinks for long must not lose sight of the board
  if (!plays) return;
  const auto* pages = QuillonCore::DebugSystem::DebugMenuSystem::Instance();
  const bool isCovered = pages && pages->IsOpened();
  // Who reads may have gone meanwhile, and the touch that brings them back must not spend the power-up.
  if (isReading && !isCovered && !Engine::Screen::IsInUse()) return DataManager::Get()->ShowPauseGamePanel();
  // The clock rests while the player can't move: until the lightning has struck, and behind the testers'
  // pages, which the D key lays over the board. It also rests while they read what a new power-up does.
  const bool mustWait = InputLock::IsOn() || isCovered || isReading;
  auto& clock = DataManager::Get()->CurrentLevelRuntimeData()->GameplayTimer();
  // Acts only when the clock is in the wrong state: running though it must wait, or standing
  // though it needn't. In the other two cases the values differ and nothing is called.
  if (clock.IsPlaying() == mustWait) mustWait ? clock.StopTimer() : clock.ContinueTimer();
}

// As a click on the pause button.
void RuvGamePlayManager::PauseWithBackKey() {
  // The key does nothing before the clock starts, after the level ends, or while the button itself
  // couldn't be clicked.
  if (!IsClockRunning() || !pauseButton->IsInteractable()) return;
  pauseButton->Click();
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->ActionButtonPressed();
}

// --- opening ---

void RuvGamePlayManager::OpenLevel(const Metagame::LevelRuntimeData& levelRuntimeData, bool,
                                   bool booster1Active, bool booster2Active, Metagame::IGameMode&,
                                   Engine::Callback<> onAnimationFinishedAndGameCanStart) {
  // Routines go first, or one left from the previous level could wake up and act on the new board.
  StopAllRoutines();
  ClearBoard();
  // Must be set before LoadBoard, which builds the variant from it. The error reports and the
  // wisdom points read it later too.
  _levelRecord = RuvDataManager::Get()->GetLevelScriptable(levelRuntimeData.LevelIndexInProgression());
  Debug::Log(fmt::format("Loading level {}: {}", levelRuntimeData.GlobalLevelIndex, _levelRecord.name));

  LoadBoard(levelRuntimeData, std::move(onAnimationFinishedAndGameCanStart));
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->LevelStart();
  if (booster2Active) DataManager::Get()->IncreaseTimer(ExtraTimeBoosterSeconds);
  // The routine outlives this call, so it takes shared ownership of the level data instead of a
  // reference.
  StartRoutine(FinishOpening(levelRuntimeData.shared_from_this(), booster1Active));
}

void RuvGamePlayManager::LoadBoard(const Metagame::LevelRuntimeData& level, Engine::Callback<> onLoaded) {
  LevelController::Collectables collectables;
  // Each collectable is copied, because OnPieceRemovedFromBoard counts the amounts down and the
  // level's own data must keep the starting values.
  for (const Metagame::CollectableData& collectable : level.GetStartingCollectables())
    collectables.push_back(std::make_shared<Metagame::CollectableData>(collectable));

  const auto variant = CreateVariant(level);
  Board().LoadLevel(variant, std::move(collectables), *board->myCamera, pieceMoveSpeed, 1,
                    themeController->CurrentTheme(), std::move(onLoaded));
  // The backdrop comes from the runtime information, so an endless level shows the theme of the
  // board drawn for it.
  board->myCamera->backdrop = level.GetRuntimeInformation().LevelTheme->BackgroundTexture();
  board->AdjustCameraToFitGrid(*variant);
}

std::shared_ptr<Puzzle::LevelDataScriptable> RuvGamePlayManager::CreateVariant(
    const Metagame::LevelRuntimeData& level) const {
  // Levels within the progression are played as they were built: not mirrored, and with -1 in
  // place of a colour seed.
  const bool isEndless = level.LevelIsEndless();
  const bool invertHorizontal = isEndless && RuvDataManager::Get()->ShouldInvertHorizontal();
  auto variant = std::make_shared<Puzzle::LevelDataScriptable>();
  try {
    Utilities::CreateLevelVariant(*_levelRecord.levelId, *variant, invertHorizontal, isEndless,
                                  isEndless ? RuvDataManager::Get()->GetColorSeed() : -1);
  } catch (const std::exception&) {
    Debug::LogHandledException(
        {std::current_exception(), this,
         fmt::format("Trying to create variant for level {},gli: {}.InvertHorizontal: {}", _levelRecord.name,
                     level.GlobalLevelIndex, invertHorizontal ? "True" : "False")});
    // If the altered variant fails, the plain board is built into the same object, so the level
    // can still be played. A failure here is not caught and reaches the caller of OpenLevel.
    Utilities::CreateLevelVariant(*_levelRecord.levelId, *variant, false, false, -1);
  }
  return variant;
}

Engine::Routine RuvGamePlayManager::FinishOpening(std::shared_ptr<const Metagame::LevelRuntimeData> level,
                                                  bool hasLightning) {
  {
    // The lock covers only the set-up of the display and the wait for the clock. It ends with this
    // block, because the player needs the board during the tutorial.
    const InputLock lock;
    co_await topHud->SetupIndexTimeAndTargets(level);
    co_await Engine::Until(IsClockRunning);
  }

  // Read from the board rather than from the level record, so it describes the variant that is
  // really being played.
  const GameMechanicType mechanics = Utilities::GetLevelMechanics(*Board().LevelRecord());
  ReportMechanics(mechanics, level->GlobalLevelIndex);
  co_await tutorialController->StartTutorialSteps(level->GlobalLevelIndex, mechanics, Board().GetPieces());
  // The board is told even when there was nothing to teach. The lightning comes last, so it can't
  // take away a piece that the tutorial needs.
  Board().TutorialsFinished();
  if (hasLightning) co_await StrikeAPiece();
}

void RuvGamePlayManager::ReportMechanics(GameMechanicType mechanics, int globalLevelIndex) const {
  // Reporting is a side matter: a failure is logged and the opening goes on.
  try {
    for (const GameMechanicType mechanic : Engine::EnumValues<GameMechanicType>()) {
      if (mechanic == GameMechanicType::None) continue;
      // Mechanics that the level lacks are written too, under the name of the empty value.
      // Otherwise a key set by an earlier level would still claim that its mechanic is on the
      // board.
      Platform::CrashReports::Current().SetCustomKey("ruv-gm-" + NameOf(mechanic),
                                                     NameOf(mechanics & mechanic));
    }
  } catch (const std::exception&) {
    Debug::LogHandledException({std::current_exception(), this,
                                fmt::format("Trying to log game mechanics for level {}, gli: {}.",
                                            _levelRecord.name, globalLevelIndex)});
  }
}

// The lightning booster. The board takes no drags until the bolt has struck: its target was chosen for the
// pieces as they stand.
Engine::Routine RuvGamePlayManager::StrikeAPiece() {
  // Held until the routine ends, including the last wait, and released as well when the routine is
  // stopped.
  const InputLock lock;
  if (const Engine::Ref<Piece> target = co_await Board().ChooseLightningTarget()) {
    Board().StartLightning(*target);
    // The wait ends when the piece is gone or when it counts as a target for the hammer again,
    // since a struck piece may stay on the board.
    co_await Engine::Until(
        [target] { return !target || target->IsApplicableForPowerUp(Puzzle::PowerUpType::Hammer); });
  } else if (!DataManager::Get()->GetUnlimitedStateOf(ConstantsLWK::BOOSTER1_KEY)) {
    // With unlimited boosters there is nothing to give back.
    DataManager::Get()->BuyItemFromStore(ConstantsLWK::BOOSTER1_KEY, 1);  // unused, so the player keeps it
  }
  // If the game was paused meanwhile, the lock stays on until the clock runs again.
  co_await Engine::Until(IsClockRunning);
}

// --- playing ---

void RuvGamePlayManager::EnableInput() {
  // A lock outranks the request. Whoever holds it is still waiting for the board to be left alone.
  if (!InputLock::IsOn()) Board().Need<PieceInputManager>().EnableInput();
}

void RuvGamePlayManager::DisableInput() {
  // A power-up waiting for a tap could not be used with the input off, so it is put back first.
  CancelPowerUp({});
  Board().Need<PieceInputManager>().DisableInput();
}

void RuvGamePlayManager::OnGamePaused() {
  Board().PauseGame();
  PauseFreezeLoop(true);
  CancelPowerUp({});
}

void RuvGamePlayManager::OnGameContinued() {
  Board().ContinueGame();
  PauseFreezeLoop(false);
  if (InputLock::IsOn()) DisableInput();  // the pause came between two steps of a routine
}

void RuvGamePlayManager::OnUpdateTimer(float timeRemaining, bool isFrozen, float frozenCurrentDuration,
                                       int frozenMaxDuration) {
  // The clock gets the share of the freeze that is left: a current duration of 3 with a maximum of
  // 10 gives 0.7.
  topHud->clock->Show(timeRemaining, isFrozen,
                      1 - frozenCurrentDuration / static_cast<float>(frozenMaxDuration));
  freezeAnimation->OnTimerStateChanged(isFrozen);
}

void RuvGamePlayManager::OnPieceRemovedFromBoard(Piece& piece, RUV::Core::GridElements::Exit* exit) {
  // No exit means that the piece was removed in some other way, which has its own sounds.
  if (exit) PlayBoardSound("leave", 0.8f);
  // Softer: it always meets the sound of leaving, and often that of breaking ice.
  if (piece.StateType() == Puzzle::PieceStateType::KeyForLock) PlayBoardSound("unlock", 0.4f);
  const auto& collectable = piece.Collectable();
  if (!collectable) return;
  // The DataManager counts every collectable. The display is updated only for losable ones that
  // have a renderer to start from.
  DataManager::Get()->OnCollectCollectable(*collectable, 1);
  --collectable->startingAmount;  // a revive fills the tray again, but only with the tokens that are missing
  if (collectable->losableItem && piece.collectableRenderer)
    topHud->UpdateCollectable(*collectable, *piece.collectableRenderer, *board->myCamera);
}

float RuvGamePlayManager::PiecesRemovedPercentage() const {
  // At least 1 in the divisor, so a board without pieces gives 0 instead of a division by zero.
  // With 3 of 12 pieces gone the result is 0.25.
  return static_cast<float>(Board().PiecesDestroyed()) /
         static_cast<float>(std::max(Board().TotalNumberOfPieces(), 1));
}

// --- ending ---

// Won is won: the rest only shows it.
void RuvGamePlayManager::OnBoardCleared() {
  // A tutorial step or a lightning strike still under way has no purpose once the board is empty.
  StopAllRoutines();
  tutorialController->Stop();
  DataManager::Get()->OnLevelWon();
}

void RuvGamePlayManager::OnLevelFinished(bool won) {
  // Only a loss is reported here, because OnBoardCleared has already reported the win.
  if (!won) DataManager::Get()->OnLevelLost();
  StartRoutine(ShowTheEnd());
}

// The last piece can finish its way out under a panel, which the results must not cover.
Engine::Routine RuvGamePlayManager::ShowTheEnd() {
  co_await Engine::Until([this] { return !Board().Need<PieceInputManager>().IsPaused(); });
  // The board is emptied before the meta-game hears of the end, so the results don't appear over
  // leftovers.
  ClearBoard();
  DataManager::Get()->OnLevelVisualyCompleted();
}

// Covered by the results, which then leave for it.
void RuvGamePlayManager::ShowSceneOfNextLevel() {
  // A level without a theme keeps the backdrop that is already there.
  if (const auto& theme = DataManager::Get()->GetLevelInformationForCurrentLevel().LevelTheme)
    board->myCamera->backdrop = theme->BackgroundTexture();
}

void RuvGamePlayManager::Revive(bool, int, Metagame::LoseType type,
                                Engine::Callback<> onReviveVisualyCompleted) {
  Debug::Log(fmt::format("Revive due to {}", Engine::EnumName(type)));
  // What ran before the loss must not go on acting on the revived board, and a power-up in hand
  // must still answer its waiting caller.
  StopAllRoutines();
  tutorialController->Stop();
  CancelPowerUp({});
  Board().Revive(std::move(onReviveVisualyCompleted));
  // The opening routine may have been stopped before it could say this, so it is said again here.
  Board().TutorialsFinished();
}

void RuvGamePlayManager::CloseLevel() {
  StopAllRoutines();
  ClearBoard();
  topHud->OnCloseLevel();
}

void RuvGamePlayManager::ClearBoard() {
  tutorialController->Stop();
  wayOutOffer->Close();
  // Cancelled while the board still stands, as cancelling calls into it. The reset comes last.
  CancelPowerUp({});
  Board().ResetLevel(false);
}

// --- power-ups ---

Engine::Task<bool> RuvGamePlayManager::ApplyPowerUp(std::string powerUpId) {
  if (powerUpId == ConstantsLWK::POWERUP1_KEY)
    return StartPowerUp("ruv_topbar_powerup_magnet_description", &LevelController::StartPowerUpMagnet);
  if (powerUpId == ConstantsLWK::POWERUP2_KEY) {
    // Without a target the mode is entered all the same, but with a hint that says so.
    const bool hasTarget = Board().GetNumberOfApplicablePieces(Puzzle::PowerUpType::Bomb) > 0;
    return StartPowerUp(
        hasTarget ? "ruv_topbar_powerup_bomb_description" : "ruv_topbar_powerup_bomb_no_pieces_description",
        &LevelController::StartPowerUpBomb);
  }
  if (powerUpId == ConstantsLWK::POWERUP3_KEY)
    return StartPowerUp("ruv_topbar_powerup_hammer_description", &LevelController::StartPowerUpHammer);
  // An unknown id comes back as a failed task, so the caller meets it where it awaits the answer.
  return Engine::Task<bool>::FromError(
      std::make_exception_ptr(Engine::OutOfRangeError("powerUpId", "Unknown power up id: " + powerUpId)));
}

Engine::Task<bool> RuvGamePlayManager::StartPowerUp(const std::string& descriptionKey,
                                                    void (LevelController::*start)(Engine::Callback<>)) {
  // The one already in hand is answered with false before its promise is replaced, so no caller is
  // left waiting.
  CancelPowerUp({});
  // The task is taken before the board starts, because the callback empties _powerUpInHand and the
  // answer could then no longer be fetched from it.
  const Engine::Task<bool> wasUsed = _powerUpInHand.emplace().Get();
  topHud->EnterPowerUpMode(descriptionKey, {this, [this] { CancelPowerUp({}); }});
  (Board().*start)({this, [this] { ExitPowerUpMode(true); }});
  return wasUsed;
}

void RuvGamePlayManager::CancelPowerUp(const std::string&) {
  // Outside the power-up mode this does nothing, which lets pausing, clearing and reviving call it
  // without asking first.
  if (!IsInPowerUpMode()) return;
  Board().CancelPowerUpMode();
  ExitPowerUpMode(false);
}

void RuvGamePlayManager::ExitPowerUpMode(bool wasUsed) {
  // Used and cancelled power-ups both leave through here, so the display is reset in either case.
  topHud->ExitPowerUpMode();
  // What was used in the last second still strikes in time.
  if (wasUsed && DataManager::Get()->CurrentLevelRuntimeData()->TimeRemaining() < SecondsToStrike)
    DataManager::Get()->IncreaseTimer(SecondsToStrike);
  // The field is emptied before the answer goes out. Code that resumes on the answer then finds no
  // power-up in hand and can start another.
  if (const auto inHand = std::exchange(_powerUpInHand, std::nullopt)) inHand->Succeed(wasUsed);
}

// --- what the meta-game asks ---

// A video's seconds are a toss of the coin.
bool RuvGamePlayManager::LevelIsAboveCompletionThreshold() {
  return Engine::Random::Range(0, 2) == 1;
}

int RuvGamePlayManager::CalculateStars(const Metagame::LevelRuntimeData& currentLevelRuntimeData) {
  const std::optional<int> duration = currentLevelRuntimeData.LevelDefaultLevelTimeDuration();
  if (!duration) return 1;
  // Whole numbers throughout, with part seconds dropped. For a duration of 60, up to 48 seconds
  // earn three stars, up to 72 two, and 73 or more one. A level without a duration gives one star.
  const int tenths = 10 * static_cast<int>(currentLevelRuntimeData.CompletionTime());
  return tenths <= 8 * *duration ? 3 : tenths <= 12 * *duration ? 2 : 1;
}

int RuvGamePlayManager::GetWisdomPointsForLevel(const Metagame::LevelRuntimeData&) {
  // Relies on the record that OpenLevel has set, so a level must have been opened before.
  return _levelRecord.levelId->TotalNumberOfPieces();
}

void RuvGamePlayManager::CalculateSkill(
    std::vector<Metagame::LevelDataForSkill>& levelDataForSkillCategorization) {
  // Both ends count, hence the added one: levels 10 to 50 would make 41 entries. A longer list
  // loses its tail, and a shorter one is left alone.
  const std::size_t tracked =
      GetMaximumTrackingLevelForSkillCategorization() + 1 - GetMinimumTrackingLevelForSkillCategorization();
  if (levelDataForSkillCategorization.size() > tracked) levelDataForSkillCategorization.resize(tracked);
}

}  // namespace Play
