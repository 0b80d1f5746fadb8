/*
 * Creates the logger of this platform and registers it as the one that the static operations use.
 */
#include "debug/diagnostics/NativeLogger.h"

#include "debug/diagnostics/NativeLoggers.h"

namespace Quillon {

void NativeLogger::Initialize() {
  // Owns the logger, since SetInstance gets only a bare pointer.
  static Engine::RunLocal<std::unique_ptr<INativeLogger>> owned;
  *owned = NativeLoggerFactory::CreateImplementation();
  SetInstance(owned->get());
}

}  // namespace Quillon
