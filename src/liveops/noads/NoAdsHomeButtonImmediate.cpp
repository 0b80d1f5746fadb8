#include "liveops/noads/NoAdsHomeButtonImmediate.h"

#include "framework/Debug.h"
#include "liveops/noads/NoAdsController.h"
#include "liveops/sales/OfferButton.h"
#include "presentation/audio/LwkAudioManager.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

void NoAdsHomeButtonImmediate::OnClick() {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  const Store::IMarket* market = Store::MarketManager::ReadyMarket();
  if (!market || !CanButtonAction()) return;
  const Metagame::SaleItem& offer = NoAdsProperties::piecesDetails().noAd;
  if (!market->FindQnProductInfo(offer.productId))
    return Quillon::Debug::LogError("[QHXLOGGER] no product id for no ads");
  OfferButton::Take(offer, NoAdsController::StoreType, *this,
                    {this, [this] { ChallengeController->OnComplete(); }});
}

}  // namespace LiveOps
