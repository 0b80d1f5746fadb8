/*
 * Runs the offer to remove advertisements, from the wait for the store to the purchase that ends
 * it. UpdateDateData starts a routine that waits for the store and then completes the offer,
 * switches it on or takes it off the screen; _productsInitialised tells the popup check whether
 * that has succeeded. The popup also needs the interstitial flag in Data() and a high enough
 * level, and OnActivatorShown resets both for the next round. Purchases noticed by the handlers
 * lead to OnComplete, which closes everything.
 */
#include "liveops/noads/NoAdsController.h"

#include <utility>

#include "ads/AdUnitAvailabilityController.h"
#include "engine/flow/Waits.h"
#include "liveops/noads/NoAdsMachine.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "metagame/DataManager.h"
#include "screens/LoomwickView.h"
#include "store/LwkMarket.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

using Metagame::DataManager;
using Screens::ButtonScreenManager;

bool NoAdsController::AreAdsBought() {
  return Ads::AdUnitAvailabilityController::IsAnyNoAdsItemPurchased();
}

// Given away, it would cost the makers their advertisements.
bool NoAdsController::Sells(const Metagame::SaleItem& offer) {
  const Store::IMarket* market = Store::MarketManager::ReadyMarket();
  // Without a ready market, a listed product or a pack that removes advertisements the answer is
  // no, and the offer stays off the screen.
  return market && market->FindAvailableProduct(offer.productId) && Store::Packs::RemovesAds(offer.productId);
}

// --- start ---

void NoAdsController::Initialise(ButtonScreenManager* home, ButtonScreenManager* results) {
  // Keeps a second call from adding the immediate buttons again. They are made before the base
  // class starts, so that switching buttons on or off from there reaches them too.
  if (Initialised) return;
  guardsFocus = true;
  AddImmediateButtons(home, results);
  BaseChallengeController::Initialise(home, results);
}

void NoAdsController::AddImmediateButtons(ButtonScreenManager* home, ButtonScreenManager* results) {
  const NoAdsProperties& properties = GetCastProperties();
  const auto view = Screens::LoomwickView::Get();
  const auto keep = [this](ChallengeShowButton* button, ButtonScreenManager& screen, int priority) {
    if (!button) return;  // the classic results have no room for any
    button->Initialise(*this, screen, priority);
    _immediateButtons.emplace_back(button);
  };
  if (home && properties.immediatelyHomeBuyButtonPrefab) {
    const Engine::Ref<ChallengeShowButton> button = view->AddButtonToHome<ChallengeShowButton>(
        properties.immediatelyHomeBuyButtonPrefab, properties.immediateBuyHomeButtonPlacement);
    keep(button, *home, properties.immediateBuyHomeButtonPriority);
  }
  if (results && properties.immediatelyBuyResultsButtonResultsPrefab) {
    keep(view->AddButtonToResults<ChallengeShowButton>(properties.immediatelyBuyResultsButtonResultsPrefab,
                                                       properties.immediateBuyButtonResultsPlacement),
         *results, properties.immediateBuyButtonResultsPriority);
  }
}

void NoAdsController::UpdateDateData() {
  // Until the new routine is through, CanActivatorBeShown refuses. The old wait is stopped first,
  // so that two routines don't set up the offer side by side when the catalogue changes during a
  // wait.
  _productsInitialised = false;
  _storeWait.Stop();
  _storeWait = StartRoutine(SetUpWhenStoreIsReady());
}

Engine::Routine NoAdsController::SetUpWhenStoreIsReady() {
  co_await Engine::Until(Store::StoreUtility::IsStoreReady);
  // Leaves _productsInitialised false, so a finished offer stays unavailable.
  if (AreAdsBought()) co_return OnComplete();
  const bool isSold = Sells(NoAdsProperties::piecesDetails().noAdWithCoins);
  // Being for sale is not enough for the buttons: ButtonsAreOn is set by OnActivatorShown, so they
  // return in a later setup only if the popup has been shown since the last completion or reset.
  const bool hasButtons = isSold && Data().GetButtonsAreOn();
  hasButtons ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
  isSold ? UpdateProducts() : CloseAllPanels(false);
  _productsInitialised = isSold;

  // A restore, or a purchase of an earlier run, may come at any time. An open panel ends the offer itself.
  if (std::exchange(_followsPurchases, true)) co_return;
  // Passed once per controller, since the exchange above returns from the second run on.
  // UpdateDateData is itself one of the handlers, so without that guard each change of the
  // catalogue would register all of them again.
  Store::Store::Instance()->OnCatalogueChanged.Add(this, &NoAdsController::UpdateDateData);
  Store::LwkMarket::OnOwnedAlready().Add(this, [this] {
    if (AreAdsBought()) OnComplete();
  });
  Store::IMarket& market = *Store::MarketManager::ReadyMarket();
  market.OnPurchasedProductSuccess.Add(this, [this](const Store::Purchase&, bool) {
    if (!IsVisible() && AreAdsBought()) OnComplete();
  });
}

void NoAdsController::UpdateProducts() {
  const Metagame::NoAdsSaleItems& offers = NoAdsProperties::piecesDetails();
  for (const auto& machine : machines)
    machine->SetupViewNoAdsWithCoins(offers.noAdWithCoins, offers.IsFullscreenRemoveUser());
}

// --- the popup ---

bool NoAdsController::CanActivatorBeShown() const {
  if (Data().isCompleted) return false;
  if (!_productsInitialised) {
    // An interstitial seen before the offer is ready is forgotten, not saved up: the popup then
    // has to wait for another one.
    Data().SetInterstitialShown(false);
    return false;
  }
  if (!Properties().isEnabled) return Refuse("is disabled from RC");
  if (IsOffline()) return Refuse("requires internet and we are not connected");
  // Shown at level 35, the popup sets the next level to 55. An interstitial at level 40 still sets
  // the flag, and the flag stays set, so the popup can come at 55 without a further interstitial.
  return Data().GetInterstitialShown() && DataManager::Get()->GlobalLevelIndex() >= Data().GetNextShowLevel();
}

bool NoAdsController::Refuse(const std::string& reason) const {
  LogEvent("challenge " + GetChallengeName() + " " + reason + " so didnt show");
  return false;
}

Presentation::IPopup* NoAdsController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  // The order matters: the check comes first, then the machines get the current offers, and only
  // then is the panel handed out. Nothing is marked as shown here; that waits for
  // OnActivatorShown.
  if (!CanActivatorBeShown()) return nullptr;
  UpdateProducts();
  LogEvent("will now show activator of " + GetChallengeName());
  return GetActivatorPanel();
}

void NoAdsController::OnActivatorShown() {
  // Activated switches the buttons on right away, while ButtonsAreOn lets SetUpWhenStoreIsReady
  // bring them back later.
  Activated();
  Data().SetButtonsAreOn(true);
  Data().SetInterstitialShown(false);
  Data().SetNextShowLevel(DataManager::Get()->GlobalLevelIndex() + LevelsBetweenPopups);
}

// --- buttons ---

void NoAdsController::OnShowButtonClick() {
  UpdateProducts();
  ShowMainPanel();
}

void NoAdsController::DisableButtonsOnScreen() {
  BaseChallengeController::DisableButtonsOnScreen();
  for (const auto& button : _immediateButtons)
    button->DisableOnScreen();
}

void NoAdsController::EnableButtonsOnScreen(bool ignoreRestrictions) {
  BaseChallengeController::EnableButtonsOnScreen(ignoreRestrictions);
  for (const auto& button : _immediateButtons)
    button->EnableOnScreen(ignoreRestrictions);
}

// --- the end ---

void NoAdsController::OnComplete() {
  // ButtonsAreOn keeps a later store setup from bringing the buttons back, and isCompleted makes
  // CanActivatorBeShown refuse. Several handlers can lead here, and a repeated call just sets the
  // same state again.
  Data().SetButtonsAreOn(false);
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  CloseAllPanels(false);
}

// A next level of 0 lifts the wait of twenty levels, but the popup still needs a new interstitial,
// as that flag is cleared too. UpdateDateData comes last so that the setup reads the reset data;
// if the advertisements are still bought, it completes the offer again.
void NoAdsController::DevelopmentReset() {
  DisableButtonsOnScreen();
  Data().SetIsCompleted(false);
  Data().SetNextShowLevel(0);
  Data().SetInterstitialShown(false);
  Data().SetButtonsAreOn(false);
  UpdateDateData();
}

}  // namespace LiveOps
