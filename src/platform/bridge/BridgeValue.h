#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Errors.h"

namespace Platform {

class BridgeValue;
using BridgeValues = std::vector<BridgeValue>;

// An object on the platform's side. What is behind it, only the bridge knows.
struct BridgeObject {
  explicit BridgeObject(std::string className) : className(std::move(className)) {}
  virtual ~BridgeObject() = default;
  const std::string className;
};

// An object on the game's side that the platform calls back, maybe on another thread.
struct BridgeListener {
  std::string interfaceName;
  std::function<void(const std::string& operation, const BridgeValues& arguments)> onCall;
};

// An argument or a result of a call: nothing, a plain value, an object or a list of them.
class BridgeValue {
 public:
  using Object = std::shared_ptr<BridgeObject>;
  using Listener = std::shared_ptr<const BridgeListener>;

  BridgeValue() = default;
  BridgeValue(std::nullptr_t) {}
  BridgeValue(bool value) : _value(value) {}
  BridgeValue(std::int32_t value) : _value(value) {}
  BridgeValue(std::int64_t value) : _value(value) {}
  BridgeValue(float value) : _value(value) {}
  BridgeValue(const char* value) : _value(std::string(value)) {}
  BridgeValue(std::string value) : _value(std::move(value)) {}
  BridgeValue(Object value) : _value(std::move(value)) {}
  BridgeValue(Listener value) : _value(std::move(value)) {}
  BridgeValue(BridgeValues value) : _value(std::move(value)) {}

  bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
  template <class T>
  const T* If() const {
    return std::get_if<T>(&_value);
  }
  // Throws InvalidCastError when it is something else.
  template <class T>
  const T& As() const {
    if (const T* value = If<T>()) return *value;
    throw Engine::InvalidCastError("The platform's value is of another type.");
  }
  bool operator==(const BridgeValue&) const = default;

 private:
  std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, std::string, Object, Listener,
               BridgeValues>
      _value;
};

}  // namespace Platform
