/*
 * Shows how far the puzzle has come and leads to the gifts still ahead. SetUpView sets everything
 * from a count; during a placing run the machine calls its two halves apart, so that the number
 * moves before the gift buttons do.
 */
#include "liveops/jigsaw/JigsawHeader.h"

#include "engine/values/Format.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/views/RewardBox.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

void JigsawHeader::OnCreate() {
  for (int tier = 1; tier <= std::ssize(giftButtons); ++tier)
    giftButtons[tier - 1]->onClick.Add(this, [this, tier] { ShowTierRewards(tier); });
  infoButton->onClick.Add(this, [this] { controller->ShowInfoView(false); });
}

void JigsawHeader::SetUpView(int claimedPieces) {
  ShowProgress(claimedPieces);
  ToggleGiftButtons(claimedPieces);
}

void JigsawHeader::ShowProgress(int claimedPieces) {
  sliderImg->fillAmount = static_cast<float>(claimedPieces) / JigsawTiers::MAX_PIECES;
  bannerText->text = Engine::Text::Format("{0}/{1}", claimedPieces, JigsawTiers::MAX_PIECES);
}

void JigsawHeader::ToggleGiftButtons(int claimedPieces) {
  const int reached = JigsawTiers::GetNextRewardIndex(claimedPieces);
  for (int tier = 1; const auto& button : giftButtons)
    button->Object().SetActive(tier++ > reached && controller->GetCastProperties().willHaveRewards);
}

void JigsawHeader::UpdateTimer() {
  using Brisoka::Localization::Core::LocalizationController;
  timerText->text = controller->IsFinished() ? LocalizationController::Get("lwk_jigsaw_finished", "Finished")
                                             : controller->TimeRemainingString;
}

void JigsawHeader::ShowTierRewards(int tier) {
  rewardsObj->Show(controller->GetCastProperties().GetRewardsBaseOnTierIndex(tier),
                   giftButtons[tier - 1]->Box());
}

}  // namespace LiveOps
