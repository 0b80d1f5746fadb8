#include "analytics/firebase/FirebaseProvider.h"

#include <algorithm>

#include "analytics/core/Config.h"
#include "analytics/firebase/FirebaseAnalytics.h"
#include "analytics/firebase/FirebaseDataTruncator.h"
#include "analytics/firebase/FirebaseDataValidator.h"

namespace Analytics {

void FirebaseProvider::Initialize(const std::string& userId) {
  _status = Quillon::ModuleStatus::Error;  // stays when one of the calls throws
  _firebaseAnalytics
      .SetUserPropertyAsync(FirebaseAnalytics::SignUpMethodProperty, FirebaseAnalytics::SignUpMethod)
      .Detach();
  _firebaseAnalytics.SetUserIdAsync(userId).Detach();
  _firebaseAnalytics.SetSessionTimeoutDurationAsync(Config::SessionTimeoutDuration).Detach();
  _status = Quillon::ModuleStatus::Ready;
}

void FirebaseProvider::SetUserProperty(const std::string& id, const std::string& value) {
  const std::string name = FirebaseDataTruncator::TruncatePropertyName(ReplaceInvalidCharacters(id));
  const std::string text = FirebaseDataTruncator::TruncatePropertyValue(value);
  if (FirebaseDataValidator::ValidatePropertyData(name, text))
    _firebaseAnalytics.SetUserPropertyAsync(name, text).Detach();
}

void FirebaseProvider::SendEvent(const std::string&, const std::string& eventName, Parameters& parameters) {
  std::string name = FirebaseDataTruncator::TruncateEventName(ReplaceInvalidCharacters(eventName));
  if (!FirebaseDataValidator::ValidateEventName(name)) return;
  if (!FirebaseDataValidator::ValidateParametersLength(name, parameters.size())) return;
  Parameters accepted;
  accepted.reserve(parameters.size());
  for (Parameter& parameter : parameters) {
    if (Repair(name, parameter)) accepted.push_back(parameter);
  }
  _firebaseAnalytics.LogEventAsync(std::move(name), std::move(accepted)).Detach();
  ++_eventsSentCount;
}

bool FirebaseProvider::Repair(const std::string& eventName, Parameter& parameter) {
  parameter.name =
      FirebaseDataTruncator::TruncateParameterName(ReplaceInvalidCharacters(std::move(parameter.name)));
  if (!FirebaseDataValidator::ValidateParameterName(eventName, parameter.name)) return false;
  if (auto* text = std::get_if<std::string>(&parameter.value))
    *text = FirebaseDataTruncator::TruncateParameterValue(std::move(*text));
  return true;
}

std::string FirebaseProvider::ReplaceInvalidCharacters(std::string text) {
  std::ranges::replace(text, ' ', '_');
  return text;
}

}  // namespace Analytics
