#pragma once

#include <atomic>
#include <optional>
#include <source_location>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/Math.h"
#include "engine/values/Format.h"
#include "framework/HandledException.h"

namespace Quillon {

// Writes to the engine's log, where a player's build drops what is below an error, and leaves breadcrumbs for
// crash reporting where that is switched on. What goes to that log directly leaves none.
class Debug {
 public:
  static void Log(std::string_view message, const LogContext& context = {});
  static void LogWarning(std::string_view message, const LogContext& context = {});
  static void LogError(std::string_view message, const LogContext& context = {});
  static void LogException(const std::exception& exception, const LogContext& context = {});
  static void LogException(std::exception_ptr exception, const LogContext& context = {});
  // A line with a tag and a colour for the debug console; grey when none is given.
  static void Log(std::string_view log, std::optional<Engine::Color> colour, std::string_view context);

  // With "{0}", "{1}" ... filled in. These never leave a breadcrumb.
  using Arguments = std::initializer_list<Engine::Text::Argument>;
  static void LogFormat(std::string_view format, Arguments args) { LogFormat({}, format, args); }
  static void LogWarningFormat(std::string_view format, Arguments args) {
    LogWarningFormat({}, format, args);
  }
  static void LogErrorFormat(std::string_view format, Arguments args) { LogErrorFormat({}, format, args); }
  static void LogFormat(const LogContext& context, std::string_view format, Arguments args);
  static void LogWarningFormat(const LogContext& context, std::string_view format, Arguments args);
  static void LogErrorFormat(const LogContext& context, std::string_view format, Arguments args);

  // To the log and to crash reporting.
  static void LogHandledException(const HandledException& exception);

  static void LogBreadcrumb(std::string_view breadcrumb);
  // Type and member: LogBreadcrumb(*this, "Initialize").
  template <class T>
    requires std::is_class_v<T>
  static void LogBreadcrumb(const T& object, std::string_view memberName) {
    if (BreadcrumbsEnabled()) LogMember(typeid(object), memberName);
  }
  // The calling function, or one line for each function on the way to it, innermost first.
  static void LogBreadcrumbFromStack(std::source_location caller = std::source_location::current());
  static void LogBreadcrumbFromStack_Full();
  // The functions on the way to the caller, innermost first.
  static std::vector<std::string> CallStack();

  static void Assert(bool condition, std::string_view message);

  static bool BreadcrumbsEnabled();
  static void SetBreadcrumbsEnabled(bool enabled);
  static bool BreadcrumbsOnTopOfLogs();
  static void SetBreadcrumbsOnTopOfLogs(bool enabled);

  // A development build, or a tester's device.
  static bool isDebugBuild();
  // Start-up step: code loaded.
  static void Initialize();

 private:
  static void LogMember(const std::type_info& type, std::string_view memberName);
};

}  // namespace Quillon
