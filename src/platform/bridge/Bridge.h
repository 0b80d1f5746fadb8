#pragma once

#include "platform/bridge/BridgeValue.h"

namespace Platform {

// A class, an operation or a field is missing on the platform's side, or failed there.
class BridgeError : public Engine::Error {
 public:
  using Error::Error;
};

// The way to the platform's own classes, by name. Failures throw BridgeError.
//   Bridge::Current().Call("com.quillon.NativeUtility", "GetCountryCode").As<std::string>()
class Bridge {
 public:
  static Bridge& Current();

  virtual ~Bridge() = default;
  // Operations and fields of a class.
  virtual BridgeValue Call(const std::string& className, const std::string& operation,
                           const BridgeValues& arguments = {}) = 0;
  virtual BridgeValue Get(const std::string& className, const std::string& field) = 0;
  // Operations and fields of an object.
  virtual BridgeValue Call(const BridgeValue::Object& object, const std::string& operation,
                           const BridgeValues& arguments = {}) = 0;
  virtual BridgeValue Get(const BridgeValue::Object& object, const std::string& field) = 0;

  virtual BridgeValue::Object Create(const std::string& className, const BridgeValues& arguments = {}) = 0;
  virtual BridgeValue::Object CurrentActivity() = 0;
};

}  // namespace Platform
