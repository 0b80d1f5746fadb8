/*
 * Carries a chest from its saved count to its opening and shows the count on a home and a results
 * button. Initialise loads the record, subscribes to the hub, then fetches the properties that
 * GetProperties and the buttons depend on. A win goes through Count and Save to the buttons, an
 * opening through Empty and Save. What a win adds and what an opening resets is left to the
 * subclass.
 */
#include "liveops/chests/ChestDataManager.h"

#include "engine/objects/Scenes.h"
#include "liveops/chests/ChestChallengePanel.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/progress/SavedRecords.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using namespace Metagame;

void ChestDataManager::Initialise() {
  Load();
  const auto hub = LoomwickEventsManager::Get();
  hub->OnLevelWonStarsEvent.Add(this, &ChestDataManager::OnLevelWon);
  // The level chest's size follows the level.
  hub->OnDataUpdatedFromCloudEvent.Add(this, [this](bool) { RefreshButtons(); });
  _properties = std::dynamic_pointer_cast<ChestChallengeProperties>(
      GameConfiguration::Get().GetChestChallengeProperties(Identifier()));
  if (_properties->isEnabled) AddButtons();
}

void ChestDataManager::AddButtons() {
  const auto view = Screens::LoomwickView::Get();
  const ChestChallengeProperties& chest = GetProperties();
  if (chest.homeButtonPrefab)
    _homeButton =
        view->AddButtonToHome<BaseChestHomeButton>(chest.homeButtonPrefab, chest.homeButtonPlacement);
  if (chest.resultsButtonPrefab && view->ResultsSupportsChallengeButtons())
    _resultsButton = view->AddButtonToResults<BaseChestHomeButton>(chest.resultsButtonPrefab,
                                                                   chest.resultsButtonPlacement);
  for (const auto& button : {_homeButton, _resultsButton}) {
    if (button) button->Initialize(*this);
  }
  // The first chest manager to get here makes the panel; the next one finds it in the scene and
  // adds none.
  if (panelPrefab && !Engine::Scenes::Find<ChestChallengePanel>())
    Engine::Instantiate(panelPrefab, &Object());
}

void ChestDataManager::Load() {
  const std::string text = Engine::Preferences::GetString(SaveKey());
  // This text holds no fields, so the data keeps its defaults, and the version 1 record is not
  // consulted either.
  if (text == "null") return;
  if (!text.empty()) return ChallengeDataManager::Load();
  if (const auto earlier = SavedRecords::Read<Metagame::ChestChallengeData>(Version1Key)) TakeOver(*earlier);
}

void ChestDataManager::OnLevelWon(int stars) {
  Count(stars);
  Save();
  if (_resultsButton) _resultsButton->UpdateChestValues(false);
  // Without a results button this passes false, which leaves the win for the home button to show.
  // With one, the subclass decides whether home shows it again.
  if (_homeButton) _homeButton->UpdateChestValues(_resultsButton && !HomeRepeatsTheResults());
}

Rewards ChestDataManager::DrawRewards() const {
  const ChestChallengeProperties& chest = GetProperties();
  Rewards rewards;
  if (!chest.coinsRewards.empty()) rewards.push_back(chest.GetRandomCoinsReward());
  if (!chest.powerUpsRewards.empty()) rewards.push_back(chest.GetRandomPowerUpReward());
  if (!chest.boostersRewards.empty() && GameFeatures::BoosterPanelEnabled())
    rewards.push_back(chest.GetRandomBoosterReward());
  return rewards;
}

// Draw the rewards before calling this: Empty moves the level chest's last opened level, which its
// DrawRewards reads.
void ChestDataManager::OnOpenChest() {
  Empty();
  Save();
  RefreshButtons();
}

void ChestDataManager::RefreshButtons() {
  for (const auto& button : {_homeButton, _resultsButton}) {
    if (button) button->UpdateChestValues(true);
  }
}

}  // namespace LiveOps
