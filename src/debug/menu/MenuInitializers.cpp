/*
 * Brings up the menu under a stand-by controller that enables everything, then hands it to the
 * test device's controller and another logger.
 */
#include "debug/menu/MenuInitializers.h"

#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "framework/TestDevice.h"

namespace QuillonCore::DebugSystem {

void DebugMenuSystemInitializer::InitializeBeforeSceneLoad() {
  // Static because the menu keeps a bare pointer to it.
  static Engine::RunLocal<DummyDebugMenuController> standBy;
  Engine::Instantiate(Engine::Templates::Get(TemplateName));
  // Relies on OnCreate having set the instance by the time Instantiate returns.
  DebugMenuSystem::Instance()->Initialize(std::make_shared<EngineLoggerImpl>(), *standBy);
}

}  // namespace QuillonCore::DebugSystem

namespace Quillon {

void DebugMenuQuillonInitializer::Initialize() {
  using namespace QuillonCore::DebugSystem;
  const Engine::Ref<DebugMenuSystem> menu = DebugMenuSystem::Instance();
  menu->SetLoggerImpl(std::make_shared<CrashlyticsLoggerImpl>());
  menu->SetController(TestDevice::Instance());
}

}  // namespace Quillon
