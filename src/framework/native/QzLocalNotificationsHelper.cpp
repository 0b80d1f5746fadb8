/*
 * Asks the plug-in's Java helper two yes-or-no questions and for the saved notifications, which
 * are copied field by field from Java objects into plain structs. Nothing is kept between calls.
 */
#include "framework/native/QzLocalNotificationsHelper.h"

#include "platform/bridge/Bridge.h"

namespace Quillon {

using Platform::Bridge;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

BridgeValue CallHelper(const char* operation) {
  return Bridge::Current().Call("QzLocalNotificationsHelper", operation);
}

}  // namespace

bool QzLocalNotificationsHelper::AreNotificationsEnabled() {
  return CallHelper("AreNotificationEnabled").As<bool>();
}

bool QzLocalNotificationsHelper::ShouldShowRequestPermissionRationale() {
  return CallHelper("ShouldShowRequestPermissionRationale").As<bool>();
}

std::vector<QzLocalNotificationsHelper::SavedNotificationIntent>
QzLocalNotificationsHelper::GetSavedNotificationIntents() {
  std::vector<SavedNotificationIntent> intents;
  // Held in a variable through the loop, because As may return a reference into it.
  const BridgeValue saved = CallHelper("GetSavedNotificationIntents");
  for (const BridgeValue& value : saved.As<BridgeValues>()) {
    const auto& intent = value.As<BridgeValue::Object>();
    const auto get = [&](const char* field) { return Bridge::Current().Get(intent, field); };
    // The values follow the order of the struct's fields. The time needs 64 bits: milliseconds
    // since 1970 are far beyond what 32 bits hold.
    intents.push_back({get("FireTime").As<std::int64_t>(), get("Id").As<std::int32_t>(),
                       get("Title").As<std::string>(), get("Body").As<std::string>()});
  }
  return intents;
}

}  // namespace Quillon
