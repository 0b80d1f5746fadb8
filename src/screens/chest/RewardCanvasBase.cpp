/*
 * Runs the frame that presentations share. BeginPresentation waits its turn, bans the
 * advertisement, clears what was left and shows the canvas; EndPresentation lifts the ban and
 * clears again. Both go through the virtual StopAll, so a subclass resets its own widgets there.
 */
#include "screens/chest/RewardCanvasBase.h"

#include "ads/AdVisibilityBanManager.h"
#include "engine/flow/Waits.h"

namespace Screens {

using Ads::AdVisibilityBanManager;
using Quillon::QZAdType;

Engine::Task<void> RewardCanvasBase::BeginPresentation() {
  while (_presenting)
    co_await Engine::NextFrame(DestroyToken());
  // Set with no wait after the check, so that of several waiting calls only one gets in.
  _presenting = true;
  AdVisibilityBanManager::AddBan(QZAdType::MediumRect, _mrecBan);
  StopAll();
  parentCanvas->SetEnabled(true);
  circlesParticleSystem->Play();
}

void RewardCanvasBase::EndPresentation() {
  // After destruction the widgets that StopAll resets must not be touched.
  if (IsDestroyed()) return;
  _presenting = false;
  AdVisibilityBanManager::RemoveBan(QZAdType::MediumRect, _mrecBan);
  StopAll();
}

void RewardCanvasBase::StopAll() {
  parentCanvas->SetEnabled(false);
  parentCanvasGroup->blocksTouches = parentCanvasGroup->interactable = false;
  _canMoveToNextAnimation = false;
  for (const Emitters& emitters :
       {Emitters{circlesParticleSystem}, idleParticleSystems, burstParticleSystems}) {
    for (const auto& emitter : emitters) {
      emitter->Stop();
      emitter->Clear();
    }
  }
}

Engine::Task<void> RewardCanvasBase::PassGate() {
  co_await Engine::Until([this] { return _canMoveToNextAnimation; }, DestroyToken());
  _canMoveToNextAnimation = false;
}

void RewardCanvasBase::PlayAll(const Emitters& emitters) {
  for (const auto& emitter : emitters)
    emitter->Play();
}

}  // namespace Screens
