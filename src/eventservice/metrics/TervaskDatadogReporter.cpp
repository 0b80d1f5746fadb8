/*
 * Sends a metric about the client as a small JSON document by a request nobody waits for.
 * SendEvent first decides whether this call goes out at all, then scales the value up for the
 * calls that sampling drops, wraps it with a header about the app and posts it. Names and values
 * of tags pass through ListOfTags, for the header as well as for the event.
 */
#include "eventservice/metrics/TervaskDatadogReporter.h"

#include "core/corelib/Json.h"
#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "engine/values/Utf16.h"
#include "eventservice/TervaskEndpoints.h"
#include "eventservice/client/Post.h"
#include "eventservice/client/Sampler.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/sessions/TervaskDefaults.h"

namespace EventService {

using Engine::JsonValue;

namespace {

constexpr const char* MetricsAppId = "tervask";

JsonValue ListOfTags(const TervaskDatadogReporter::Tags& tags) {
  // Longer names and values are cut to this many 16-bit units, not refused.
  constexpr std::size_t longest = 99;
  JsonValue::List list;
  for (const auto& [name, value] : tags) {
    list.push_back(JsonValue::Object{{"tagName", Engine::Text::LeftUtf16(name, longest)},
                                     {"tagVal", Engine::Text::LeftUtf16(value, longest)}});
  }
  return list;
}

JsonValue MetricsHeader() {
  std::vector<std::string> version = Engine::Text::Split(TervaskDefaults::ClientModuleVersion(), '.');
  version.resize(3);
  return JsonValue::Object{{"appId", MetricsAppId},
                           {"appVersion", Engine::Text::Join(".", version)},
                           {"environment", "production"},
                           {"platform", TervaskDefaults::Platform()},
                           {"extraTags", ListOfTags({{"bundleId", TervaskDefaults::BundleId()},
                                                     {"major", version[0]},
                                                     {"minor", version[1]},
                                                     {"patch", version[2]}})}};
}

}  // namespace

void TervaskDatadogReporter::SendEvent(const std::string& name, const char* type, SampleRate rate,
                                       const Tags& tags, int value) {
  static Engine::RunLocal<Sampler> sampler;
  const std::string& address = TervaskEndpoints::Get().MetricsAddress;
  const int percentage = static_cast<int>(rate);
  // The sampler comes last, so calls without an address or while the client is held back never
  // reach it.
  if (address.empty() || Tervask::Instance().IsHeldBack() || !sampler->Passes(percentage)) return;

  JsonValue instance;
  // At FivePercent a value of 3 is sent as 3 * 100 / 5 = 60. The product is made in 64 bits, and
  // as each SampleRate divides 100, the division leaves no remainder.
  instance["value"] = std::int64_t{value} * 100 / percentage;  // it stands for the calls that were left out
  if (!tags.empty()) instance["tags"] = ListOfTags(tags);
  // The parentheses make the inner sum a std::string first; "invalid_event_key" becomes
  // "tervask.invalid_event_key".
  const JsonValue event = JsonValue::Object{
      {"name", MetricsAppId + ("." + name)}, {"type", type}, {"instances", JsonValue::List{instance}}};
  const JsonValue payload =
      JsonValue::Object{{"global", MetricsHeader()}, {"events", JsonValue::List{event}}};
  Post(address + "/client_metrics", {}, Corvanto::Core::Json::Serialize(payload),
       Tervask::Instance().ShouldPublishHttpRequestInfo)
      .Detach();
}

}  // namespace EventService
