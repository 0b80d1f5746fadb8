#pragma once

#include <string>
#include <vector>

#include "ads/AdVisibilityBan.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/flow/Task.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"

namespace Screens {

// What the full-screen presentations of rewards share: one runs at a time, amid glitter, with no
// advertisement over it, and waits at a gate for the player.
class RewardCanvasBase : public Engine::Component {
 public:
  using Emitters = std::vector<Engine::Ref<Engine::ParticleEmitter>>;

  Engine::Ref<Engine::Canvas> parentCanvas;
  Engine::Ref<Engine::Group> parentCanvasGroup;
  Engine::Ref<Engine::ParticleEmitter> circlesParticleSystem;
  Emitters idleParticleSystems, burstParticleSystems;

  bool IsPresenting() const { return _presenting; }

 protected:
  explicit RewardCanvasBase(std::string banName) : _mrecBan(std::move(banName)) {}

  Engine::Task<void> BeginPresentation();  // waits for the one before
  void EndPresentation();                  // also after a failure
  virtual void StopAll();

  void OpenGate() { _canMoveToNextAnimation = true; }
  Engine::Task<void> PassGate();  // closes it again
  static void PlayAll(const Emitters& emitters);

 private:
  Ads::AdVisibilityBan _mrecBan;
  bool _presenting = false, _canMoveToNextAnimation = false;
};

}  // namespace Screens
