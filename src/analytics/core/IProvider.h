#pragma once

#include <string>
#include <vector>

#include "framework/IModuleStatus.h"
#include "framework/firebase/Parameter.h"

namespace Analytics {

using Parameter = Quillon::Parameter;
using Parameters = std::vector<Parameter>;

inline void Append(Parameters& parameters, const Parameters& more) {
  parameters.insert(parameters.end(), more.begin(), more.end());
}

enum class ProviderTypes { None = 0, Firebase = 1, Facebook = 2, Appsflyer = 4, All = 7 };

constexpr ProviderTypes operator|(ProviderTypes a, ProviderTypes b) {
  return static_cast<ProviderTypes>(static_cast<int>(a) | static_cast<int>(b));
}

// Adapts events and user properties to one outside service.
class IProvider : public Quillon::IModuleStatus {
 public:
  virtual ProviderTypes ProviderType() const = 0;
  virtual int EventsSentCount() const = 0;
  virtual void Initialize(const std::string& userId) = 0;  // its status tells how far it got
  virtual void SetUserProperty(const std::string& id, const std::string& value) = 0;
  // What it repairs in the parameters, the providers after it get repaired.
  virtual void SendEvent(const std::string& group, const std::string& eventName, Parameters& parameters) = 0;
};

}  // namespace Analytics
