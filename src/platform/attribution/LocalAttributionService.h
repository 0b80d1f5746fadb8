/*
 * Holds what the game has told the attribution service, open to be read back. The setters merely
 * store their values, while the reporting calls pass through Record into the list that fits the
 * state. Start divides the two phases: before it, the public events do not show what was reported.
 */
#pragma once

#include <optional>

#include "platform/EventStandIn.h"
#include "platform/attribution/AttributionService.h"

namespace Platform {

// The stand-in: every player has found the game unaided. Revenue and promotions stand among its events, as
// "af_ad_revenue", "af_cross_promotion_impression" and "af_cross_promotion_click".
class LocalAttributionService final : public AttributionService, public EventStandIn {
 public:
  static LocalAttributionService& Instance();
  LocalAttributionService();

  // Handed to the listener as it stands, without being parsed. It replaces the organic record, but
  // not a failure.
  std::optional<std::string> conversionData;  // JSON to answer with instead
  std::string customerUserId;
  // Start sets the first flag, which also decides where Record puts an event.
  bool started = false, debug = false, isAnonymous = false, collectsTcfData = false;

  void Initialize(const std::string& developerKey, const std::string& storeAppId,
                  Engine::Ref<AttributionListener> listener) override;
  void EnableTcfDataCollection(bool enabled) override { collectsTcfData = enabled; }
  void SetCustomerUserId(const std::string& id) override { customerUserId = id; }
  void AnonymizeUser(bool anonymous) override { isAnonymous = anonymous; }
  void SetDebug(bool enabled) override { debug = enabled; }
  void Start() override;

  void SendEvent(const std::string& name, const TextMap& parameters) override;
  void LogAdRevenue(const AdRevenueData& revenue, const TextMap& parameters) override;
  void RecordCrossPromoteImpression(const std::string& appId, const std::string& campaign,
                                    const TextMap& parameters) override;
  void AttributeAndOpenStore(const std::string& appId, const std::string& campaign, const TextMap& parameters,
                             Engine::Ref<AttributionListener> listener) override;

 private:
  // Takes the event by value, since it adds the parameters to it and then moves it into the list.
  void Record(RecordedEvent event, const TextMap& parameters);
  Engine::Task<void> DeliverConversionData();
  Engine::Task<void> DeliverStoreLink(std::string appId, Engine::Ref<AttributionListener> listener);

  Engine::Ref<AttributionListener> _listener;
  // Becomes the content of events when Start is called, replacing what was there.
  std::vector<RecordedEvent> _beforeStart;
};

}  // namespace Platform
