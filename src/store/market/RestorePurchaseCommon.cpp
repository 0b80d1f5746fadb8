/*
 * Runs one restore of past purchases at a time, from the click to the closing notice. The click
 * stores the caller's callbacks and texts in a single shared request, and the market's success or
 * failure signal then ends that request. Ending it reports that the wait is over and shows a
 * notice, whose button leads to the success or the failure callback.
 */
#include "store/market/RestorePurchaseCommon.h"

#include <algorithm>
#include <memory>

#include "ads/VipHelper.h"
#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "framework/popups/NativePopups.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "presentation/localization/LocalizationController.h"
#include "store/catalog/Packs.h"
#include "store/market/MarketManager.h"

namespace Store {

using Texts = Brisoka::Localization::Core::LocalizationController;

namespace {

// Its listeners on the market end with it.
struct RestoreRequest final : Engine::Mortal {
  Engine::Callback<> onFinish, onSuccess, onFail;
  RestoreWords words;
};

// Null means that no restore is under way; a filled slot is what makes a second click return
// false.
Engine::RunLocal<std::unique_ptr<RestoreRequest>> restoreRequest;

std::string Say(const RestoreWords::Text& text) {
  return Texts::Get(text.first, text.second);
}

// Whatever a purchase can bring again, a line each; what is used up can't come back.
std::string WhatHasComeBack() {
  const auto inventory = Quillon::Inventory::Instance();
  // The inventory may be null and is asked first. The market's purchases are searched after it, so
  // a pack that removes ads counts even when the inventory has no such item.
  const bool hasNoAds = (inventory && Quillon::InventoryAdsExtension::HasNoAdsItem(*inventory)) ||
                        std::ranges::any_of(MarketManager::Instance()->Market().Purchases(),
                                            Packs::RemovesAds, &Purchase::ProductId);
  std::string goods;
  if (Ads::VipHelper::IsVipActive()) goods += "\n" + Texts::Get("qn_market_restored_vip");
  if (hasNoAds) goods += "\n" + Texts::Get("qn_market_restored_no_ads");
  return goods;
}

void EndRestoreRequest(bool restored) {
  // Needs a request in the slot. Moving it out empties the slot before any callback runs, so a
  // callback may start a new restore, while the local owner keeps the callbacks and texts alive to
  // the end of this function.
  const auto request = std::move(*restoreRequest);
  request->onFinish();
  const auto notify = [&](const std::string& title, const std::string& message,
                          const Engine::Callback<>& onOk) {
    Quillon::NativePopups::Notify(title, message, Say(request->words.ok), onOk);
  };
  if (!restored) return notify(Say(request->words.failTitle), Say(request->words.fail), request->onFail);
  // A restore that worked but left nothing to name gets its own notice below, and still counts as
  // a success for the caller.
  if (const std::string goods = WhatHasComeBack(); !goods.empty())
    return notify(Say(request->words.successTitle), Say(request->words.success) + goods, request->onSuccess);
  notify(Texts::Get("qn_market_restore_nothing_title", "Nothing to restore"),
         Texts::Get("qn_market_restore_nothing"), request->onSuccess);
}

}  // namespace

bool RestorePurchaseCommon::RestorePurchasesClicked(Action onFinishRestoreProcessAction,
                                                    Action onSuccessfulRestore, Action onFailRestore,
                                                    const RestoreWords& words) {
  if (*restoreRequest) {
    Quillon::Debug::LogWarning(
        "Already waiting for callback from previous restore purchases action. Ignoring new request.");
    return false;
  }
  *restoreRequest = std::make_unique<RestoreRequest>();
  RestoreRequest* request = restoreRequest->get();
  request->onFinish = std::move(onFinishRestoreProcessAction);
  request->onSuccess = std::move(onSuccessfulRestore);
  request->onFail = std::move(onFailRestore);
  request->words = words;

  const auto manager = MarketManager::Instance();
  // With no manager nobody would ever answer, so the request ends as failed at once. The result is
  // still true, because the request was accepted and its callbacks are used.
  if (!manager) {
    EndRestoreRequest(false);
    return true;
  }
  ICanRestorePurchases& market = manager->Market();
  // Both listeners are in place before the restore starts, so an answer given during that call
  // isn't lost.
  market.OnRestoreProductsSuccess.Add(request, [] { EndRestoreRequest(true); });
  market.OnRestoreProductsFailure.Add(request, [](const std::string&) { EndRestoreRequest(false); });
  // A market that answers at once ends the request inside this call, so `request` must not be used
  // after it.
  market.RestorePurchasedProducts();
  return true;
}

}  // namespace Store
