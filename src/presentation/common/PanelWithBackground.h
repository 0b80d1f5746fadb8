#pragma once

#include "engine/ui/Picture.h"
#include "presentation/common/BasePanel.h"

namespace LoomwickCommon::Panels {

// A panel with a picture behind it that fades in and out with it.
class PanelWithBackground : public BasePanel {
 public:
  Engine::Ref<Engine::Picture> background;
  bool overrideBackgroundColor = false;
  Engine::Color overrideColor;

  void OnCreate() override;
  void ShowPanel(float duration = -1, bool showBackground = true, Engine::Callback<> callback = {}) override;
  void HidePanel(Engine::Callback<> callback = {}, float duration = -1) override;

 private:
  Engine::Color DefaultBackgroundColor() const {
    return overrideBackgroundColor ? overrideColor : _defaultBackgroundColor;
  }
  Engine::Color _defaultBackgroundColor;
};

}  // namespace LoomwickCommon::Panels
