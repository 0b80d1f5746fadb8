#pragma once

#include <cstddef>
#include <string>
#include <typeinfo>

namespace LoomwickCommon::ScriptableEventSystem {

// Who raises a channel. Callers pass `this`; only its type's name is used, in error reports.
class Invoker {
 public:
  Invoker(std::nullptr_t = nullptr) {}
  template <class T>
  Invoker(const T* object) : _type(object ? &typeid(*object) : nullptr) {}

  std::string Name() const;

 private:
  const std::type_info* _type = nullptr;
};

}  // namespace LoomwickCommon::ScriptableEventSystem
