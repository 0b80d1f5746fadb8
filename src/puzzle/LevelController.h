#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "puzzle/BoardViews.h"
#include "puzzle/ILevelController.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace RUV::Core {

class PieceExitController;

// Owns one puzzle board: builds it from a level record, tears it down, and serves its elements. One source
// file a topic: building, removal and win, blocked board, crates, power-ups, lightning.
class LevelController : public Engine::Component, public ILevelController {
 public:
  using PieceAndExit = std::pair<Ref<GridElements::Piece>, Ref<GridElements::Exit>>;
  using Collectables = std::vector<std::shared_ptr<Metagame::CollectableData>>;

  LevelController();
  ~LevelController() override;

  // --- designer fields ---
  Engine::ObjectTemplate superObstaclePrefab, superCratePrefab, inGameObstaclePrefab;
  std::shared_ptr<const PieceLibrary> pieceLibrary;
  std::shared_ptr<const ExitLibrary> exitLibrary;
  std::shared_ptr<const ScrewSpriteLibrary> screwsLibrary;
  Ref<PieceExitController> pieceExitController;
  Ref<IOutOfMovesHint> outOfMovesPopup;
  Ref<IHammerEffect> hammerEffect, lightningEffect;
  Ref<IBombEffect> bombEffectController;
  Ref<IMagnetEffect> magnetEffectController;
  Ref<ICrateBreakEffect> crateBreakEffectController;

  CallbackList<> OnBoardCleared;       // won: all that has to leave is on its way
  CallbackList<bool> OnLevelFinished;  // all has gone. Always true: the board never reports a loss
  CallbackList<> OnBoardBlocked;       // no exit would take any piece
  CallbackList<> OnStuck;              // each time the player lets go of a piece, until a way out was shown

  void OnCreate() override;

  // --- building and resetting ---
  // Input stays off until the tutorials are over. The last callback runs before the call returns. Throws,
  // with nothing built, when the record names a piece that has no template.
  void LoadLevel(std::shared_ptr<LevelDataScriptable> levelDataScriptable, Collectables startingCollectables,
                 Engine::Camera& gameplayCamera, float pieceMoveSpeed, int globalLevelIndex,
                 const VNTheme& currentTheme, Callback<> onAnimationFinishedAndGameCanStart = {});
  void ResetLevel(bool instant);
  // The same level again, from its first layout.
  void Revive(Callback<> onReviveVisualyCompleted);
  void TutorialsFinished();
  void PauseGame();
  void ContinueGame();

  const std::vector<Ref<GridElements::Piece>>& GetPieces() const { return _piecesDictionary; }
  const std::vector<Ref<GridElements::Exit>>& GetExits() const { return _exitsDictionary; }
  // The elements whose cells frame the board for the camera; none that has left it.
  std::vector<Ref<Grid::IElementBase>> LevelBounds() const;
  const std::shared_ptr<Grid::GridManager>& GetGridManager() const { return _gridManager; }
  std::shared_ptr<const LevelDataScriptable> LevelRecord() const { return _levelDataScriptable; }
  int TotalNumberOfPieces() const { return _totalNumberOfPieces; }
  int PiecesDestroyed() const { return _piecesDestroyed; }
  bool IsCleared() const { return _isCleared; }  // from OnBoardCleared until the next level
  int CurrentGlobalLevelIndex() const { return _currentGlobalLevelIndex; }
  void LogGridManagerState() const;

  // --- removal and win ---
  void OnPieceDestroyed(GridElements::Piece& piece) override;
  void RemovePieceThroughExit(GridElements::Piece& piece, GridElements::Exit& exit,
                              Callback<> onComplete) override;
  void RemovePieceFromPowerUp(GridElements::Piece& piece, PowerUpType powerUp) override;

  // --- blocked board ---
  std::vector<PieceAndExit> GetAllPiecesThatCanFitExit() const;
  std::vector<PieceAndExit> GetAllPiecesThatCarryingPieceCanFitExit() const;
  bool HasGates() const;  // that have shut an exit
  void OpenGates();
  void WayOutWasShown() { _wayOutWasShown = true; }  // once a board

  // --- power-ups: the callback runs when the tap is accepted, before the effect ---
  void StartPowerUpHammer(Callback<> onPowerUpFinished);
  void StartPowerUpMagnet(Callback<> onPowerUpFinished);
  void StartPowerUpBomb(Callback<> onPowerUpFinished);
  void CancelPowerUpMode();
  int GetNumberOfApplicablePieces(PowerUpType powerUp) const;
  void DebugStartHammer(GridElements::Piece& selectedPiece);

  // --- lightning: hits like the hammer, but the player doesn't aim it ---
  // Any piece without which the level can still be won; nullptr when none is known to be harmless.
  Engine::Task<Ref<GridElements::Piece>> ChooseLightningTarget();
  void StartLightning(GridElements::Piece& target);

 private:
  // --- building ---
  void RequireTemplates(const LevelDataScriptable& level) const;
  Engine::SceneObject& MakeGroup(const char* name);
  Engine::SceneObject& Place(const Engine::ObjectTemplate& what, Cell position, Engine::SceneObject& parent,
                             std::string name, float depth);
  template <class T>
  T& Spawn(const Engine::ObjectTemplate& what, Cell position, Engine::SceneObject& parent, std::string name,
           float depth = 0) {
    return Place(what, position, parent, std::move(name), depth).template Need<T>();
  }
  void SpawnWalls(const Grid::GridManager& recordGrid);
  void SpawnEdges(const Grid::GridManager& recordGrid);
  void SpawnColoredGates();
  void SpawnCrates(const Grid::GridManager& recordGrid);
  void SpawnPieces();
  void SpawnExits();
  void SpawnFloor();
  GridElements::Piece& SpawnPiece(const PieceConfiguration& configuration);

  // --- removal, crates, blocked board, power-ups ---
  void RemovePieceFromDictionary(GridElements::Piece& piece, GridElements::Exit* exit,
                                 bool alsoSpawnCarriedPiece);
  void AnnounceIfCleared();
  std::vector<RemainingColor> GetRemainingElementColorsOnTheBoard() const;
  void OnCrateDestroyed(GridElements::Crate& crateDestroyed);
  std::vector<Ref<GridElements::Piece>> GetPiecesThatMayLeave() const;
  void TellWhenStuck(GridElements::Piece& piece);
  void CheckForLockedBoard();
  bool IsBoardLocked() const;
  void EnterBlockedState();
  void ExitBlockedState();
  void EnterPowerUpMode(PowerUpType powerUp, void (LevelController::*start)(GridElements::Piece&, Cell),
                        Callback<> onPowerUpFinished);
  void StartHammer(GridElements::Piece& selectedPiece, Cell cell);
  void Strike(const Ref<GridElements::Piece>& piece, const Ref<IHammerEffect>& effect);
  void StartMagnet(GridElements::Piece& selectedPiece, Cell cell);
  void StartBomb(GridElements::Piece& selectedPiece, Cell cell);
  void ExitPowerUpMode();
  bool IsOnBoard(const Ref<GridElements::Piece>& piece) const;
  void Hit(const Ref<GridElements::Piece>& piece, PowerUpType powerUp);
  void DestroyPieceAndSpawnNewOne(const GridElements::Piece& selectedPiece, Cell cell,
                                  const CellList& structuredCells);

  Ref<Movement::PieceInputManager> _pieceInputManager;
  std::shared_ptr<Grid::GridManager> _gridManager;
  Vector3 _gridOrigin;
  std::shared_ptr<LevelDataScriptable> _levelDataScriptable;
  Ref<Engine::SceneObject> _levelGrid;  // everything that the board shows
  Ref<Engine::SceneObject> _piecesParent;
  std::vector<Ref<GridElements::Piece>> _piecesDictionary;  // in the order of appearing
  std::vector<Ref<GridElements::Exit>> _exitsDictionary;
  std::vector<Ref<GridElements::Crate>> _cratesDictionary;
  std::vector<PieceConfiguration> _piecesCoveredByCrates;
  std::vector<Ref<Grid::IElementBase>> _levelBounds;
  Collectables _startingCollectables;
  Ref<Engine::Camera> _gameplayCamera;
  std::shared_ptr<const VNTheme> _currentTheme;
  Callback<> _onPowerUpFinished;
  float _pieceMoveSpeed = 0;
  int _piecesRemoved = 0;        // these two without blockers
  int _piecesDestroyed = 0;      // follows when their animations end
  int _totalNumberOfPieces = 0;  // to win
  int _currentGlobalLevelIndex = 0;
  bool _hasAllItsPieces = false;
  bool _isCleared = false;
  bool _inBlockedState = false;
  bool _wayOutWasShown = false;
};

}  // namespace RUV::Core
