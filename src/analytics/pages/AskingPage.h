#pragma once

#include "debug/pages/PageTools.h"

namespace Analytics {

using namespace QuillonCore::DebugSystem;
using DebugMenu::Colors;
using DebugMenu::Ui;

// A page whose tester types values into a chain of dialogs; "Cancel" ends the chain with nothing done.
class AskingPage : public DebugMenuPage {
 protected:
  using Text = const std::string&;

  void Ask(Text message, Text hint, Text button, Engine::Callback<Text> then);
  // An empty answer stands for the hint.
  void AskOrHint(Text message, Text hint, Text button, Engine::Callback<Text> then);
  // The event's name, a parameter's name, and its value, which may be empty.
  void AskForEvent(Engine::Callback<Text, Text, Text> send);
  static std::string OrTestValue(Text value) { return value.empty() ? "test_value" : value; }
};

}  // namespace Analytics
