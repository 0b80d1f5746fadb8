#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "puzzle/Words.h"

namespace RUV::Core {

class PieceExitEffects;

// Runs the exit animations, any number at once.
class PieceExitController : public Engine::Component {
 public:
  Engine::ObjectTemplate pieceExitEffectsPrefab;

  // `duration`: of the slide alone, in seconds.
  void ExitPiece(GridElements::Piece& piece, GridElements::Exit& exit, float duration,
                 Callback<> onAnimationComplete, Engine::SceneObject& effectParent);
  // Stops them all. Their pieces don't report their end.
  void Reset();

 private:
  void DestroyTheEffect(PieceExitEffects& effect);

  std::vector<Ref<PieceExitEffects>> _pieceExitEffects;
};

}  // namespace RUV::Core
