#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "liveops/weekly/WeeklyRewardContent.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The week's picture, the tier that is being filled, and the whole ladder.
class WeeklyChallengeViewMain final : public ChallengeMainPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title;
  Engine::Ref<Engine::Button> infoButton;
  Engine::Ref<Engine::Picture> challengeImage, challengeBanner, collectableImage, fillBar;
  Engine::Ref<Engine::Label> collectedAmountText;
  Engine::Ref<Engine::Rectangle> currentRewardParent;
  Engine::Ref<Engine::ScrollView> scrollRect;  // its content holds the rows, the first at the bottom
  Engine::ObjectTemplate weeklyRewardPrefab;

  void UpdateBannerImages();                // as soon as the theme is loaded
  void SetupInProgressView(bool recreate);  // otherwise the rows only change their state
  const std::vector<Engine::Ref<WeeklyRewardContent>>& Rows() const { return _rewardContents; }

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  void OnAfterClose() override;

 private:
  void ShowTheme();
  void FillLadder(int currentTier);
  Engine::Routine SnapToCenter(Engine::Ref<WeeklyRewardContent> row);

  std::vector<Engine::Ref<WeeklyRewardContent>> _rewardContents;  // by tier; kept from showing to showing
};

}  // namespace LiveOps
