/*
 * Collects the names of panel templates and later builds a panel from each, in the order they were
 * added. Names have to be added before Create gets past its wait, as the list is gone through only
 * then.
 */
#include "debug/floating/FloatingPanels.h"

#include "debug/OnceATestDevice.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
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
  OnceATestDevice([] {
    for (const std::string& name : *panelsToCreate) {
      Engine::Instantiate(Engine::Templates::Get(name));
    }
  });
}

}  // namespace DebugMenu
