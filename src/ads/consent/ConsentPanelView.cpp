/*
 * Shows one of two country views and passes its OnContinueLoading on as the panel's own, once the
 * player has answered.
 */
#include "ads/consent/ConsentPanelView.h"

#include "ads/consent/ConsentUtilities.h"

namespace Ads {

void ConsentPanelView::OnCreate() {
  for (const auto& view : {optInCountryConsentView, optOutCountryConsentView})
    view->OnContinueLoading.Add(this, &ConsentPanelView::InvokeOnContinueLoading);
}

// Europeans see the short view: the consent platform's form follows it.
void ConsentPanelView::OnStart() {
  // True for BR and CA only, so DE gets the opt-out view.
  const bool optIn = ConsentUtilities::IsOptInUser();
  optInCountryConsentView->Object().SetActive(optIn);
  optOutCountryConsentView->Object().SetActive(!optIn);
}

void ConsentPanelView::InvokeOnContinueLoading() {
  Object().SetActive(false);
  // Unsubscribed before the event goes on, so the panel passes it on once.
  for (const auto& view : {optInCountryConsentView, optOutCountryConsentView})
    view->OnContinueLoading.Remove(this, &ConsentPanelView::InvokeOnContinueLoading);
  OnContinueLoading();
}

}  // namespace Ads
