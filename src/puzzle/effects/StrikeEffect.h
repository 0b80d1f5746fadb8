#pragma once

#include <memory>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "presentation/audio/GameAudioClip.h"
#include "puzzle/levels/Vocabulary.h"

namespace Puzzle {
struct ColorEffectsDatabase;
}

namespace Puzzle {

class ExecuteActionOnAnimationAlert;
class ExplosionShake;

// What hammer and bomb share: an animation at a place, in a piece's colour, which says when the blow falls.
class StrikeEffect : public Engine::Component {
 public:
  Presentation::GameAudioClip audioClip;
  Engine::Ref<Engine::SceneObject> effectParent;  // inactive between uses
  Engine::Ref<ExecuteActionOnAnimationAlert> executeActionOnAnimationAlert;
  Engine::Ref<ExplosionShake> explosionShake;
  std::shared_ptr<const ColorEffectsDatabase> colorEffectsDatabase;
  Engine::Ref<Engine::ParticleEmitter> smokeParticles;
  std::vector<Engine::Ref<Engine::ParticleEmitter>> particlesToColor;

  void OnCreate() override;
  void ColorParticles(ElementColor elementColor);

 protected:
  // A blow that is still to fall falls at once.
  void Strike(ElementColor color, Engine::Vector3 position, Engine::Callback<> onDestroyMoment,
              Engine::SceneObject& shakeTarget);
  void Reset();
};

}  // namespace Puzzle
