#pragma once

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Tween.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps {

// Where a token fell into the water; it goes back to its pool by itself.
class RiverAdventureDeathSplash final : public Engine::Component {
 public:
  Engine::Ref<Engine::ParticleEmitter> myParticleSystem;

  void OnEnable() override {
    if (_life.IsActive()) return Object().SetActive(false);  // the river was closed and is opened again
    myParticleSystem->Play();
    _life = Engine::Sequence().Target(this).Unscaled().AppendInterval(3).OnComplete(
        this, [this] { Loomwick::LWKPoolManager::Scripts::PoolManager::Return(*this); });
  }
  void OnDisable() override { myParticleSystem->Stop(); }

 private:
  Engine::Tween _life;
};

}  // namespace LiveOps
