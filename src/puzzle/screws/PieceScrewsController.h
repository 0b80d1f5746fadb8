/*
 * Keeps two lists that part ways on removal: a screw leaves `_screws` at once, while its animation
 * stays in `_activeScrewSequences` until it is no longer active.
 */
#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "puzzle/elements/IPieceScrews.h"
#include "puzzle/screws/PieceCellScrewContainer.h"

namespace Puzzle {

// The screws that hold a piece, spread over its cells.
class PieceScrewsController final : public Engine::Component, public RUV::Core::GridElements::IPieceScrews {
 public:
  using Cells = std::vector<Engine::Ref<RUV::Core::GridElements::PieceCell>>;

  Engine::ObjectTemplate pieceScrewModelPrefab;  // a PieceCellScrewContainer
  Engine::ObjectTemplate puffEffectPrefab;       // a ParticleEmitter

  void PutScrewsOnPiece(const Cells& pieceCells, const std::vector<PieceScrewModel>& screws,
                        const ScrewSpriteLibrary& screwsLibrary) override;
  // Later screws move down by one: once index 1 of four is removed, the former index 2 answers to
  // 1. OutOfRangeError for an index outside the list.
  void RemoveScrewFromPiece(int index) override;
  void KillAllScrewAnimations() override;

  const PieceCellScrewContainer::Screws& Screws() const { return _screws; }
  int RunningRemovals() const { return static_cast<int>(_activeScrewSequences.size()); }

 private:
  void AnimateRemoval(const Engine::Ref<Engine::PictureRenderer>& screw);
  void Puff(const Engine::PictureRenderer& screw);

  // Kept so that the next set of screws can destroy the old containers first.
  std::vector<Engine::Ref<PieceCellScrewContainer>> _containers;
  PieceCellScrewContainer::Screws _screws;  // in the order of the piece's record
  std::vector<Engine::Tween> _activeScrewSequences;
};

}  // namespace Puzzle
