/*
 * Answers questions about the build, the device and the advertising identifier in plain strings
 * and numbers, and keeps no state of its own. The build and device facts are read from the engine
 * and the system when asked for. The advertising part is asynchronous: on Android a worker asks
 * the plug-in, which answers in JSON, and an engine error is turned into such an answer, so that
 * DeviceId and AdvertisingTrackingEnabled handle one form only. On other platforms both give up at
 * once with a warning.
 */
#include "eventservice/sessions/TervaskDefaults.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "core/corelib/Json.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Workers.h"
#include "engine/values/Text.h"
#include "engine/values/TimeSpan.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/client/TextMember.h"
#include "eventservice/metrics/TervaskDatadogReporter.h"
#include "platform/bridge/Bridge.h"
#include "platform/system/SystemFacts.h"

namespace EventService {

using Engine::Device;
using Engine::JsonValue;
using Platform::SystemFacts;

namespace {

bool RunsOn(Device::Platform platform) {
  return Device::Current().platform == platform;
}

bool CanAskForAdvertisingId() {
  if (RunsOn(Device::Platform::Android)) return true;
  Logger().Warning("The request for the advertising identifier is not supported on this platform.");
  return false;
}

// The plug-in may take its time: it asks a service of the system.
Engine::Task<JsonValue> AskAutofill(std::string operation) {
  JsonValue answer;
  try {
    // The capture fetches the bridge before the worker starts. The operation is copied, since the
    // catch below still needs it for its message.
    answer = co_await Engine::Workers::Start([&bridge = Platform::Bridge::Current(), operation] {
      return Corvanto::Core::Json::Deserialize(
          bridge.Call("com.corvanto.ostrel.tervask.Autofill", operation).As<std::string>());
    });
  } catch (const Engine::Error& error) {
    Logger().Warning(fmt::format("{} failed: {}", operation, error.what()));
    // Takes the form of a plug-in answer that carries an exception, so the check below counts
    // thrown and reported failures alike.
    answer = JsonValue::Object{{"adTrackingState", "exception"}, {"exception", error.what()}};
  }
  if (const std::string exception = TextMember(answer, "exception").value_or(""); !exception.empty()) {
    TervaskDatadogReporter::SendCounterMetric("exception", SampleRate::TenPercent, {{"DeviceId", exception}});
  }
  co_return answer;
}

Engine::Task<std::string> AdTrackingState() {
  co_return TextMember(co_await AskAutofill("isAdTrackingEnabled"), "adTrackingState").value_or("");
}

// The order of the checks matters: "disabled" gives "limited" whatever the id is, while "enabled"
// with a blank id falls through to "unknown", as does a missing state.
const char* DeviceIdResult(const std::string& id, const std::string& adTrackingState) {
  const bool isValid = !Engine::Text::IsBlank(id) && id != "00000000-0000-0000-0000-000000000000";
  if (isValid && adTrackingState == "enabled") return "success";
  if (adTrackingState == "disabled") return "limited";
  return adTrackingState == "exception" ? "error" : "unknown";
}

}  // namespace

std::string TervaskDefaults::BundleId() {
  return Engine::Application::Current().identifier;
}

std::string TervaskDefaults::ClientGameVersion() {
  return Engine::Application::Current().version;
}

std::string TervaskDefaults::ClientModuleVersion() {
  return std::string(Tervask::Version) + "-ostrel";
}

std::string TervaskDefaults::DeviceArchitecture() {
  return SystemFacts::ProcessorType();
}

double TervaskDefaults::DeviceDisplayHeight() {
  return Engine::Screen::Size().y;
}

double TervaskDefaults::DeviceDisplayWidth() {
  return Engine::Screen::Size().x;
}

std::string TervaskDefaults::DeviceLanguage() {
  static constexpr std::string_view known[] = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl",
                                               "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
                                               "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
                                               "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi"};
  const std::string& language = Device::Current().language;
  // "pt-BR" gives "pt". Without a separator find_first_of answers npos, and substr takes the whole
  // text.
  const std::string code = language.substr(0, language.find_first_of("-_"));
  // Both written forms of Norwegian go out as "no", the one code for it in the list.
  if (code == "nb" || code == "nn") return "no";
  // The comparison is exact, so "EN" in capitals gives "--" just as an unlisted "hi" does.
  return std::ranges::count(known, code) > 0 ? code : "--";
}

std::string TervaskDefaults::DeviceName() {
  return Device::Current().model;
}

int TervaskDefaults::DeviceNrCores() {
  return SystemFacts::ProcessorCount();
}

std::int64_t TervaskDefaults::DeviceRam() {
  return SystemFacts::MemoryMegabytes();
}

std::string TervaskDefaults::DeviceType() {
  using Engine::Text::Contains;
  if (RunsOn(Device::Platform::Android)) {
    // The screen's diagonal in inches decides. With 1080 x 2400 pixels and 2.625 pixels per dp,
    // the density is 420 and the diagonal 2632 / 420 = 6.3, a phone; 1600 x 2560 at 2.0 gives 3019
    // / 320 = 9.4, a tablet.
    const double dpi = Device::Current().pixelsPerDp * 160.0;
    return std::hypot(DeviceDisplayWidth(), DeviceDisplayHeight()) / dpi >= 7 ? "Tablet" : "Phone";
  }
  if (!RunsOn(Device::Platform::Ios)) return fmt::format("Unknown (platform=\"{}\")", Platform());
  const std::string model = DeviceName();
  if (Contains(model, "iPhone") || Contains(model, "iPod")) return "Phone";
  return Contains(model, "iPad") ? "Tablet" : fmt::format("Unknown (model=\"{}\")", model);
}

std::string TervaskDefaults::OsVersion() {
  return SystemFacts::OperatingSystem();
}

std::string TervaskDefaults::Platform() {
  if (RunsOn(Device::Platform::Android)) return "android";
  return RunsOn(Device::Platform::Ios) ? "ios" : "?";
}

std::string TervaskDefaults::Timezone() {
  Engine::Clock& clock = Engine::Clock::Current();
  const std::int64_t offset = clock.LocalOffsetTicks(clock.UtcTicks());
  // An offset of minus three and a half hours becomes 210 minutes, then 3 and 30. The sign is
  // taken from the offset itself, because both parts have to be positive for the format; zero
  // counts as plus.
  const std::int64_t minutes = std::abs(offset) / Engine::TimeSpan::TicksPerMinute;
  return fmt::format("GMT{}{:02}:{:02}", offset < 0 ? '-' : '+', minutes / 60, minutes % 60);
}

std::string TervaskDefaults::VendorId() {
  // Outside iOS the value names the application, so it can't tell one device from another.
  return RunsOn(Device::Platform::Ios) ? Device::Current().uniqueIdentifier : BundleId();
}

Engine::Task<std::string> TervaskDefaults::DeviceId() {
  if (!CanAskForAdvertisingId()) co_return std::string();
  const std::string state = co_await AdTrackingState();
  const std::string id = TextMember(co_await AskAutofill("getAdvertisingId"), "advertisingId").value_or("");
  // The label is only counted: the id goes back to the caller even when the result isn't
  // "success".
  TervaskDatadogReporter::SendCounterMetric("deviceid", SampleRate::TenPercent,
                                            {{"result", DeviceIdResult(id, state)}});
  co_return id;
}

Engine::Task<bool> TervaskDefaults::AdvertisingTrackingEnabled() {
  if (!CanAskForAdvertisingId()) co_return false;
  // A missing state or "exception" counts as tracking off.
  co_return co_await AdTrackingState() == "enabled";
}

}  // namespace EventService
