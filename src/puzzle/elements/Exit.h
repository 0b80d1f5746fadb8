#pragma once

#include "puzzle/ILevelController.h"
#include "puzzle/grid/GridElement.h"

namespace RUV::Core::GridElements {

// An opening in the border ring. Pieces of its colour leave through it unless a gate, ice or locks close it.
class Exit : public Grid::GridElement<ExitConfiguration> {
 public:
  // Run once, in order, when the exit rises after a piece went through it; then emptied.
  std::vector<Callback<>> OnExitAboutToMoveUp;

  // --- the parts of its object ---
  std::vector<Ref<Engine::PictureRenderer>> secondaryMeshRenderers;       // in the colour that comes next
  std::vector<Ref<Engine::SceneObject>> secondaryRenderersMiddleParents;  // sweep across when it changes
  Ref<Engine::SceneObject> metallicGatesParent, secondaryMeshRenderersParent, lockRenderer;
  std::vector<Ref<Engine::SceneObject>> metallicGates;  // the bars; x is their length
  Ref<Engine::WorldLabel> iceText, locksText;

  void Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                  Vector3 origin, const ExitConfiguration& exitConfig, const VNTheme& vnTheme);

  void ChangePrimaryMeshRendererColor(Engine::Color color, int textureIndex) override;
  GridObjectType GetGridObjectType() const override { return GridObjectType::Exit; }

  ExitTypes ExitType() const { return _configuration->exitType; }
  int ExitLength() const { return _configuration->length; }
  bool hasStar() const { return _configuration->hasStar; }
  int ColorCount() const { return static_cast<int>(_configuration->colorsList.size()); }
  bool HasBlockingLoop() const { return _configuration->exitHasBlockingLoop && !_disableMetallicGates; }
  bool IsBlockingLoopOn() const { return _isBlockingLoopOn; }

  // No closed gate, no ice, no lock.
  bool ExitIsAllowingPiecesToGoThrough() const;
  Vector3 GetCenterPositionOfExit() const;
  // The gate is gone for good.
  void DestroyMetallicGate();

 private:
  void OnElementIsRemovedFromBoard(Piece& pieceRemoved, Exit* exit);
  void OnElementIsRemovedAndBoardUpdated(Piece& pieceRemoved, Exit* exit,
                                         const std::vector<RemainingColor>& colorsLeftOnTheBoard);
  void CheckRemainingPiecesAndSwitchColors(bool sameExit, const std::vector<RemainingColor>& remainingColors);
  bool IsWanted(Puzzle::ElementColor color, const std::vector<RemainingColor>& remainingColors) const;
  // Now, or when the exit rises after the piece that is leaving through it.
  void Animate(bool sameExit, void (Exit::*animation)());
  void AnimateGate();
  void AnimateColorChange();
  void ShowGate();
  void ShowLocks();
  void ShowIce();
  void ShowNextColor();

  std::shared_ptr<Engine::Material> _plainMaterial, _iceMaterial;
  Puzzle::ElementColor _nextElementColor{};
  int _colorIndex = 0;
  bool _isBlockingLoopOn = false;
  bool _disableMetallicGates = false;
  int _iceLeft = 0;
  int _locksLeft = 0;
};

}  // namespace RUV::Core::GridElements
