#include "debug/floating/FloatingPanels.h"

#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "framework/TestDevice.h"
#include "metagame/DataManager.h"

namespace DebugMenu {

namespace {
Engine::RunLocal<std::vector<std::string>> panelsToCreate;
}

void FloatingPanels::Add(const std::string& templateName) {
  panelsToCreate->push_back(templateName);
}

Engine::Task<void> FloatingPanels::Create() {
  co_await Engine::Until([] {
    const auto data = Metagame::DataManager::Get();
    return data && data->CurrentState() != Metagame::GameFlowState::None;
  });
  if (!Quillon::TestDevice::Instance().IsEnabled()) co_return;
  for (const std::string& name : std::exchange(*panelsToCreate, {})) {
    Engine::Instantiate(Engine::Templates::Get(name));
  }
}

}  // namespace DebugMenu
