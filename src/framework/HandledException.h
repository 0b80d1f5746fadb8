#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Errors.h"
#include "framework/LogContext.h"

namespace Quillon {

// The wrapper of a failure that was dealt with, for crash reporting. Making one writes its text to the error
// log.
//   Debug::LogHandledException(HandledException(std::current_exception(), this, "The save is damaged"));
class HandledException : public Engine::Error {
 public:
  HandledException(std::exception_ptr inner, std::string_view message)
      : HandledException(std::move(inner), LogContext(), message) {}
  HandledException(std::exception_ptr inner, const LogContext& context, std::string_view message);

  static std::string FullText(std::exception_ptr error);  // with its type
  static std::string GetMessageString(std::exception_ptr inner, const LogContext& context,
                                      std::string_view message);
};

}  // namespace Quillon

namespace Framework = Quillon;
