#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "presentation/shared/IPanelStateListener.h"

namespace LiveOps {

// An event's strip below the booster panel; LoomwickView::AddFooterToBoosterPanel makes it.
template <class T>
class AChallengeFooter : public Engine::Component, public Presentation::IPanelStateListener {
 public:
  Engine::Ref<T> ChallengeController;

  virtual void Initialize(T& controller) { ChallengeController = controller; }

  void AfterShowPanel() override {}
  void BeforeClosePanel() override {}
  void AfterClosePanel() override {}
};

}  // namespace LiveOps
