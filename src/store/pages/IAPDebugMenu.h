/*
 * Declares a debug page that starts with its basic entries and uses Update to keep trying for the
 * product entries until a market is ready.
 */
#pragma once

#include "debug/menu/DebugMenuPage.h"
#include "store/market/IMarket.h"

namespace Quillon::Modules::IAP {

// The market: its state, its products with their prices, and what was ever bought.
class IAPDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "IAP"; }
  void OnStart() override { RebuildPage(); }
  void Update() override { TryToInitializeMarketMenu(); }

 private:
  void RebuildPage();
  void TryToInitializeMarketMenu();
  // Both arguments are ignored: a reported purchase, restored or not, can change several entries,
  // so the whole page is built again.
  void OnPurchasedProduct(const Purchase&, bool) { RebuildPage(); }

  static void ApplyNonConsumables();
  static void ResetPurchases();
  void RestorePurchasedProducts();
  void OnRestored(const Purchase& purchase, bool isRestore);
  void OnRestoreFailed(const std::string& error);
  void EndRestore();

  static std::string GetStatus();
  static std::string GetInventoryInfo();
  static std::string GetNativeProductInfo(const std::string& productId);
  static std::string DumpProducts(const Store::Core::Products& products);
  static std::string FormatPurchases();

  // True while the product entries are on the page. It must go back to false whenever the page is
  // cleared, or they would not return.
  bool _marketMenuInitialized = false;
};

}  // namespace Quillon::Modules::IAP
