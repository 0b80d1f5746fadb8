#pragma once

#include <memory>
#include <vector>

#include "ads/stats/AdsStats.h"
#include "ads/wrappers/FooterAd.h"
#include "ads/wrappers/InterstitialAd.h"
#include "ads/wrappers/MrecAd.h"
#include "ads/wrappers/RewardedAd.h"
#include "core/singletons/PersistentSingletonMonoBehaviour.h"
#include "engine/flow/Task.h"
#include "framework/AppDeclination.h"
#include "framework/IModuleStatus.h"
#include "framework/screen/IFooterAds.h"
#include "framework/storage/IInventory.h"
#include "store/vip/IVip.h"

namespace Quillon {
class IFirebaseAnalytics;
class IRemoteConfig;
struct QuillonConfig;
}  // namespace Quillon
namespace QuillonCore {
template <class TService>
class Mediator;
}

namespace Ads {

class AdsCrashlyticsKeysHandler;
class IAttManager;
class IMediation;

namespace PaidEvents {
class PaidEventsSender;
}

// What the module works with; all of it outlives the module. VIP, inventory and counters may be absent.
struct AdsServices {
  const Quillon::AppDeclination* appDeclination = nullptr;
  Quillon::IRemoteConfig* remoteConfig = nullptr;
  Engine::Ref<Store::IVip> vip;
  Engine::Ref<Quillon::IInventory> inventory;
  Engine::Ref<Quillon::CustomEvents::ICustomEventLib> customEvents;
  IAttManager* attManager = nullptr;
  const Quillon::QuillonConfig* quillonConfig = nullptr;
  QuillonCore::Mediator<QuillonCore::ICoreEvent>* coreEventMediator = nullptr;
  Quillon::IFirebaseAnalytics* firebaseAnalytics = nullptr;

  static AdsServices OfThisGame();
};

// The framework's module of advertisements. Once remote configuration, VIP and consent have settled it sets a
// back-end up, and from then on keeps the units in step with what the player has bought.
//   if (MrecAd* mrec = Ads::Ads::Instance()->Mrec()) mrec->ShowOnBottom();
class Ads final : public QuillonCore::Utilities::Singletons::PersistentSingletonMonoBehaviour<Ads>,
                  public Quillon::IModuleStatus,
                  public Quillon::IFooterAds {
 public:
  static constexpr const char* MediationCategoryCrashlyticsKey = "mediation_cat";

  Engine::CallbackList<::Ads::AdsPermissions> OnAdsReinitialized;  // after every creation of the units

  void OnCreate() override;
  void OnApplicationPause(bool paused) override;

  void Initialize(AdsServices services);  // returns at once
  Engine::Task<void> ReinitializeAdsAsync();
  void ChangeOrientation();

  Quillon::ModuleStatus Status() const override { return _status; }
  AdsStats& Stats() const { return *_stats; }
  // nullptr until the units are first made; then the same for the run.
  FooterAd* Footer() const { return _footer.get(); }
  MrecAd* Mrec() const { return _mrec.get(); }
  static MrecAd* MrecIfAny() { return Instance() ? Instance()->Mrec() : nullptr; }  // also without the module
  InterstitialAd* Interstitial() const { return _interstitial.get(); }
  RewardedAd* Rewarded() const { return _rewarded.get(); }
  // For testers' pages; nullptr until they are made.
  IMediation* Mediation() const { return _mediation.get(); }
  AdsConfig* Config() const { return _config.get(); }
  PaidEvents::PaidEventsSender* Revenue() const { return _paidEventsSender.get(); }
  AdsUi* Ui() const { return _adsUi.get(); }

  Quillon::AdsMediationType MediationType() const { return _mediationType; }
  ::Ads::AdsPermissions AdsPermissions() const;
  static bool ShouldStartAmazon();
  std::string MediationVersionString() const;
  std::string MediationExtraVersionString() const;
  bool IsFooterVisible() const;
  bool IsMrecVisible() const;
  bool IsMuted() const { return _isMuted; }

  // On both kinds of banner.
  static void AddVisibilityBanOnAds(const AdVisibilityBan& ban);
  static void RemoveVisibilityBanOnAds(const AdVisibilityBan& ban);
  static void AddSettingsBanOnAds() {
    AddVisibilityBanOnAds(AdVisibilityBanManager::SettingsAdVisibilityBan);
  }
  static void RemoveSettingsBanOnAds() {
    RemoveVisibilityBanOnAds(AdVisibilityBanManager::SettingsAdVisibilityBan);
  }

  bool HasFooter() const override { return _footer != nullptr; }
  bool IsFooterAllowed() const override { return AdsPermissions().IsFooterAllowed; }
  Engine::CallbackList<>& OnFooterAdsReinitialized() override { return _onFooterAdsReinitialized; }

 private:
  // AdsStartUp.cpp
  Engine::Task<void> ContinueInitializationAsync();
  Engine::Task<void> WaitForDependenciesAsync() const;
  void HandleInitializationException(std::exception_ptr error);
  Engine::Task<void> ApplyConfigAsync();
  void FollowPurchases();
  void CreateMediation();
  void FollowConsent();
  Engine::Task<void> SetupMediationAsync();
  void FollowSoundState();

  void SetupWrappers();
  void SetDefaultAdBans();
  void ShowFooterIfConfigured();
  void RequestReinitialization();
  void OnItemsChanged(const std::vector<Quillon::Item>& items);
  void MuteAds(const QuillonCore::SoundStateChangedEvent& sound);
  void ResetAudioSettings() const;
  Engine::Routine LiftFocusBan();

  AdsServices _services;
  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  Quillon::AdsMediationType _mediationType = Quillon::AdsMediationType::None;
  std::shared_ptr<AdsStats> _stats;
  std::shared_ptr<AdsCrashlyticsKeysHandler> _crashKeys;
  std::shared_ptr<PaidEvents::PaidEventsSender> _paidEventsSender;
  std::shared_ptr<AdsConfig> _config;
  std::shared_ptr<AdsUi> _adsUi;
  std::shared_ptr<IMediation> _mediation;
  std::shared_ptr<FooterAd> _footer;
  std::shared_ptr<MrecAd> _mrec;
  std::shared_ptr<InterstitialAd> _interstitial;
  std::shared_ptr<RewardedAd> _rewarded;
  Engine::CallbackList<> _onFooterAdsReinitialized;
  bool _isMuted = false, _canCreateUnits = false, _isReinitializing = false;
};

}  // namespace Ads
