/*
 * Turns app-level moments such as permission answers, consent, sharing and slow frames into
 * analytics events. Facts that last, like the notification permission or the extra roll switch,
 * are first stored as a user property and then, where an event is due, sent through SendDuplicate.
 * The other methods keep no state here and hand a group, a name and parameters straight to one of
 * the SendOrCache calls.
 */
#include "analytics/Analytics.h"

namespace Analytics {

namespace {

Parameters ConsentAnswer(bool isConsentGiven) {
  return {{Catalogue::ConsentParameterName,
           isConsentGiven ? Catalogue::ConsentConsentGiven : Catalogue::ConsentConsentNotGiven}};
}

}  // namespace

void Analytics::NotificationPermissionAllowed() {
  SendNotificationPermissionEvent(eventNotificationPermissionGranted, true);
}

void Analytics::NotificationPermissionDenied() {
  SendNotificationPermissionEvent(eventNotificationPermissionNotGranted, false);
}

// The property is set before the event goes out, so the new answer is already in place by then.
// The event name and the flag have to say the same thing, as the two callers above ensure.
void Analytics::SendNotificationPermissionEvent(Text eventId, bool granted) {
  SetUserProperty(propertyNotificationPermission, granted ? "True" : "False");
  SendDuplicate(groupApplication, eventId);
}

void Analytics::AppOpenedByNotification(int openNumber) {
  SetUserProperty(propertyOpenAppByNotification, std::to_string(openNumber));
  SendDuplicate(groupApplication, eventAppOpenedByNotification);
}

void Analytics::ExtraRoll(bool isEnabled) {
  SetUserProperty(propertyExtraRollEnabled, isEnabled ? "True" : "False");
  // Only switching off has an event; switching on shows up in the user property alone.
  if (!isEnabled) SendDuplicate(groupInAppOptions, eventExtraRollDisable);
}

void Analytics::SendSharingStart(Text origin) {
  SendOrCacheSampledEvent(groupGame, EventSharingStart, {{ParamOrigin, origin}});
}

void Analytics::SendSharingEnd(Text origin) {
  SendOrCacheSampledEvent(groupGame, EventSharingEnd, {{ParamOrigin, origin}});
}

void Analytics::SendConsentAnalytic(bool isConsentGiven) {
  SendOrCacheEvent(ConsentGroup, ConsentEventName, ConsentAnswer(isConsentGiven));
}

void Analytics::SendConsentSettingsAnalytic(bool isConsentGiven) {
  // The suffix after the underscore keeps answers given here apart from those of
  // SendConsentAnalytic, which carry the same parameter.
  SendOrCacheEvent(ConsentGroup, std::string(ConsentEventName) + "_" + ConsentSettingsExtra,
                   ConsentAnswer(isConsentGiven));
}

void Analytics::SendTurnItOnButtonClicked() {
  SendOrCacheEvent("", PersonalizedAdsEvent, {{"value", 1}});
}

void Analytics::SendLowFpsAnalytic(int avgFps, double sessionDurationInSeconds, double foregroundTime,
                                   double allocatedRam, double reservedRam, double monoRam, int eventCount) {
  SendOrCacheEvent(PerformanceGroup, LowFpsEventName,
                   {{"value", avgFps},
                    {"session_duration", sessionDurationInSeconds},
                    {"foreground_time", foregroundTime},
                    {"allocated_ram", allocatedRam},
                    {"reserved_ram", reservedRam},
                    {"mono_ram", monoRam},
                    {"event_count", eventCount}});
}

void Analytics::SendFirstTimeCloudSync(const std::vector<std::pair<std::string, int>>& parameters) {
  // Entries are read by position, so a list shorter than five is dropped whole, while entries
  // after the fifth are ignored.
  if (parameters.size() < 5) return;
  // The first two values go as text, 7 as "7", and the next three stay numbers.
  const auto asText = [&](int i) {
    return Parameter{parameters[i].first, std::to_string(parameters[i].second)};
  };
  const auto asNumber = [&](int i) { return Parameter{parameters[i].first, parameters[i].second}; };
  SendOrCacheEvent(cloudDataGroup, cloudData, {asText(0), asText(1), asNumber(2), asNumber(3), asNumber(4)});
}

}  // namespace Analytics
