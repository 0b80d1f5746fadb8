/*
 * Works the debug menu through its own controls. Pages are found by the text on their tabs and
 * controls by name; they are clicked and then given a few frames to react. A page or control that
 * isn't there throws.
 */
#include "support/Tester.h"

#include "debug/WithoutMarkup.h"

namespace Tester {

using namespace QuillonCore::DebugSystem;

DebugMenuSystem& Menu() {
  return *Engine::Ref(DebugMenuSystem::Instance());
}

std::vector<std::string> Tabs() {
  std::vector<std::string> titles;
  for (const Engine::SceneObject* tab : Menu().tabList->Children()) {
    if (tab->ActiveSelf()) titles.push_back(tab->Need<DebugMenuTab>().Text->text);
  }
  return titles;
}

void Open(Stage& stage, const std::string& title) {
  // The menu comes up first, then its tabs button is clicked, and only then is a tab chosen.
  Menu().OpenMenuWithProductionSecurity();
  Menu().TabsButton->Click();
  for (DebugMenuTab* tab : Menu().tabList->GetAllInChildren<DebugMenuTab>()) {
    if (tab->Text->text != title) continue;
    tab->Toggle->OnPointerClick({});
    return stage.Frames(3);
  }
  throw Engine::ArgumentError("The debug menu offers no page '" + title + "'.");
}

void Press(Stage& stage, const std::string& label) {
  // Looks through the clickable components of the whole scene, compares their names rather than
  // their shown texts, and presses the first match.
  for (Engine::IPointerClick* control : Engine::Scenes::FindAll<Engine::IPointerClick>()) {
    if (dynamic_cast<Engine::Component&>(*control).Name() != label) continue;
    control->OnPointerClick({});
    return stage.Frames(2);
  }
  throw Engine::ArgumentError("There is no '" + label + "' to press.");
}

std::string TextsOn(const Engine::SceneObject& object) {
  std::string texts;
  for (const Engine::Label* label : object.GetAllInChildren<Engine::Label>()) {
    // Each text ends in a line break; an object without labels gives an empty string.
    texts += DebugMenu::WithoutMarkup(label->text) + '\n';
  }
  return texts;
}

}  // namespace Tester
