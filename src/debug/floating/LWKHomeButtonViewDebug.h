#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace DebugMenu {

// What testers see of an event's button in their list of all of them.
class LWKHomeButtonViewDebug final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Label> priority;
  Engine::Ref<Engine::Picture> icon;

  void SetPriority(int number) { priority->text = std::to_string(number); }
  void SetIcon(Engine::Image image) { icon->image = std::move(image); }
  void SetEnabled(bool enabled) { button->interactable = enabled; }
};

}  // namespace DebugMenu
