#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/BaseChallengeProperties.h"

namespace LiveOps {

// A tester's tools for one event, behind a small button on one of its panels. An event adds its rows in
// OnInitialize:
//   AddButton("Show the end", [this] { Controller->ShowEndedPanel(); });
class ChallengeDevMenu : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Button> openDevMenuButton, closeDevMenuButton;
  Engine::Ref<Engine::SceneObject> devMenu;  // holds the rows
  Engine::ObjectTemplate buttonRow, textRow, numberRow;

  Engine::Ref<BaseChallengeController> Controller;
  BaseChallengeProperties* ChallengeProperties = nullptr;  // a record: it lives as long as the run

  void Update() override;

  void Initialise(BaseChallengeController& controller, BaseChallengeProperties& properties);
  void Initialise(bool activate);  // for what has no controller
  void Open();
  void Close() { SetOpen(false); }

  // nullptr when it is none.
  template <class T>
  T* GetController() const {
    return dynamic_cast<T*>(Controller.Get());
  }
  template <class T>
  T* GetProperties() const {
    return dynamic_cast<T*>(ChallengeProperties);
  }

 protected:
  virtual void OnInitialize() {}
  virtual void OnBeforeOpen() {}
  virtual void OnOpen() {}

  Engine::Button& AddButton(const std::string& text, std::function<void()> action);
  void AddResetButton();                            // closes the event's panels and forgets its progress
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

}  // namespace LiveOps
