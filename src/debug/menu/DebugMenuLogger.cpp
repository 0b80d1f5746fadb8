/*
 * Forwards messages to the engine's log or to the crash reports, whose current instance is looked
 * up anew for each message.
 */
#include "debug/menu/DebugMenuLogger.h"

#include "engine/base/Log.h"
#include "platform/crashes/CrashReports.h"

namespace QuillonCore::DebugSystem {

void EngineLoggerImpl::Log(const std::string& message) {
  Engine::Log::Info(message);
}

void CrashlyticsLoggerImpl::Log(const std::string& message) {
  Platform::CrashReports::Current().Log(message);
}

}  // namespace QuillonCore::DebugSystem
