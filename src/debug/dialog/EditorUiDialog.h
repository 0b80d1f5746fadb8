#pragma once

#include <vector>

#include "engine/base/Callback.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Label.h"

namespace Quillon {

// A plain alert box for platforms without one of their own. There is one; a second alert replaces the first.
class EditorUiDialog : public Engine::Component {
 public:
  static constexpr const char* TemplateName = "QZLibGUIDialog";

  // What the window is made of. Each holds a label; the groups are a row and a column.
  struct Skin {
    Engine::ObjectTemplate title, message, button, horizontalGroup, verticalGroup;
  };
  Skin guiSkin;
  Engine::Ref<Engine::SceneObject> window;

  static EditorUiDialog& Instance();
  // A button runs the action of its index, if there is one, and closes the dialog.
  static void Alert(const std::string& title, const std::string& message, std::vector<std::string> buttonList,
                    std::vector<Engine::Callback<>> actionList = {});
  void Close() { Object().SetActive(false); }

  float GetWindowWidth() const;  // pixels
  float GetWindowHeight() const;

 protected:
  // Fills the empty window, at each alert.
  virtual void OnGUIWindow();
  virtual void AdjustFontBasedOnScreen();

  // Each is that share of the screen's width wide, and `maxWidth` pixels at most.
  void DrawTitle(float widthFactor, float maxWidth);
  void DrawMessage(float widthFactor, float maxWidth);
  void DrawButtons(float widthFactor, float maxWidth);

  std::string Title, Message;
  std::vector<std::string> ButtonList;
  std::vector<Engine::Callback<>> ActionList;

 private:
  void Draw();
  Engine::SceneObject& AddElement(const Engine::ObjectTemplate& what, float widthFactor, float maxWidth);
  void Press(std::size_t button);
};

}  // namespace Quillon
