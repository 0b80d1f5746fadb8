/*
 * Fills a bar by the number of claimed steps and shows the gifts of the current and later tiers.
 * An animated update moves the bar first and changes the gifts when it has arrived; a still one
 * does both at once.
 */
#include "liveops/renovation/RenovateHeader.h"

#include "engine/motion/Views.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "liveops/renovation/RenovateController.h"

namespace LiveOps {

void RenovateHeader::OnCreate() {
  // The capture copies the number before it is raised, so the first button keeps 1.
  for (int tier = 1; const auto& button : giftButtons)
    button->onClick.Add(this, [this, button, tier = tier++] { ShowTierRewards(*button, tier); });
}

void RenovateHeader::OnStart() {
  if (!Quillon::DeviceNotchUtility::HasTopNotch()) return;
  Engine::Rectangle& box = canvasGroup->Box();
  box.SetAnchoredPosition({box.AnchoredPosition().x, NotchedDevicesRewardsAnchoredPositionY});
}

void RenovateHeader::UpdateStill(const RenovateTierSaveData& currentTierOptions, bool animate,
                                 Engine::Callback<> callback) {
  // Four claimed steps give 3 / 15, a fifth of the bar; with none claimed the -1 is raised to 0.
  const auto claimed = std::ranges::count_if(currentTierOptions.stepData, &RenovateTierStepSaveData::claimed);
  // Without the opening step.
  const float target = std::max(0.f, static_cast<float>(claimed - 1) / TokenSteps);
  const int tier = currentTierOptions.tierNumber;
  _filling.Complete();
  if (!animate) {
    sliderImg->fillAmount = target;
    return ToggleGiftButtons(tier, false);
  }
  _filling = Engine::Fill(*sliderImg, target, 1).OnComplete(this, [this, callback, tier] {
    if (callback) callback();
    ToggleGiftButtons(tier, true);
  });
}

void RenovateHeader::ToggleGiftButtons(int tier, bool animate) {
  const bool hasGifts = RenovateController::Get()->GetCastProperties().willHaveRewards;
  // In tier 3 the first two gifts are gone, and the third remains if there are rewards.
  for (int giftTier = 1; const auto& button : giftButtons)
    button->Object().SetActive(giftTier++ >= tier && hasGifts);

  Engine::KillTweens(canvasGroup, true);
  canvasGroup->blocksTouches = tier > 0;
  // An animated update fades the header in with tier 1; in later tiers it leaves the alpha alone.
  if (!animate) {
    canvasGroup->alpha = tier > 0 ? 1 : 0;
  } else if (tier == 1) {
    Engine::Fade(*canvasGroup, 1, 1);
  }
}

void RenovateHeader::ShowTierRewards(const Engine::Button& button, int tier) {
  rewardsObj->Show(RenovateController::Get()->GetCastProperties().GetRewardsBaseOnTierIndex(tier),
                   button.Box());
}

}  // namespace LiveOps
