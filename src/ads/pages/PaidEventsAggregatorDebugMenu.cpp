/*
 * Shows how paid ad events are gathered into revenue reports. OnStart subscribes to paid events,
 * takes the list of aggregators from the current revenue object and adds a block of rows for each,
 * chosen by its concrete type. Further buttons show a real ad and then announce whether it was
 * seen. Incoming events go into a short list, which the last text row prints.
 */
#include <deque>

#include "ads/config/AdsConstants.h"
#include "ads/pages/AAdsDebugPageData.h"
#include "ads/pages/Pages.h"
#include "ads/revenue/FacebookPaidEventsAggregator.h"
#include "ads/revenue/FirebasePaidEventsAggregator.h"
#include "ads/revenue/InterstitialBasedLtvSender.h"
#include "ads/revenue/LightweightInterstitialBasedPaidEventsAggregator.h"
#include "ads/revenue/PaidEventsSender.h"
#include "debug/menu/DebugPages.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "framework/EventManager.h"
#include "framework/popups/NativePopups.h"

namespace Ads::DebugPages {

namespace {

using namespace PaidEvents;
using Engine::Text::Format;
using Quillon::EventManager;

// The aggregators as they were registered when the page was first shown, and the latest revenue.
class PaidEventsAggregatorDebugMenu final : public DebugMenuPage {
 public:
  // Oldest entries drop out beyond this length. The heading of the list uses the same constant.
  static constexpr std::size_t MaxPaidEventsLength = 25;

  std::string PageTitle() const override { return "Paid Events Aggregator"; }

  void OnStart() override {
    EventManager::Instance().OnAdPaidEvent.Add(this, &PaidEventsAggregatorDebugMenu::HandleAdPaidEvent);
    // Without a wrapper or its revenue object the list stays empty. The page then has no
    // aggregator blocks, but the ad buttons and the event list still appear.
    if (CurrentAds() && CurrentAds()->Revenue())
      _aggregators = CurrentAds()->Revenue()->Controller().Aggregators();
    for (const auto& aggregator : _aggregators)
      AddBlock(aggregator.get());

    AddButton("Show Interstitial", OnWrapper(&Ads::Interstitial, ShowInterstitial));
    AddButton("Show Rewarded", OnWrapper(&Ads::Rewarded, ShowRewarded));
    AddLongText(Format("Latest {0} Paid Events", MaxPaidEventsLength),
                [this] { return DumpLatestPaidEvents(); });
    AddButton("Clear List", [this] { _paidEventData.clear(); });
  }

 private:
  // The interface does not tell the kinds apart, so each known type is tried by a cast and
  // overload resolution picks the matching AddRows. A type that fits none gets just the separator
  // line; a new aggregator needs a line here and an AddRows of its own.
  void AddBlock(IPaidEventsAggregator* aggregator) {
    if (auto* firebase = dynamic_cast<FirebasePaidEventsAggregator*>(aggregator)) AddRows(*firebase);
    if (auto* facebook = dynamic_cast<FacebookPaidEventsAggregator*>(aggregator)) AddRows(*facebook);
    if (auto* sender = dynamic_cast<InterstitialBasedLtvSender*>(aggregator)) AddRows(*sender);
    if (auto* counter = dynamic_cast<LightweightInterstitialBasedPaidEventsAggregator*>(aggregator))
      AddRows(*counter);
    const std::string line(24, '-');
    AddText(line, line);
  }

  void AddRows(FirebasePaidEventsAggregator& aggregator) {
    AddText("Firebase", "");
    AddText("Threshold", [&] { return ThresholdText(aggregator.Threshold()); });
    AddDataAndButtons(aggregator);
  }

  void AddRows(FacebookPaidEventsAggregator& aggregator) {
    AddText("Facebook", "");
    AddText("Threshold", [&] { return ThresholdText(aggregator.Threshold()); });
    AddText("SendToOtherProviders",
            [&] { return Engine::Text::Of(aggregator.ShouldSendToOtherProviders()); });
    AddDataAndButtons(aggregator);
  }

  void AddRows(LightweightInterstitialBasedPaidEventsAggregator& aggregator) {
    AddText("LightweightInterstitialBased", "");
    AddText("Value Threshold", [&] {
      // This threshold is held in dollars, whereas ThresholdText expects micros, so it is
      // converted first.
      return ThresholdText(aggregator.ValueThreshold() * AdsConstants::DollarsToMicroDollars());
    });
    AddText("Count Threshold", [&] { return std::to_string(aggregator.CountThreshold()); });
    AddDataAndButtons(aggregator);
  }

  void AddRows(InterstitialBasedLtvSender& sender) {
    AddText("InterstitialBasedLtvSender", "");
    AddText("Threshold", [&] { return Format("Interstitial Count: {0}", sender.CountThreshold()); });
    AddDualButtons(
        "Clear Data", [&] { sender.ClearData(); }, "Force Send Event",
        [&] { sender.TryEvaluateAndSendEvent(); });
    // The button is added before the text it toggles, which puts it above. That works because the
    // lambda reads the member at the press, when the assignment below has long been made.
    AddButton("Toggle Cached Data", [this] { _cachedData->SetActive(!_cachedData->ActiveSelf()); });
    _cachedData = AddLongText("Data", [&] { return sender.PrintData(); }).Object();
    // The data starts hidden and appears with the first toggle.
    _cachedData->SetActive(false);
  }

  // A template, because the aggregators share the names PrintData, ClearData and
  // TryEvaluateAndSendEvent(bool) without this code having to rely on a common base.
  // InterstitialBasedLtvSender has its own rows, as its send method is called without an argument.
  template <class Aggregator>
  void AddDataAndButtons(Aggregator& aggregator) {
    AddLongText("Data", [&] { return aggregator.PrintData(); });
    AddDualButtons(
        "Clear Data", [&] { aggregator.ClearData(); }, "Force Send Event",
        [&] { aggregator.TryEvaluateAndSendEvent(true); });
  }

  // Prints the amount in micros and then in dollars: 1000000 becomes "1000000 ($1.00)".
  static std::string ThresholdText(const Engine::Decimal& micros) {
    return Format("{0:#} (${1:0.00})", micros, micros * AdsConstants::MicroDollarsToDollars());
  }

  // A request that is refused or fails is closed too, but has no impression.
  static Engine::Callback<bool> Announcement(const char* kind) {
    // The count is taken when the callback is made, so it must be made before the ad is shown. If
    // it was 7 and is 8 at closing, the popup says "You watched a Normal Interstitial"; if it is
    // still 7, "No Interstitial was shown". The bare kind pointer has to outlive the callback,
    // which the literals passed here do.
    return [kind, before = FullscreenImpressions()](bool isFast) {
      const bool wasShown = FullscreenImpressions() > before;
      Quillon::NativePopups::Notify(wasShown
                                        ? Format("You watched a {0} {1}", isFast ? "Fast" : "Normal", kind)
                                        : Format("No {0} was shown", kind));
    };
  }

  // Adds up both fullscreen types, so one count serves either button.
  static int FullscreenImpressions() {
    return EventManager::Instance().ImpressionInterstitial +
           EventManager::Instance().AllRewardedVideoImpressions();
  }

  static void ShowInterstitial(InterstitialAd& ad) {
    ad.Show(1.f, InterstitialAd::CallbackActions{.OnAdClosed = Announcement("Interstitial")});
  }

  static void ShowRewarded(RewardedAd& ad) {
    const auto announce = Announcement("Rewarded");
    // A refusal reported by the return value is announced by hand. The count has not moved then,
    // so the popup says that nothing was shown, and the false passed for isFast plays no part in
    // the text.
    if (!ad.Show({.OnAdClosed = announce})) announce(false);
  }

  // The unnamed arguments are not shown in the list. What is kept is the ad type, the adapter and
  // the value.
  void HandleAdPaidEvent(QZAdType type, std::int64_t value, const std::string&, const std::string& adapter,
                         const std::string&) {
    // Makes room first: at 25 entries the oldest leaves at the back before the new one enters at
    // the front, so the list never grows past the limit.
    if (_paidEventData.size() == MaxPaidEventsLength) _paidEventData.pop_back();
    _paidEventData.push_front(Format("{0}\t{1}\t{2}\n", Engine::EnumName(type),
                                     FirebasePaidEventsAggregator::EnsureClassNameOnly(adapter), value));
  }

  std::string DumpLatestPaidEvents() const {
    // Each entry already ends in a line break, so the lines are simply joined, newest on top.
    std::string lines;
    for (const std::string& line : _paidEventData)
      lines += line;
    return lines.empty() ? "No events have been registered" : lines;
  }

  PaidEventsAggregatorController::List _aggregators;  // the rows point at them
  std::deque<std::string> _paidEventData;             // newest first
  Engine::Ref<Engine::SceneObject> _cachedData;
};

}  // namespace

// Registers the page by its type, which is hidden in the unnamed namespace and so can only be
// added from here.
void AddPaidEventsDebugPage() {
  QuillonCore::DebugSystem::DebugPages::Add<PaidEventsAggregatorDebugMenu>();
}

}  // namespace Ads::DebugPages
