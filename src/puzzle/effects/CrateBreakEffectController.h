#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "presentation/audio/GameAudioClip.h"
#include "puzzle/BoardViews.h"

namespace Puzzle {

// Splinters where a crate broke, from a small store of effects. When all are flying only the sound is left.
class CrateBreakEffectController final : public Engine::Component, public RUV::Core::ICrateBreakEffect {
 public:
  static constexpr float SecondsInUse = 4;

  Presentation::GameAudioClip audioClip;
  Engine::Vector3 offset;
  std::vector<Engine::Ref<Engine::SceneObject>> breakEffects;

  void PlayCrateBreakEffect(Engine::Vector3 position) override;

 private:
  Engine::Routine PutBackLater(Engine::Ref<Engine::SceneObject> effect);
};

}  // namespace Puzzle
