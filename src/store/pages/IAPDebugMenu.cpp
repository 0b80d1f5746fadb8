/*
 * Builds a debug page that shows the market's state and products and offers buttons to buy,
 * restore and reset. The page comes in two stages: RebuildPage lays down the entries that don't
 * need a ready market, and TryToInitializeMarketMenu adds the products once there is one. A
 * reported purchase or a market-ready signal clears the page and starts both stages again. A
 * restore puts its own listeners on the market for as long as it lasts.
 */
#include "store/pages/IAPDebugMenu.h"

#include <fmt/format.h>

#include "core/utilities/ColorUtilities.h"
#include "engine/base/EnumName.h"
#include "engine/storage/Json.h"
#include "framework/native/Native.h"
#include "framework/popups/NativePopups.h"
#include "store/catalog/StoreModule.h"
#include "store/market/MarketManager.h"
#include "store/market/PlatformMarket.h"
#include "store/market/ProductExtensions.h"

namespace Quillon::Modules::IAP {

using Engine::EnumName;
using QuillonCore::Utilities::ColorUtilities;
using Store::MarketManager;

namespace {

constexpr const char* NoManager = "MarketManager is NULL";

// Uses the manager without a test, so callers make sure first that there is one.
Store::IMarket& TheMarket() {
  return MarketManager::Instance()->Market();
}

// Null both when there is no manager and when the market is of another type, so callers need one
// test for the two cases.
Store::PlatformMarket* ThePlatformMarket() {
  return MarketManager::Instance() ? dynamic_cast<Store::PlatformMarket*>(&TheMarket()) : nullptr;
}

}  // namespace

void IAPDebugMenu::RebuildPage() {
  ClearPage();
  AddText("Status", GetStatus);
  AddText("Inventory", GetInventoryInfo);
  AddButton<&IAPDebugMenu::RebuildPage>("Rebuild Page");
  if (!Native::IsIos()) AddButton<&IAPDebugMenu::ApplyNonConsumables>("Apply Non Consumable Purchases");
  AddButton<&IAPDebugMenu::ResetPurchases>("Reset Purchases");
  AddButton<&IAPDebugMenu::RestorePurchasedProducts>("Restore Purchased Products");
  // ClearPage took the product entries away too; resetting the flag lets the next Update add them
  // again.
  _marketMenuInitialized = false;
}

void IAPDebugMenu::TryToInitializeMarketMenu() {
  Store::IMarket* market = MarketManager::ReadyMarket();
  // Update calls this again and again, so it returns until a market is ready and, after that, for
  // as long as the product entries are in place.
  if (_marketMenuInitialized || !market) return;
  _marketMenuInitialized = true;
  // Either signal leads to a rebuild, which resets the flag, so the product lists below are read
  // afresh from the market.
  market->OnPurchasedProductSuccess.AddOnce(this, &IAPDebugMenu::OnPurchasedProduct);
  market->OnMarketReady.AddOnce(this, &IAPDebugMenu::RebuildPage);

  for (const std::string& id : market->AvailableProductNames()) {
    // The id is captured by value because the control outlives this loop. The product is looked up
    // by that id when the text is asked for, not now.
    AddText(id, [id] { return GetNativeProductInfo(id); });
    AddButton("Purchase\n" + id, [id] { TheMarket().PurchaseProduct(id); });
  }
  // An unavailable product gets a fixed red text with its type and no purchase button.
  for (const auto& product : market->UnavailableProducts())
    AddText(product->ProductId, ColorUtilities::ToRed(EnumName(product->ProductType) + " - Unavailable"));
  AddText("Time Now", [] { return Engine::DateTime::Now().ToString({}, Engine::Culture::Invariant()); });
  AddLongText("Available Products", [] { return DumpProducts(TheMarket().AvailableProducts()); });
  AddLongText("Unavailable Products", [] { return DumpProducts(TheMarket().UnavailableProducts()); });
  AddLongText("Lifetime Purchases", FormatPurchases);
}

// --- buttons ---

void IAPDebugMenu::ApplyNonConsumables() {
  Store::StoreModule::Instance()->ApplyPurchasedNonConsumables();
}

void IAPDebugMenu::ResetPurchases() {
  // Only a PlatformMarket is asked to forget its purchases; with another market, or without a
  // manager, the button does nothing.
  if (auto* market = ThePlatformMarket()) market->ForgetPurchases();
}

void IAPDebugMenu::RestorePurchasedProducts() {
  if (!MarketManager::Instance()) return NativePopups::Notify(NoManager);
  // The listeners go on before the restore starts, so an answer that comes during the call is
  // still heard. EndRestore takes the same three off, and one added here needs its removal there.
  TheMarket().OnRestoreProductsSuccess.AddOnce(this, &IAPDebugMenu::EndRestore);
  TheMarket().OnRestoreProductsFailure.AddOnce(this, &IAPDebugMenu::OnRestoreFailed);
  TheMarket().OnPurchasedProductSuccess.AddOnce(this, &IAPDebugMenu::OnRestored);
  TheMarket().RestorePurchasedProducts();
}

void IAPDebugMenu::OnRestored(const Purchase& purchase, bool isRestore) {
  // The same signal reaches OnPurchasedProduct, which ignores the flag. Here the flag limits the
  // notice to products brought back by a restore.
  if (isRestore) NativePopups::Notify("Restored Product", purchase.ProductId, "Close", nullptr);
}

void IAPDebugMenu::OnRestoreFailed(const std::string& error) {
  NativePopups::Notify("Error restoring products: " + error);
  EndRestore();
}

// Success arrives here directly and failure by way of OnRestoreFailed, so neither outcome leaves a
// restore listener behind to show notices later.
void IAPDebugMenu::EndRestore() {
  TheMarket().OnRestoreProductsSuccess.Remove(this, &IAPDebugMenu::EndRestore);
  TheMarket().OnRestoreProductsFailure.Remove(this, &IAPDebugMenu::OnRestoreFailed);
  TheMarket().OnPurchasedProductSuccess.Remove(this, &IAPDebugMenu::OnRestored);
}

// --- texts ---

std::string IAPDebugMenu::GetStatus() {
  if (!MarketManager::Instance()) return NoManager;
  const Store::IMarket& market = TheMarket();
  // Applied to a reference of a polymorphic type, typeid gives the type of the actual object, so
  // the text names the concrete market and not the interface.
  return Engine::Json::TypeName(typeid(market)) + " is " + EnumName(market.Status());
}

std::string IAPDebugMenu::GetInventoryInfo() {
  if (!MarketManager::Instance()) return NoManager;
  const std::size_t invalid = TheMarket().UnavailableProducts().size();
  // The middle part is empty when nothing is invalid: 5 available products, 0 unavailable and 2
  // purchases give "Products 5", two spaces, then "Purchased 2".
  return fmt::format("Products {} {} Purchased {}", TheMarket().AvailableProducts().size(),
                     invalid == 0 ? "" : ColorUtilities::ToRed("Invalid " + std::to_string(invalid)),
                     TheMarket().Purchases().size());
}

// The answer grows with what is known: a yellow note for an id the market can't find, the bare
// type outside a PlatformMarket, and otherwise the type with the price. A subscription also gets a
// mark for active or not active between the two.
std::string IAPDebugMenu::GetNativeProductInfo(const std::string& productId) {
  const auto* product = TheMarket().FindQnProductInfo(productId);
  if (!product) return ColorUtilities::ToYellow("is not Native");
  std::string type = EnumName(product->ProductType);
  if (!ThePlatformMarket()) return type;
  if (product->IsSubscription()) {
    type += TheMarket().IsSubscriptionActive(productId) ? ColorUtilities::ToGreen("-ACTIVE")
                                                        : ColorUtilities::ToYellow("-NOT_ACTIVE");
  }
  return type + " " + product->CurrencySymbol + product->LocalizedPrice.ToString();
}

std::string IAPDebugMenu::DumpProducts(const Store::Core::Products& products) {
  std::string text;
  for (const auto& product : products)
    text += " - " + Store::ProductExtensions::DumpInfo(*product) + "\n";
  // Each product adds at least a dash and a line break, so the text is empty only when the list
  // is.
  return text.empty() ? "None" : text;
}

std::string IAPDebugMenu::FormatPurchases() {
  std::string text;
  // This is the lifetime record from the manager's memento holder, a different list from the
  // market's Purchases(), which GetInventoryInfo counts.
  for (const auto& [productId, time] : MarketManager::Instance()->MarketMementoHolder().LifetimePurchases())
    text += fmt::format("Bought: {} \n |---- on: {}\n", productId, time.ToString());
  return text.empty() ? "None" : text;
}

}  // namespace Quillon::Modules::IAP
