/*
 * Paints an exit from its current fields: main colour, gate bars, lock and ice counters, and the
 * colour that comes next. The Show methods set their look at once. AnimateGate tweens the bars to
 * the same widths that ShowGate sets, and AnimateColorChange widens the secondary band before the
 * main colour is taken over.
 */
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/motion/Moves.h"
#include "puzzle/elements/Exit.h"

namespace RUV::Core::GridElements {
namespace {

enum ExitTexture { PlainExitTexture = 0, StarExitTexture = 2 };

constexpr float OpenGate = 0.3f, ClosedGate = 1;

}  // namespace

void Exit::ChangePrimaryMeshRendererColor(Engine::Color color, int) {
  // The texture argument is ignored, since the star alone decides: a caller that passes
  // PlainExitTexture still gets the star texture on a starred exit.
  GridElement::ChangePrimaryMeshRendererColor(color, hasStar() ? StarExitTexture : PlainExitTexture);
  for (const auto& bar : MeshRenderers)
    bar->outlineColor = color;  // white would be lost on the tray's rim
}

Vector3 Exit::GetCenterPositionOfExit() const {
  Vector3 sum;
  int count = 0;
  for (const auto& renderer : MeshRenderers) {
    if (renderer->Object().IsActive()) {
      sum += renderer->Object().Position();
      ++count;
    }
  }
  // With no active renderer there is nothing to average, so the exit's own position stands in.
  return count > 0 ? sum / static_cast<float>(count) : Object().Position();
}

void Exit::ShowGate() {
  metallicGatesParent->SetActive(HasBlockingLoop());
  for (const auto& bar : metallicGates) {
    const Vector3 scale = bar->LocalScale();
    bar->SetLocalScale({_isBlockingLoopOn ? ClosedGate : OpenGate, scale.y, scale.z});
  }
}

void Exit::AnimateGate() {
  for (const auto& bar : metallicGates) {
    Engine::KillTweens(bar);
    Engine::ScaleX(*bar, _isBlockingLoopOn ? ClosedGate : OpenGate, 0.3f);
  }
}

void Exit::ShowLocks() {
  lockRenderer->SetActive(_locksLeft > 0);
  locksText->text = std::to_string(_locksLeft);
}

void Exit::ShowIce() {
  iceText->text = std::to_string(_iceLeft);
  iceText->Object().SetActive(_iceLeft > 0);
  for (const auto& renderer : MeshRenderers) {
    renderer->material = _iceLeft > 0 ? _iceMaterial : _plainMaterial;
  }
}

void Exit::ShowNextColor() {
  Utilities::ChangeMeshRendererColorAndTexture(Utilities::GetGridElementColor(_nextElementColor, 1),
                                               PlainExitTexture, secondaryMeshRenderers);
}

void Exit::AnimateColorChange() {
  // Grows by half a unit for each further cell: length 1 gives 0.25, length 3 gives 2 * 0.5 + 0.25
  // = 1.25.
  const float across = static_cast<float>(ExitLength() - 1) * 0.5f + 0.25f;
  for (const auto& band : secondaryRenderersMiddleParents) {
    Engine::KillTweens(band);
    band->SetActive(true);
    band->SetLocalScale({0, 1, 1});
    // The main colour switches only when the band has reached its full width, and the band is
    // hidden after that.
    Engine::ScaleX(*band, across, 0.5f).OnComplete(this, [this, band] {
      ChangePrimaryMeshRendererColor(Utilities::GetGridElementColor(ElementColor(), 1), PlainExitTexture);
      ShowNextColor();
      band->SetActive(false);
    });
  }
}

}  // namespace RUV::Core::GridElements
