/*
 * Sells the plain removal on a click: the sound plays even when nothing follows, then the market
 * must be ready, the button free to act and the offer sellable before the purchase starts. Only
 * the purchase callback completes the challenge.
 */
#include "liveops/noads/NoAdsHomeButtonImmediate.h"

#include "framework/Debug.h"
#include "liveops/noads/NoAdsController.h"
#include "liveops/sales/OfferButton.h"
#include "presentation/audio/LwkAudioManager.h"
#include "store/market/MarketManager.h"

namespace LiveOps {

void NoAdsHomeButtonImmediate::OnClick() {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  if (!Store::MarketManager::ReadyMarket() || !CanButtonAction()) return;
  const Metagame::SaleItem& offer = NoAdsProperties::piecesDetails().noAd;
  if (!NoAdsController::Sells(offer)) return Quillon::Debug::LogError("[QHXLOGGER] no product id for no ads");
  OfferButton::Take(offer, NoAdsController::StoreType, *this,
                    {this, [this] { ChallengeController->OnComplete(); }});
}

}  // namespace LiveOps
