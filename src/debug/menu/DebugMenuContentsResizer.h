#pragma once

#include "engine/ui/Canvas.h"

namespace QuillonCore::DebugSystem {

// Keeps its rectangle clear of the notches and of the footer's banner, measured whenever it is shown.
class DebugMenuContentsResizer final : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> parentCanvas;

  void OnEnable() override;
};

}  // namespace QuillonCore::DebugSystem
