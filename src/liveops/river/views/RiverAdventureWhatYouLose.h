#pragma once

#include "liveops/river/RiverAdventureDataManager.h"
#include "screens/losses/IWhatYouWillLosePage.h"

namespace LiveOps {

class RiverAdventureWhatYouLose final : public Engine::Component, public Screens::IWhatYouWillLosePage {
 public:
  int priority = 1;

  int Priority() const override { return priority; }
  Engine::SceneObject& PageObject() const override { return Object(); }
  bool CanBeShown() const override { return RiverAdventureDataManager::Get()->showWhatYouLose; }
  void Setup(const Collectables&) override {}
  void OnAfterPageShow() override {}
  void OnBeforePageHide() override {}
  void SetActive(bool active) override { Object().SetActive(active); }
};

}  // namespace LiveOps
