#pragma once

#include <memory>
#include <source_location>

#include "debug/controls/ButtonControls.h"
#include "debug/controls/InputControls.h"
#include "debug/controls/TextControls.h"

namespace QuillonCore::DebugSystem {
class DebugMenuLogger;
class DebugMenuSystem;

// On the page template: says where the rows go.
class DebugMenuPageContent final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> PageContent;
};
}  // namespace QuillonCore::DebugSystem

namespace QuillonCore::DebugSystem::inline Pages {

// Base of every page of the debug menu. A page is made hidden at start-up and builds its rows when it is
// first shown; DebugPages::Add makes it known.
//   class WheelDebugPage final : public DebugMenuPage {
//    public:
//     std::string PageTitle() const override { return "Wheel"; }
//     void OnStart() override {
//       AddText("Spins", [] { return std::to_string(Wheel::Spins()); }, 1);
//       AddButton<&WheelDebugPage::Spin>("Spin");
//     }
class DebugMenuPage : public Engine::Component {
 public:
  virtual std::string PageTitle() const = 0;
  virtual bool IsAvailableInProduction() const { return false; }
  virtual bool ShouldCreatePage() const { return true; }

  void InjectDependencies(DebugMenuSystem& menuSystem, const DebugMenuPageContent& pageContent,
                          std::shared_ptr<DebugMenuLogger> logger);

  // Shared by all pages: clear it first, and take the text before another page can run.
  static std::string& StringBuilder();

  // --- rows. One with a function is live: refreshed in real time, while it is seen ---
  TextControl& AddText(const std::string& label, const std::string& value);
  TextControl& AddText(const std::string& label, TextSource getValue, float secBetweenUpdates = 1);
  TextControl& AddLongText(const std::string& label, const std::string& value);
  TextControl& AddLongText(const std::string& label, TextSource getValue, float secBetweenUpdates = 1);
  StateControl& AddState(const std::string& label, Engine::Color color);
  StateControl& AddState(const std::string& label, std::function<Engine::Color()> getValue,
                         float secBetweenUpdates = 1);

  // Each press is logged with a name: that of the method or static function given ...
  template <auto Operation>
  ButtonControl& AddButton(const std::string& label) {
    return AddLoggedButton(label, ActionOf(Operation), NameOfArgument(SignatureWith<Operation>()));
  }
  // ... or, since a lambda has none, of the function that adds the button.
  ButtonControl& AddButton(const std::string& label, Engine::Callback<> action,
                           std::source_location caller = std::source_location::current());
  RepeatButtonControl& AddRepeatButton(const std::string& label, Engine::Callback<> action);
  DualButtonControl& AddDualButtons(const std::string& leftText, Engine::Callback<> leftAction,
                                    const std::string& rightText, Engine::Callback<> rightAction);
  // Without an action the button copies the text.
  TextWithButton& AddTextWithButton(const std::string& value, const std::string& buttonText,
                                    Engine::Callback<> action = {});
  TextWithButton& AddTextWithButton(TextSource getValue, const std::string& buttonText,
                                    Engine::Callback<> action = {}, float secBetweenUpdates = 1);

  ToggleControl& AddToggle(const std::string& label, bool initial, Engine::Callback<bool> onChanged);
  DropdownControl& AddDropdown(const std::vector<std::string>& options, Engine::Callback<int> onSelected);
  // Inputs tell of each edit.
  InputControl& AddInput(Engine::Callback<const std::string&> onChanged, const std::string& placeholder = {});
  template <class T>
  TextWithInput& AddTextWithInput(const std::string& label, InputValidation<T> validation,
                                  Engine::Callback<T> onAccepted, const std::string& placeholder = {}) {
    auto& control = AddControl<TextWithInput>();
    control.template Setup<T>(label, std::move(validation), std::move(onAccepted), placeholder);
    return control;
  }

  // The rows in between stand on a panel; grey when no colour is given.
  void BeginBackground(Engine::Color color = {0, 0, 0, 0});
  void EndBackground() { CurrentPageControlParent = PageContent; }
  void AddSpace(int lines = 1);

  void RemoveItem(Control* control);
  // Each of them, and the list is emptied.
  template <class T>
  void RemoveItems(std::vector<Engine::Ref<T>>& controls) {
    for (T* control : std::exchange(controls, {})) {
      RemoveItem(control);
    }
  }
  void ClearPage();  // background panels stay

 protected:
  Engine::Ref<DebugMenuSystem> MenuSystem;
  Engine::Ref<Engine::SceneObject> PageContent, CurrentPageControlParent;
  std::shared_ptr<DebugMenuLogger> Logger;

 private:
  template <class T>
  T& AddControl() {
    return static_cast<T&>(AddControl(typeid(T)));
  }
  Control& AddControl(const std::type_info& type);
  template <class T, class... Arguments>
  T& AddRow(Arguments&&... arguments);

  ButtonControl& AddLoggedButton(const std::string& label, Engine::Callback<> action, std::string operation);
  void LogAndInvokeAction(const std::string& buttonText, const Engine::Callback<>& action,
                          const std::string& operation);
  template <class Page, class Method>
  Engine::Callback<> ActionOf(Method Page::*method) {
    return {static_cast<Page*>(this), method};
  }
  static Engine::Callback<> ActionOf(Engine::Callback<> function) { return function; }
  template <auto Operation>
  static const char* SignatureWith() {
    return __PRETTY_FUNCTION__;
  }
  static std::string NameOfArgument(std::string_view signature);

  std::vector<Engine::Ref<Control>> _controls;
};

}  // namespace QuillonCore::DebugSystem::inline Pages
