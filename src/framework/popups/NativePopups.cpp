/*
 * Creates the platform's popup implementation through the factory at first use and hands out that
 * same object afterwards within its RunLocal state.
 */
#include "framework/popups/NativePopups.h"

#include <memory>

#include "engine/base/Run.h"
#include "framework/popups/NativePopupsFactory.h"

namespace Quillon {

INativePopups& NativePopups::Implementation() {
  struct State {
    std::unique_ptr<INativePopups> implementation = NativePopupsFactory::CreateImplementation();
  };
  static Engine::RunLocal<State> state;
  return *state->implementation;
}

}  // namespace Quillon
