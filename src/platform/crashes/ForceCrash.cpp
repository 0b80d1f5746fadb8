/*
 * Ends the process by the signal, trap or runtime handler that belongs to the category.
 */
#include "platform/crashes/ForceCrash.h"

#include <cxxabi.h>

#include <csignal>
#include <cstdlib>
#include <exception>

namespace Platform {

void ForceCrash(ForcedCrashCategory category) {
  switch (category) {
    case ForcedCrashCategory::AccessViolation:
      std::raise(SIGSEGV);
      break;
    case ForcedCrashCategory::FatalError:
      __builtin_trap();
    case ForcedCrashCategory::PureVirtualFunction:
      abi::__cxa_pure_virtual();
    case ForcedCrashCategory::MonoAbort:  // the language's runtime gives up
      std::terminate();
    case ForcedCrashCategory::Abort:
      break;
  }
  // Reached for Abort, and after SIGSEGV if a handler returns, so control never goes back to the
  // caller.
  std::abort();
}

}  // namespace Platform
