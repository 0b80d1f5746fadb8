/*
 * Fills the general section of the ads debug page: test revenue, the blocker and timer switches,
 * statistics, configuration and test device control. Buttons act on the current ads wrapper or
 * mediation, looked up at the moment of the press. Most texts come from functions that the menu
 * can call again, and several of them give an empty or fallback text while the ads have not
 * started. The timer view is the only object the section creates and keeps.
 */
#include "ads/pages/GeneralSection.h"

#include "ads/admob/bridge/QNAdmobMediation.h"
#include "ads/ui/AdsUi.h"
#include "engine/base/EnumName.h"
#include "engine/objects/Templates.h"
#include "engine/values/Format.h"
#include "framework/EventManager.h"
#include "framework/QuillonConfig.h"

namespace Ads::DebugPages {

using Engine::Text::Of;

// Any missing link, be it the wrapper or its Ui, gives an empty reference, so callers need a
// single check.
static Engine::Ref<BlockerActivator> CurrentBlocker() {
  return CurrentAds() && CurrentAds()->Ui() ? CurrentAds()->Ui()->Blocker() : nullptr;
}

void GeneralAdsDebugPageData::PopulatePage() {
  // The call only builds the callback; the event goes out at the press. Amounts are in millionths
  // of a dollar: 1'000'000 is $1, 100'000 is $0.1 and 10'000 is $0.01.
  Page.AddButton("Add $1 to LTV", SendDummyLtvEvent(1'000'000));
  Page.AddDualButtons("Add $0.1 to LTV", SendDummyLtvEvent(100'000), "Add $0.01 to LTV",
                      SendDummyLtvEvent(10'000));
  Page.AddToggle("Fullscreen blocker visible", CurrentBlocker() && CurrentBlocker()->IsVisible(), [](bool) {
    if (const auto blocker = CurrentBlocker()) blocker->ToggleVisibility();
  });
  Page.AddToggle("Show Ad Timers", _timerDebugger && _timerDebugger->ActiveSelf(),
                 [this](bool on) { ToggleTimerDebugger(on); });
  // A finished text, fixed when the page is filled. The muted row below takes a function instead
  // and can be read again.
  Page.AddText("Amazon Allowed", Of(Ads::ShouldStartAmazon()));
  Page.AddText("Ads Muted", [] { return Of(CurrentAds() && CurrentAds()->IsMuted()); });
  Page.AddLongText("", [this] { return CommonInfo(); });
  Page.AddLongText("Permissions",
                   [] { return CurrentAds() ? CurrentAds()->AdsPermissions().ToString() : ""; });
  Page.AddLongText("Stats", GetStats);
  Page.AddLongText("Configs", GetConfigs);
  Page.AddText("Is test device:",
               [] { return CurrentMediation() ? Of(CurrentMediation()->IsTestModeEnabled()) : ""; });
  Page.AddDualButtons("Switch test device status", SwitchTestDeviceStatus, "Open Ad Debugger", [] {
    if (CurrentMediation()) CurrentMediation()->OpenAdDebugger();
  });
}

std::string GeneralAdsDebugPageData::GetInfo() const {
  return ColorUtilities::ToGray(ValueLine("MediationVersion", CurrentAds()->MediationVersionString()) +
                                ValueLine("ExtraVersion", CurrentAds()->MediationExtraVersionString()) +
                                "Adapters Status\n" +
                                AdmobBridge::AdmobMediation::Instance().AdaptersStatus() + "\n");
}

std::string GeneralAdsDebugPageData::GetStats() {
  if (!CurrentAds()) return {};
  const AdsStats& stats = CurrentAds()->Stats();
  return ColorUtilities::ToGray(ValueLine("ImpressionsOfAllAds", stats.GetImpressionsOfAllAds()) +
                                ValueLine("DesiredImpressionOfAllAds", stats.GetDesiredImpressionOfAllAds()) +
                                ValueLine("SuccessShowRatioOfAllAds", stats.GetSuccessShowRatioOfAllAds()) +
                                "\n" + ValueLine("Cumulative LTV", stats.CumulativeLtv()));
}

std::string GeneralAdsDebugPageData::GetConfigs() {
  using enum InterstitialShowEvent;
  std::string text = "Interstitial Probabilities:\n";
  const AdsConfig* config = CurrentAds() ? CurrentAds()->Config() : nullptr;
  // The heading is kept, so the reader sees which values are still to come.
  if (!config) return text + "Config not yet loaded\n";
  // A list kept by hand: a new show event appears here only once it is added.
  for (const auto event : {NewGame, EndGameBeforeResults, EndGameAfterResults, BackFromBackground, CloseMenu,
                           EndRoundBeforeResults, EndRoundAfterResults, BackToMainMenu})
    text += Engine::EnumName(event) + ": " + Of(config->RemoteData.GetInterstitialProbability(event)) + "\n";
  return text;
}

// Emits a paid event in USD for a rewarded video, with dummy adapter and unit names. It goes
// through EventManager, so its effect is not limited to this page. The amount is captured by
// value, because the callback outlives this call.
Engine::Callback<> GeneralAdsDebugPageData::SendDummyLtvEvent(std::int64_t valueMicros) {
  return [valueMicros] {
    Quillon::EventManager::Instance().EmitAdPaidEvent(QZAdType::RewardedVideo, valueMicros, "USD", "dummy",
                                                      "dummy-unit-id");
  };
}

void GeneralAdsDebugPageData::SwitchTestDeviceStatus() {
  IMediation* mediation = CurrentMediation();
  if (!mediation) return;
  // The flag is flipped first, so that the status update runs with the new value in place.
  mediation->SetIsTestModeEnabled(!mediation->IsTestModeEnabled());
  mediation->UpdateTestDeviceStatus();
}

void GeneralAdsDebugPageData::ToggleTimerDebugger(bool isVisible) {
  // The view is created the first time it is switched on and then reused. Switching off before
  // that creates nothing. It is kept across scenes, so the timers stay in sight when the game
  // loads another one.
  if (isVisible && !_timerDebugger) {
    _timerDebugger = Engine::Instantiate(
        Engine::Templates::Get(Quillon::QuillonConfig::Instance()->Prefabs.AdsTimersDebugView));
    Engine::KeepAcrossScenes(*_timerDebugger);
  }
  if (_timerDebugger) _timerDebugger->SetActive(isVisible);
}

}  // namespace Ads::DebugPages
