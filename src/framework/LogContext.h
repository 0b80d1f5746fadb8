#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

namespace Quillon {

// What a log line or a report is about: a name, or an object, which stands for its type's full name.
class LogContext {
 public:
  LogContext() = default;
  LogContext(std::nullptr_t) {}
  LogContext(const char* name) : _name(name) {}
  LogContext(std::string_view name) : _name(name) {}
  LogContext(std::string name) : _name(std::move(name)) {}
  template <class T>
    requires std::is_class_v<T>
  LogContext(const T* object) {
    if (object) SetType(typeid(*object));
  }

  const std::string& Name() const { return _name; }

 private:
  void SetType(const std::type_info& type);
  std::string _name;
};

}  // namespace Quillon
