#pragma once

#include "engine/objects/Ref.h"
#include "platform/attribution/AdRevenueData.h"

namespace Platform {

// Hears from the attribution service, on the main thread.
class AttributionListener {
 public:
  virtual ~AttributionListener() = default;
  virtual void onConversionDataSuccess(const std::string& json) = 0;
  virtual void onConversionDataFail(const std::string& error) = 0;
  virtual void onAppOpenAttribution(const std::string& data) = 0;
  virtual void onAppOpenAttributionFailure(const std::string& error) = 0;
  virtual void onInviteLinkGenerated(const std::string& link) = 0;
  virtual void onInviteLinkGeneratedFailure(const std::string& error) = 0;
  virtual void onOpenStoreLinkGenerated(const std::string& link) = 0;
};

// The service that knows which campaign brought a player. Nothing is sent before Start.
class AttributionService {
 public:
  static AttributionService& Current();
  virtual ~AttributionService() = default;

  virtual void Initialize(const std::string& developerKey, const std::string& storeAppId,
                          Engine::Ref<AttributionListener> listener) = 0;
  virtual void EnableTcfDataCollection(bool enabled) = 0;  // it reads the consent dialog's answers itself
  virtual void SetCustomerUserId(const std::string& id) = 0;
  virtual void AnonymizeUser(bool anonymous) = 0;
  virtual void SetDebug(bool enabled) = 0;
  virtual void Start() = 0;

  virtual void SendEvent(const std::string& name, const TextMap& parameters) = 0;  // may throw
  virtual void LogAdRevenue(const AdRevenueData& revenue, const TextMap& parameters) = 0;
  virtual void RecordCrossPromoteImpression(const std::string& appId, const std::string& campaign,
                                            const TextMap& parameters) = 0;
  // The listener gets the link to open.
  virtual void AttributeAndOpenStore(const std::string& appId, const std::string& campaign,
                                     const TextMap& parameters,
                                     Engine::Ref<AttributionListener> listener) = 0;
};

}  // namespace Platform
