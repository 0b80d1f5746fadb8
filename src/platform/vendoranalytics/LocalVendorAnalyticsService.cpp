/*
 * Keeps analytics events in lists of its own. Both RecordEvent methods note the call first and
 * then ask Records(), so a call that comes before StartDataCollection leaves a note but no event.
 */
#include "platform/vendoranalytics/LocalVendorAnalyticsService.h"

#include "engine/base/Run.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

// Visits the variant of a parameter. Flags and dates take the exact overloads, so true becomes
// "true"; texts and whole numbers fall to the template and keep their type. `name` is a reference,
// so the visitor must not outlive the parameter it was made from.
struct AsEventParameter {
  const std::string& name;
  EventParameter operator()(bool flag) const { return {name, flag ? "true" : "false"}; }
  EventParameter operator()(const Engine::DateTime& date) const { return {name, date.ToString("s")}; }
  EventParameter operator()(const auto& value) const { return {name, value}; }
};

}  // namespace

VendorAnalyticsService& VendorAnalyticsService::Current() {
  return LocalVendorAnalyticsService::Instance();
}

LocalVendorAnalyticsService& LocalVendorAnalyticsService::Instance() {
  static Engine::RunLocal<LocalVendorAnalyticsService> instance;
  return *instance;
}

Engine::Task<void> LocalVendorAnalyticsService::Initialize(std::string name) {
  co_await Answer("Initialize");
  environment = name;
}

void LocalVendorAnalyticsService::RecordEvent(const std::string& name,
                                              const std::vector<Parameter>& parameters) {
  Note("RecordEvent");
  if (!Records()) return;
  RecordedEvent event{name, {}};
  for (const Parameter& parameter : parameters) {
    event.parameters.push_back(std::visit(AsEventParameter{parameter.name}, parameter.value));
  }
  KeepLatest(events, std::move(event));
}

void LocalVendorAnalyticsService::RecordEvent(const AcquisitionSource& source) {
  Note("RecordAcquisition");
  if (Records()) KeepLatest(acquisitions, source);
}

}  // namespace Platform
