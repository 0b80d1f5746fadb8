/*
 * Puts a handled failure into one text, made of context, message and inner exception, and logs it
 * on construction.
 */
#include "framework/HandledException.h"

#include "core/utilities/TypeNames.h"
#include "framework/Debug.h"

namespace Quillon {

std::string HandledException::FullText(std::exception_ptr error) {
  try {
    // Rethrowing recovers the type behind the pointer. The pointer must not be null, which
    // GetMessageString checks before it calls this.
    std::rethrow_exception(error);
  } catch (const std::exception& known) {
    return QuillonCore::Utilities::FullTypeName(typeid(known)) + ": " + known.what();
  } catch (...) {
    return "unknown error";
  }
}

HandledException::HandledException(std::exception_ptr inner, const LogContext& context,
                                   std::string_view message)
    : Error(GetMessageString(std::move(inner), context, message)) {
  Debug::LogError(what());
}

std::string HandledException::GetMessageString(std::exception_ptr inner, const LogContext& context,
                                               std::string_view message) {
  std::string text = "Handled Exception: " + context.Name();
  // Absent parts leave no line: context "Shop" with message "Save lost" and no inner exception
  // gives two lines.
  if (!message.empty()) text += "\nMessage: " + std::string(message);
  if (inner) text += "\nInnerException: " + FullText(inner);
  return text;
}

}  // namespace Quillon
