#include "debug/floating/FloatingPanels.h"

#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "framework/TestDevice.h"

namespace DebugMenu {

namespace {
Engine::RunLocal<std::vector<std::string>> panelsToCreate;
}

void FloatingPanels::Add(const std::string& templateName) {
  panelsToCreate->push_back(templateName);
}

void FloatingPanels::Create() {
  if (!Quillon::TestDevice::Instance().IsEnabled()) return;
  for (const std::string& name : std::exchange(*panelsToCreate, {})) {
    Engine::Instantiate(Engine::Templates::Get(name));
  }
}

}  // namespace DebugMenu
