/*
 * Passes analytics events on to the Facebook manager after removing parameters that repeat a name.
 */
#include "analytics/facebook/FacebookProvider.h"

#include <algorithm>

#include "platform/crashes/CrashReports.h"

namespace Analytics {

Quillon::ModuleStatus FacebookProvider::Status() const {
  return _facebook.IsReady() ? Quillon::ModuleStatus::Ready : Quillon::ModuleStatus::WaitingInitialization;
}

// The first parameter of a name wins and each later one is reported, but the event is still sent.
// From a=1, b=2, a=3 it sends a=1, b=2 and makes one report.
void FacebookProvider::SendEvent(const std::string&, const std::string& eventName, Parameters& parameters) {
  Parameters distinct;
  for (const Parameter& parameter : parameters) {
    if (std::ranges::count(distinct, parameter.name, &Parameter::name) == 0) {
      distinct.push_back(parameter);
      continue;
    }
    Platform::CrashReports::Current().LogException(Engine::Error(
        "FacebookProvider: event " + eventName + " already contains a parameter " + parameter.name));
  }
  _facebook.LogAppEventAsync(eventName, std::move(distinct)).Detach();
  // Counts events handed over, including those the manager drops later.
  ++_eventsSentCount;
}

}  // namespace Analytics
