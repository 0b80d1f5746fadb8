/*
 * Passes messages to the engine's log and, separately, leaves breadcrumbs for crash reporting. Log
 * and LogError offer their message to FollowLog, which needs both breadcrumb switches on; explicit
 * breadcrumbs need only the first. Initialize sets the log's filter, but breadcrumbs don't pass
 * through it, so a line that the filter drops can still leave one.
 */
#include "framework/Debug.h"

#include <dlfcn.h>
#include <execinfo.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <boost/core/demangle.hpp>

#include "core/utilities/ColorUtilities.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/values/Format.h"
#include "framework/TestDevice.h"
#include "platform/crashes/CrashReports.h"

namespace Quillon {

namespace {

// Atomic, so that threads can log while another one flips a switch.
struct Switches {
  std::atomic<bool> breadcrumbsEnabled{false}, breadcrumbsOnTopOfLogs{false}, isEngineDebugBuild{false};
};

Switches& Current() {
  static Engine::RunLocal<Switches> switches;
  return *switches;
}

void FollowLog(std::string_view message) {
  // The switches are kept per run, so without a run there is nothing to ask and the message is
  // only logged.
  if (Engine::Run::Exists() && Debug::BreadcrumbsOnTopOfLogs()) Debug::LogBreadcrumb(message);
}

// "void Quillon::Inventory::Sync(int)" becomes "Inventory Sync".
std::string TypeAndFunction(std::string_view signature) {
  constexpr std::string_view unnamed = "(anonymous namespace)::";
  // This must come before the cut at '(', because the marker contains one itself. "void
  // Quillon::(anonymous namespace)::Loader::Run()" becomes "Loader::Run()" here and "Loader Run"
  // at the end.
  if (auto at = signature.find(unnamed); at != std::string_view::npos) {
    signature.remove_prefix(at + unnamed.size());
  }
  // The arguments go first: a blank inside "(int a, int b)" would otherwise be taken for the one
  // after the return type.
  signature = signature.substr(0, signature.find('('));
  if (auto blank = signature.rfind(' '); blank != std::string_view::npos) signature.remove_prefix(blank + 1);
  auto colons = signature.rfind("::");
  // A free function has no type to name: "void Start()" gives just "Start".
  if (colons == std::string_view::npos) return std::string(signature);
  std::string_view type = signature.substr(0, colons);
  if (auto outer = type.rfind("::"); outer != std::string_view::npos) type.remove_prefix(outer + 2);
  return std::string(type) + " " + std::string(signature.substr(colons + 2));
}

std::string NameOf(void* frame) {
  Dl_info info{};
  if (!dladdr(frame, &info)) return "unknown";
  if (info.dli_sname) return boost::core::demangle(info.dli_sname);
  // Without a name, the place in the program file: the build's symbols tell what stands there.
  auto offset = static_cast<char*>(frame) - static_cast<char*>(info.dli_fbase);
  // Counted from where the file was loaded, the place is the same at every launch: 0x70001a2c in a
  // file loaded at 0x70000000 gives "+0x1a2c".
  return Engine::Text::Format("+0x{0:x}", static_cast<std::int64_t>(offset));
}

}  // namespace

void Debug::Log(std::string_view message, const LogContext& context) {
  Engine::Log::Info(message, context.Name());
  FollowLog(message);
}

void Debug::LogWarning(std::string_view message, const LogContext& context) {
  Engine::Log::Warning(message, context.Name());
}

void Debug::LogError(std::string_view message, const LogContext& context) {
  Engine::Log::Error(message, context.Name());
  FollowLog(message);
}

void Debug::LogException(const std::exception& exception, const LogContext& context) {
  Engine::Log::Exception(exception, context.Name());
}

void Debug::LogException(std::exception_ptr exception, const LogContext& context) {
  Engine::Log::Exception(std::move(exception), context.Name());
}

void Debug::Log(std::string_view log, std::optional<Engine::Color> colour, std::string_view context) {
  const std::string hex =
      QuillonCore::Utilities::ColorUtilities::EncodeColor32(colour.value_or(Engine::Color{0.5f, 0.5f, 0.5f}));
  Engine::Log::Info(Engine::Text::Format("[<b>{0}</b>]: <color=#{1}>{2}</color>", context, hex, log));
}

void Debug::LogFormat(const LogContext& context, std::string_view format, Arguments args) {
  Engine::Log::Info(Engine::Text::FormatList(format, args), context.Name());
}

void Debug::LogWarningFormat(const LogContext& context, std::string_view format, Arguments args) {
  Engine::Log::Warning(Engine::Text::FormatList(format, args), context.Name());
}

void Debug::LogErrorFormat(const LogContext& context, std::string_view format, Arguments args) {
  Engine::Log::Error(Engine::Text::FormatList(format, args), context.Name());
}

void Debug::LogHandledException(const HandledException& exception) {
  // Three arguments choose the coloured overload, which leaves no breadcrumb; crash reporting gets
  // the exception itself below.
  Log(std::string("Handled exception: ") + exception.what(), Engine::Color{1, 0, 1}, "");
  Platform::CrashReports::Current().LogException(exception);
}

void Debug::LogBreadcrumb(std::string_view breadcrumb) {
  if (BreadcrumbsEnabled()) Platform::CrashReports::Current().Log(std::string(breadcrumb));
}

void Debug::LogMember(const std::type_info& type, std::string_view memberName) {
  LogBreadcrumb(QuillonCore::Utilities::ShortTypeName(type) + " " + std::string(memberName));
}

void Debug::LogBreadcrumbFromStack(std::source_location caller) {
  // LogBreadcrumb checks the switch again; asking here first saves taking the signature apart for
  // nothing.
  if (BreadcrumbsEnabled()) LogBreadcrumb(TypeAndFunction(caller.function_name()));
}

void Debug::LogBreadcrumbFromStack_Full() {
  // Leaves early because walking the stack and looking up each name is costly.
  if (!BreadcrumbsEnabled()) return;
  for (const std::string& function : CallStack())
    LogBreadcrumb(function);
}

// Inlined, this function would have no frame of its own, and the return address below would belong
// to a function further out.
[[gnu::noinline]] std::vector<std::string> Debug::CallStack() {
  std::array<void*, 128> frames;
  // At most 128 frames are taken; on a deeper stack the outermost are lost.
  const auto end = frames.begin() + backtrace(frames.data(), frames.size());
  // The stack begins inside this function, so the list starts at the return address, which lies in
  // the caller. If that address isn't found, the result is empty.
  const auto caller = std::find(frames.begin(), end, __builtin_return_address(0));
  std::vector<std::string> functions;
  std::transform(caller, end, std::back_inserter(functions), NameOf);
  return functions;
}

void Debug::Assert(bool condition, std::string_view message) {
  // Only logs: execution goes on after a failed assertion.
  if (!condition) Engine::Log::Error(message, "Assertion failed");
}

bool Debug::BreadcrumbsEnabled() {
  return Current().breadcrumbsEnabled;
}
void Debug::SetBreadcrumbsEnabled(bool enabled) {
  Current().breadcrumbsEnabled = enabled;
}
bool Debug::BreadcrumbsOnTopOfLogs() {
  return Current().breadcrumbsOnTopOfLogs;
}
void Debug::SetBreadcrumbsOnTopOfLogs(bool enabled) {
  Current().breadcrumbsOnTopOfLogs = enabled;
}

bool Debug::isDebugBuild() {
  // Until Initialize has run, only the test device can make this true.
  return Current().isEngineDebugBuild || TestDevice::Instance().IsEnabled();
}

void Debug::Initialize() {
  // Stored before the next line, because isDebugBuild() reads it.
  Current().isEngineDebugBuild = Engine::Application::Current().isDevelopmentBuild;
  const bool everything = isDebugBuild();
  // The answer is copied into the filter. A device that becomes a test device later changes
  // isDebugBuild() at once, but the log only when Initialize runs again.
  Engine::Log::Current().filter = [everything](const Engine::LogEntry& entry) {
    return everything || entry.level >= Engine::LogLevel::Error;
  };
}

}  // namespace Quillon
