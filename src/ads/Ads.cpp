/*
 * Keeps the advertisement wrappers in step with the mediation's units. A change of no-ads items or
 * of orientation asks for a reinitialization, which waits for its turn, has the units created anew
 * and hands them to the same wrappers, then tells the listeners. What the wrappers show and hide
 * sets and lifts the bans that keep banners out of the way, and the full-screen ban in turn holds
 * a reinitialization back.
 */
#include "ads/Ads.h"

#include <algorithm>

#include "ads/config/PermissionsHandler.h"
#include "ads/consent/ConsentManager.h"
#include "ads/mediation/IMediation.h"
#include "engine/flow/Waits.h"
#include "engine/sound/Audio.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/storage/InventoryExtensions.h"

namespace Ads {

using Bans = AdVisibilityBanManager;

void Ads::OnCreate() {
  PersistentSingletonMonoBehaviour::OnCreate();
  _stats = std::make_shared<AdsStats>(true);
}

void Ads::OnApplicationPause(bool paused) {
  if (paused) {
    Bans::AddBan(QZAdType::Banner, Bans::AppLostFocusBan);
  } else {
    StartRoutine(LiftFocusBan());
  }
}

Engine::Routine Ads::LiftFocusBan() {
  co_await Engine::EndOfFrame();
  // The application may have been paused again before the frame ended; lifting the ban then would
  // undo the one that belongs to the new pause.
  if (!Engine::Application::Current().IsPaused()) Bans::RemoveBan(QZAdType::Banner, Bans::AppLostFocusBan);
}

AdsPermissions Ads::AdsPermissions() const {
  return PermissionsHandler::GetAdsPermissions(_services.inventory, _services.vip, _config.get());
}

bool Ads::ShouldStartAmazon() {
  const ConsentStatus status = ConsentManager::Instance().Ads().GetConsentStatus();
  return status == ConsentStatus::NotRequired || status == ConsentStatus::Unknown;
}

std::string Ads::MediationVersionString() const {
  const std::string version = _mediation ? _mediation->VersionString() : "";
  // A mediation with an empty version reads the same as none at all.
  return version.empty() ? "No Mediation" : version;
}

std::string Ads::MediationExtraVersionString() const {
  return _mediation ? _mediation->ExtraVersionString() : "";
}

bool Ads::IsFooterVisible() const {
  return _mediation && _mediation->FooterBanner() && _mediation->FooterBanner()->CurrentlyVisible();
}

bool Ads::IsMrecVisible() const {
  return _mediation && _mediation->MediumRect() && _mediation->MediumRect()->CurrentlyVisible();
}

void Ads::AddVisibilityBanOnAds(const AdVisibilityBan& ban) {
  Bans::SetOnBannerAndMrec(ban, true);
}

void Ads::RemoveVisibilityBanOnAds(const AdVisibilityBan& ban) {
  Bans::SetOnBannerAndMrec(ban, false);
}

void Ads::ChangeOrientation() {
  // Goes by the order of the statuses: up to and including Initializing, a turn of the screen is
  // ignored.
  if (_status > Quillon::ModuleStatus::Initializing) RequestReinitialization();
}

void Ads::OnItemsChanged(const std::vector<Quillon::Item>& items) {
  const auto removesAds = [](const Quillon::Item& item) {
    return Quillon::InventoryAdsExtension::IsAnyNoAdsItem(item.ItemId);
  };
  // One request for the whole batch, however many of its items match.
  if (std::any_of(items.begin(), items.end(), removesAds)) RequestReinitialization();
}

void Ads::RequestReinitialization() {
  ReinitializeAdsAsync().Detach();
}

Engine::Task<void> Ads::ReinitializeAdsAsync() {
  if (!_canCreateUnits) co_return;  // the first creation will look at the permissions itself
  // Destroyed while its advertisement plays, a unit would never tell the game that it is over.
  co_await Engine::Until([this] {
    // The order of the two tests matters. The exchange takes the turn when it finds the flag
    // false, and a second caller finds true and keeps waiting. Were it asked first, it would set
    // the flag while a full-screen ban still stood, and each later look would find the turn taken,
    // by this very call, and wait for ever.
    return !Bans::HasBan(QZAdType::Banner, Bans::FullscreenAdVisibilityBan) &&
           !std::exchange(_isReinitializing, true);
  });
  // Gives the turn back on every way out, by an early return or an exception too; otherwise the
  // next request would never get past the wait.
  const Engine::Finally release([this] { _isReinitializing = false; });
  // Comes before the units are created anew. On the first creation there are no wrappers yet, and
  // testing one is enough, as SetupWrappers makes them together.
  if (_footer) {
    _footer->Cleanup();
    _mrec->Cleanup();
  }
  const ::Ads::AdsPermissions permissions = co_await _mediation->RecreateAdUnitsAsync();
  if (IsDestroyed()) co_return;  // deleting the account removes the ads, and then everything
  // The wrappers get their new units before the listeners are called, so that a listener that asks
  // for a wrapper finds it ready.
  SetupWrappers();
  ShowFooterIfConfigured();
  OnAdsReinitialized(permissions);
  _onFooterAdsReinitialized();
  Quillon::Debug::Log("Ads reinitialized");
}

void Ads::SetupWrappers() {
  // Made once, since others hold these pointers and have added listeners to them. The ban handlers
  // are added here too, and would pile up if this ran each time; the Initialize calls below do run
  // each time.
  if (!_footer) {
    _footer = std::make_shared<FooterAd>();
    _mrec = std::make_shared<MrecAd>();
    _interstitial = std::make_shared<InterstitialAd>();
    _rewarded = std::make_shared<RewardedAd>();
    SetDefaultAdBans();
  }
  const bool hasFastRewardedVideos =
      !_config->FastRewardedUnitId.empty() || !_config->FastRewarded2UnitId.empty();
  _footer->Initialize(_mediation->FooterBanner());
  _mrec->Initialize(_mediation->MediumRect());
  _interstitial->Initialize(_mediation->Interstitial(), _services.customEvents, _config,
                            !_config->FastInterstitialUnitId.empty(), _adsUi);
  _rewarded->Initialize(_mediation->RewardedVideo(), _mediation->RewardedVideo2(), hasFastRewardedVideos,
                        _adsUi);
  if (_mediation->IsTestModeEnabled()) _mediation->UpdateTestDeviceStatus();
}

// One advertisement at a time.
void Ads::SetDefaultAdBans() {
  _mrec->OnAdShown.Add([] { Bans::AddBan(QZAdType::Banner, Bans::MRecAdVisibilityBan); });
  _mrec->OnAdHidden.Add([] { Bans::RemoveBan(QZAdType::Banner, Bans::MRecAdVisibilityBan); });
  // Both kinds share one ban object, the one that ReinitializeAdsAsync looks for on the banner, so
  // hiding the advertisement also lets a waiting reinitialization go on.
  for (IAdWrapper* fullscreen : std::initializer_list<IAdWrapper*>{Interstitial(), Rewarded()}) {
    fullscreen->OnAdShown.Add([] { AddVisibilityBanOnAds(Bans::FullscreenAdVisibilityBan); });
    fullscreen->OnAdHidden.Add([] { RemoveVisibilityBanOnAds(Bans::FullscreenAdVisibilityBan); });
  }
}

void Ads::ShowFooterIfConfigured() {
  if (_config->ShowFooterOnInitialize) _footer->Show();
}

void Ads::MuteAds(const QuillonCore::SoundStateChangedEvent& sound) {
  _isMuted = !sound.IsOn;
  Quillon::Debug::Log(Engine::Text::Format("[ADS] Setting mediation mute state to {0}", _isMuted));
  // The mediation must exist by the time this is called, as it is used without a test.
  _mediation->SetMuted(_isMuted);
}

// Some networks' players keep the sound device. It is opened anew; volume and pause stay as they are.
void Ads::ResetAudioSettings() const {
  if (!_services.appDeclination->ResetAudioSettingsAfterFullScreenAds) return;
  // Only the reopening depends on a device; the listeners are told of the reset either way.
  if (Engine::Audio::HasDevice()) {
    Engine::Audio::UseDevice(false);
    Engine::Audio::UseDevice(true);
  }
  Quillon::EventManager::Instance().EmitAudioSettingsReset();
}

}  // namespace Ads
