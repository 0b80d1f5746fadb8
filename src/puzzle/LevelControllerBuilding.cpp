/*
 * Builds the board from a level record and takes it down again. LoadLevel clears what the previous
 * board left, makes a new grid and root object, and spawns the elements in a fixed order, because
 * later steps read what earlier ones put into the grid and the lists. ResetLevel stops the effects
 * and leaves the old root in sight for a moment; Revive joins the two to start the same record
 * again. OnCreate has to run before LoadLevel, which uses the input manager unchecked.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/motion/Tween.h"
#include "engine/physics/BoxCollider.h"
#include "metagame/collectables/CollectableData.h"
#include "puzzle/LevelController.h"
#include "puzzle/SolidCells.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/InGameObstacle.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/SuperObstacle.h"
#include "puzzle/exiting/PieceExitController.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/levels/CollectablePlaces.h"
#include "puzzle/levels/VocabularyNames.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/movement/PieceMovement.h"
#include "puzzle/themes/ExitLibrary.h"
#include "puzzle/themes/PieceLibrary.h"
#include "puzzle/themes/VNTheme.h"

namespace RUV::Core {

using Engine::ObjectTemplate;
using Engine::SceneObject;

namespace {

constexpr float ExitDepth = -0.625f;  // exits stand a little nearer to the camera than the pieces
constexpr float SecondsUntilGone = 0.5f;

}  // namespace

LevelController::LevelController() = default;
LevelController::~LevelController() = default;

void LevelController::OnCreate() {
  _pieceInputManager = Object().GetOrAdd<Movement::PieceInputManager>();
  _pieceInputManager->OnPieceReleased.AddOnce(this, &LevelController::TellWhenStuck);
}

// --- the whole board ---

void LevelController::LoadLevel(std::shared_ptr<LevelDataScriptable> levelDataScriptable,
                                Collectables startingCollectables, Engine::Camera& gameplayCamera,
                                float pieceMoveSpeed, int globalLevelIndex, const VNTheme& currentTheme,
                                Callback<> onAnimationFinishedAndGameCanStart) {
  // Has to stay ahead of every change: when it throws, the previous board and its state are still
  // whole.
  RequireTemplates(*levelDataScriptable);

  _wayOutWasShown = false;
  // A copy, so the board doesn't depend on how long the caller's theme lives.
  _currentTheme = std::make_shared<VNTheme>(currentTheme);
  _piecesCoveredByCrates.clear();
  _currentGlobalLevelIndex = globalLevelIndex;
  _levelBounds.clear();
  _gameplayCamera = gameplayCamera;
  _pieceMoveSpeed = pieceMoveSpeed;
  _startingCollectables = std::move(startingCollectables);
  _piecesDictionary.clear();
  _exitsDictionary.clear();
  _cratesDictionary.clear();
  _piecesRemoved = _piecesDestroyed = 0;
  _isCleared = false;
  _hasAllItsPieces = true;
  // Also ends the wait of a root that ResetLevel left in sight, as in Revive, so the old board
  // doesn't linger beside the new one.
  Engine::Destroy(_levelGrid.Get());
  // The hint may still be up from the previous board.
  ExitBlockedState();

  _levelDataScriptable = std::move(levelDataScriptable);
  _totalNumberOfPieces = _levelDataScriptable->GetTotalNumberOfPotentialPieces();
  _gridManager = std::make_shared<Grid::GridManager>(_levelDataScriptable->gridSize);
  _pieceInputManager->Initialize(*_gridManager, gameplayCamera);
  _levelGrid = Object().AddChild("LevelGrid");
  gameplayCamera.background = _currentTheme->cameraColor;

  // The grid as the record lays it out. It is kept apart from _gridManager, which is new here and
  // is handed to the elements as they are set up.
  const Grid::GridManager recordGrid = _levelDataScriptable->GetLevelGrid();
  SpawnWalls(recordGrid);
  SpawnEdges(recordGrid);
  // Works on the piece records, so it goes before SpawnCrates, which clones them, and SpawnPieces,
  // which reads them.
  Puzzle::DealCollectables(_levelDataScriptable->pieces, _startingCollectables);
  SpawnColoredGates();
  // Must run before SpawnPieces, which leaves out the pieces that the crates cover.
  SpawnCrates(recordGrid);
  SpawnPieces();
  SpawnExits();
  // Comes last, because it asks _gridManager which cells the walls and exits hold.
  SpawnFloor();

  if (magnetEffectController) {
    // Half the width across and the full height down: a grid of 8 by 10 puts the magnet at (4,
    // -10) from _gridOrigin.
    const Cell size = _levelDataScriptable->gridSize;
    magnetEffectController->SetMagnetPosition(
        _gridOrigin + Vector3(static_cast<float>(size.x) * 0.5f, -static_cast<float>(size.y)));
  }
  onAnimationFinishedAndGameCanStart();
}

void LevelController::ResetLevel(bool) {
  // The rules lose sight of the pieces at once, although their objects stay with the root until it
  // goes.
  _piecesDictionary.clear();
  if (_levelGrid) {
    // The effects are reset while the board still stands. For the hammer this drops the pending
    // blow, which would otherwise fall on a board that is being taken down.
    if (magnetEffectController) magnetEffectController->ResetMagnet();
    if (bombEffectController) bombEffectController->ResetBomb();
    if (hammerEffect) hammerEffect->ResetHammer();
    if (lightningEffect) lightningEffect->ResetHammer();
    if (pieceExitController) pieceExitController->Reset();
    Engine::KillTweens(_levelGrid);
    // It stays in sight a little longer, and any screen may give the input back meanwhile.
    for (auto* collider : _levelGrid->GetAllInChildren<Engine::BoxCollider>(true))
      collider->SetEnabled(false);
    Engine::Destroy(_levelGrid.Get(), SecondsUntilGone);
  }
  // Outside the block, so input goes off even when there is no board to take down.
  if (_pieceInputManager) _pieceInputManager->DisableInput();
}

// Needs an earlier LoadLevel, which stored the record, the camera and the theme used here.
void LevelController::Revive(Callback<> onReviveVisualyCompleted) {
  ResetLevel(false);
  // Keeps the old theme alive through the call: LoadLevel replaces _currentTheme while its
  // parameter still refers to that object.
  const auto theme = _currentTheme;
  // The record and the collectables are passed by value, so LoadLevel may overwrite the members
  // they came from.
  LoadLevel(_levelDataScriptable, _startingCollectables, *_gameplayCamera, _pieceMoveSpeed,
            _currentGlobalLevelIndex, *theme, std::move(onReviveVisualyCompleted));
}

void LevelController::TutorialsFinished() {
  _pieceInputManager->ContinueGame();
  // Goes over a copy, since a piece may change _piecesDictionary while it reacts; each ref is
  // checked in case its piece has gone meanwhile.
  for (const auto& piece : std::vector(_piecesDictionary)) {
    if (piece) piece->TutorialsFinished();
  }
}

void LevelController::PauseGame() {
  _pieceInputManager->PauseGame();
}

void LevelController::ContinueGame() {
  _pieceInputManager->ContinueGame();
}

std::vector<Ref<Grid::IElementBase>> LevelController::LevelBounds() const {
  // Only the copy handed out loses the dead refs; the stored list keeps them until the next
  // LoadLevel.
  auto elements = _levelBounds;
  std::erase_if(elements, [](const auto& element) { return !element; });  // after a reset
  return elements;
}

void LevelController::LogGridManagerState() const {
  // Needs a loaded level. A cell without an owner is logged with an empty owner.
  for (const Grid::GridCell& cell : _gridManager->GetCells()) {
    const auto* owner = cell.OwnerConfiguration.get();
    const std::string record =
        owner ? fmt::format("({}, {})", owner->position.x, owner->position.y) : std::string();
    Engine::Log::Info(fmt::format("Cell ({}, {}) - Type: {} - Owner {}", cell.position.x, cell.position.y,
                                  NameOf(cell.PieceType), record));
  }
}

// --- its elements ---

void LevelController::RequireTemplates(const LevelDataScriptable& level) const {
  for (const PieceConfiguration& piece : level.pieces) {
    // The same lookup as in SpawnPiece, so a change to one has to be made in both. Pieces under
    // crates are checked too, although they appear only when the crate breaks.
    if (!pieceLibrary->GetPiecePrefab(piece.shape, piece.rotation, false)) {
      throw Engine::ArgumentError(
          fmt::format("The level can't be built: no piece looks like {} turned by {}.", NameOf(piece.shape),
                      static_cast<int>(piece.rotation)));
    }
  }
}

SceneObject& LevelController::MakeGroup(const char* name) {
  return _levelGrid->AddChild(name);
}

SceneObject& LevelController::Place(const ObjectTemplate& what, Cell position, SceneObject& parent,
                                    std::string name, float depth) {
  // The depth shifts only z: an exit stands on its cell with z lowered by 0.625.
  const Vector3 place = Grid::GridUtility::GridToWorld(position, _gridOrigin) + Vector3(0, 0, depth);
  SceneObject& made = Engine::Instantiate(what, place, &parent);
  made.SetName(std::move(name));
  return made;
}

void LevelController::SpawnWalls(const Grid::GridManager& recordGrid) {
  SceneObject& parent = MakeGroup("NewObstacles");
  for (const Grid::GridCell& cell : recordGrid.GetCells()) {
    if (cell.PieceType != GridObjectType::Obstacle) {
      continue;
    }
    ObstacleConfiguration wall;
    wall.position = cell.position;
    auto& obstacle =
        Spawn<GridElements::SuperObstacle>(superObstaclePrefab, cell.position, parent, "superObstacle");
    // recordGrid goes along because it already shows the walls that this loop has yet to spawn.
    obstacle.Initialize(_gridManager, _gridOrigin, wall, recordGrid, _currentTheme->obstacleMaterial);
    _levelBounds.emplace_back(obstacle);
  }
}

// Pieces stay on the field: all that is no part of it is solid, and so is the world around the board.
void LevelController::SpawnEdges(const Grid::GridManager& recordGrid) {
  CellList solid;
  const Cell size = recordGrid.GridSize();
  // Runs from -1 up to and including the size, which adds a frame one cell thick: a grid of 6 by 6
  // is scanned as 8 by 8. GetCell is therefore asked for cells outside the grid, and IsOffTheField
  // has to accept what it returns for them.
  for (int x = -1; x <= size.x; ++x) {
    for (int y = -1; y <= size.y; ++y) {
      if (Utilities::IsOffTheField(recordGrid.GetCell({x, y}))) solid.push_back({x, y});
    }
  }
  SceneObject& edges = MakeGroup("Edges");
  edges.SetPosition(_gridOrigin);
  SolidCells::Add(edges, solid);
}

void LevelController::SpawnColoredGates() {
  SceneObject& parent = MakeGroup("In Game Obstacles");
  for (const InGameObstacleConfiguration& record : _levelDataScriptable->inGameObstacles) {
    auto& gate = Spawn<GridElements::InGameObstacle>(inGameObstaclePrefab, record.position, parent,
                                                     "In Game obstacle");
    gate.Initialize(_gridManager, _gridOrigin, record, *_pieceInputManager, *this);
    _levelBounds.emplace_back(gate);
  }
}

void LevelController::SpawnPieces() {
  _piecesParent = MakeGroup("Pieces");
  for (const PieceConfiguration& record : _levelDataScriptable->pieces) {
    // Hidden pieces are recognised by position alone, so no two piece records may share one.
    const bool isHidden = std::any_of(_piecesCoveredByCrates.begin(), _piecesCoveredByCrates.end(),
                                      [&](const auto& hidden) { return hidden.position == record.position; });
    if (!isHidden) {
      // Only pieces present from the start frame the board; those freed from crates call
      // SpawnPiece directly and aren't added to the bounds.
      _levelBounds.emplace_back(SpawnPiece(record));
    }
  }
}

GridElements::Piece& LevelController::SpawnPiece(const PieceConfiguration& configuration) {
  auto& piece = Spawn<GridElements::Piece>(
      pieceLibrary->GetPiecePrefab(configuration.shape, configuration.rotation, false),
      configuration.position, *_piecesParent,
      fmt::format("Piece_{}_{}_{}", NameOf(configuration.color), NameOf(configuration.shape),
                  NameOf(configuration.rotation)));
  // Listed before Initialize, so the board already knows the piece if its set-up calls back.
  _piecesDictionary.emplace_back(piece);
  piece.Initialize(*this, _gridManager, _gridOrigin, configuration, _pieceMoveSpeed, *_currentTheme,
                   *screwsLibrary);
  return piece;
}

void LevelController::SpawnExits() {
  SceneObject& parent = MakeGroup("Exits");
  for (const ExitConfiguration& record : _levelDataScriptable->exits) {
    const ObjectTemplate prefab = exitLibrary->GetExitPrefab(record.length, record.exitType);
    // A missing template costs only this exit, and the rest of the level is still built; for a
    // piece, RequireTemplates refuses the whole level.
    if (!prefab) {
      Engine::Log::Error(fmt::format("There is no template for an exit of length {} on the side {}.",
                                     record.length, NameOf(record.exitType)));
      continue;
    }
    // The name uses the first colour, and at(0) throws when there is none, so each exit record
    // needs at least one.
    auto& exit = Spawn<GridElements::Exit>(
        prefab, record.position, parent,
        fmt::format("Exit_{}_{}", NameOf(record.exitType), NameOf(record.colorsList.at(0))), ExitDepth);
    exit.Initialize(*this, _gridManager, _gridOrigin, record, *_currentTheme);
    _exitsDictionary.emplace_back(exit);
    _levelBounds.emplace_back(exit);
  }
}

void LevelController::SpawnFloor() {
  SceneObject& parent = MakeGroup("Empty Cells");
  const Cell size = _levelDataScriptable->gridSize;
  const CellList& holes = _levelDataScriptable->emptyCellsBlackList;
  // The outermost ring gets no floor: a grid of 6 by 8 is covered from (1, 1) to (4, 6).
  for (int x = 1; x < size.x - 1; ++x) {
    for (int y = 1; y < size.y - 1; ++y) {
      const GridObjectType type = _gridManager->GetCell({x, y})->PieceType;
      const bool isHole = std::find(holes.begin(), holes.end(), Cell{x, y}) != holes.end();
      // Cells with pieces or crates on them get floor as well, so the ground is there once they
      // are gone.
      if (type != GridObjectType::Obstacle && type != GridObjectType::Exit && !isHole) {
        Engine::Instantiate(_currentTheme->emptyPrefab, Grid::GridUtility::GridToWorld({x, y}, _gridOrigin),
                            &parent);
      }
    }
  }
}

}  // namespace RUV::Core
