/*
 * Wires the four sales into the event system at start. It registers the record type they share,
 * subscribes to purchases granted without an offer, and then adds each event with its templates.
 */
#include "liveops/sales/Register.h"

#include "liveops/endless/EndlessSaleProperties.h"
#include "liveops/endless/look/EndlessSaleLook.h"
#include "liveops/look/AddEvent.h"
#include "liveops/noads/NoAdsController.h"
#include "liveops/noads/look/NoAdsLook.h"
#include "liveops/pickone/PickOneSaleProperties.h"
#include "liveops/pickone/look/PickOneLook.h"
#include "liveops/puzzlesale/PuzzleSaleProperties.h"
#include "liveops/puzzlesale/look/PuzzleSaleLook.h"
#include "liveops/sales/SaleController.h"
#include "store/LwkMarket.h"

namespace LiveOps {

void RegisterSales() {
  // A SaleProperties refers to a plain DateChallengeProperties through DummyRCProperties, so the
  // base type is registered as a record in its own right.
  Engine::Records::Register<DateChallengeProperties>();
  // The handler is static and writes to the preferences, so it works before a controller exists.
  // Controllers subscribe to the same event in Initialise, and what they count is the list this
  // handler has written.
  Store::LwkMarket::OnGrantedWithoutOffer().Add(&SaleController::NoteLateDelivery);

  // Of the four, this one alone lists a view and has no gallery date.
  AddEvent<NoAdsProperties>({.name = "NoAds",
                             .templates = {{"NoAdsController", Look::BuildNoAdsController},
                                           {"NoAdsButton", Look::BuildNoAdsButton},
                                           {"NoAdsImmediateButton", Look::BuildNoAdsImmediateButton}},
                             .views = {{"", [] { NoAdsController::Get()->OnActivatorShown(); }}}});
  // This and the next two follow one pattern. The template names are plain strings, which the
  // compiler doesn't check against the builders beside them.
  AddEvent<PickOneSaleProperties>({.name = "PickOne",
                                   .templates = {{"PickOneSaleController", Look::BuildPickOneController},
                                                 {"PickOneButton", Look::BuildPickOneButton}},
                                   .galleryDate = "2026-03-04T12:00"});
  AddEvent<EndlessSaleProperties>({.name = "EndlessSale",
                                   .templates = {{"EndlessSaleController", Look::BuildEndlessSaleController},
                                                 {"EndlessSaleButton", Look::BuildEndlessSaleButton}},
                                   .galleryDate = "2026-03-05T12:00"});
  AddEvent<PuzzleSaleProperties>({.name = "PuzzleSale",
                                  .templates = {{"PuzzleSaleController", Look::BuildPuzzleSaleController},
                                                {"PuzzleSaleButton", Look::BuildPuzzleSaleButton}},
                                  .galleryDate = "2026-03-06T12:00"});
}

}  // namespace LiveOps
