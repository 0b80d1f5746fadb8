/*
 * Reaches the Java class named by JavaClassName through the bridge, passing operations by name and
 * reading each answer as the type it needs. The activity, the tablet decision and the system
 * version are kept after the first request, while screen size, country and window flags are asked
 * for each time. The tablet decision in turn sets the footer's default height.
 */
#include "framework/native/NativeAndroid.h"

#include <algorithm>

#include "engine/base/Run.h"
#include "platform/bridge/Bridge.h"

namespace Quillon {

using Platform::Bridge;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

constexpr float LargestPhoneInDp = 600;

// The optionals tell an answer from a question not yet asked, so a kept false isn't worked out
// again.
struct Known {
  BridgeValue::Object activity;
  std::optional<bool> isTablet;
  std::optional<int> osVersion;
};
Engine::RunLocal<Known> known;

// The compiler can't check the operation's name or its arguments against the Java class, so both
// sides have to change together.
BridgeValue Call(const char* operation, const BridgeValues& arguments = {}) {
  return Bridge::Current().Call(NativeAndroid::JavaClassName, operation, arguments);
}

}  // namespace

BridgeValue::Object NativeAndroid::CurrentActivity() {
  // An empty object counts as not yet fetched, so the bridge is asked again until it gives an
  // activity.
  if (!known->activity) known->activity = Bridge::Current().CurrentActivity();
  return known->activity;
}

bool NativeAndroid::IsTablet() {
  auto& isTablet = known->isTablet;
  // The smaller side stays the same however the device is held: 800 by 1280 dp gives 800, a
  // tablet, and 411 by 914 gives 411, a phone. Exactly 600 is still a phone.
  if (!isTablet) isTablet = std::min(GetScreenWidthInDP(), GetScreenHeightInDP()) > LargestPhoneInDp;
  return *isTablet;
}

int NativeAndroid::GetFooterAdDefaultHeightInDp() {
  return IsTablet() ? DefaultTabletFooterHeightInDp : DefaultPhoneFooterHeightInDp;
}

std::string NativeAndroid::GetCountryCode() {
  return Call("GetCountryCode").As<std::string>();
}
float NativeAndroid::GetScreenWidthInDP() {
  return Call("GetScreenWidthInDP").As<float>();
}
float NativeAndroid::GetScreenHeightInDP() {
  return Call("GetScreenHeightInDP").As<float>();
}
int NativeAndroid::GetDeviceOsVersion() {
  if (!known->osVersion) known->osVersion = Call("GetDeviceOsVersion").As<int>();
  return *known->osVersion;
}
int NativeAndroid::GetWindowFlags() {
  return Call("GetWindowFlags").As<int>();
}
void NativeAndroid::OpenStore() {
  Call("OpenStore");
}
void NativeAndroid::OpenUrl(const std::string& url, const std::optional<std::string>& title) {
  // A missing title is passed as an empty value, so the call keeps its two arguments.
  Call("OpenUrl", {url, title ? BridgeValue(*title) : BridgeValue()});
}

void NativeAndroid::RemovePreferenceData(const std::string& prefs, const std::string& key) {
  Call("RemovePreferenceData", {prefs, key});
}
// The getters below return plain values with no mark for a missing key, so this is the way to find
// out first.
bool NativeAndroid::HasPreferenceSavedDataForKey(const std::string& prefs, const std::string& key) {
  return Call("HasPreferenceSavedDataForKey", {prefs, key}).As<bool>();
}
int NativeAndroid::GetPreferenceInt(const std::string& prefs, const std::string& key) {
  return Call("GetPreferenceInt", {prefs, key}).As<int>();
}
bool NativeAndroid::GetPreferenceBool(const std::string& prefs, const std::string& key) {
  return Call("GetPreferenceBool", {prefs, key}).As<bool>();
}
std::string NativeAndroid::GetPreferenceString(const std::string& prefs, const std::string& key) {
  return Call("GetPreferenceString", {prefs, key}).As<std::string>();
}

}  // namespace Quillon
