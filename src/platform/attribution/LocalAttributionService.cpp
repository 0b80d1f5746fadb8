/*
 * Keeps attribution events in memory and answers the listener as the service would. Events from
 * before Start wait in a list of their own, which Start turns into the public one; later events go
 * there directly. Conversion data and store links come from detached tasks, so callers return
 * before the listener hears anything from them.
 */
#include "platform/attribution/LocalAttributionService.h"

#include <fmt/format.h>

#include "engine/base/Run.h"
#include "engine/storage/JsonValue.h"
#include "engine/storage/Preferences.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

// Asking changes the answer: the first call stores the key and says true, later ones say false,
// also in later runs as long as the preferences are kept. The doubled braces are fmt's way to
// write single ones.
std::string OrganicRecord() {
  constexpr const char* seenKey = "local_attribution_seen";
  // Must be read before the next line sets the key, or no launch would count as the first.
  const bool first = !Engine::Preferences::Has(seenKey);
  Engine::Preferences::SetInt(seenKey, 1);
  return fmt::format(R"({{"af_status": "Organic", "is_first_launch": {}}})", first);
}

}  // namespace

AttributionService& AttributionService::Current() {
  return LocalAttributionService::Instance();
}

LocalAttributionService& LocalAttributionService::Instance() {
  static Engine::RunLocal<LocalAttributionService> instance;
  return *instance;
}

LocalAttributionService::LocalAttributionService() : EventStandIn("Attribution") {
  // Without this setting conversionData stays empty, and the organic record is sent.
  if (const auto* given = Setting("conversionData")) conversionData = given->ToText();
}

// The key and the store id are ignored. The listener has to be known by the time the conversion
// data arrives, or that answer is dropped.
void LocalAttributionService::Initialize(const std::string&, const std::string&,
                                         Engine::Ref<AttributionListener> listener) {
  Note("Initialize");
  _listener = listener;
}

void LocalAttributionService::Start() {
  // A second Start must stop here: it would replace the events with the emptied waiting list and
  // deliver the conversion data again.
  if (std::exchange(started, true)) return;
  events = std::move(_beforeStart);
  DeliverConversionData().Detach();
}

Engine::Task<void> LocalAttributionService::DeliverConversionData() {
  // C++ allows no co_await inside a catch block, so the message is carried out of it. An empty
  // text stands for success.
  std::string failure;
  try {
    co_await AnswerOnline("Start");
  } catch (const Engine::IoError& error) {
    failure = error.what();
  }
  co_await Tell("ConversionData", [this, failure] {
    // Checked at delivery and not at Start, because the listener may be gone by then.
    if (!_listener) return;
    if (!failure.empty()) return _listener->onConversionDataFail(failure);
    _listener->onConversionDataSuccess(conversionData ? *conversionData : OrganicRecord());
  });
}

void LocalAttributionService::SendEvent(const std::string& name, const TextMap& parameters) {
  // Comes before the recording, so an event is not recorded if this throws.
  Take("SendEvent");
  Record({name, {}}, parameters);
}

// The mediation is stored as the enum's number, 1 for ApplovinMax, so a new order of the enum
// would change the records. The caller's parameters follow after these four.
void LocalAttributionService::LogAdRevenue(const AdRevenueData& revenue, const TextMap& parameters) {
  Note("LogAdRevenue");
  Record({"af_ad_revenue",
          {{"network", revenue.monetizationNetwork},
           {"mediation", static_cast<int>(revenue.mediationNetwork)},
           {"currency", revenue.currency},
           {"revenue", revenue.revenue}}},
         parameters);
}

void LocalAttributionService::RecordCrossPromoteImpression(const std::string& appId,
                                                           const std::string& campaign,
                                                           const TextMap& parameters) {
  Note("RecordCrossPromoteImpression");
  Record({"af_cross_promotion_impression", {{"app", appId}, {"campaign", campaign}}}, parameters);
}

void LocalAttributionService::AttributeAndOpenStore(const std::string& appId, const std::string& campaign,
                                                    const TextMap& parameters,
                                                    Engine::Ref<AttributionListener> listener) {
  // The click is recorded at once, whether or not the link arrives later.
  Record({"af_cross_promotion_click", {{"app", appId}, {"campaign", campaign}}}, parameters);
  DeliverStoreLink(appId, listener).Detach();
}

// The id is taken by value because the detached task goes on after the caller's string may be
// gone. The answer goes to the listener of this call, not to the one from Initialize.
Engine::Task<void> LocalAttributionService::DeliverStoreLink(std::string appId,
                                                             Engine::Ref<AttributionListener> listener) {
  co_await Answer("AttributeAndOpenStore");
  if (listener) listener->onOpenStoreLinkGenerated("market://details?id=" + appId);
}

void LocalAttributionService::Record(RecordedEvent event, const TextMap& parameters) {
  // What is reported in these states is lost, not kept for later.
  if (fails || !present) return;
  // Appended without a look at the names, so a parameter called "revenue" would stand beside the
  // event's own.
  for (const auto& [name, value] : parameters)
    event.parameters.push_back({name, value});
  KeepLatest(started ? events : _beforeStart, std::move(event));
}

}  // namespace Platform
