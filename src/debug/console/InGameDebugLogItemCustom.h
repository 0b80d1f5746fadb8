#pragma once

#include <array>

#include "debug/console/ConsoleLine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Quillon {

class InGameDebugLogManagerCustom;

// A row of the log window. A tap unfolds the whole message, with what can be done with it.
class InGameDebugLogItemCustom final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button, copyButton, emailButton, suppressPopupTransform;
  Engine::Ref<Engine::Label> message, suppressPopupText;
  Engine::Ref<Engine::SceneObject> actions;
  std::array<Engine::Color, ConsoleLine::KindCount> colors;

  void SetContent(std::shared_ptr<ConsoleLine> line);
  void EmailTo() const;

  void OnCreate() override;

 private:
  std::string CopyText() const;
  void SwitchSuppression();
  void Show();

  Engine::Ref<InGameDebugLogManagerCustom> debugLogManager;
  std::shared_ptr<ConsoleLine> _line;
};

}  // namespace Quillon
