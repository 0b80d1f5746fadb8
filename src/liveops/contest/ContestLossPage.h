#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "screens/losses/IWhatYouWillLosePage.h"

namespace LiveOps {

// A running race, among what giving up a level would cost.
class ContestLossPage : public Engine::Component, public Screens::IWhatYouWillLosePage {
 public:
  int priority = 1;

  int Priority() const final { return priority; }
  Engine::SceneObject& PageObject() const final { return Object(); }
  void Setup(const Collectables&) override {}
  void OnAfterPageShow() final {}
  void OnBeforePageHide() final {}
  void SetActive(bool active) final { Object().SetActive(active); }
};

}  // namespace LiveOps
