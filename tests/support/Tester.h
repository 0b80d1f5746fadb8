#pragma once

#include "debug/menu/DebugMenuSystem.h"
#include "support/Stage.h"

// What a tester does with the debug menu, and reads on it.
namespace Tester {

QuillonCore::DebugSystem::DebugMenuSystem& Menu();
// Those that the list offers, in its order.
std::vector<std::string> Tabs();
// Opens the menu on a page and lets its live rows show their values.
void Open(Stage& stage, const std::string& title);
// By its label, wherever the page is scrolled to.
void Press(Stage& stage, const std::string& label);
// All that can be read on an object, a line for each text, without marks.
std::string TextsOn(const Engine::SceneObject& object);
inline std::string Page() {
  return TextsOn(*Menu().pageArea);
}

}  // namespace Tester
