/*
 * Gives debug pages their methods for adding and removing rows. AddText, AddToggle and their like
 * go through AddRow, which creates a control from the menu's template for its class and then runs
 * the control's Setup. InjectDependencies has to come first, as it supplies the menu, the parent
 * for rows and the logger. AddButton wraps its action so that a press is logged; repeat buttons,
 * dual buttons and texts with a button get theirs unwrapped.
 */
#include "debug/menu/DebugMenuPage.h"

#include "core/utilities/LayoutGroupExtensions.h"
#include "core/utilities/TypeNames.h"
#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/Run.h"

namespace QuillonCore::DebugSystem::inline Pages {

using Engine::Callback;
using Engine::Color;

namespace {

// "Spin" of "void Wheel::Page::Spin".
std::string LastName(std::string_view text) {
  // Without any of the three characters find_last_of returns npos, and npos + 1 wraps round to 0,
  // so the whole text comes back.
  return std::string(text.substr(text.find_last_of(":& ") + 1));
}

}  // namespace

void DebugMenuPage::InjectDependencies(DebugMenuSystem& menuSystem, const DebugMenuPageContent& pageContent,
                                       std::shared_ptr<DebugMenuLogger> logger) {
  MenuSystem = menuSystem;
  // Rows go straight into the page's content until BeginBackground moves CurrentPageControlParent.
  PageContent = CurrentPageControlParent = pageContent.PageContent;
  Logger = std::move(logger);
}

// One buffer shared by all pages. It is not emptied here, so clear it before use, and do not hold
// on to its text while other code may write to it.
std::string& DebugMenuPage::StringBuilder() {
  static Engine::RunLocal<std::string> builder;
  return *builder;
}

Control& DebugMenuPage::AddControl(const std::type_info& type) {
  auto& control = Engine::Instantiate<Control>(MenuSystem->GetControl(type), CurrentPageControlParent);
  // RemoveItem and ClearPage work from this list, so they leave alone what was created in another
  // way.
  _controls.emplace_back(control);
  return control;
}

// The arguments choose among the overloads of the control's Setup. Since the body stands in this
// source file, pages elsewhere use the named Add methods instead.
template <class T, class... Arguments>
T& DebugMenuPage::AddRow(Arguments&&... arguments) {
  T& control = AddControl<T>();
  control.Setup(std::forward<Arguments>(arguments)...);
  return control;
}

TextControl& DebugMenuPage::AddText(const std::string& label, const std::string& value) {
  return AddRow<TextControl>(label, value);
}

TextControl& DebugMenuPage::AddText(const std::string& label, TextSource getValue, float secBetweenUpdates) {
  return AddRow<TextControl>(label, std::move(getValue), secBetweenUpdates);
}

TextControl& DebugMenuPage::AddLongText(const std::string& label, const std::string& value) {
  return AddRow<LongTextControl>(label, value);
}

TextControl& DebugMenuPage::AddLongText(const std::string& label, TextSource getValue,
                                        float secBetweenUpdates) {
  return AddRow<LongTextControl>(label, std::move(getValue), secBetweenUpdates);
}

StateControl& DebugMenuPage::AddState(const std::string& label, Color color) {
  return AddRow<StateControl>(label, color);
}

StateControl& DebugMenuPage::AddState(const std::string& label, std::function<Color()> getValue,
                                      float secBetweenUpdates) {
  return AddRow<StateControl>(label, std::move(getValue), secBetweenUpdates);
}

ButtonControl& DebugMenuPage::AddButton(const std::string& label, Callback<> action,
                                        std::source_location caller) {
  const std::string_view signature = caller.function_name();
  // From "void Wheel::Page::Build(int)" the cut at the last bracket and LastName leave "Build". An
  // empty action gets an empty name. This has to happen before action is moved from in the next
  // statement.
  std::string operation = action ? LastName(signature.substr(0, signature.rfind('('))) : "";
  return AddLoggedButton(label, std::move(action), std::move(operation));
}

// The compiler ends the signature with "[Operation = &Wheel::Page::Spin]".
std::string DebugMenuPage::NameOfArgument(std::string_view signature) {
  // Cutting at the last bracket and then after the last colon leaves "Spin".
  return LastName(signature.substr(0, signature.rfind(']')));
}

ButtonControl& DebugMenuPage::AddLoggedButton(const std::string& label, Callback<> action,
                                              std::string operation) {
  // The lambda keeps copies of the label, the action and the name, because it runs on a later
  // press, when the caller's strings may be gone.
  return AddRow<ButtonControl>(label, Callback<>(this, [this, label, action, operation] {
                                 LogAndInvokeAction(label, action, operation);
                               }));
}

void DebugMenuPage::LogAndInvokeAction(const std::string& buttonText, const Callback<>& action,
                                       const std::string& operation) {
  // The line is written before the action runs, so it is there even if the action crashes. Without
  // a logger the action still runs.
  if (Logger) {
    Logger->Log(Utilities::ShortTypeName(typeid(*this)) + "->[" + buttonText + "] caller `" + operation +
                "()`");
  }
  action();
}

RepeatButtonControl& DebugMenuPage::AddRepeatButton(const std::string& label, Callback<> action) {
  return AddRow<RepeatButtonControl>(label, std::move(action));
}

DualButtonControl& DebugMenuPage::AddDualButtons(const std::string& leftText, Callback<> leftAction,
                                                 const std::string& rightText, Callback<> rightAction) {
  return AddRow<DualButtonControl>(leftText, std::move(leftAction), rightText, std::move(rightAction));
}

TextWithButton& DebugMenuPage::AddTextWithButton(const std::string& value, const std::string& buttonText,
                                                 Callback<> action) {
  return AddRow<TextWithButton>(value, buttonText, std::move(action));
}

TextWithButton& DebugMenuPage::AddTextWithButton(TextSource getValue, const std::string& buttonText,
                                                 Callback<> action, float secBetweenUpdates) {
  return AddRow<TextWithButton>(std::move(getValue), buttonText, std::move(action), secBetweenUpdates);
}

ToggleControl& DebugMenuPage::AddToggle(const std::string& label, bool initial, Callback<bool> onChanged) {
  return AddRow<ToggleControl>(label, initial, std::move(onChanged));
}

DropdownControl& DebugMenuPage::AddDropdown(const std::vector<std::string>& options,
                                            Callback<int> onSelected) {
  auto& control = AddRow<DropdownControl>(options);
  // Attached after Setup, so nothing that Setup does while filling in the options can reach the
  // handler. AddInput keeps the same order.
  control.OnValueSelected().Add(std::move(onSelected));
  return control;
}

InputControl& DebugMenuPage::AddInput(Callback<const std::string&> onChanged,
                                      const std::string& placeholder) {
  auto& control = AddRow<InputControl>(placeholder);
  control.OnValueChanged().Add(std::move(onChanged));
  return control;
}

void DebugMenuPage::BeginBackground(Color color) {
  // A colour whose four parts are all nearly 0 counts as not given and becomes grey. Opaque black
  // is kept, since its alpha alone brings the sum to 1.
  const bool unset = color.r * color.r + color.g * color.g + color.b * color.b + color.a * color.a < 1e-10f;
  auto& panel = Engine::AddWidget<Engine::Picture>(*PageContent, "Background");
  panel.color = unset ? Color{0.5f, 0.5f, 0.5f, 1} : color;
  // The panel takes over the page's layout settings, so that rows inside it are laid out like
  // those outside.
  Utilities::Extensions::LayoutGroupExtensions::CopyLayoutData(PageContent->Need<Engine::VerticalLayout>(),
                                                               panel.Add<Engine::VerticalLayout>());
  panel.Add<Engine::Fitter>().width = false;
  // Later rows go into this panel. A second call starts another panel beside it, not inside it,
  // because panels are always added to PageContent.
  CurrentPageControlParent = panel.Object();
}

void DebugMenuPage::AddSpace(int lines) {
  // AddSpace(2) makes a row whose label is two line breaks. A negative count is raised to 0, as it
  // would otherwise turn into a huge unsigned length.
  AddText(std::string(std::max(lines, 0), '\n'), "");
}

void DebugMenuPage::RemoveItem(Control* control) {
  // Null, or a control that is not in this page's list, is left alone. Otherwise its entry goes
  // first and then the whole object of the row.
  if (control && std::erase(_controls, control) > 0) Engine::DestroyNow(&control->Object());
}

void DebugMenuPage::ClearPage() {
  // The list is emptied before the first row is destroyed, so code that runs during the
  // destruction finds no half-destroyed rows in it.
  for (Control* control : std::exchange(_controls, {})) {
    if (control) Engine::DestroyNow(&control->Object());
  }
}

}  // namespace QuillonCore::DebugSystem::inline Pages
