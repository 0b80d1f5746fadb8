/*
 * Runs a screen for trying out levels: it loads them by number, starts power-ups and can clear
 * boards by itself. The number field is the state the parts share: LoadNumberPlus and
 * LoadConsecutiveLevels write it, and the next step counts from it. Every load passes through
 * LoadLevel, which makes a variant from the switches and the colour seed. A finished level leads
 * to the next through OnLevelFinished, a handler that the solving routine takes off while it works
 * and puts back at its end.
 */
#include "play/CanvasController.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "engine/base/Application.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/flow/Waits.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "play/SceneGradient.h"
#include "presentation/ListExtensions.h"
#include "puzzle/Utilities.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/levels/LevelsLibrary.h"
#include "puzzle/themes/ThemeController.h"
#include "puzzle/themes/VnqPiecesPalette.h"

namespace Play {

using Engine::Callback;
using Puzzle::ElementColor;
using Puzzle::LevelsLibrary;
using Puzzle::PowerUpType;
using RUV::Core::Utilities;
using RUV::Core::GridElements::Piece;

namespace {

int NumberIn(const Engine::InputField& field) {
  if (const auto number = Engine::Text::TryParseInt(field.Text())) {
    return *number;
  }
  throw Engine::FormatError("\"" + field.Text() + "\" is no whole number.");
}

// Pieces that free others go first, then those that carry one.
int ScoreOf(const Piece& piece) {
  // 50 goes before 10, and 10 before the rest, which draw 0 to 9 since the upper bound is
  // excluded. The draw differs from call to call, so a score must be taken once and kept.
  if (piece.HasScissor() || piece.HasKeyForLock()) return 50;
  return piece.IsCarrying() ? 10 : Engine::Random::Range(0, 10);
}

}  // namespace

void CanvasController::OnStart() {
  Engine::Application::Current().targetFrameRate = 60;
  btnLevel->onClick.Add(this, [this] { LoadNumberPlus(0); });
  btnNextLevel->onClick.Add(this, [this] { OnLevelFinished(false); });
  btnPreviousLevel->onClick.Add(this, [this] { LoadNumberPlus(-1); });
  btnAutoPlay->onChange.Add(this, &CanvasController::ToggleAutoPlay);
  btnPowerUp1->onClick.Add(this, &CanvasController::StartPowerUpDestroyPiece);
  btnPowerUp2->onClick.Add(this, &CanvasController::StartPowerUpVacuum);
  btnPowerUp3->onClick.Add(this, &CanvasController::StartPowerUpBomb);
  btnSolveLevel->onClick.Add(this, &CanvasController::AutoSolveLevel);
  btnCancelPowerUp->onClick.Add(this, &CanvasController::CancelPowerUpMode);
  ExitPowerUpMode();
  // Has to agree with the level loaded below, since the buttons count on from the field.
  inpLevel->SetText("1");
  levelController->OnLevelFinished.Add(this, &CanvasController::OnLevelFinished);
  LoadLevel(1);
}

// --- levels; the field holds the present number ---

void CanvasController::LoadLevel(int level) {
  levelController->ResetLevel(false);
  const Puzzle::VNTheme theme = themeController->CurrentTheme();
  Utilities::Palette()._currentPaletteIndex = theme.colorPaletteIndex;
  sceneGradient->UpdateColors(theme.gradientColorBase);
  const auto variant = CreateVariant(level);
  levelController->LoadLevel(variant, {}, *myCamera, PieceMoveSpeed, level, theme);
  // The fit measures the meshes of the loaded board, so it has to follow LoadLevel.
  AdjustCameraToFitGrid(*variant);
  levelController->TutorialsFinished();
}

std::shared_ptr<Puzzle::LevelDataScriptable> CanvasController::CreateVariant(int level) const {
  // Numbers on the screen start at 1, the library's at 0.
  const Puzzle::LevelInProgression& entry = LevelsLibrary::BuiltIn().GetLevel(level - 1);
  const bool flipsX = invertX->IsOn(), flipsY = invertY->IsOn();
  // Read outside the try block, so a seed that is no number throws to the caller instead of
  // leading to the plain variant.
  const int colorSeed = NumberIn(*inpColorSeed);
  auto variant = std::make_shared<Puzzle::LevelDataScriptable>();
  try {
    Utilities::CreateLevelVariant(*entry.levelId, *variant, flipsX, flipsY, colorSeed);
  } catch (const std::exception&) {
    Framework::Debug::LogHandledException(
        {std::current_exception(), fmt::format("Trying to create variant for level {},gli: {}.Invert: [{}{}]",
                                               entry.name, level, flipsX ? "X" : "", flipsY ? "Y" : "")});
    // If the wanted variant fails, the level is still shown, without flips and with a seed of -1.
    // Should this fail too, the exception goes to the caller.
    Utilities::CreateLevelVariant(*entry.levelId, *variant, false, false, -1);
  }
  Engine::Log::Info(fmt::format("Loading level {}: {}", level, entry.name));
  return variant;
}

void CanvasController::LoadNumberPlus(int step) {
  levelController->ResetLevel(false);  // a number that is none leaves the board empty
  const int level = NumberIn(*inpLevel) + step;
  // Written before loading, so the field shows the number asked for even if LoadLevel throws. With
  // 7 in the field, a step of -1 gives 6.
  inpLevel->SetText(std::to_string(level));
  LoadLevel(level);
}

void CanvasController::OnLevelFinished(bool) {
  LoadNumberPlus(1);
}

// --- power-ups ---

void CanvasController::EnterPowerUpMode(const char* description) {
  txtPowerUp->SetText(description);
  powerUpMode->SetActive(true);
}

void CanvasController::ExitPowerUpMode() {
  powerUpMode->SetActive(false);
}

void CanvasController::StartPowerUpDestroyPiece() {
  EnterPowerUpMode("Click on a piece to destroy it");
  // The panel is opened before the power-up starts, and the callback given along closes it again.
  levelController->StartPowerUpHammer(Callback<>(this, &CanvasController::ExitPowerUpMode));
}

void CanvasController::StartPowerUpVacuum() {
  EnterPowerUpMode("Click on a piece to destroy all pieces of the same color");
  levelController->StartPowerUpMagnet(Callback<>(this, &CanvasController::ExitPowerUpMode));
}

void CanvasController::StartPowerUpBomb() {
  EnterPowerUpMode("Click on a piece cell to destroy it");
  levelController->StartPowerUpBomb(Callback<>(this, &CanvasController::ExitPowerUpMode));
}

void CanvasController::CancelPowerUpMode() {
  levelController->CancelPowerUpMode();
  // Closes the panel directly, whether or not cancelling runs the callback.
  ExitPowerUpMode();
}

// --- playing by itself ---

void CanvasController::ToggleAutoPlay(bool autoEnabled) {
  // Also ends a solving routine that the button for a single level started, so two of them do not
  // work on one board.
  StopAllRoutines();
  if (autoEnabled) {
    AutoPlay(true);
  } else {
    // A solving routine stopped midway does not reach its last line, so the handler it took off is
    // put back here.
    levelController->OnLevelFinished.AddOnce(this, &CanvasController::OnLevelFinished);
  }
}

void CanvasController::AutoPlay(bool solveLevels) {
  StartRoutine(LoadConsecutiveLevels(NumberIn(*inpLevel), solveLevels));
}

Engine::Routine CanvasController::LoadConsecutiveLevels(int startIndex, bool solveLevels) {
  // Numbers start at 1, so the count is itself the last level; a start beyond it ends the routine
  // at once. Without solving, each level is merely shown for a second.
  for (int level = startIndex; level <= LevelsLibrary::BuiltIn().GetLevelsCount(); ++level) {
    inpLevel->SetText(std::to_string(level));
    LoadLevel(level);
    co_await Engine::Seconds(0.5f);
    if (solveLevels) {
      co_await AutoSolveLevelRoutine();
    }
    co_await Engine::Seconds(0.5f);
  }
}

void CanvasController::AutoSolveLevel() {
  StartRoutine(AutoSolveLevelRoutine());
}

// Slides nothing: the hammer takes one piece after the other that could leave by some exit.
Engine::Routine CanvasController::AutoSolveLevelRoutine() {
  // While the handler is off, a finished level does not load the next one; LoadConsecutiveLevels
  // does that itself.
  levelController->OnLevelFinished.Remove(this, &CanvasController::OnLevelFinished);
  const int level = levelController->CurrentGlobalLevelIndex();  // the tester may go on to another one
  auto arePiecesLeft = [this] {
    const auto& pieces = levelController->GetPieces();
    // Blocked pieces do not count, so a board on which only they remain is done.
    return std::any_of(pieces.begin(), pieces.end(),
                       [](const auto& piece) { return piece->ElementColor() != ElementColor::BlockedPiece; });
  };
  // Asked again after each wait, as both the level and its pieces may have changed meanwhile.
  while (levelController->CurrentGlobalLevelIndex() == level && arePiecesLeft()) {
    const auto pair = ChoosePair();
    if (!pair) {
      Engine::Log::Error(
          fmt::format("level: [{}]: No pieces that can be moved found. Level might be unsolvable or not "
                      "implemented correctly.",
                      levelController->CurrentGlobalLevelIndex()));
      break;
    }
    const Engine::Ref<Piece> piece = pair->first;
    if (visualizeHammer) {
      levelController->DebugStartHammer(*piece);
      co_await Engine::Seconds(1);
    } else {
      // The direct way takes the piece through all three stages within one step, without the extra
      // second that the visible hammer is given.
      piece->PowerUpStarted(PowerUpType::Hammer);
      piece->ApplyPowerUp(PowerUpType::Hammer);
      piece->PowerUpFinished(PowerUpType::Hammer);
    }
    co_await Engine::Seconds(delayBetweenDestroyingPieces);
  }
  // Reached after giving up as well, so the handler returns in either case.
  levelController->OnLevelFinished.AddOnce(this, &CanvasController::OnLevelFinished);
}

// Chooses in four passes: a pair whose piece has a favoured colour, then one whose colour is not
// shut, then a carrier whose load has a favoured colour, and at last any pair by chance. If no
// piece fits an exit itself, the result is empty, even if carriers are left.
std::optional<CanvasController::PieceAndExit> CanvasController::ChoosePair() const {
  auto pairs = levelController->GetAllPiecesThatCanFitExit();
  auto carriers = levelController->GetAllPiecesThatCarryingPieceCanFitExit();
  if (pairs.empty()) {
    return std::nullopt;
  }
  Presentation::ListExtensions::Shuffle(pairs);
  Presentation::ListExtensions::Shuffle(carriers);

  // Gates that are open now and colours that are due now had better be used.
  const auto& exits = levelController->GetExits();
  const bool hasGates =
      std::any_of(exits.begin(), exits.end(), [](const auto& exit) { return exit->HasBlockingLoop(); });
  // With gates, open ones favour their colour and closed ones shut it; without gates, exits with
  // several colours favour the present one. Say the red gate is closed and the blue one open: a
  // blue piece is taken first, then a green one. A colour with both an open and a closed gate
  // counts as favoured, as that pass comes first.
  std::set<ElementColor> shut, favoured;
  for (const auto& exit : exits) {
    if (hasGates && exit->HasBlockingLoop()) {
      (exit->IsBlockingLoopOn() ? shut : favoured).insert(exit->ElementColor());
    } else if (!hasGates && exit->ColorCount() > 1) {
      favoured.insert(exit->ElementColor());
    }
  }

  // Scores are stored beside the pairs because ScoreOf draws at random: asked within the
  // comparison, it would give the sort no consistent order. The sort is stable, so equal scores
  // keep their shuffled order.
  std::vector<std::pair<int, PieceAndExit>> ordered;
  for (const PieceAndExit& pair : pairs) {
    ordered.emplace_back(ScoreOf(*pair.first), pair);
  }
  std::stable_sort(ordered.begin(), ordered.end(),
                   [](const auto& one, const auto& other) { return one.first > other.first; });
  for (const auto& [score, pair] : ordered) {
    if (favoured.contains(pair.first->ElementColor())) return pair;
  }
  for (const auto& [score, pair] : ordered) {
    // Without the check for an empty set every pair would pass when nothing is shut, and the
    // carriers below would not get their turn.
    if (!shut.empty() && !shut.contains(pair.first->ElementColor())) return pair;
  }
  for (const PieceAndExit& pair : carriers) {
    if (favoured.contains(pair.first->CarryingPieceColor())) return pair;
  }
  // The upper bound is excluded and `pairs` is not empty here, so the index is valid.
  return pairs[static_cast<std::size_t>(Engine::Random::Range(0, static_cast<int>(pairs.size())))];
}

}  // namespace Play
