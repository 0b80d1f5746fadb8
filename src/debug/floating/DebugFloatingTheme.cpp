#include "debug/floating/DebugFloatingTheme.h"

#include "engine/objects/ObjectTemplate.h"

namespace DebugMenu {

void DebugFloatingTheme::Setup() {
  Engine::DestroyNow(&Object());  // LATER(debug): unless the game has holiday themes
}

}  // namespace DebugMenu
