/*
 * Redraws the main panel from the controller's tiers: the gems still missing, and a row for each
 * chest.
 */
#include "liveops/gems/GemChallengeViewMain.h"

#include "engine/values/Format.h"
#include "liveops/gems/GemChallengeController.h"

namespace LiveOps {

void GemChallengeViewMain::UpdateMainPanel() {
  const auto& gems = Controller<GemChallengeController>();
  const auto current = gems.CurrentTier();
  howManyLeftText->SetLocalizationKey(HowManyLeftKey, HowManyLeftFallback,
                                      {std::to_string(current ? current->Missing() : 0)});
  bool reached = true;
  for (auto row = rows.begin(); const GemTier& tier : gems.Tiers()) {
    row->fillBar->fillAmount = tier.Fill();
    // Yields the previous tier's claimed flag, so bars show up to the first unclaimed chest: with
    // only bronze claimed, bronze and silver show and gold is hidden.
    row->fillBar->Object().SetActive(std::exchange(reached, tier.claimed));
    row->count->text = Engine::Text::Format("{0}/{1}", tier.gems, tier.chest.requiredGems);
    row->image->SetActive(!tier.claimed);
    row->claimedMark->SetActive(tier.claimed);
    ++row;
  }
}

}  // namespace LiveOps
