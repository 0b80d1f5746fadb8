/*
 * Sells through the platform's store: it submits the configured products, sorts the store's
 * answer, grants what the store delivers, and confirms a purchase only once its goods are granted
 * and flushed to disk. ProcessPurchase and the already-owned case of OnPurchaseFailed meet in
 * Deliver, which grants, tells listeners, answers the player's request and then confirms. A single
 * _request ties a purchase the player asked for to the store's later callback. Initialize comes
 * first, because buying and restoring are refused until the store has connected.
 */
#include "store/market/PlatformMarket.h"

#include <algorithm>

#include "engine/base/EnumName.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Component.h"
#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "store/market/GrantedTransactions.h"
#include "store/market/ProductConverter.h"
#include "store/market/ProductExtensions.h"

namespace Store {

using Platform::ProductKind;
using Platform::StoreProduct;
using Quillon::Debug;
using Quillon::ModuleStatus;

namespace {

// A listener that fails must not keep the others from hearing of it.
void LogMarketListenerFailure(std::exception_ptr error) {
  Debug::LogException(error, "PlatformMarket");
}

// The game was ended between saving the goods and telling the store.
bool IsUsedUp(const StoreProduct& product) {
  return product.kind == ProductKind::Consumable && GrantedTransactions::Contains(product.transactionId);
}

}  // namespace

// --- start ---

void PlatformMarket::Initialize(Engine::Component& host, const Core::Products& configuredProducts) {
  if (_status != ModuleStatus::WaitingInitialization) return;
  Debug::Log("[IAP] Initializing market.");
  // Set before the store is asked, so that an answer arriving within that call is not overwritten
  // afterwards.
  _status = ModuleStatus::Initializing;
  _configured = configuredProducts;

  std::vector<Platform::StoreService::Definition> definitions;
  for (const auto& product : _configured)
    definitions.push_back({product->ProductId, ProductExtensions::ToPluginProductType(product->ProductType)});
  host.StartRoutine(TimeOut());
  _store.Initialize(std::move(definitions), this);
}

Engine::Routine PlatformMarket::TimeOut() {
  co_await Engine::RealSeconds(TimeoutDuration);
  // The timer is not cancelled when the store answers; it wakes, finds another status and ends
  // quietly. A store that answers after the timeout still turns Error into Ready through
  // OnInitialized.
  if (_status != ModuleStatus::Initializing) co_return;
  Debug::Log("[IAP] Market initialization timed out.");
  _status = ModuleStatus::Error;
  OnMarketError.RaiseGuarded(LogMarketListenerFailure, "Market failed to initialize in given time.");
}

void PlatformMarket::OnInitialized() {
  _connected = true;
  Debug::Log("[IAP] Looping products available in store");
  // The lists are filled before the status becomes Ready, so listeners and ReadyMarket callers
  // find the products sorted.
  SortProducts();
  _status = ModuleStatus::Ready;
  OnMarketReady.RaiseGuarded(LogMarketListenerFailure);
}

void PlatformMarket::OnInitializeFailed(const std::string& reason, const std::string& message) {
  const std::string why = "Reason: " + reason + (message.empty() ? "" : ", message: " + message);
  Debug::LogWarning("[IAP] PlatformMarket failed to initialize. " + why);
  _status = ModuleStatus::Error;
  OnMarketError.RaiseGuarded(LogMarketListenerFailure, why);
}

// Receipts prove a payment, so they stay out of the log.
void PlatformMarket::SortProducts() {
  // The converter copies the list but shares the product objects, so prices written through it
  // show up in _configured too.
  const ProductConverter converter(_configured);
  _available.clear(), _unavailable.clear();  // a store may say twice that it is open
  std::string report = "[IAP] Retrieved Products:\n";
  for (const StoreProduct& storeProduct : _store.Products()) {
    const auto product = converter.PluginProductToQnProduct(storeProduct);
    // The store may list ids that are not configured; these are left out of both lists and of the
    // report.
    if (!product) continue;
    const std::string line =
        storeProduct.id + " - " + ProductExtensions::DumpInfo(*product) + ", " + storeProduct.transactionId;
    (storeProduct.available ? _available : _unavailable).push_back(product);
    report += storeProduct.available ? "Available: " + line + "\n" + LookAtReceipt(storeProduct, line) + "\n"
                                     : "Unavailable: " + line + "\n";
  }
  Debug::Log(report);
}

// Returns a line for the report, but also acts: an available subscription with a receipt is
// recorded as a purchase on the way.
std::string PlatformMarket::LookAtReceipt(const StoreProduct& product, const std::string& line) {
  if (product.receipt.empty()) return "No receipt for " + line;
  if (product.kind != ProductKind::Subscription) {
    Debug::LogWarning("[IAP] Product " + product.id + " has a receipt but is not a subscription.");
    return "Has receipt but is not subscription: " + line;
  }
  ProcessSubscription(product);
  return "[IAP] Ongoing subscription found: " + product.id + ". Processing.";
}

// --- what is known ---

void PlatformMarket::ProcessSubscription(const StoreProduct& product) {
  // Without subscription details the purchase is still recorded below, so HasPurchaseOf finds it
  // and IsSubscriptionActive can ask the store again later.
  if (const auto info = _store.SubscriptionOf(product.id)) {
    Debug::Log("[IAP] Processed subscription for " + product.id);
    SubscriptionInfos.push_back(*info);
  } else {
    Debug::Log("[IAP] Subscription Manager not available for " + product.id);
  }
  _purchases.push_back(ProductExtensions::ToPurchase(product));
}

bool PlatformMarket::HasPurchaseOf(const std::string& productId) const {
  return std::ranges::count(_purchases, productId, &Purchase::ProductId) > 0;
}

bool PlatformMarket::IsOwned(const std::string& productId) const {
  const auto product = _store.Find(productId);
  // Ownership rests on the receipt the store holds, not on _purchases, so consumables and
  // subscriptions give false here.
  return product && product->kind == ProductKind::NonConsumable && !product->receipt.empty();
}

bool PlatformMarket::IsSubscriptionActive(const std::string& productId) const {
  if (!HasPurchaseOf(productId)) return false;
  try {
    const auto info = _store.SubscriptionOf(productId);
    // The two answers are weighed differently: the subscription must be confirmed as True, while
    // an expiry answer counts against it only when it is True. An unclear expiry therefore still
    // leaves the subscription active.
    return info && info->isSubscribed == Platform::StoreAnswer::True &&
           info->isExpired != Platform::StoreAnswer::True;
  } catch (const std::exception& error) {
    const std::string message = "[IAP] Error while checking subscription status for " + productId;
    Quillon::Firebase::Crashlytics().LogExceptionAsync(
        std::make_exception_ptr(Quillon::HandledException(std::current_exception(), message)));
    Debug::LogError(message + ": " + error.what());
    // A check that fails counts as inactive; the caller sees no exception, only the log and the
    // crash report do.
    return false;
  }
}

Engine::DateTime PlatformMarket::SubscriptionEnd(const std::string& productId) const {
  const auto info = _store.SubscriptionOf(productId);
  // A default DateTime stands for an end that the store does not know.
  return info ? info->expireDate : Engine::DateTime();
}

Core::Product* PlatformMarket::FindQnProductInfo(const std::string& productId) const {
  return Core::FindProduct(_configured, productId);
}

// Of what it delivers, a store may know only the price afterwards, or already a later order.
bool PlatformMarket::IsFirstDelivery(const Purchase& purchase) const {
  const std::string& id = purchase.TransactionId;
  // An empty id never matches, so two orders without an id are not taken for the same one.
  const bool isDelivered = !id.empty() && id == _delivered.transactionId;
  const auto product = isDelivered ? std::optional(_delivered) : _store.Find(purchase.ProductId);
  // Turns false as soon as the transaction is noted as granted, which is why Deliver asks before
  // it adds the note.
  return product && product->unconfirmed && !GrantedTransactions::Contains(purchase.TransactionId);
}

// --- buying ---

bool PlatformMarket::PurchaseProduct(const std::string& productId, PurchaseAnswer onAnswer) {
  if (const std::string why = WhyRefused(productId); !why.empty()) {
    Debug::LogWarning("[IAP] " + why);
    return false;
  }
  // Stored before the store is asked, so that a callback arriving within InitiatePurchase already
  // finds its request.
  _request = {productId, std::move(onAnswer)};
  _store.InitiatePurchase(productId);
  return true;
}

// Gives the first reason that applies, and an empty text when the purchase may go ahead. The
// connection is checked before the store is searched for the product.
std::string PlatformMarket::WhyRefused(const std::string& productId) const {
  if (productId.empty()) return "Tried to start a purchase with null product id.";
  if (IsPurchaseInProgress()) return "Another purchase is already in progress.";
  if (!_connected) return "Store Controller has not been initialized.";
  if (!_store.Find(productId))
    return "No product with id `" + productId + "` found in the store configuration.";
  return {};
}

// Before anybody is told, so that a listener can buy again. None when the player has not asked for this
// product: the store also speaks of others meanwhile.
std::optional<PlatformMarket::Request> PlatformMarket::TakeRequestFor(const std::string& productId) {
  if (!_request || _request->productId != productId) return std::nullopt;
  // Taking the request also empties it, so it is answered at most once and IsPurchaseInProgress is
  // false again.
  return std::exchange(_request, std::nullopt);
}

void PlatformMarket::ProcessPurchase(const StoreProduct& product) {
  // These goods were granted earlier, so only the missed confirmation is repeated, with no new
  // entry in _purchases and no listener told.
  if (IsUsedUp(product)) return Confirm(product);
  Debug::Log("[IAP] Successfully purchased `" + product.id + "`, transaction: " + product.transactionId);
  if (product.kind == ProductKind::Subscription && !HasPurchaseOf(product.id)) ProcessSubscription(product);
  _purchases.push_back(ProductExtensions::ToPurchase(product));
  Deliver(product);
}

void PlatformMarket::OnPurchaseFailed(const StoreProduct& product, const Platform::StoreFailure& failure) {
  Debug::LogFormat("[IAP] Purchase failed for product `{0}`, reason: {1}",
                   {product.id, Engine::EnumName(failure.reason)});
  Debug::LogFormat("[IAP] Store specific error code: {0}", {failure.code});
  if (!failure.message.empty()) Debug::Log("[IAP] Purchase failure description message: " + failure.message);

  auto reason = ProductExtensions::ToQnPurchaseFailReason(failure.reason);
  // Worked out before reason may be rewritten below. For a used-up consumable, listeners therefore
  // hear ExistingPurchasePending, while the player's request is answered with Failed rather than
  // Pending.
  const bool isPending = reason == PurchaseFailReason::ExistingPurchasePending;
  const bool isOwned = reason == PurchaseFailReason::DuplicateTransaction;
  // An owned product that is not used up goes the way of a delivery, and Deliver then answers the
  // request instead of the code below.
  if (isOwned && !IsUsedUp(product)) return DeliverOwned(product);
  if (isOwned) {
    Confirm(product);  // the store has missed that its goods were granted; now it will sell again
    reason = PurchaseFailReason::ExistingPurchasePending;
  }
  const auto request = TakeRequestFor(product.id);
  OnPurchasedProductFailure.RaiseGuarded(LogMarketListenerFailure, reason);
  Answer(request, isPending ? PurchaseOutcome::Pending : PurchaseOutcome::Failed);
}

// The store has not sold the product, because the account has it.
void PlatformMarket::DeliverOwned(const StoreProduct& product) {
  if (!HasPurchaseOf(product.id)) _purchases.push_back(ProductExtensions::ToPurchase(product));
  Deliver(product);
  Quillon::Firebase::Crashlytics().LogAsync("Enabled product " + product.id +
                                            " from a duplicate transaction.");
  // Listeners of failures hear of the duplicate after the delivery. No Answer is needed here, as
  // Deliver has already taken the request.
  OnPurchasedProductFailure.RaiseGuarded(LogMarketListenerFailure, PurchaseFailReason::DuplicateTransaction);
}

// What was granted once is a restore even when the player asked for it: no money has changed hands.
void PlatformMarket::Deliver(const StoreProduct& product) {
  // Kept as a copy, so that IsFirstDelivery can still judge this transaction when the store's own
  // product has moved on.
  _delivered = product;
  // Called for its effect on the configured product; the result is not needed.
  ProductConverter(_configured).PluginProductToQnProduct(product);  // its free days are used up
  const auto request = TakeRequestFor(product.id);
  const Purchase purchase = ProductExtensions::ToPurchase(product);
  // With a part missing, success is not raised and the purchase is neither noted as granted nor
  // confirmed. A waiting player gets Pending.
  if (!Grant(product, purchase)) return Answer(request, PurchaseOutcome::Pending, purchase);

  // Example: the player asks, and the store delivers an unconfirmed transaction without a note, so
  // isRestore is false and the answer is Bought. The same product already confirmed gives true and
  // Owned, and a delivery nobody asked for is a restore too.
  const bool isRestore = !request || !IsFirstDelivery(purchase);
  OnPurchasedProductSuccess.RaiseGuarded(LogMarketListenerFailure, purchase, isRestore);
  Answer(request, isRestore ? PurchaseOutcome::Owned : PurchaseOutcome::Bought, purchase);
  if (!product.unconfirmed) return;
  // Noted before Confirm, which may give up when the flush fails. The note then lets IsUsedUp
  // recognise a consumable that the store reports again.
  GrantedTransactions::Add(product.transactionId);
  Confirm(product);
}

// False when a part is missing. The others are noted, so that the next delivery brings only that one.
bool PlatformMarket::Grant(const StoreProduct& product, const Purchase& purchase) const {
  // Names one part of a transaction: transaction `T1` and part `coins` give `T1 coins`. The bare
  // id stands for the whole.
  const auto entryOf = [&](const std::string& part) { return product.transactionId + " " + part; };
  const auto isNoted = [&](const std::string& part) {
    return GrantedTransactions::Contains(product.transactionId) ||
           GrantedTransactions::Contains(entryOf(part));
  };
  std::vector<std::string> granted;
  for (const auto& [part, grant] : Granters) {
    try {
      // Notes count only for an unconfirmed purchase. One that is already confirmed runs its
      // granters again, as on a restore.
      const bool isDone = product.unconfirmed && isNoted(part);
      if (!isDone && !grant.Lives()) continue;
      if (!isDone) grant(purchase);
      // Reached only when the part is done, because a granter that throws jumps to the catch and
      // one that no longer lives is skipped.
      granted.push_back(part);
    } catch (...) {
      LogMarketListenerFailure(std::current_exception());
    }
  }
  // Example with parts A and B where B throws: one of two is granted, A is noted and the result is
  // false. If the purchase comes again unconfirmed, A is skipped, B runs, and two of two give
  // true.
  if (granted.size() == Granters.size()) return true;
  for (const std::string& part : granted)
    GrantedTransactions::Add(entryOf(part));
  return false;
}

void PlatformMarket::Answer(const std::optional<Request>& request, PurchaseOutcome outcome,
                            const Purchase& purchase) {
  if (!request) return;
  try {
    request->onAnswer(outcome, purchase);
  } catch (...) {  // the goods are granted, and must still be confirmed
    LogMarketListenerFailure(std::current_exception());
  }
}

// While the goods are not on the disk, the store must keep the purchase for the next start.
void PlatformMarket::Confirm(const StoreProduct& product) {
  try {
    Engine::Preferences::Flush();
  } catch (const Engine::IoError& error) {
    // Leaves without confirming, so the store is not told that a purchase is finished while its
    // goods could still be lost.
    return Debug::LogException(error, "PlatformMarket");
  }
  _store.ConfirmPurchase(product.transactionId);
}

// --- restoring ---

void PlatformMarket::RestorePurchasedProducts() {
  OnRestoreStarted();
  Restore().Detach();
}

// Grants nothing itself; it only waits for the store and reports how the request ended.
Engine::Task<void> PlatformMarket::Restore() {
  try {
    // Thrown inside the try, so that a refusal is reported through the same failure callback as a
    // timeout.
    if (!_connected) throw Engine::InvalidOperationError("Store Controller has not been initialized.");
    if (!_store.CanRestore()) throw Engine::InvalidOperationError("This store does not restore purchases.");
    const Engine::Task<void> answer = _store.RestoreTransactions();
    const auto isAnswered = [answer] { return answer.Done(); };
    if (!co_await Engine::Within(LongestRestoreSeconds, isAnswered)) {
      // The timeout is reported as the failure, so a later error of the abandoned task is dropped.
      answer.Detach([](std::exception_ptr) {});  // what it still restores is welcome
      throw Engine::IoError("The store has not answered.");
    }
    // The task is done by now, so this is there to bring out its failure rather than to wait.
    co_await answer;
  } catch (const Engine::Error& error) {
    Debug::LogFormat("[IAP] Transactions restored result: False, error: {0}", {std::string(error.what())});
    OnRestoreProductsFailure(error.what());
    co_return;
  }
  Debug::Log("[IAP] Transactions restored result: True");
  OnRestoreProductsSuccess();
}

}  // namespace Store
