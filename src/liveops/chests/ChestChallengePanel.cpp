/*
 * Fills one popup for either of two chests and keeps the medium rectangle ad banned while it is
 * open. EnablePanel adds the ban and shows the part that fits the key; Close hides the panel and
 * then lifts the ban.
 */
#include "liveops/chests/ChestChallengePanel.h"

#include "ads/AdVisibilityBanManager.h"
#include "engine/values/Format.h"
#include "metagame/challenges/IChestDataManager.h"
#include "metagame/inventory/ConstantsLWK.h"

namespace LiveOps {

using Ads::AdVisibilityBanManager;

void ChestChallengePanel::OnCreate() {
  PanelWithBackground::OnCreate();
  for (const auto& button : {closeButton, continueButton})
    button->onClick.Add(this, &ChestChallengePanel::Close);
}

void ChestChallengePanel::EnablePanel(
    const std::pair<std::string, Metagame::IChestDataManager*>& keyAndChest) {
  const auto& [key, chest] = keyAndChest;
  EndMotions();  // a closing that is still under way lifts its ban first
  AdVisibilityBanManager::AddBan(Quillon::QZAdType::MediumRect, _mrecVisibilityBan);
  // The panel is used again for another chest, so both parts are hidden before one is shown. A key
  // that matches neither leaves both hidden, while the panel still opens.
  starChestParent->SetActive(false);
  levelChestParent->SetActive(false);
  if (key == Metagame::ConstantsLWK::STAR_CHEST_KEY) ShowStarChest(*chest);
  if (key == Metagame::ConstantsLWK::LEVEL_CHEST_KEY) ShowLevelChest(*chest);
  ShowPanel(AnimationDuration);
}

void ChestChallengePanel::ShowStarChest(const Metagame::IChestDataManager& chest) {
  title->SetLocalizationKey(StarChestTitle);
  starChestProgressText->text =
      Engine::Text::Format(CollectedAmountFormat, chest.CurrentValue(), chest.RequiredValue());
  starChestProgressBarImage->fillAmount = chest.Fill();
  starChestParent->SetActive(true);
}

void ChestChallengePanel::ShowLevelChest(const Metagame::IChestDataManager& chest) {
  title->SetLocalizationKey(LevelChestTitle);
  // The text names what is left: with 7 of 10 done it says 3.
  levelChestDescription->SetLocalizationKey(LevelChestDescriptionKey, LevelChestDescriptionFallback,
                                            {std::to_string(chest.RequiredValue() - chest.CurrentValue())});
  levelChestParent->SetActive(true);
}

void ChestChallengePanel::Close() {
  // The ban is lifted in the callback and not at the tap, so it lasts through the closing
  // animation.
  HidePanel(
      {this,
       [this] { AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::MediumRect, _mrecVisibilityBan); }},
      AnimationDuration);
}

}  // namespace LiveOps
