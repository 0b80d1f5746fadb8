/*
 * Sets the dot each time the component is enabled, as soon as the reminder manager is ready. If
 * the dot is not due then, it waits for the next popup to light it.
 */
#include "ads/reminder/ReminderIndicator.h"

#include "ads/reminder/PersonalizedAdsReminderManager.h"

namespace Ads::Reminder {

void ReminderIndicator::OnEnable() {
  PersonalizedAdsReminderManager::Instance().ExecuteWhenReady(
      {this, &ReminderIndicator::HandleIndicatorVisibility});
}

void ReminderIndicator::OnDisable() {
  // Takes back the wait that HandleIndicatorVisibility may have begun, so a disabled indicator is
  // not lit and enabling it again does not register twice.
  PersonalizedAdsReminderManager::Instance().OnPopupShown.Remove(this, &ReminderIndicator::EnableIndicator);
}

void ReminderIndicator::HandleIndicatorVisibility() {
  auto& manager = PersonalizedAdsReminderManager::Instance();
  const bool isVisible = manager.ShouldShowIndicator();
  SetVisibility(isVisible);
  if (!isVisible) manager.OnPopupShown.AddOnce(this, &ReminderIndicator::EnableIndicator);
}

void ReminderIndicator::SetVisibility(bool isVisible) {
  if (dot) dot->SetActive(isVisible);
}

}  // namespace Ads::Reminder
