#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Layout.h"

namespace Quillon {

// Gives a grid as many columns as fit into its width.
class FlexibleColumnsGridLayoutAdapter final : public Engine::Component {
 public:
  int MinColumnsCount = 0, MaxColumnsCount = 0;
  Engine::Ref<Engine::GridLayout> grid;  // the object's own when not set

  int CalcColumnsCount() const;
  void Update() override;

 private:
  float _lastColumnsCount = 0;
};

}  // namespace Quillon
