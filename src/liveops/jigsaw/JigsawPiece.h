#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "engine/ui/Picture.h"
#include "liveops/jigsaw/JigsawPieceData.h"

namespace LiveOps {

// A piece on the board, or the blank that waits for it. Pooled.
class JigsawPiece final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> face;
  Engine::Ref<Engine::Picture> glow;                    // may be absent
  Engine::Ref<Engine::ParticleEmitter> smokeParticles;  // may be absent

  void SetPieceData(const JigsawPieceData& data, int puzzleSize);  // takes its place in its parent
  const JigsawPieceData& Data() const { return _piece; }
  void Show(const Engine::Image& image);  // none: nothing is seen

  void Drop(float seconds);  // from above the board into its place
  void OnDisable() override;

 private:
  void Land();

  JigsawPieceData _piece;
};

}  // namespace LiveOps
