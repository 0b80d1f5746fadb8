/*
 * Hands out the shared Consent; its default answers hold nothing up.
 */
#include "framework/Consent.h"

#include "engine/base/Run.h"

namespace Quillon {

Consent& Consent::Current() {
  static Engine::RunLocal<Consent> consent;
  return *consent;
}

}  // namespace Quillon
