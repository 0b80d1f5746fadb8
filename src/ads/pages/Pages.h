#pragma once

// Each makes pages of the debug menu known.
namespace Ads::DebugPages {

void AddAdsDebugPage();
void AddPaidEventsDebugPage();
void AddConsentDebugPages();

}  // namespace Ads::DebugPages
