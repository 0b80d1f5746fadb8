/*
 * Registers three record types with the engine; the converter's header brings the JsonForm that
 * reads RemoteConfigDefaults, so keep it included.
 */
#include "framework/Register.h"

#include "engine/storage/Records.h"
#include "framework/AppDeclination.h"
#include "framework/QuillonConfig.h"
#include "framework/RemoteConfigDefaultsConverter.h"

namespace Quillon {

void Register() {
  Engine::Records::Register<AppDeclinationAndroid>();
  Engine::Records::Register<QuillonConfig>();
  Engine::Records::Register<RemoteConfigDefaults>();
}

}  // namespace Quillon
