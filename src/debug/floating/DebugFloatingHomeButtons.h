#pragma once

#include "debug/floating/DebugFloatingPage.h"
#include "engine/ui/Toggle.h"
#include "presentation/common/ObjectPooler.h"

namespace Screens {
class SideButton;
}

namespace DebugMenu {

// Shows the events' buttons of the home screen with their priorities: by side those that want to be seen,
// greyed where there was no room for them, and then all that there are.
class DebugFloatingHomeButtons final : public DebugFloatingPage {
 public:
  struct Side {
    Engine::Ref<Engine::Toggle> toggle;
    Engine::Ref<Engine::SceneObject> holder;
  };
  Side leftSide, rightSide, allSides;
  Engine::Ref<LoomwickCommon::PoolSystem::ObjectPooler> pool;

 private:
  using Buttons = std::vector<Engine::Ref<Screens::SideButton>>;

  void Setup() override;
  void UpdateView() override;
  void ShowWanted(const Side& side, const Buttons& buttons);
  void AddView(const Side& side, Screens::SideButton& button, bool enabled);
};

}  // namespace DebugMenu
