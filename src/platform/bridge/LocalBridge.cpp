#include "platform/bridge/LocalBridge.h"

#include <algorithm>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Profile.h"
#include "platform/KeepLatest.h"
#include "platform/ads/LocalAdmobPlugin.h"
#include "platform/ads/TestAdBanner.h"
#include "platform/consent/LocalConsent.h"
#include "platform/links/Links.h"
#include "platform/notifications/LocalNotificationService.h"
#include "platform/popups/AlertPanel.h"
#include "platform/popups/LocalAlerts.h"
#include "platform/rating/LocalRatingPlugin.h"
#include "platform/sharing/LocalShareSheet.h"

namespace Platform {

using Engine::Device;

namespace {

constexpr const char* Activity = "android.app.Activity";
constexpr const char* Window = "android.view.Window";
constexpr const char* View = "android.view.View";
constexpr const char* InsetsController = "android.view.WindowInsetsController";
constexpr const char* Vibrator = "android.os.Vibrator";
constexpr const char* NativeUtility = "com.quillon.NativeUtility";

BridgeValue::Object Make(const char* className) {
  return std::make_shared<BridgeObject>(className);
}

// Pixels divided by density: 1080 x 1920 pixels at 3 pixels per dp give 360 x 640.
Engine::Vector2 ScreenInDp() {
  return Engine::Screen::Size() / Device::Current().pixelsPerDp;
}

// Without the list in the profile no app counts as installed. The name must equal an entry as a
// whole.
bool IsInstalledByProfile(const std::string& app) {
  const Engine::JsonValue* apps = Engine::Profile::Find({"standIns", "Bridge", "installedApps"});
  return apps && std::ranges::count(apps->AsList(), Engine::JsonValue(app)) > 0;
}

// The order of the tests matters: what is neither null, bool, double nor integer is read as text
// at the end. Doubles are narrowed to float.
BridgeValue ToBridgeValue(const Engine::JsonValue& value) {
  if (value.IsNull()) return nullptr;
  if (value.Is<bool>()) return value.AsBool();
  if (value.Is<double>()) return static_cast<float>(value.AsDouble());
  if (!value.IsInteger()) return value.AsText();
  const std::int64_t number = value.AsInteger();
  // 34 becomes a 32-bit value, while 3000000000 exceeds 2147483647 and stays 64-bit. Without the
  // explicit BridgeValue both branches would merge into the 64-bit type, and the narrow kind would
  // be lost.
  return std::in_range<std::int32_t>(number) ? BridgeValue(static_cast<std::int32_t>(number)) : number;
}

}  // namespace

Bridge& Bridge::Current() {
  return LocalBridge::Instance();
}

LocalBridge& LocalBridge::Instance() {
  static Engine::RunLocal<LocalBridge> instance;
  return *instance;
}

LocalBridge::LocalBridge() : _activity(Make(Activity)) {
  AnswerAsPlugins();
  AnswerAsAndroid();
  LocalConsent::AnswerOn(*this);
  LocalAdmobPlugin::AnswerOn(*this);
  LocalNotificationService::AnswerOn(*this);
  LocalRatingPlugin::AnswerOn(*this);
  LocalShareSheet::AnswerOn(*this);
  // Has to stay last, so that the profile can override every entry set above.
  AnswerAsProfileSays();
}

void LocalBridge::AnswerAsProfileSays() {
  const Engine::JsonValue* answers = Engine::Profile::Find({"standIns", "Bridge", "answers"});
  if (!answers) return;
  for (const auto& [name, answer] : answers->AsObject()) {
    // Class names contain dots themselves, so the last one separates:
    // "android.os.Vibrator.hasVibrator" gives the class "android.os.Vibrator" and the operation
    // "hasVibrator".
    const std::size_t dot = name.rfind('.');
    SetAnswer(name.substr(0, dot), name.substr(dot + 1), ToBridgeValue(answer));
  }
}

void LocalBridge::SetReaction(const std::string& className, const std::string& operation, Answer answer) {
  std::lock_guard lock(_mutex);
  _answers[{className, operation}] = std::move(answer);
}

// The closure holds its own copy of the value and ignores the arguments. An object is a shared
// pointer, so each call hands out the same one.
void LocalBridge::SetAnswer(const std::string& className, const std::string& operation, BridgeValue value) {
  SetReaction(className, operation, [value](const BridgeValues&) { return value; });
}

// Afterwards Ask throws a BridgeError for this pair. Removing a Constructor entry instead makes
// Create return plain objects again.
void LocalBridge::RemoveAnswer(const std::string& className, const std::string& operation) {
  std::lock_guard lock(_mutex);
  _answers.erase({className, operation});
}

// Returns a copy, so the caller can walk through it while other threads add requests.
std::vector<LocalBridge::Request> LocalBridge::Requests() const {
  std::lock_guard lock(_mutex);
  return _requests;
}

std::vector<LocalBridge::Request> LocalBridge::Requests(const std::string& className,
                                                        const std::string& operation) const {
  // Filters a copy, so the mutex is held only while copying.
  std::vector<Request> requests = Requests();
  std::erase_if(requests, [&](const Request& request) {
    return request.className != className || request.operation != operation;
  });
  return requests;
}

BridgeValue LocalBridge::Call(const std::string& className, const std::string& operation,
                              const BridgeValues& arguments) {
  return Ask(className, operation, arguments);
}

BridgeValue LocalBridge::Get(const std::string& className, const std::string& field) {
  return Ask(className, field, {});
}

// A null object is rejected before anything is recorded. A LocalObject bypasses the table, so
// answers set for its class name do not reach it here.
BridgeValue LocalBridge::Call(const BridgeValue::Object& object, const std::string& operation,
                              const BridgeValues& arguments) {
  if (!object) throw Engine::ArgumentNullError("object");
  auto* own = dynamic_cast<LocalObject*>(object.get());
  if (!own) return Ask(object->className, operation, arguments);
  {
    // The lock covers the recording only: Answer may call the bridge again, and this mutex must
    // not be locked twice by one thread.
    std::lock_guard lock(_mutex);
    KeepLatest(_requests, Request{object->className, operation, arguments});
  }
  return own->Answer(operation, arguments);
}

// Reading a field is a call without arguments, so a field and an operation of the same name share
// one entry.
BridgeValue LocalBridge::Get(const BridgeValue::Object& object, const std::string& field) {
  return Call(object, field, {});
}

BridgeValue::Object LocalBridge::Create(const std::string& className, const BridgeValues& arguments) {
  {
    std::lock_guard lock(_mutex);
    // A plain object made here leaves no request behind; only a class with a Constructor entry has
    // its creation recorded, by Ask.
    if (!_answers.contains({className, Constructor})) return std::make_shared<BridgeObject>(className);
  }
  // Runs after the block has released the mutex, because Ask locks it again.
  return Ask(className, Constructor, arguments).As<BridgeValue::Object>();
}

BridgeValue LocalBridge::Ask(const std::string& className, const std::string& operation,
                             const BridgeValues& arguments) {
  Answer answer;
  {
    std::lock_guard lock(_mutex);
    // Recorded before the lookup, so a request that ends in a BridgeError is in the list too.
    KeepLatest(_requests, Request{className, operation, arguments});
    auto found = _answers.find({className, operation});
    if (found == _answers.end()) {
      throw BridgeError("The platform has no " + className + "." + operation);
    }
    // Copied under the lock and run after it. A reaction such as setFlags calls SetAnswer, which
    // would otherwise lock the same mutex again, and the copy stays valid even if its entry is
    // replaced meanwhile.
    answer = found->second;
  }
  return answer(arguments);
}

void LocalBridge::AnswerAsPlugins() {
  // A reaction rather than a fixed answer, so the country is read anew at each call.
  SetReaction(NativeUtility, "GetCountryCode", [](const BridgeValues&) { return Device::Current().country; });
  SetReaction(NativeUtility, "OpenStore", [](const BridgeValues&) {
    return LocalAlerts::ShowStore(Engine::Application::Current().identifier);
  });
  SetReaction(NativeUtility, "OpenAppSettings", [](const BridgeValues&) {
    AlertPanel::Show(
        {.title = "Settings", .message = Engine::Application::Current().identifier, .positive = "OK"},
        nullptr);
    return nullptr;
  });
  SetReaction(NativeUtility, "OpenUrl", [](const BridgeValues& arguments) -> BridgeValue {
    Links::Open(arguments.at(0).As<std::string>());
    return nullptr;
  });
  SetReaction(NativeUtility, "GetScreenWidthInDP", [](const BridgeValues&) { return ScreenInDp().x; });
  SetReaction(NativeUtility, "GetScreenHeightInDP", [](const BridgeValues&) { return ScreenInDp().y; });
  SetAnswer(NativeUtility, "GetDeviceOsVersion", 34);
  SetAnswer(NativeUtility, "RemovePreferenceData", nullptr);
  // Native preferences count as never saved, and the getters below return fixed values to match.
  SetAnswer(NativeUtility, "HasPreferenceSavedDataForKey", false);
  SetAnswer(NativeUtility, "GetPreferenceInt", 0);
  SetAnswer(NativeUtility, "GetPreferenceBool", false);
  SetAnswer(NativeUtility, "GetPreferenceString", "");
  // Only the starting value: setFlags on the window replaces this entry.
  SetAnswer(NativeUtility, "GetWindowFlags", 0);

  SetReaction("com.quillon.FooterAdDefaultHeight", "GetFooterAdDefaultHeightInDp", [](const BridgeValues&) {
    // The cast drops the fraction: a height of 50.6 would be reported as 50.
    return static_cast<int>(TestAdBanner::SizeInDp(AdFormat::Banner).y);
  });

  // This machine has no advertising identifier: it answers as a phone on which tracking is switched off.
  constexpr const char* autofill = "com.corvanto.ostrel.tervask.Autofill";
  SetAnswer(autofill, "isAdTrackingEnabled", R"({"adTrackingState":"disabled"})");
  SetAnswer(autofill, "getAdvertisingId", R"({"advertisingId":"00000000-0000-0000-0000-000000000000"})");

  constexpr const char* packages = "com.brisoka.qncore.deviceapps.NativePackageManager";
  SetReaction(packages, "isPackageInstalled", [](const BridgeValues& arguments) {
    // The package name is the second argument; the first is not looked at.
    return IsInstalledByProfile(arguments.at(1).As<std::string>());
  });
  SetReaction(packages, "launchStoreForApp", [](const BridgeValues& arguments) {
    return LocalAlerts::ShowStore(arguments.at(1).As<std::string>());
  });
  // Holds even for an app that the profile lists as installed.
  SetAnswer(packages, "launchApp", false);

  for (const char* level : {"v", "d", "i", "w", "e", "wtf"}) {  // the list of requests is the system's log
    SetAnswer("com.brisoka.android.nativeplugins.NativeLogger", level, nullptr);
  }

  constexpr const char* alerts = "com.brisoka.qncore.nativepopups.NativeAlert";
  SetReaction(alerts, "showAlert", LocalAlerts::ShowAlert);
  SetReaction(alerts, "showInput", LocalAlerts::ShowInput);
  SetReaction(alerts, "closeAlert", LocalAlerts::Close);
}

void LocalBridge::AnswerAsAndroid() {
  // The same number as GetDeviceOsVersion gives, so both ways of asking agree.
  SetAnswer("android.os.Build$VERSION", "SDK_INT", 34);

  // Only "vibrator" as the sole argument yields a service; every other request gets null. The
  // return type is spelled out because the two returns differ in type.
  SetReaction(Activity, "getSystemService", [](const BridgeValues& arguments) -> BridgeValue {
    if (arguments.size() == 1 && arguments[0] == BridgeValue("vibrator")) return Make(Vibrator);
    return nullptr;
  });
  SetAnswer(Vibrator, "hasVibrator", true);
  SetAnswer(Vibrator, "hasAmplitudeControl", true);
  SetAnswer(Vibrator, "vibrate", nullptr);
  SetAnswer(Vibrator, "cancel", nullptr);
  SetAnswer("android.os.VibrationEffect", "DEFAULT_AMPLITUDE", -1);
  SetAnswer("android.os.VibrationEffect", "createOneShot", Make("android.os.VibrationEffect"));

  constexpr const char *resources = "android.content.res.Resources", *metrics = "android.util.DisplayMetrics";
  // Callers walk from the activity to the resources, the metrics and then the density. Each step
  // is a plain object, so its class name leads to the next entry.
  SetAnswer(Activity, "getResources", Make(resources));
  SetAnswer(resources, "getDisplayMetrics", Make(metrics));
  SetReaction(metrics, "density", [](const BridgeValues&) { return Device::Current().pixelsPerDp; });

  SetAnswer(Activity, "getWindow", Make(Window));
  SetReaction(Activity, "runOnUiThread", [](const BridgeValues& arguments) -> BridgeValue {
    auto runnable = arguments.at(0).As<BridgeValue::Listener>();
    // The runnable goes to the main thread and is captured by value, since the local variable is
    // gone once this reaction has returned.
    Engine::Workers::PostToMain([runnable] { runnable->onCall("run", {}); });
    return nullptr;
  });
  SetAnswer(Window, "getDecorView", Make(View));
  SetAnswer(Window, "getInsetsController", Make(InsetsController));
  SetAnswer(Window, "setDecorFitsSystemWindows", nullptr);
  SetAnswer(Window, "setStatusBarColor", nullptr);
  SetReaction(Window, "setFlags", [this](const BridgeValues& arguments) -> BridgeValue {
    // Keeps the first argument under the utility class, because that is where the flags are read
    // back.
    SetAnswer(NativeUtility, "GetWindowFlags", arguments.at(0));
    return nullptr;
  });
  SetAnswer(View, "setOnSystemUiVisibilityChangeListener", nullptr);
  SetAnswer(View, "getSystemUiVisibility", 0);
  // Setting the visibility replaces the answer of its getter, which is 0 until then. The change
  // listener accepted above is not told of it.
  SetReaction(View, "setSystemUiVisibility", [this](const BridgeValues& arguments) -> BridgeValue {
    SetAnswer(View, "getSystemUiVisibility", arguments.at(0));
    return nullptr;
  });
  SetAnswer(InsetsController, "show", nullptr);
  SetAnswer(InsetsController, "hide", nullptr);
}

}  // namespace Platform
