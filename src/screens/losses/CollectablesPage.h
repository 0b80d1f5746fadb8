#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Layout.h"
#include "screens/economy/ICollectableUI.h"
#include "screens/losses/IWhatYouWillLosePage.h"

namespace Screens {

// The tokens of this attempt; where there is room, the stars and the life in front of them.
class CollectablesPage final : public Engine::Component, public IWhatYouWillLosePage {
 public:
  int priority = 2;
  bool costsALife = true;  // unless the player has no end of them
  Engine::Ref<Engine::HorizontalLayout> collectablesParent;
  Engine::ObjectTemplate collectableUIPrefab, collectableGroupUIPrefab;

  int Priority() const override { return priority; }
  Engine::SceneObject& PageObject() const override { return Object(); }
  bool CanBeShown() const override { return true; }
  void Setup(const Collectables& collectables) override;
  void OnAfterPageShow() override;
  void OnBeforePageHide() override;
  void SetActive(bool active) override { Object().SetActive(active); }

 private:
  static constexpr std::size_t MostViews = 4;

  Engine::SceneObject& AddSingle(const Engine::Image& icon, int amount);
  void AddGroup(const Collectables& group);

  std::vector<Engine::Ref<Screens::ICollectableUI>> _views;
};

}  // namespace Screens
