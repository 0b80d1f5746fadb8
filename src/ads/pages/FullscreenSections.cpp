/*
 * Fills the debug sections for interstitials and rewarded videos. PopulatePage lays out the same
 * rows for both, and the virtual methods supply what differs: how an ad is shown, which callbacks
 * log its course and how load times are printed. The units and wrappers are looked up again on
 * each call, because they may not exist yet when the page is built. Text for missing units comes
 * from the same lookups, so the rows can be read before the ads have started.
 */
#include "ads/pages/FullscreenSections.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "ads/units/APreloadedUnit.h"
#include "engine/base/EnumName.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"

namespace Ads::DebugPages {

using Engine::Text::Format;
using Quillon::Debug;

namespace {

// By their numbers, from 1; none until the wrapper has them.
std::map<int, std::shared_ptr<IRewardedUnit>> RewardedUnits() {
  // An empty map is the sign for "not yet". Callers test for it before they touch the wrapper or
  // print a unit.
  if (!CurrentAds() || !CurrentAds()->Rewarded()) return {};
  return {{1, CurrentMediation()->RewardedVideo()}, {2, CurrentMediation()->RewardedVideo2()}};
}

std::string NoRewardedUnits() {
  return ColorUtilities::ToGray("No Rewarded Units available yet.");
}

// Means and times are in milliseconds. A mean of 1530 prints as "1530 ms | 1.53 sec", and times of
// 1200 and 1860 as "[1200, 1860]". An empty list gives "No Records" instead of bare brackets.
std::string TimeLines(const std::string& outcome, double mean, const std::vector<std::int64_t>& times) {
  return ValueLine("Average time of " + outcome + " load",
                   Format("{0:F0} ms | {1:F2} sec", mean, mean / 1000)) +
         ValueLine("Elapsed times of " + outcome + " load",
                   times.empty() ? "No Records" : fmt::format("[{}]", fmt::join(times, ", ")));
}

}  // namespace

void AFullscreenDebugPageData::PopulatePage() {
  // The rows capture this, so the section must live as long as the page can still call them.
  Page.AddButton("Show " + _word, [this] { Show(CallbackActions()); });
  // Whether there is a button or only a note is settled when the page is filled. The button still
  // asks for the handler again at each press and does nothing if fast ads have become unavailable
  // by then.
  if (FastAdHandler()) {
    Page.AddButton("Force Show Fast " + _word, [this] {
      if (IFastAdHandler* handler = FastAdHandler()) handler->ShowFastAd(CallbackActions());
    });
  } else {
    Page.AddText("Fast " + _word + " ad unit ID not set.", "");
  }
  AddStats(_word);
  AddEventsIdsAndBans();
  Page.AddLongText("Load Times", [this] { return GetLoadTimes(); });
}

// Two things must hold: the unit implements IFastAdHandler and it can show a fast ad at this
// moment. A missing unit needs no check of its own, since dynamic_cast turns a null pointer into
// null. Callers use the result at once and do not store it.
IFastAdHandler* AFullscreenDebugPageData::FastAdHandler() const {
  auto* handler = dynamic_cast<IFastAdHandler*>(Unit().get());
  return handler && handler->CanShowFastAd() ? handler : nullptr;
}

std::string AFullscreenDebugPageData::GetFastAdUnitIdInfo() const {
  const IFastAdHandler* handler = FastAdHandler();
  // This text means there is no handler at all. The two "Load a fast ad" texts below mean that
  // fast ads are possible but the id or the adapter name is still empty.
  if (!handler) return "<b>Fast Ad Unit ID:</b> Requests disabled for this type\n";
  const std::string id = handler->FastAdUnitId(), adapter = handler->LastFastAdAdapterName();
  return Format("<b>Fast Ad Unit ID:</b> {0}\n<b>Fast Ad Adapter:</b> {1}\n",
                id.empty() ? "Load a fast ad to get the ID" : id,
                adapter.empty() ? "Load a fast ad to get the adapter" : adapter);
}

// Copies kind into the callbacks but keeps failureFormat as a bare pointer, so the format must
// outlive them; a string literal does. Its {0} receives the cause and its {1} the error text. The
// reward and cancel callbacks stay unset here, and the rewarded section adds its own.
FullscreenUnitCallbacks AFullscreenDebugPageData::LoggingCallbacks(const std::string& kind,
                                                                   const char* failureFormat) {
  return {
      .OnAdShown =
          [kind](bool isFast) { Debug::Log(Format("Shown a {0} {1}", isFast ? "Fast" : "Normal", kind)); },
      .OnAdClosed =
          [kind](bool isFast) { Debug::Log(Format("{0} {1} ad closed", isFast ? "Fast" : "Normal", kind)); },
      .OnFastAdRequested = [kind] { Debug::Log("Fast " + kind + " ad was requested"); },
      .OnFastAdFailed =
          [failureFormat](FastAdFailureCause cause, const std::string& error) {
            Debug::Log(Format(failureFormat, Engine::EnumName(cause), error));
          }};
}

std::string AFullscreenDebugPageData::LoadTimesOf(const IAdMediationUnit* unit) {
  // Units that are not an APreloadedUnit keep no load times, and neither does a null pointer. Both
  // give an empty string, which the callers turn into their own message.
  const auto* real = dynamic_cast<const APreloadedUnit*>(unit);
  if (!real) return {};
  const TimeTracker& times = real->LoadTimes();
  const auto& successes = times.SuccessfulLoadTimes();
  std::string tries;
  // Runs over the failure counts, which can be longer than the list of successes. With successes
  // of 1530 and 2000 and counts of 2, 0 and 1, the first line is "#1 Ad (1.53 sec) | Tries: 2",
  // and the third has no seconds because no success belongs to it yet.
  for (std::size_t k = 0; k < times.FailuresBeforeSuccess().size(); ++k) {
    const std::string seconds =
        k < successes.size() ? Format("({0:F2} sec)", static_cast<float>(successes[k]) / 1000) : "";
    tries += Format("\n#{0} Ad {1} | Tries: {2}", k + 1, seconds, times.FailuresBeforeSuccess()[k]);
  }
  return TimeLines("successful", times.AverageSuccessfulLoadTime(), successes) +
         TimeLines("failed", times.AverageFailureLoadTime(), times.FailedLoadTimes()) +
         ValueLine("Failures Before Success", tries);
}

// --- interstitials ---

FullscreenUnitCallbacks InterstitialAdDebugPageData::CallbackActions() const {
  return LoggingCallbacks("interstitial", "Error loading fast ad: cause={0}, error={1}");
}

void InterstitialAdDebugPageData::Show(const FullscreenUnitCallbacks& callbacks) const {
  // A press before the wrapper exists does nothing.
  if (!CurrentAds() || !CurrentAds()->Interstitial()) return;
  CurrentAds()->Interstitial()->Show(
      1.f, InterstitialAd::CallbackActions{callbacks.OnAdShown, callbacks.OnAdClosed,
                                           callbacks.OnFastAdFailed, callbacks.OnFastAdRequested});
}

std::string InterstitialAdDebugPageData::GetEvents() const {
  const auto& counted = Quillon::EventManager::Instance();
  return ValueLine("desiredImpressionInterstitial", counted.DesiredImpressionInterstitial) +
         ValueLine("impressionInterstitial", counted.ImpressionInterstitial) +
         ValueLine("clickInterstitial", counted.ClickInterstitial);
}

std::string InterstitialAdDebugPageData::GetLoadTimes() const {
  // Tells two cases apart: no wrapper yet, and a wrapper whose unit gives no load times, which is
  // reported below as switched off.
  if (!CurrentAds() || !CurrentAds()->Interstitial())
    return ColorUtilities::ToGray("No Interstitial available yet.");
  const std::string lines = LoadTimesOf(Unit().get());
  return ColorUtilities::ToGray(lines.empty() ? "Interstitials are switched off for this player." : lines);
}

// --- rewarded videos ---

FullscreenUnitCallbacks RewardedAdDebugPageData::CallbackActions() const {
  // Starts from the shared logging callbacks and adds the two that only a rewarded ad needs.
  FullscreenUnitCallbacks callbacks =
      LoggingCallbacks("rewarded", "Error loading fast rewarded ad: cause={0}, error={1}");
  callbacks.OnRewardUser = [] { Debug::Log("Should reward the user"); };
  callbacks.OnAdCancelled = [] { Debug::Log("Rewarded ad cancelled"); };
  return callbacks;
}

void RewardedAdDebugPageData::Show(const FullscreenUnitCallbacks& callbacks) const {
  if (!CurrentAds() || !CurrentAds()->Rewarded()) return;
  CurrentAds()->Rewarded()->Show({callbacks.OnRewardUser, callbacks.OnAdCancelled, callbacks.OnAdShown,
                                  callbacks.OnAdClosed, callbacks.OnFastAdFailed,
                                  callbacks.OnFastAdRequested});
}

// Ignores the unit it is handed, because that is a single one and this section reports on both.
std::string RewardedAdDebugPageData::GetUnitInfo(const IAdMediationUnit&) const {
  // Also guards the next line: a filled map means that CurrentAds() and its Rewarded() were there.
  if (RewardedUnits().empty()) return NoRewardedUnits();
  std::string info = ValueLine("Rewarded Available", CurrentAds()->Rewarded()->IsAvailable());
  for (const auto& [number, unit] : RewardedUnits()) {
    info += UiUtilities::Bold(Format("Rewarded Unit: {0}", number)) + "\n" +
            ValueLine("--Loaded", unit->IsLoaded());
    // The current adapter and revenue describe a loaded ad, so they are left out while there is
    // none. The previous ones are printed either way.
    if (unit->IsLoaded())
      info += CurrentAdapterLine("--", *unit) + ValueLine("--Current revenue", unit->CurrentAdRevenue());
    info +=
        PreviousAdapterLine("--", *unit) +
        ValueLine("--Previous revenue", ColorUtilities::ToGray(std::to_string(unit->PreviousAdRevenue())));
  }
  return info;
}

std::string RewardedAdDebugPageData::GetEvents() const {
  const auto& counted = Quillon::EventManager::Instance();
  return ValueLine("rewardedVideoReady", counted.RewardedVideoReady) +
         ValueLine("desiredImpressionRewardedVideo", counted.DesiredImpressionRewardedVideo) +
         ValueLine("impressionRewardedVideo", counted.ImpressionRewardedVideo) +
         ValueLine("impressionFastRewardedVideo", counted.ImpressionFastRewardedVideo) +
         ValueLine("rewardUser", counted.RewardUser) + ValueLine("rewardCancelled", counted.RewardCancelled);
}

std::string RewardedAdDebugPageData::GetUnitIds() const {
  std::string ids;
  for (const auto& [number, unit] : RewardedUnits())
    ids += Format("<b>Rewarded Unit {0}:</b>\n<b>Type:</b> {1}\n{2}{3}\n", number, ClassNameOf(unit.get()),
                  GetAdUnitInfo(unit.get()), GetFastAdUnitIdInfo());
  return ids.empty() ? NoRewardedUnits() : ids;
}

std::string RewardedAdDebugPageData::GetLoadTimes() const {
  std::string all;
  for (const auto& [number, unit] : RewardedUnits()) {
    const std::string lines = LoadTimesOf(unit.get());
    // One unit without load times ends the whole answer. If the second is such a unit, the result
    // is only "Reward Ad 2 is not available", without the lines gathered for the first.
    if (lines.empty()) return Format("Reward Ad {0} is not available", number);
    all += Format("Rewarded Ad {0}\n{1}\n", number, lines);
  }
  // Nothing gathered means the loop had no units to visit.
  return all.empty() ? NoRewardedUnits() : ColorUtilities::ToGray(all);
}

}  // namespace Ads::DebugPages
