/*
 * Brings the ads up once the rest of the framework lets the game go on. Initialize stores the
 * services and starts a detached coroutine, which waits for the dependencies, settles the
 * configuration, follows purchases and only then creates and initializes the back-end. Each step
 * leans on members that an earlier one filled: ApplyConfigAsync needs _services, CreateMediation
 * needs _config and _mediationType, and FollowConsent needs _mediation. _status starts at
 * Initializing and ends at Ready, or at Error when a step throws a std::exception; if the module
 * is destroyed during the set-up, the coroutine just stops.
 */
#include "ads/Ads.h"
#include "ads/AdsDependencies.h"
#include "ads/VipHelper.h"
#include "ads/consent/ConsentManager.h"
#include "ads/mediation/AdsFactory.h"
#include "ads/mediation/IMediation.h"
#include "ads/mediation/Mediations.h"
#include "ads/revenue/PaidEventsSender.h"
#include "ads/stats/AdsCrashlyticsKeysHandler.h"
#include "ads/tracking/AttManager.h"
#include "ads/ui/AdsUi.h"
#include "analytics/customevents/ICustomEventLib.h"
#include "analytics/facebook/FacebookManager.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "engine/values/Text.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/QuillonConfig.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/ServiceLocator.h"
#include "framework/firebase/Firebase.h"
#include "framework/storage/Inventory.h"

namespace Ads {

using Quillon::AdsMediationType;
using Quillon::ModuleStatus;

// Also false while the initializer has no instance yet, so the loop that polls it simply goes on
// waiting.
static bool CanGameplayStart() {
  const auto framework = Quillon::QuillonInitializer::Instance();
  return framework && framework->CanProceedToGameplay();
}

AdsServices AdsServices::OfThisGame() {
  // A null vip stands for a build without VIP. WaitForDependenciesAsync and FollowPurchases test
  // the pointer and don't ask the declination again.
  return {.appDeclination = Quillon::AppDeclinationManager::AppDeclination(),
          .remoteConfig = &Quillon::RemoteConfig::Instance(),
          .vip = VipHelper::VipEnabledInDeclination() ? Quillon::ServiceLocator<Store::IVip>::Instance().Get()
                                                      : nullptr,
          .inventory = Quillon::Inventory::Instance(),
          .customEvents = Quillon::CustomEvents::ICustomEventLib::Current(),
          .attManager = &AttManager::Instance(),
          .quillonConfig = Quillon::QuillonConfig::Instance(),
          .coreEventMediator = QuillonCore::MediatorLocator::CoreMediator(),
          .firebaseAnalytics = &Quillon::Firebase::Analytics()};
}

void Ads::Initialize(AdsServices services) {
  _status = ModuleStatus::Initializing;
  _services = std::move(services);
  // Holds until ApplyConfigAsync finds another type in the remote configuration. The declination
  // is dereferenced without a test, so it must be there.
  _mediationType = _services.appDeclination->Ads.DefaultMediation;
  _crashKeys = std::make_shared<AdsCrashlyticsKeysHandler>(_services.coreEventMediator);
  Quillon::ServiceLocator<Quillon::IFooterAds>::SetInstance(this);
  _paidEventsSender = std::make_shared<PaidEvents::PaidEventsSender>(
      *_services.remoteConfig, Analytics::FacebookManager::Instance(), *_services.firebaseAnalytics,
      Engine::Application::Current().version);
  Quillon::Debug::LogBreadcrumb("Ads Init");
  // Initialize returns while the start-up is still running. Nobody awaits the detached task, so
  // the coroutine has to catch its own exceptions.
  ContinueInitializationAsync().Detach();
}

Engine::Task<void> Ads::ContinueInitializationAsync() {
  try {
    co_await Engine::NextFrame();  // the other modules have their turn first
    co_await WaitForDependenciesAsync();
    // Asks again every tenth of a second, with no upper limit: until gameplay may start, no
    // configuration is read and no back-end is made.
    while (!CanGameplayStart())
      co_await Engine::RealSeconds(0.1);
    co_await ApplyConfigAsync();
    // Comes after the configuration has been applied and before the long wait for the back-end, so
    // purchases made during that wait are noticed too.
    FollowPurchases();
    co_await SetupMediationAsync();
  } catch (const std::exception&) {
    HandleInitializationException(std::current_exception());
  }
}

Engine::Task<void> Ads::WaitForDependenciesAsync() const {
  std::vector<std::shared_ptr<IAdsDependency>> dependencies{
      std::make_shared<AttDependency>(*_services.attManager),
      std::make_shared<RemoteConfigDependency>(*_services.remoteConfig)};
  // Without VIP the list keeps its two entries; adding the third unconditionally would dereference
  // null.
  if (_services.vip) dependencies.push_back(std::make_shared<VipDependency>(*_services.vip));
  return DependencyHandler::AreDependenciesReadyAsync(std::move(dependencies));
}

// Called from the coroutine's catch block, after which the coroutine ends. It makes no second
// attempt of its own.
void Ads::HandleInitializationException(std::exception_ptr error) {
  Quillon::Debug::LogException(error, this);
  Quillon::Firebase::Crashlytics().LogExceptionAsync(error);
  _status = ModuleStatus::Error;
}

Engine::Task<void> Ads::ApplyConfigAsync() {
  const auto record =
      co_await Quillon::DeserializedRemoteConfigExtensions::DeserializeAsync<AdsRemoteConfigData>(
          *_services.remoteConfig, AdsRemoteConfigData::RemoteConfigKey, "ADS");
  // With no record the default-constructed data is used, so a missing remote configuration doesn't
  // stop the start-up.
  const AdsRemoteConfigData remote = record.value_or(AdsRemoteConfigData());
  // None means that the remote side has no opinion. With Admob as the declination's default, a
  // remote Max gives Max and a remote None leaves Admob. This has to precede FillConfig, which
  // takes the settled type.
  if (remote.MediationType != AdsMediationType::None) _mediationType = remote.MediationType;
  _config = std::make_shared<AdsConfig>(ConfigurationHandler::FillConfig(
      *_services.appDeclination, remote, _mediationType, ShouldStartAmazon()));

  // The exception ends in ContinueInitializationAsync's catch and sets the status to Error, before
  // any back-end exists.
  if (!_services.quillonConfig) throw Engine::InvalidOperationError("The framework's record is missing.");
  const auto& templates = _services.quillonConfig->Prefabs;
  // One fast unit id is enough to need the loading screen. With both empty its template isn't
  // looked up, and AdsUi gets an empty one.
  const bool loadsOnDemand = !_config->FastInterstitialUnitId.empty() || !_config->FastRewardedUnitId.empty();
  _adsUi = std::make_shared<AdsUi>(
      loadsOnDemand ? Engine::Templates::Get(templates.QuillonLoadingScreen) : Engine::ObjectTemplate(),
      Engine::Templates::Get(templates.AdInteractionBlocker));
}

void Ads::FollowPurchases() {
  if (_services.vip) {
    _services.vip->OnVipGranted.Add(this, [this](const std::string&, bool) {
      // The event alone isn't enough: VIP must also be active at that moment.
      if (_services.vip->IsActive()) RequestReinitialization();
    });
    // A store that was given up as too slow may still say whether the player subscribes.
    _services.vip->OnVipStatusReady.Add(this, &Ads::RequestReinitialization);
  }
  if (_services.inventory) {
    _services.inventory->OnItemsAdded.Add(this, &Ads::OnItemsChanged);
    _services.inventory->OnItemsRemoved.Add(this, &Ads::OnItemsChanged);
  }
}

void Ads::CreateMediation() {
  // The former back-end, if there is one, is cleaned up while the pointer still holds it.
  if (_mediation) _mediation->Cleanup();
  _mediation = Mediations::Create(_mediationType);
  // The defaults belong to the back-end, so this can't run before Create, and it comes before
  // Setup so that the back-end is handed resolved timers.
  _config->RemoteData.Timers = _config->RemoteData.Timers.Resolve(_mediation->DefaultTimers());
  // Only the makers of units are given here. A back-end adds the makers of its clients itself, as
  // AdmobMediation does at the start of InitializeAsync.
  const FactoryUnitData units{FooterUnit::Create, MrecUnit::Create, InterstitialUnit::Create,
                              RewardedUnit::Create};
  // The permissions go in as a function, so they are worked out at each call and not frozen at
  // set-up.
  _mediation->Setup({.adsFactory = std::make_shared<AdsFactory>(units),
                     .config = _config,
                     .onFullscreenAdsClosed = {this, &Ads::ResetAudioSettings},
                     .permissionResolver = [this] { return AdsPermissions(); },
                     .mediator = _services.coreEventMediator,
                     .shouldSendMetricsEvent = _mediationType == AdsMediationType::Max});
  // The sender was made in Initialize, before the remote configuration could change the type.
  _paidEventsSender->MediationType = _mediationType;
}

void Ads::FollowConsent() {
  // Reads _mediation at each call, so it reaches the current back-end. It doesn't test for null,
  // hence CreateMediation runs first. Giving and withdrawing share it because the back-end looks
  // up the new state itself.
  const auto passOn = [this] { _mediation->UpdateConsent(); };
  ConsentManager::Instance().Ads().OnConsentGiven.Add(this, passOn);
  ConsentManager::Instance().Ads().OnConsentWithdrawn.Add(this, passOn);
}

Engine::Task<void> Ads::SetupMediationAsync() {
  CreateMediation();
  FollowConsent();
  const std::string category =
      Engine::Text::ToLower(Engine::EnumName(_mediationType), Engine::Culture::Invariant());
  _services.coreEventMediator->Raise(QuillonCore::CustomKey{MediationCategoryCrashlyticsKey, category});
  co_await _services.firebaseAnalytics->SetUserPropertyAsync(MediationCategoryCrashlyticsKey, category);
  co_await _mediation->InitializeAsync();
  if (IsDestroyed()) co_return;  // the account was deleted meanwhile
  FollowSoundState();
  // Raised once the back-end is up, and before the first ReinitializeAdsAsync.
  _canCreateUnits = true;
  co_await ReinitializeAdsAsync();
  // Asked again because the module may also be destroyed during this second wait; then neither the
  // status nor the footer may be touched.
  if (IsDestroyed()) co_return;
  _status = ModuleStatus::Ready;
  ShowFooterIfConfigured();
}

void Ads::FollowSoundState() {
  using QuillonCore::SoundStateChangedEvent;
  auto& history = QuillonCore::MediatorLocator::ResolveOrRegister<QuillonCore::IHistoryEvent>(true);
  // The subscription brings the changes from now on. The replay of the last message brings a sound
  // state set before the back-end was up, which would otherwise be missed.
  history.Subscribe<SoundStateChangedEvent>(this, &Ads::MuteAds);
  history.ReceiveLastMessage<SoundStateChangedEvent>({this, &Ads::MuteAds});
}

}  // namespace Ads
