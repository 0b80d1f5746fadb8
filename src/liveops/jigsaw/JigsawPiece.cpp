/*
 * Sets a puzzle piece into its cell of the board and animates its arrival. SetPieceData comes
 * first, since Land picks the glow by the stored data. Drop's tween ends in Land, and Land's fade
 * ends in OnDisable, which brings the piece back to rest.
 */
#include "liveops/jigsaw/JigsawPiece.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "liveops/jigsaw/JigsawFaces.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using namespace Engine;

void JigsawPiece::SetPieceData(const JigsawPieceData& data, int puzzleSize) {
  _piece = data;
  const float cell = 1 / static_cast<float>(puzzleSize);
  // For size 10, X 0 and Y 0 the middle is (0.05, 0.95): Y counts from the top, anchors from the
  // bottom.
  const Vector2 middle{(static_cast<float>(data.X) + 0.5f) * cell,
                       1 - (static_cast<float>(data.Y) + 0.5f) * cell};
  Place place = Place::Fill();
  // A whole cell to each side makes the piece two cells wide, so neighbours overlap.
  place.anchorMin = middle - Vector2{cell, cell};
  place.anchorMax = middle + Vector2{cell, cell};
  Need<Rectangle>().Put(place);
}

void JigsawPiece::Show(const Image& image) {
  face->image = image;
  face->SetEnabled(static_cast<bool>(image));
}

void JigsawPiece::Drop(float seconds) {
  Scale(Object(), 1, seconds).From(3.f).Ease(Ease::InCirc).Unscaled().OnComplete(this, &JigsawPiece::Land);
}

void JigsawPiece::Land() {
  Presentation::LwkAudioManager::Get()->JigsawItemCollect();
  if (smokeParticles) smokeParticles->Object().SetActive(true);
  // Without a glow no fade runs, so the smoke object stays active until the piece is disabled.
  if (!glow) return;
  glow->image = JigsawFaces::GlowOf(_piece.MaskIndex);
  glow->Object().SetActive(true);
  Fade(*glow, 0, 0.75f).From(1.f).Ease(Ease::InQuad).Unscaled().OnComplete(this, &JigsawPiece::OnDisable);
}

// Serves both as the fade's end and as the component's own hook, so it must bear being run twice.
// A drop cut short leaves neither a tween nor a scale above 1 for the next use.
void JigsawPiece::OnDisable() {
  KillTweens(&Object());
  Object().SetLocalScale(1);
  if (smokeParticles) smokeParticles->Object().SetActive(false);
  if (!glow) return;
  KillTweens(glow);
  glow->Object().SetActive(false);
}

}  // namespace LiveOps
