#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Errors.h"

namespace Framework {

// The wrapper of a failure that was dealt with, for crash reporting. Making one writes its text to the error
// log.
class HandledException : public Engine::Error {
 public:
  HandledException(std::exception_ptr inner, std::string_view message)
      : HandledException(inner, {}, message) {}
  // `context`: the type name of the object that it happened to; may be empty.
  HandledException(std::exception_ptr inner, std::string_view context, std::string_view message);

  static std::string GetMessageString(std::exception_ptr inner, std::string_view context,
                                      std::string_view message);
};

}  // namespace Framework
