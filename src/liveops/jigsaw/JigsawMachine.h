#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "engine/flow/Task.h"
#include "engine/objects/Component.h"

namespace LiveOps {

class JigsawBoard;
class JigsawController;
class JigsawHeader;

// Only testers choose another than the normal one.
enum class PlacingSpeed { Fixed = 0, Normal = 1, TwoSeconds = 2 };

// Makes a puzzle, takes the pieces that levels bring, and places them one by one.
class JigsawMachine final : public Engine::Component {
 public:
  Engine::Ref<JigsawController> jigsawController;
  Engine::Ref<JigsawHeader> header;
  Engine::Ref<JigsawBoard> board;
  Engine::Ref<Engine::SceneObject> placingPiecesBlocker;
  Engine::Ref<Engine::ParticleEmitter> celebration;

  void Initialise();
  void LoadData();  // board and header from the record
  void GenerateNewPieces(int size);
  void EarnAPiece(int amount);

  void PlaceAPiece();  // all that are available; one run at a time
  bool IsPlacing() const;
  // How long a piece falls while `available` of a run's pieces are left.
  static float GetAnimSpeeds(PlacingSpeed mode, int available, int piecesInRun);

 private:
  Engine::Routine PlacingRun();
  void PlaceOne(float seconds);
  Engine::Task<void> CheckForReward();
};

}  // namespace LiveOps
