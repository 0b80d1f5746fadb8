#pragma once

#include <span>
#include <vector>

#include "puzzle/Words.h"
#include "puzzle/levels/LevelDataScriptable.h"
#include "puzzle/levels/PiecePlacement.h"

namespace RUV::Core {

// The puzzle's rules and the helpers that its elements share; one source file a topic.
class Utilities {
 public:
  // --- cell lists (UtilitiesCells.cpp) ---
  static CellRect GetStructureRect(std::span<const Cell> structure);  // KeyNotFoundError for an empty list
  static CellList GetStructureCellsInPosition(Cell elementPosition, std::span<const Cell> structure);
  static CellList GetExitDerivedStructure(ExitTypes exitType, int length);
  static CellList GetObstacleDerivedStructure(ObstacleType obstacleType, int length);
  static CellList GetInGameObstacleDerivedStructure() { return {Cell{}}; }
  static CellList GetInGameObstacleDerivedStructure(int length, ObstacleType obstacleType, float scale);
  // |value| + 0.25 to the nearest whole number, halves to the even one, with the sign put back.
  static int CustomRound(float value);

  // --- level variants (UtilitiesVariants.cpp) ---
  // Fills `clone` with copies of the original's elements, mirrored as asked. A positive seed permutes the
  // colours.
  static void CreateLevelVariant(const LevelDataScriptable& original, LevelDataScriptable& clone,
                                 bool invertHorizontal, bool invertVertical, int colorSeed);
  static Cell InvertPosition(Cell position, bool invertHorizontal, bool invertVertical, Cell gridSize);
  static ExitTypes InvertExitType(ExitTypes exitType, bool invertHorizontal, bool invertVertical);
  static Cell InvertExitPosition(ExitTypes newExitType, int length, Cell position, bool invertHorizontal,
                                 bool invertVertical, Cell gridSize);
  static PiecePlacement InvertShapeRotationAndPosition(PieceShape shape, PieceRotation rotation,
                                                       Cell piecePosition, bool invertHorizontal,
                                                       bool invertVertical, Cell gridSize, bool isPiece);

  // --- what a level uses, and where the progression goes on (UtilitiesProgression.cpp) ---
  static GameMechanicType GetLevelMechanics(const LevelDataScriptable& levelScriptable);
  static void AddMechanic(GameMechanicType& current, GameMechanicType toAdd) { current = current | toAdd; }
  // The index of a 1-based level number; past the end the levels from `wrapStart` on repeat.
  static int GetWrappedLevelIndex(int lvlNumber, int wrapStart, int levelsCount);

  // One step towards an exit of that side, and on through it.
  static Cell StepTowards(ExitTypes exitType);

  // --- the exit rule and the fit tests of the blocked board (UtilitiesExits.cpp) ---
  static bool CheckIfPieceCanExit(const GridElements::Piece& piece, const CellList& occupiedCells,
                                  const GridElements::Exit& exit, const Grid::GridManager& gridManager);
  static bool PieceCanFitsExit(const GridElements::Piece& piece, const GridElements::Exit& exit);
  static bool CarryingPieceCanFitExit(const GridElements::Piece& piece, const GridElements::Exit& exit);

  // --- tile rules (UtilitiesTiles.cpp): does the neighbour's cell (none off the board) satisfy the asked
  // state? ---
  static bool CheckRuleForObstacle(int neighborIntState, const Grid::GridCell* cell, Cell initialPosition);
  static bool CheckRuleForCrates(int neighborIntState, const Grid::GridCell* cell, Cell initialPosition);
  // For a cell of a level's record: no piece can ever stand there.
  static bool IsOffTheField(const Grid::GridCell* cell);

  // --- colours and renderers (UtilitiesColors.cpp) ---
  static Puzzle::VnqPiecesPalette& Palette();  // of the whole game
  static Engine::Color GetGridElementColor(Puzzle::ElementColor color, float alpha);
  static void ChangeMeshRendererColorAndTexture(Engine::Color color, int textureIndex,
                                                std::span<const Ref<Engine::PictureRenderer>> meshRenderers);
  static std::vector<Ref<Engine::PictureRenderer>> GetRenderersBelow(Engine::SceneObject& parent);
  // The sprite flies off towards the camera, fades and is destroyed.
  static void DetachAndAnimateSecondaryRenderer(Engine::SceneObject& renderer);

 private:
  static void RandomizeColorsInLevel(LevelDataScriptable& level, int colorSeed);
  static bool CorridorCheck(const GridElements::Piece& piece, const CellList& occupiedCells,
                            const GridElements::Exit& exit, const Grid::GridManager& gridManager);
  static CellList GetExitFacingCells(const CellList& occupiedCells, ExitTypes exitType);
  static bool IsCorridorClear(const GridElements::Piece& piece, Cell startCell, const CellList& occupiedCells,
                              const GridElements::Exit& exit, const Grid::GridManager& gridManager);
  static bool IsCellFreeOrOccupiedByPiece(const GridElements::Piece& piece, Cell corridorCell,
                                          const CellList& occupiedCells,
                                          const Grid::GridManager& gridManager);
};

}  // namespace RUV::Core
