/*
 * Gives a piece the controller for its screws, along with the two templates that it needs: a
 * container of screw pictures and a puff of dust. Both templates are made once, on first use, and
 * shared by all pieces.
 */
#include "puzzle/look/PieceScrews.h"

#include "engine/draw/ParticleEmitter.h"
#include "puzzle/look/Labels.h"
#include "puzzle/screws/PieceScrewsController.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::ObjectTemplate;
using Engine::SceneObject;

namespace {

const ObjectTemplate& ContainerTemplate() {
  static const ObjectTemplate container("Screws", [](SceneObject& root) {
    auto& screws = root.Add<PieceCellScrewContainer>();
    for (auto& slot : screws.spriteRenderers) {
      // Every slot of the container gets a renderer but no image yet; which screw it shows depends
      // on a colour that isn't known here.
      slot = AddPicture(root, "Screw", "");
    }
  });
  return container;
}

const ObjectTemplate& PuffTemplate() {
  static const ObjectTemplate puff("Puff", [](SceneObject& root) {
    auto& dust = root.Add<Engine::ParticleEmitter>();
    dust.images = {Engine::Image::Load("board/smoke")};
    // The dust waits to be started instead of playing as soon as it is enabled.
    dust.playOnEnable = false;
    dust.sortingOrder = LabelOrder;
    dust.bursts = {{0, 8}};
    dust.duration = 0.1f;
    dust.life = {0.25f, 0.5f};
    dust.speed = {0.8f, 2};
    dust.drag = 3;
    dust.size = {0.16f, 0.3f};
    dust.endSize = 1.4f;
    dust.startColor = Color::Hex(0xffffff, 0.9f);
    dust.otherStartColor = Color::Hex(0xd6dcff, 0.9f);
  });
  return puff;
}

}  // namespace

void AddScrews(RUV::Core::GridElements::Piece& piece) {
  auto& screws = piece.Object().Add<PieceScrewsController>();
  screws.pieceScrewModelPrefab = ContainerTemplate();
  screws.puffEffectPrefab = PuffTemplate();
  // The piece keeps a reference to the controller, which sits on the piece's own object.
  piece.screwsController = screws;
}

}  // namespace Puzzle::Look
