#pragma once

#include "engine/ui/Layout.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"

namespace Modals {

// Lays a long row or column out once and then switches the layout off, so that it costs nothing.
class LazyDisableLayoutGroup final
    : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::LineLayout> {
 public:
  void OnStart() override;
  void OnEnable() override;
  void RefreshLayout();  // after a change of the children

 private:
  Engine::Routine LayOutOnce();
  Engine::RoutineHandle _running;
};

}  // namespace Modals
