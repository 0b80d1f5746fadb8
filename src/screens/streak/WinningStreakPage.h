#pragma once

#include <vector>

#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/losses/IWhatYouWillLosePage.h"
#include "screens/streak/CrownGiftView.h"
#include "screens/streak/ItemRewardAmountBasedOnStreak.h"

namespace Screens {

// The crown and the gifts that the wins so far were leading to.
class WinningStreakPage final : public Engine::Component, public IWhatYouWillLosePage {
 public:
  struct Crown {
    Engine::Image back, front;
    float yOffset = 0;
  };

  int priority = 3;
  std::vector<Crown> streakCrownImages;                        // from the first crown on
  Engine::Ref<Engine::Picture> streakCrown, streakCrownFront;  // the second is a child of the first
  std::vector<Engine::Ref<ItemRewardAmountBasedOnStreak>> streakItems;
  Engine::Ref<CrownGiftView> gift;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> caption;

  int Priority() const override { return priority; }
  Engine::SceneObject& PageObject() const override { return Object(); }
  bool CanBeShown() const override;
  void Setup(const Collectables& collectables) override;
  void OnAfterPageShow() override {}
  void OnBeforePageHide() override {}
  void SetActive(bool active) override { Object().SetActive(active); }

 private:
  void ShowCrown(int index) const;
};

}  // namespace Screens
