/*
 * Looks up the settings record at each call for the testers' address, so the record must be
 * registered before a mail is composed.
 */
#include "debug/DebugSettings.h"

#include "engine/storage/Records.h"
#include "framework/native/Native.h"

namespace DebugMenu {

bool DebugSettings::MailToTesters(const std::string& subject, const std::string& body) {
  return Quillon::Native::OpenNativeEmailComposer(Engine::Records::Get<DebugSettings>()->TestersEmail,
                                                  subject, body);
}

}  // namespace DebugMenu
