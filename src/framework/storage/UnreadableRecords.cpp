/*
 * Logs the error met on reading a saved record as a handled one, with the record's key in the
 * message.
 */
#include "framework/storage/UnreadableRecords.h"

#include "framework/Debug.h"

namespace Quillon {

void UnreadableRecords::Report(const std::string& key, std::exception_ptr error) {
  Debug::LogHandledException(
      HandledException(std::move(error), "The saved record \"" + key + "\" can't be read and is set aside"));
}

}  // namespace Quillon
