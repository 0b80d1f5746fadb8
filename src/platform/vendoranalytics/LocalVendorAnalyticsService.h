/*
 * Holds the state behind the recorded analytics: Initialize merely remembers the environment,
 * while StartDataCollection opens the gate that Records() checks.
 */
#pragma once

#include "platform/EventStandIn.h"
#include "platform/vendoranalytics/VendorAnalyticsService.h"

namespace Platform {

// The stand-in. It keeps flags and dates as texts.
class LocalVendorAnalyticsService final : public VendorAnalyticsService, public EventStandIn {
 public:
  static LocalVendorAnalyticsService& Instance();
  LocalVendorAnalyticsService() : EventStandIn("VendorAnalytics") {}

  std::string environment;
  bool collects = false;
  std::vector<AcquisitionSource> acquisitions;

  Engine::Task<void> Initialize(std::string name) override;
  void StartDataCollection() override { collects = true; }
  void RecordEvent(const std::string& name, const std::vector<Parameter>& parameters) override;
  void RecordEvent(const AcquisitionSource& source) override;
  void Flush() override { Note("Flush"); }

 private:
  // All three must hold for an event to be kept. No method here sets `collects` back to false, so
  // collecting, once started, goes on.
  bool Records() const { return collects && present && !fails; }
};

}  // namespace Platform
