/*
 * Shows one request as a card and pays for an answer to it. Setup hands over the request and two
 * callbacks, and UpdateView draws everything from that shared request. The card does not mark the
 * request itself: the help callback does, and the card then redraws.
 */
#include "screens/community/CommunityRequestView.h"

#include <numeric>

#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/time/AppTime.h"
#include "screens/community/Request.h"
#include "screens/flights/CoinsAnimationController.h"

namespace Screens {

using Metagame::ConstantsLWK;
using Metagame::DataManager;

void CommunityRequestView::OnCreate() {
  helpButton->onClick.Add(this, &CommunityRequestView::OnHelpButton);
  helpDisabledButton->onClick.Add(this, &CommunityRequestView::OnHelpDisabledButton);
}

void CommunityRequestView::Setup(std::shared_ptr<const LiveRequestsSystem::Request> request,
                                 Engine::Callback<> help, Engine::Callback<> refreshPage) {
  _activeRequest = std::move(request);
  _help = std::move(help);
  _refreshPage = std::move(refreshPage);
  UpdateView();
}

void CommunityRequestView::UpdateView() {
  const int responses = _activeRequest->GetTheNumberOfResponses();
  const std::string& name = _activeRequest->Name;
  username->SetText(name);
  // Adds up the name's characters and takes the remainder: "Al" is 65 + 108 = 173, which with 8
  // avatars gives index 5. The list must not be empty, and changing its size gives names other
  // pictures.
  avatar->image = avatars[std::accumulate(name.begin(), name.end(), 0u) % avatars.size()];
  percentageText->SetText(std::to_string(responses) + "/" + std::to_string(maxHelp));
  // The casts keep the fraction: 2 of 5 fills 0.4, where whole numbers would give 0.
  fillerImage->fillAmount = Engine::Clamp01(float(responses) / float(maxHelp));
  helpButton->Object().SetActive(!_activeRequest->UserResponded);
  helpDisabledButton->Object().SetActive(_activeRequest->UserResponded);
}

void CommunityRequestView::OnHelpButton() {
  if (!Metagame::AppTime::Get().OnlineTimeConnected()) return _refreshPage();
  PayCoin();
  _help();
  // Has to follow the callback, which sets UserResponded; only then do the two buttons change
  // places.
  UpdateView();
}

// The coin is the player's at once, whatever becomes of its flight; the counter hears of it when it lands.
void CommunityRequestView::PayCoin() {
  DataManager::Get()->GetInventoryManager().ChangeInventoryItemAmount(ConstantsLWK::COINS_KEY, 1, false);
  const Engine::Callback<> announce(
      [] { DataManager::Get()->InvokeItemChangedEvent(ConstantsLWK::COINS_KEY); });
  CoinsAnimationController::Instance()
      ->AnimateCoinsEarned(Presentation::RewardsScreenOrigin::Home, coinSpawn->Position(), 1, announce, {},
                           true)
      .Detach();
}

}  // namespace Screens
