#pragma once

#include <memory>
#include <vector>

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "presentation/audio/GameAudioClip.h"
#include "puzzle/BoardViews.h"

namespace Puzzle {
struct ColorEffectsDatabase;
}

namespace Puzzle {

class ExplosionShake;

// The magnet that rises below the board, lifts pieces and pulls them to its poles, one after the other.
class MagnetEffectController final : public Engine::Component, public RUV::Core::IMagnetEffect {
 public:
  using Pieces = std::vector<Engine::Ref<RUV::Core::GridElements::Piece>>;

  Presentation::GameAudioClip audioClip;
  Engine::Ref<Engine::SceneObject> magnetEffectParent;  // inactive between uses
  Engine::Vector3 offsetPosition;                       // from the middle of the board's lower edge
  Engine::Ref<Engine::ParticleEmitter> electrifiedEffect, leftImpact, rightImpact;
  Engine::Ref<Engine::SceneObject> leftPole, rightPole, magnet;
  Engine::Ref<ExplosionShake> impactShake;
  std::shared_ptr<const ColorEffectsDatabase> colorEffectsDatabase;
  std::vector<Engine::Ref<Engine::ParticleEmitter>> particlesToColor;

  // Seconds and world units.
  float liftAmount = 2;
  float liftDelay = 0;
  float liftDuration = 0.3f;
  float floatDuration = 2;
  float floatAmplitude = 0.5f;
  float moveSpeed = 0.3f;  // how long a piece flies

  void OnCreate() override;

  void SetMagnetPosition(Engine::Vector3 position) override;
  // While another pull is under way that one ends at once.
  void PlayMagnetEffect(Engine::Callback<> onDestroyMoment, const Pieces& pieces) override;
  void ResetMagnet() override;
  void ColorParticles(ElementColor elementColor);

 private:
  void AttractObjects(const Pieces& targets);
  void Attract(const Engine::Ref<RUV::Core::GridElements::Piece>& piece, int index, float stagger);
  void Finish();

  Engine::Tween _sequence;
  Engine::Callback<> _destroyPieces;
  Engine::Vector3 _restScale, _restAngles;
};

}  // namespace Puzzle
