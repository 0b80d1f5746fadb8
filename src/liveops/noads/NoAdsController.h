#pragma once

#include <vector>

#include "liveops/ChallengeControllerOf.h"
#include "liveops/noads/NoAdsDataManager.h"
#include "liveops/noads/NoAdsProperties.h"
#include "store/shop/INoAdsOffer.h"

namespace LiveOps {

class NoAdsMachine;

// Sells the removal of advertisements. It has no window: it speaks up right after an interstitial, every
// twenty levels at most, and is over for good once the player has no advertisements.
class NoAdsController final
    : public ChallengeControllerOf<NoAdsController, NoAdsProperties, NoAdsDataManager>,
      public Store::INoAdsOffer {
 public:
  static constexpr const char* PropertiesMissing = "no ads Properties is null";
  static constexpr const char* AdBanReason = "No Ads";
  static constexpr const char* StoreType = "remove_ads";
  static constexpr int LevelsBetweenPopups = 20;

  static bool AreAdsBought();
  static bool Sells(const Metagame::SaleItem& offer);  // otherwise it isn't shown: it is never free

  std::vector<Engine::Ref<NoAdsMachine>> machines;  // the offer, on each of its panels

  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  void OnShowButtonClick() override;
  bool CanActivatorBeShown() const override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnComplete() override;
  void OnInterstitialBeforeResults() override { Data().SetInterstitialShown(true); }  // the offer's reason
  void DevelopmentReset() override;
  void DisableButtonsOnScreen() override;
  void EnableButtonsOnScreen(bool ignoreRestrictions = false) override;

  void Completed() override { OnComplete(); }
  void Activated() { EnableButtonsOnScreen(); }
  void OnActivatorShown();
  void UpdateProducts();

 private:
  void AddImmediateButtons(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results);
  Engine::Routine SetUpWhenStoreIsReady();
  bool Refuse(const std::string& reason) const;

  std::vector<Engine::Ref<ChallengeShowButton>> _immediateButtons;
  Engine::RoutineHandle _storeWait;
  bool _productsInitialised = false, _followsPurchases = false;
};

}  // namespace LiveOps
