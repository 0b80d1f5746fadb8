#include "app/Features.h"

#include <utility>

#include "ads/Register.h"
#include "app/Modules.h"
#include "debug/Register.h"
#include "engine/base/Run.h"
#include "examples/Register.h"
#include "framework/QuillonInitializer.h"
#include "framework/Register.h"
#include "kit/Register.h"
#include "metagame/economy/Register.h"
#include "play/Register.h"
#include "presentation/Register.h"
#include "puzzle/Register.h"

namespace App {

void RegisterFeatures() {
  static Engine::RunLocal<bool> registered;
  if (std::exchange(*registered, true)) return;

  Quillon::QuillonInitializer::SetModuleList(AddModules);
  Quillon::Register();
  Presentation::Register();
  Kit::Register();
  Metagame::RegisterEconomy();
  DebugMenu::Register();
  Ads::Register();
  Puzzle::Register();
  Play::Register();
  Examples::Register();
}

}  // namespace App
