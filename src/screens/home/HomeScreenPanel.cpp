#include "screens/home/HomeScreenPanel.h"

#include "kit/Basics.h"
#include "kit/Localize.h"
#include "metagame/DataManager.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/home/LoomwickView.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/rewards/BaseReward.h"

namespace Screens {

using Metagame::DataManager;

void HomeScreenPanel::Initialize() {
  playButton->onClick.Add([] { DataManager::Get()->OpenLevel(); });
  const auto hub = Metagame::LoomwickEventsManager::Get();
  hub->OnLevelOpeningEvent.Add(this, [this] { HidePanel(); });
  hub->OnUserProgressionLoaded.Add(this, [this](auto&) { EnablePanel(); });
  hub->OnInventoryChanged.Add(this, [this](auto&) { UpdateTopHudCoinsAndLives(); });
  Metagame::Listen(Metagame::HubChannels::Get().openHomeScreen, this, [this] { EnablePanel(); });
}

// LATER(home): the rest of this screen and its dispatch
void HomeScreenPanel::EnablePanel() {
  UpdateTopHudCoinsAndLives();
  Kit::Localize(Kit::LabelOf(*playButton), "lwk_booster_header_level",
                {std::to_string(DataManager::Get()->GlobalLevelIndex())});
  ShowPanel();
}

void HomeScreenPanel::ForceOpenPanel(Engine::Callback<> onBeforeOpen) {
  onBeforeOpen();
  EnablePanel();
}

void HomeScreenPanel::ForceClosePanel(Engine::Callback<> onBeforeClose, Engine::Callback<> onAfterClose,
                                      float hideSpeed) {
  onBeforeClose();
  HidePanel(onAfterClose, hideSpeed);
}

void HomeScreenPanel::OnClickMoreLivesPopup() {
  Metagame::LoomwickView::Get()->OpenGetMoreLivesPopup();
}

void HomeScreenPanel::UpdateTopHudCoinsAndLives() {
  lives->SetText(std::to_string(DataManager::Get()->LivesCount()));
  coins->SetText(std::to_string(DataManager::Get()->GetInventoryAmountOf(Metagame::ConstantsLWK::COINS_KEY)));
}

Engine::Task<void> HomeScreenPanel::OnReceiveRewardAnimation(std::vector<Metagame::BaseReward>, bool) {
  UpdateTopHudCoinsAndLives();  // LATER(home): after the flights of coins and boosters
  co_return;
}

}  // namespace Screens
