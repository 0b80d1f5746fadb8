#include "debug/Register.h"

#include "debug/look/MenuLook.h"
#include "debug/menu/MenuInitializers.h"
#include "engine/base/Run.h"

namespace DebugMenu {

void Register() {
  using namespace QuillonCore::DebugSystem;
  using Engine::StartPhase;
  Look::RegisterMenu();

  Engine::Run& run = Engine::Run::Current();
  run.AddStep(
      {StartPhase::BeforeFirstScene, "debug menu", DebugMenuSystemInitializer::InitializeBeforeSceneLoad});
  run.AddStep(
      {StartPhase::AfterFirstScene, "debug menu's gate", Quillon::DebugMenuQuillonInitializer::Initialize});
}

}  // namespace DebugMenu
