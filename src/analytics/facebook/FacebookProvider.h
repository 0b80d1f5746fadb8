/*
 * Fits the Facebook manager to the interface that analytics providers share. It forwards events
 * and readiness, and leaves starting to the manager.
 */
#pragma once

#include "analytics/core/IProvider.h"
#include "analytics/facebook/IFacebookManager.h"

namespace Analytics {

class FacebookProvider final : public IProvider {
 public:
  // Keeps only a reference, so the manager must outlive the provider.
  explicit FacebookProvider(IFacebookManager& facebook) : _facebook(facebook) {}

  Quillon::ModuleStatus Status() const override;
  ProviderTypes ProviderType() const override { return ProviderTypes::Facebook; }
  int EventsSentCount() const override { return _eventsSentCount; }
  void Initialize(const std::string&) override {}                           // the manager starts by itself
  void SetUserProperty(const std::string&, const std::string&) override {}  // the service has none
  void SendEvent(const std::string& group, const std::string& eventName, Parameters& parameters) override;

 private:
  IFacebookManager& _facebook;
  // Grows with each SendEvent, whatever becomes of the event afterwards.
  int _eventsSentCount = 0;
};

}  // namespace Analytics
