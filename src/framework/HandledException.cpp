#include "framework/HandledException.h"

#include "engine/base/Log.h"

namespace Framework {

HandledException::HandledException(std::exception_ptr inner, std::string_view context,
                                   std::string_view message)
    : Error(GetMessageString(inner, context, message)) {
  Engine::Log::Error(what());
}

std::string HandledException::GetMessageString(std::exception_ptr inner, std::string_view context,
                                               std::string_view message) {
  std::string text = "Handled Exception: " + std::string(context);
  if (!message.empty()) {
    text += "\nMessage: " + std::string(message);
  }
  if (inner) {
    text += "\nInnerException: " + Engine::TextOf(inner);
  }
  return text;
}

}  // namespace Framework
