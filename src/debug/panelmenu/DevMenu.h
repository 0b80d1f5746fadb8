#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"

namespace DebugMenu {

// A tester's tools for one panel, behind a small button on it. Its rows are added in OnInitialize:
//   AddButton("Show the end", [this] { ShowEnd(); });
class DevMenu : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Button> openDevMenuButton, closeDevMenuButton;
  Engine::Ref<Engine::SceneObject> devMenu;  // holds the rows
  Engine::ObjectTemplate buttonRow, textRow, numberRow;

  void Update() override;

  void Initialise(bool activate);
  void Open();
  void Close() { SetOpen(false); }

 protected:
  virtual void OnInitialize() {}
  virtual void OnBeforeOpen() {}
  virtual void OnOpen() {}

  Engine::Button& AddButton(const std::string& text, std::function<void()> action);
  void AddText(std::function<std::string()> text);  // kept up to date while the menu is open
  // A field and a button; what is no whole number is ignored.
  void AddNumber(const std::string& text, std::function<void(int)> action);

 private:
  struct LiveText {
    Engine::Ref<Engine::Label> label;
    std::function<std::string()> text;
  };

  void SetOpen(bool open);
  Engine::Button& AddRow(const Engine::ObjectTemplate& row, const std::string& text);

  std::vector<LiveText> _texts;
};

}  // namespace DebugMenu
