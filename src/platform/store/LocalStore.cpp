#include "platform/store/LocalStore.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Files.h"
#include "engine/storage/Records.h"
#include "platform/Say.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

using Engine::Task;

namespace {

std::string PriceText(Engine::Decimal price, const std::string& currency) {
  std::string amount = price.ToString("0.00", Engine::Culture::Invariant());
  if (currency == "USD") return "$" + amount;
  if (currency != "EUR") return currency + " " + amount;
  std::ranges::replace(amount, '.', ',');
  return amount + " €";
}

// In the device's language, as a system's dialog is. True: the player buys.
Task<bool> ShowSheet(const StoreProduct& product) {
  const bool german = SpeaksGerman();
  std::string note = german ? "Dies ist ein Testkauf.\nEs wird kein Geld abgebucht."
                            : "This is a test purchase.\nNo money is taken.";
  if (product.kind == ProductKind::Subscription)
    note += german ? "\nDas Testabo endet von selbst." : "\nThis test subscription ends by itself.";
  const std::string terms =
      product.freeDays == 0
          ? product.priceText
          : fmt::format(fmt::runtime(german ? "{} Tage kostenlos, danach {}" : "{} days free, then {}"),
                        product.freeDays, product.priceText);
  Engine::TaskSource<bool> answer;
  AlertPanel::Show({.title = german ? "Test-Store" : "Test Store",
                    .message = product.title + "\n" + terms + "\n\n" + note,
                    .positive = german ? "Kaufen" : "Buy",
                    .negative = german ? "Abbrechen" : "Cancel"},
                   [answer](AlertPanel::Button button, const std::string&) {
                     answer.Succeed(button == AlertPanel::Button::Positive);
                   });
  return answer.Get();
}

// The profile that names the file may come from a stranger.
std::string AccountAt(const std::string& path) {
  if (LocalStoreAccount::MayLieAt(path)) return path;
  const std::string beside = std::filesystem::path(path).replace_filename(LocalStore::AccountFile).string();
  Engine::Log::Warning(
      path + " is no account of the store, and stays as it is. The account is " + beside + ".", "Store");
  return beside;
}

StoreAnswer AnswerOf(bool yes) {
  return yes ? StoreAnswer::True : StoreAnswer::False;
}

}  // namespace

StoreService& StoreService::Current() {
  return LocalStore::Instance();
}

LocalStore& LocalStore::Instance() {
  static Engine::RunLocal<LocalStore> instance;
  return *instance;
}

LocalStore::LocalStore()
    : StandIn("Store"),
      accountPath(Engine::Files::Join(Engine::Files::FolderBesideTheData("store"), AccountFile)) {
  if (const auto* given = Setting("payments")) payments = Engine::Json::FromValue<Payments>(*given);
  if (const auto* given = Setting("canRestore")) canRestore = given->AsBool();
  if (const auto* given = Setting("currency")) currency = given->AsText();
  if (const auto* given = Setting("accountPath")) accountPath = AccountAt(given->AsText());
}

void LocalStore::Initialize(std::vector<Definition> products, Engine::Ref<StoreListener> listener) {
  for (Definition& product : products) {
    if (!Find(product.id)) _registered.push_back(std::move(product));
  }
  _listener = listener;
  Connect().Detach();
}

// Without a network it says so at once, and connects when there is one.
Task<void> LocalStore::Connect() {
  while (!co_await TryToConnect()) {
    if (Engine::Device::HasNetwork()) co_return;
    co_await Engine::Until(&Engine::Device::HasNetwork);
  }
  co_await Tell("Open", [this] {
    if (_listener) _listener->OnInitialized();
  });
  for (const StoreProduct& product : Products()) {
    if (product.unconfirmed) co_await Deliver(product);
  }
}

Task<bool> LocalStore::TryToConnect() {
  std::string why;
  try {
    co_await AnswerOnline("Initialize");
    _listings = Engine::Records::Get<LocalStoreProducts>()->products;
    _account.Open(accountPath);
    co_return true;
  } catch (const Engine::Error& error) {
    why = error.what();
  }
  co_await Tell("Initialize", [&] {
    if (_listener) _listener->OnInitializeFailed("PurchasingUnavailable", why);
  });
  co_return false;
}

// --- what there is ---

const LocalStoreProducts::Listing* LocalStore::ListingOf(const std::string& productId) const {
  const auto found = std::ranges::find(_listings, productId, &LocalStoreProducts::Listing::id);
  return found == _listings.end() ? nullptr : &*found;
}

StoreProduct LocalStore::Describe(const Definition& definition) const {
  StoreProduct product{.id = definition.id, .kind = definition.kind};
  const auto* listing = ListingOf(product.id);
  if (!listing) return product;
  product.available = true;
  product.title = SpeaksGerman() && !listing->germanTitle.empty() ? listing->germanTitle : listing->title;
  product.description = listing->description;
  product.price = listing->price;
  product.currency = currency.empty() ? listing->currency : currency;
  product.priceText = PriceText(product.price, product.currency);
  product.freeDays = _account.HadTrialOf(product.id) ? 0 : listing->trialDays;

  const auto* latest = _account.LatestOf(product.id);
  if (!latest || (latest->confirmed && listing->kind == ProductKind::Consumable)) return product;
  product.transactionId = latest->id;
  product.receipt = R"({"Store":"Local","TransactionID":")" + latest->id + "\"}";
  product.unconfirmed = !latest->confirmed;
  return product;
}

std::vector<StoreProduct> LocalStore::Products() const {
  std::vector<StoreProduct> products;
  for (const Definition& definition : _registered)
    products.push_back(Describe(definition));
  return products;
}

std::optional<StoreProduct> LocalStore::Find(const std::string& productId) const {
  const auto found = std::ranges::find(_registered, productId, &Definition::id);
  return found == _registered.end() ? std::nullopt : std::optional(Describe(*found));
}

std::optional<SubscriptionInfo> LocalStore::SubscriptionOf(const std::string& productId) const {
  const auto* listing = ListingOf(productId);
  const auto* latest = _account.LatestOf(productId);
  if (!listing || !latest || listing->kind != ProductKind::Subscription) return std::nullopt;
  const auto now = Engine::DateTime::UtcNow();
  return SubscriptionInfo{.productId = productId,
                          .purchaseDate = latest->paid,
                          .expireDate = latest->end,
                          .isSubscribed = AnswerOf(now < latest->end),
                          .isFreeTrial = AnswerOf(now < latest->trialEnd),
                          .isAutoRenewing = StoreAnswer::False,
                          .isCancelled = StoreAnswer::False,
                          .isExpired = AnswerOf(now >= latest->end)};
}

bool LocalStore::IsOwned(const StoreProduct& product) const {
  if (const auto subscription = SubscriptionOf(product.id))
    return subscription->isSubscribed == StoreAnswer::True;
  return !product.receipt.empty();
}

// --- buying ---

Task<void> LocalStore::Sell(std::string productId) {
  std::optional<StoreFailure> failure;
  try {
    failure = co_await TakePayment(productId);
  } catch (const Engine::IoError& error) {
    failure = {StoreFailureReason::PurchasingUnavailable, "ServiceUnavailable", error.what()};
  }
  const StoreProduct product = Find(productId).value_or(StoreProduct{.id = productId});
  co_await Engine::NextFrame();
  if (!failure) co_return co_await Deliver(product);
  co_await Tell("Refuse " + productId, [&] {
    if (_listener) _listener->OnPurchaseFailed(product, *failure);
  });
}

Task<void> LocalStore::Deliver(StoreProduct product) {
  co_await Tell("Deliver " + product.id, [&] {
    if (_listener) _listener->ProcessPurchase(product);
  });
}

Task<std::optional<StoreFailure>> LocalStore::TakePayment(std::string productId) {
  using enum StoreFailureReason;
  const StoreFailure owned{DuplicateTransaction, "ItemAlreadyOwned", "The account has it already."};
  co_await AnswerOnline("Purchase " + productId);
  const auto product = Find(productId);
  if (!product || !product->available)
    co_return StoreFailure{ProductUnavailable, "ItemUnavailable", "The store doesn't sell it."};
  if (IsOwned(*product)) co_return owned;
  const auto& listing = *ListingOf(productId);
  if (!co_await ShowSheet(*product)) co_return StoreFailure{UserCancelled, "UserCanceled", ""};

  co_await AnswerOnline("Pay " + productId);
  if (payments == Payments::Decline)
    co_return StoreFailure{PaymentDeclined, "BillingUnavailable", "The payment was declined."};
  _account.Pay(productId, listing.trialDays, listing.days);
  if (payments == Payments::Duplicate) co_return owned;
  co_return std::nullopt;
}

Task<void> LocalStore::Confirm(std::string transactionId) {
  try {
    co_await AnswerOnline("Confirm");
  } catch (const Engine::IoError&) {
    co_return;  // it comes again at the next start
  }
  _account.Confirm(transactionId);
}

Task<void> LocalStore::RestoreTransactions() {
  co_await AnswerOnline("Restore");
  for (const StoreProduct& product : Products()) {
    if (IsOwned(product)) co_await Deliver(product);
  }
}

}  // namespace Platform
