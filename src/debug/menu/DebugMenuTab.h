#pragma once

#include <optional>

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

namespace QuillonCore::DebugSystem {

// The entry of one page in the menu's list.
class DebugMenuTab final : public Engine::Component {
 public:
  using ValueChangedCallback = Engine::Callback<int>;

  Engine::Ref<Engine::Toggle> Toggle;
  Engine::Ref<Engine::Label> Text;
  bool IsAvailableInProduction = false;

  // The callback hears the tab's index at every change of the toggle, on or off.
  void Setup(const std::string& name, int tabIndex, bool isAvailableInProduction,
             ValueChangedCallback callback, std::optional<Engine::Color> color) {
    Object().SetName(name + " tab");
    Text->text = name;
    IsAvailableInProduction = isAvailableInProduction;
    Toggle->onChange.Add([callback, tabIndex](bool) { callback(tabIndex); });
    Toggle->colors.normal = color.value_or(Toggle->colors.normal);
  }
};

}  // namespace QuillonCore::DebugSystem
