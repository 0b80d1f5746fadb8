/*
 * Gathers the timers of the current mediation's units into one text and puts it under a bold
 * heading in the label, or a fallback line when there is no mediation or no unit reports timers.
 */
#include "ads/pages/TimerDebugger.h"

#include "ads/pages/AAdsDebugPageData.h"
#include "ads/units/AdTimersHandler.h"
#include "core/utilities/UiUtilities.h"

namespace Ads {

void TimerDebugger::Update() {
  std::string timers;
  // A dynamic_cast of a null pointer yields null, so an absent unit is passed over just like one
  // that reports no timers.
  const auto add = [&](const auto& unit) {
    if (const auto* timed = dynamic_cast<const IAdTimesReporter*>(unit.get()))
      timers += timed->Timers().ToString() + "\n";
  };
  if (const IMediation* mediation = DebugPages::CurrentMediation()) {
    add(mediation->FooterBanner());
    add(mediation->MediumRect());
    add(mediation->Interstitial());
    add(mediation->RewardedVideo());
    add(mediation->RewardedVideo2());
  }
  if (timers.empty()) timers = "TimerDebugger doesn't support the currently loaded classes.\n";
  text->text = QuillonCore::Utilities::UiUtilities::Bold("Ad Timers") + "\n" + timers;
}

}  // namespace Ads
