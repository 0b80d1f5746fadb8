/*
 * Holds the list that MultiImageButton reads anew at each change of state. Entries may be empty,
 * since the button skips those.
 */
#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Graphic.h"

namespace Presentation {

// The graphics that a MultiImageButton tints.
class MultiImageTargetGraphics final : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::Graphic>> targetGraphics;

  const std::vector<Engine::Ref<Engine::Graphic>>& GetTargetGraphics() const { return targetGraphics; }
};

}  // namespace Presentation
