#pragma once

#include "engine/ui/Label.h"
#include "play/BoardDriver.h"

namespace Engine {
class ParticleEmitter;
}

namespace Play {

// One built-in level after the other: a short celebration follows a win, then comes the next. R begins anew.
class BoardGame : public BoardDriver {
 public:
  int firstLevel = 1;
  Engine::Ref<Engine::Label> levelNumber;
  Engine::Ref<Engine::Label> cheer;  // seen after a win
  Engine::Ref<Engine::ParticleEmitter> confetti;

  int Level() const { return _level; }
  void OpenLevel(int level);  // beyond the last one they begin again

  void OnStart() override;
  void Update() override;

 private:
  void OnLevelFinished(bool won);
  void OnPieceRemoved(RUV::Core::GridElements::Piece& piece, RUV::Core::GridElements::Exit* exit);
  Engine::Routine CelebrateAndGoOn();

  int _level = 0;
  Engine::RoutineHandle _celebration;
};

}  // namespace Play
