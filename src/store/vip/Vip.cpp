/*
 * Ties the VIP subscription to the market, the remote config, the message bus and the views.
 * Initialize connects them once; from then on the market's ready, error and purchase events drive
 * the status, and each change is saved, raised on the bus and passed to listeners. Whether the
 * player is a VIP comes from the market when it knows all subscriptions, and otherwise also from a
 * saved record that runs out. The offers open only in the Ready status, and the promotion also
 * asks the rules. Plans come from the remote config, with the shipped one filling its gaps.
 */
#include "store/vip/Vip.h"

#include <algorithm>

#include "analytics/Analytics.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Records.h"
#include "engine/values/Period.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/ServiceLocator.h"
#include "framework/native/Native.h"
#include "framework/popups/NativePopups.h"
#include "framework/storage/DataCache.h"
#include "metagame/DataManager.h"
#include "presentation/localization/LocalizationController.h"
#include "store/vip/VipLinks.h"

namespace Store {

using Engine::DateTime;
using Quillon::DataCache;
using Quillon::DeserializedRemoteConfigExtensions;
using Quillon::ModuleStatus;

namespace {

auto& VipBus() {
  return QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IVipEvent>(false);
}

// What the store said last.
struct LastKnownVip {
  Engine::DateTime Since;  // UTC
  double Days = 0;
};
BOOST_DESCRIBE_STRUCT(LastKnownVip, (), (Since, Days))

// Earlier versions only noted that the player subscribes, not until when.
void TakeOverOlderNote() {
  // The older note gives no end, so it is worth seven days from now. It is left in place, and only
  // the check for the newer record keeps those days from starting afresh at every launch.
  if (DataCache::GetInt("vip_last_known") == 1 && !DataCache::HasData(Vip::LastKnownKey))
    DataCache::SaveData(Vip::LastKnownKey, LastKnownVip{DateTime::UtcNow(), Vip::DaysToSpare}, false);
}

// Whoever pays for one is a VIP: also for one that was shipped, whatever the record says of it, or that the
// offers sell and the record forgets to list.
std::vector<Subscription> AllPlans(const VipConfig& config, const VipConfig& shipped) {
  // The shipped plans go in first and a known id is not added again, so for a plan in both lists
  // the shipped NoAds counts.
  std::vector<Subscription> all = shipped.Subscriptions;
  const auto add = [&all](const Subscription& plan) {
    if (!plan.SubscriptionId.empty() &&
        std::ranges::count(all, plan.SubscriptionId, &Subscription::SubscriptionId) == 0)
      all.push_back(plan);
  };
  std::ranges::for_each(config.Subscriptions, add);
  // A product that is only named as an offer counts as ad-free. One that is already listed keeps
  // its own flag.
  for (const std::string& id : {config.VipOneWeekProductId, config.VipOneMonthProductId,
                                config.VipSixMonthsProductId, config.VipOneYearProductId})
    add({id, true});
  return all;
}

// Plans that the record doesn't name are those that the game came with.
VipConfig WithShippedPlans(VipConfig config, const VipConfig& shipped) {
  // The list is replaced whole or not at all: one remote plan is enough to drop the shipped ones
  // here. The four product ids below are filled one by one.
  if (config.Subscriptions.empty()) config.Subscriptions = shipped.Subscriptions;
  for (auto product : {&VipConfig::VipOneWeekProductId, &VipConfig::VipOneMonthProductId,
                       &VipConfig::VipSixMonthsProductId, &VipConfig::VipOneYearProductId}) {
    if ((config.*product).empty()) config.*product = shipped.*product;
  }
  return config;
}

bool IsLevelOpen() {
  const auto player = Metagame::DataManager::Get();
  // Without player data no level counts as open.
  return player && player->LevelIsActive();
}

}  // namespace

// --- start ---

void Vip::Initialize(Quillon::IRemoteConfig* remoteConfig, IMarket* market, Quillon::IInventory* inventory,
                     const Quillon::VipData& vipData, const std::string& termsLink,
                     const std::string& privacyLink, std::shared_ptr<IVipUi> vipUi) {
  // The checks stand before the first assignment, so a throw leaves the module unregistered and
  // still waiting for initialization.
  if (!inventory) throw Engine::ArgumentError("[VIP] inventory is null");
  if (!market) throw Engine::ArgumentError("[VIP] market is null");
  if (!remoteConfig) throw Engine::ArgumentError("[VIP] remoteConfig is null");
  _remoteConfig = remoteConfig;
  _market = market;
  // This has to come before anyone asks IsActive, which reads the newer record only.
  TakeOverOlderNote();
  _shipped = DeserializedRemoteConfigExtensions::Shipped<VipConfig>(RemoteConfigKey);
  // A first config from what can be read right now, so that the rules and the views below have
  // plans to start with. UpdateConfigAsync replaces it later.
  _config = WithShippedPlans(
      DeserializedRemoteConfigExtensions::Deserialize<VipConfig>(*remoteConfig, RemoteConfigKey, "NOTAG")
          .value_or(VipConfig()),
      _shipped);
  _promoRules = Engine::Records::Get<AVipPromoShowRules>(vipData.vipPromoShowRules);
  _promoRules->Initialize([self = Engine::Ref(this)] { return self->IsActive(); }, *inventory, _config);

  _vipUi = std::move(vipUi);
  _vipUi->SetupUI({vipData, _config, *this, *market, termsLink, privacyLink,
                   Analytics::Analytics::SendVipPurchaseStarted});

  // Not earlier: advertisements would wait for a module that has failed.
  _status = ModuleStatus::Initializing;
  Quillon::ServiceLocator<IVip>::SetInstance(this);
  market->OnPurchasedProductSuccess.Add(this, &Vip::OnProductOnPurchased);
  remoteConfig->OnConfigFetched.Add(this, [this] { UpdateConfigAsync(true).Detach(); });
  UpdateConfigAsync(false).Detach();
  ServeBus();

  // A market that became ready earlier is handled here directly instead of waiting for its event.
  if (market->Status() == ModuleStatus::Ready) return OnMarketReady();
  market->OnMarketReady.Add(this, &Vip::OnMarketReady);
  market->OnMarketError.Add(this, &Vip::OnMarketError);
}

Engine::Task<void> Vip::UpdateConfigAsync(bool waitForMarketReady) {
  const auto config = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<VipConfig>(
      *_remoteConfig, RemoteConfigKey, "VIP");
  // The new plans count for IsActive at once. After a fetch, the rules and the listeners hear of
  // them only when the status is Ready; the destroy token ends the wait together with this object.
  _config = WithShippedPlans(config.value_or(VipConfig()), _shipped);
  if (waitForMarketReady)
    co_await Engine::Until([this] { return _status == ModuleStatus::Ready; }, DestroyToken());
  _promoRules->UpdateFromConfig(_config);
  OnVipConfigUpdated(_config);
}

void Vip::ServeBus() {
  using QuillonCore::VipPopupRequest;
  using QuillonCore::VipStatusRequest;
  // The Ref is tested first: without the module the answer is that the player is no VIP.
  VipBus().RegisterResponse<VipStatusRequest>(
      [self = Engine::Ref(this)] { return VipStatusRequest{self && self->IsActive()}; });
  // The source arrives as a number and is cast, so the values of VIPOpenSource must match those
  // the senders use.
  VipBus().Subscribe<VipPopupRequest>(this, [this](const VipPopupRequest& request) {
    TryShowFullVipPopup(static_cast<Analytics::VIPOpenSource>(request.VipOpenSource), true,
                        request.OnCloseCallback);
  });
}

void Vip::OnMarketReady() {
  _market->OnMarketReady.Remove(this, &Vip::OnMarketReady);
  // The status must be Ready before the promotion below, which refuses in any other.
  AnnounceStatus(ModuleStatus::Ready);
  Analytics::Analytics::SetVipStatusUserProperty(IsActive());
  // A slow store may answer in the middle of a level, whose clock would run on behind the offer.
  if (_config.ShowVipWeeklyAutomaticallyOnStartup && !IsLevelOpen())
    TryShowVipPromotionPopup("automatic_show_startup");
}

void Vip::OnMarketError(const std::string& /*error*/) {
  // The listener for readiness stays, so a market that recovers can still lead from Warning to
  // Ready.
  _market->OnMarketError.Remove(this, &Vip::OnMarketError);
  AnnounceStatus(ModuleStatus::Warning);
}

void Vip::AnnounceStatus(ModuleStatus status) {
  // The status is set first because StoreKnows reads it, and through it both the saving and the
  // IsActive sent to the bus.
  _status = status;
  if (status == ModuleStatus::Ready) RememberHowLongActive();
  VipBus().Raise(QuillonCore::VipStatusChangedEvent{IsActive()});
  OnVipStatusReady();
}

// --- subscriptions ---

std::vector<Subscription> Vip::GetActiveSubscriptions() const {
  std::vector<Subscription> active;
  for (const Subscription& subscription : AllPlans(_config, _shipped)) {
    // Before Initialize there is no market, and the list is empty.
    if (_market && _market->IsSubscriptionActive(subscription.SubscriptionId)) active.push_back(subscription);
  }
  return active;
}

bool Vip::HasHadFreeDays() const {
  const Core::Product* week = _market->FindAvailableProduct(_config.VipOneWeekProductId);
  // A week that the market doesn't list gives false; one listed with 0 free days gives true.
  return week && week->FreeDays == 0;
}

bool Vip::IsActive() const {
  // The saved record can only add to the answer while the store is unsure. Once the store knows,
  // days left in the record no longer count, and a subscription that has ended ends here too.
  if (!StoreKnows() && LastKnownDaysLeft() > 0) return true;
  return std::ranges::any_of(GetActiveSubscriptions(), &Subscription::NoAds);
}

bool Vip::StoreKnows() const {
  // The status goes first: _market is not set before Initialize.
  return _status == ModuleStatus::Ready && _market->KnowsAllSubscriptions();
}

double Vip::LastKnownDaysLeft() {
  const auto known = DataCache::LoadData<LastKnownVip>(LastKnownKey);
  if (!known) return 0;
  // A record of 17 days saved 5 days ago has 12 left. Both times are in UTC, so a change of time
  // zone doesn't alter the result.
  return Engine::Period::Days(known->Since.ToUniversalTime(), known->Days)
      .Left(DateTime::UtcNow())
      .TotalDays();
}

// The longest ad-free plan decides. Plans with 10 and 25 days left give 17 and 32, so 32 is saved;
// an active plan whose end has passed still gives 7.
void Vip::RememberHowLongActive() const {
  LastKnownVip known{DateTime::UtcNow()};
  for (const Subscription& subscription : GetActiveSubscriptions()) {
    if (!subscription.NoAds) continue;
    const double left = (_market->SubscriptionEnd(subscription.SubscriptionId) - known.Since).TotalDays();
    known.Days = std::max(known.Days, std::max(left, 0.0) + DaysToSpare);
  }
  // A store that can't tell any more may have lost the plan that lasts longest.
  if (!StoreKnows() && known.Days <= LastKnownDaysLeft()) return;
  // Zero days are written only over an existing record, to end what it promised. The record itself
  // stays, which also keeps the older note from being taken over again.
  if (known.Days > 0 || DataCache::HasData(LastKnownKey)) DataCache::SaveData(LastKnownKey, known, false);
}

void Vip::OnProductOnPurchased(const Purchase& purchase, bool isRestore) {
  // Other products, and plans that the market doesn't report as active, stop here.
  if (std::ranges::count(GetActiveSubscriptions(), purchase.ProductId, &Subscription::SubscriptionId) == 0)
    return;
  // Saved before anyone is told, so that a listener who asks finds the new record.
  RememberHowLongActive();
  OnVipGranted(purchase.ProductId, isRestore);
  VipBus().Raise(QuillonCore::VipStatusChangedEvent{true});
  Analytics::Analytics::SetVipStatusUserProperty(true);
  if (!isRestore) Analytics::Analytics::SendVipPurchaseSuccess(purchase.ProductId, _vipUi->Origin());
}

// --- offers ---

bool Vip::TryShowVipPromotionPopup(const std::string& origin, Action onCloseCallback) {
  // The status is tested before the rules, because asking them may already save an attempt or a
  // time.
  if (_status != ModuleStatus::Ready || !_promoRules->CanShowWeeklyVipPromotion()) return false;
  if (!_vipUi->TryShowPromoView(origin, std::move(onCloseCallback))) return false;
  // Reached only when the view opened; for VipPromoShowRules this starts the days of waiting.
  _promoRules->Save();
  Analytics::Analytics::SendVipOpenAnalytic(origin);
  return true;
}

// Neither the rules nor AllowVip are asked, and nothing is saved, so a forced promotion doesn't
// move the next regular one.
void Vip::ForceShowVipPromoIfVipAvailable(const std::string& origin, Action onCloseCallback) {
  if (_status != ModuleStatus::Ready) return ShowNativeVipNotAvailablePopup();
  if (_vipUi->TryShowPromoView(origin, std::move(onCloseCallback)))
    Analytics::Analytics::SendVipOpenAnalytic(origin);
}

bool Vip::TryShowFullVipPopup(const std::string& origin, bool showNativeAlertIfNotAvailable,
                              Action onCloseCallback) {
  if (_status != ModuleStatus::Ready || !AllowVip()) {
    if (showNativeAlertIfNotAvailable) ShowNativeVipNotAvailablePopup();
    return false;
  }
  // A refusal here means that a VIP view is already open, so no alert follows.
  if (!_vipUi->TryShowFullVipView(origin, std::move(onCloseCallback))) return false;
  Analytics::Analytics::SendVipOpenAnalytic(origin);
  return true;
}

bool Vip::TryShowFullVipPopup(Analytics::VIPOpenSource source, bool showNativeAlertIfNotAvailable,
                              Action onCloseCallback) {
  // The name of the enum value becomes the origin: source 1 is reported as "Button".
  return TryShowFullVipPopup(Engine::EnumName(source), showNativeAlertIfNotAvailable,
                             std::move(onCloseCallback));
}

void Vip::ShowNativeVipNotAvailablePopup() {
  Quillon::NativePopups::Notify(Brisoka::Localization::Core::LocalizationController::Get(
      "qn_vip_not_available", "VIP is not available at this time."));
}

void Vip::OpenManageSubscription() {
  const auto links = Engine::Records::Get<VipLinks>();
  Quillon::Native::OpenUrl(Quillon::Native::IsAndroid() ? links->manageOnAndroid : links->manageElsewhere);
}

}  // namespace Store
