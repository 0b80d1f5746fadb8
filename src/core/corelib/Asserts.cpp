/*
 * Formats a failed assertion with its place and optional message as an error log entry.
 */
#include "core/corelib/Asserts.h"

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace Corvanto::Core {

void Asserts::Report(std::string_view file, int line, std::optional<std::string_view> msg,
                     std::string_view context) {
  // Without a message the entry stays on one line.
  const std::string message = msg ? fmt::format("\nmessage: {}", *msg) : "";
  Engine::Log::Error(fmt::format("assertion failed @ {} ({}){}", file, line, message), context);
}

}  // namespace Corvanto::Core
