/*
 * Waits for the board to report that it is stuck, then stops the game and shows a panel with up to
 * three ways on: open the gates, restart by way of an interstitial, or simply continue.
 */
#include "play/WayOutOffer.h"

#include "ads/InterstitialMediator.h"
#include "analytics/Analytics.h"
#include "metagame/DataManager.h"
#include "puzzle/LevelController.h"

namespace Play {

using Engine::Callback;
using Metagame::DataManager;

void WayOutOffer::OnStart() {
  board->OnBoardBlocked.Add(this, [] { Analytics::Analytics::SendLevelBlockedEvent(); });
  board->OnStuck.Add(this, &WayOutOffer::Offer);
}

void WayOutOffer::Offer() {
  if (!_settings.metallicGates) return;
  board->WayOutWasShown();
  DataManager::Get()->ManualRestartTransition();
  const Callback<> goOn([] { DataManager::Get()->ManualContinueGame(); });
  const Callback<> openGates(this, [this, goOn] {
    board->OpenGates();
    goOn();
  });
  const Callback<> restart([] {
    Ads::InterstitialMediator::ShowInterstitial([] { DataManager::Get()->OpenLevel(true); },
                                                Ads::InterstitialShowEvent::NewGame, {});
  });
  // Without gates the revive callback stays empty, which RuvLockOutRevivePanel takes as having no
  // video to offer.
  panel->Show(board->HasGates() ? openGates : Callback<>(), restart, true, goOn);
}

}  // namespace Play
