#include "store/market/RestorePurchaseCommon.h"

#include <memory>

#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "framework/popups/NativePopups.h"
#include "presentation/localization/LocalizationController.h"
#include "store/market/MarketManager.h"

namespace Store {

namespace {

// Its listeners on the market end with it.
struct RestoreRequest final : Engine::Mortal {
  Engine::Callback<> onFinish, onSuccess, onFail;
};

Engine::RunLocal<std::unique_ptr<RestoreRequest>> restoreRequest;

void EndRestoreRequest(bool restored) {
  using Texts = Brisoka::Localization::Core::LocalizationController;
  const auto request = std::move(*restoreRequest);
  request->onFinish();
  const std::string ok = Texts::Get("qn_market_restore_ok", "OK");
  if (restored) {
    Quillon::NativePopups::Notify(Texts::Get("qn_market_restore_success_title", "Success"),
                                  Texts::Get("qn_market_restore_success_description", "Restore successful"),
                                  ok, request->onSuccess);
  } else {
    Quillon::NativePopups::Notify(Texts::Get("qn_market_restore_fail_title", "Fail"),
                                  Texts::Get("qn_market_restore_fail_description", "Restore Purchases Fail"),
                                  ok, request->onFail);
  }
}

}  // namespace

void RestorePurchaseCommon::RestorePurchasesClicked(Action onFinishRestoreProcessAction,
                                                    Action onSuccessfulRestore, Action onFailRestore) {
  if (*restoreRequest) {
    Quillon::Debug::LogWarning(
        "Already waiting for callback from previous restore purchases action. Ignoring new request.");
    return;
  }
  *restoreRequest = std::make_unique<RestoreRequest>();
  RestoreRequest* request = restoreRequest->get();
  request->onFinish = std::move(onFinishRestoreProcessAction);
  request->onSuccess = std::move(onSuccessfulRestore);
  request->onFail = std::move(onFailRestore);

  const auto manager = MarketManager::Instance();
  if (!manager) return EndRestoreRequest(false);
  ICanRestorePurchases& market = manager->Market();
  market.OnRestoreProductsSuccess.Add(request, [] { EndRestoreRequest(true); });
  market.OnRestoreProductsFailure.Add(request, [](const std::string&) { EndRestoreRequest(false); });
  market.RestorePurchasedProducts();
}

}  // namespace Store
