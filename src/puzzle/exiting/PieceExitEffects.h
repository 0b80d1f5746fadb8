#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "puzzle/Words.h"

namespace Engine {
class ParticleEmitter;
class PictureMask;
}  // namespace Engine

namespace RUV::Core {

// One piece on its way out: the exit sinks, the piece slides through and vanishes beyond it, the exit rises.
class PieceExitEffects : public Engine::Component {
 public:
  Ref<Engine::PictureMask> spriteMask;  // what lies on the piece shows only on the board's side of the exit
  Ref<Engine::ParticleEmitter> particles;

  void SetupAndRun(GridElements::Piece& piece, GridElements::Exit& exit, float duration,
                   Callback<> onAnimationComplete);
  void Reset();

 private:
  void CutOffBeyondExit();
  void PlaceParticles();
  void MovePieceThroughExit(float duration, Callback<> onAnimationComplete);

  Ref<GridElements::Piece> _piece;
  Ref<GridElements::Exit> _exit;
  Engine::Tween _exitSequence;
};

}  // namespace RUV::Core
