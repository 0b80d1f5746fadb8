/*
 * Deals a piece's screws out over its cells and plays their removal. PutScrewsOnPiece makes a
 * container for each cell that gets screws and joins the slots it answers into one list, whose
 * indices RemoveScrewFromPiece takes. A removed screw leaves that list first and lives on in its
 * animation, which destroys the object at its end. Running animations stay listed so that
 * KillAllScrewAnimations can stop them.
 */
#include "puzzle/screws/PieceScrewsController.h"

#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Moves.h"
#include "puzzle/elements/PieceCell.h"

namespace Puzzle {

using Engine::Ease;

void PieceScrewsController::PutScrewsOnPiece(const Cells& pieceCells,
                                             const std::vector<PieceScrewModel>& screws,
                                             const ScrewSpriteLibrary& screwsLibrary) {
  if (pieceCells.empty() || screws.empty()) {
    Engine::Log::Warning("Missing piece cells or screws!");
    return;
  }
  // Only reached with something to put on: an empty call leaves the former screws as they are.
  for (const auto& former : std::exchange(_containers, {})) {
    if (former) {
      Engine::Destroy(&former->Object());
    }
  }
  _screws.clear();
  std::span<const PieceScrewModel> left(screws);
  for (std::size_t i = 0; i < pieceCells.size(); ++i) {
    // The remainder goes to the first cells, one each: five screws on three cells give 2, 2 and 1.
    const std::size_t share =
        screws.size() / pieceCells.size() + (i < screws.size() % pieceCells.size() ? 1 : 0);
    if (share == 0) {
      break;  // the first cells take what there is
    }
    auto& container =
        Engine::Instantiate<PieceCellScrewContainer>(pieceScrewModelPrefab, &pieceCells[i]->Object());
    _containers.emplace_back(container);
    const auto shown = container.ApplyScrews(left.first(share), screwsLibrary);
    _screws.insert(_screws.end(), shown.begin(), shown.end());
    left = left.subspan(share);
  }
}

void PieceScrewsController::RemoveScrewFromPiece(int index) {
  if (index < 0 || index >= static_cast<int>(_screws.size())) {
    throw Engine::OutOfRangeError("index");
  }
  const auto screw = _screws[static_cast<std::size_t>(index)];
  _screws.erase(_screws.begin() + index);
  AnimateRemoval(screw);
}

void PieceScrewsController::AnimateRemoval(const Engine::Ref<Engine::PictureRenderer>& screw) {
  Engine::SceneObject& object = screw->Object();
  const auto fade = Engine::Animate(
      screw.Get(), [sprite = screw.Get()] { return sprite->color.a; },
      [sprite = screw.Get()](float alpha) { sprite->color.a = alpha; }, 0, 0.15f);
  const Engine::Tween removal = Engine::Sequence().Target(this);
  // The puff comes first, then spin and lift start together; the fade waits for the 0.6 seconds of
  // the spin.
  removal.AppendCallback(this, [this, screw] { Puff(*screw); })
      .Append(Engine::Rotate(object, object.LocalAngles() + Engine::Vector3{0, 0, 360}, 0.6f))
      .Join(Engine::MoveZ(object, object.Position().z - 1, 0.3f).Ease(Ease::OutSine))
      .Append(fade.Ease(Ease::OutSine))
      .AppendCallback([screw] { Engine::Destroy(&screw->Object()); })
      .OnKill(this, [this] {
        std::erase_if(_activeScrewSequences, [](const auto& removal) { return !removal.IsActive(); });
      });
  _activeScrewSequences.push_back(removal);
}

void PieceScrewsController::Puff(const Engine::PictureRenderer& screw) {
  const auto bounds = screw.WorldBounds();
  const float depth = screw.Object().Position().z;
  const Engine::Vector2 center = bounds ? bounds->Center().XY() : screw.Object().Position().XY();
  auto& puff = Engine::Instantiate(puffEffectPrefab, {center, depth}).Need<Engine::ParticleEmitter>();
  puff.Play();
  // Long enough for a particle born at the last moment to live out its life.
  Engine::Destroy(&puff.Object(), puff.duration + puff.life.to);
}

void PieceScrewsController::KillAllScrewAnimations() {
  // The list is emptied before the kills, because OnKill erases from `_activeScrewSequences` and
  // would upset a loop running over it.
  for (const Engine::Tween& removal : std::exchange(_activeScrewSequences, {})) {
    removal.Kill();
  }
}

}  // namespace Puzzle
