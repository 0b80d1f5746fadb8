/*
 * Puts channel, raiser, listener and item into one error and logs it with the text of the caught
 * exception. It doesn't rethrow, so GameEvent::Invoke can go on to the next listener.
 */
#include "core/events/GameEvent.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace LoomwickCommon::ScriptableEventSystem::GameEvents {

void ReportFailure(const std::string& channel, const Invoker& invoker, const std::string& listener,
                   const std::string& item, std::exception_ptr cause) {
  const Engine::Error error("Game Event: " + channel + " raised by " + invoker.Name() +
                            ".Error while invoking listener " + listener + " with Item: " + item);
  Engine::Log::Exception(error, Engine::TextOf(cause));
}

}  // namespace LoomwickCommon::ScriptableEventSystem::GameEvents
