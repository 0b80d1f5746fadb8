/*
 * Adds a debug-menu page that sends sample data to Crashlytics and provokes failures of several
 * kinds. OnStart lays out the buttons, and the private methods do the work when they are pressed.
 * Keys and user ids come from Ask, which hands the typed text to a callback. Some errors are
 * passed to Crashlytics as exception pointers, others are thrown out of the button's handler, and
 * the native ones go through ForceCrash.
 */
#include <array>

#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "engine/values/Decimal.h"
#include "framework/firebase/Firebase.h"
#include "platform/crashes/ForceCrash.h"

namespace Analytics {

using Platform::ForcedCrashCategory;
using Quillon::Firebase;

namespace {

class FirebaseCrashlyticsDebugPage final : public AskingPage {
 public:
  std::string PageTitle() const override { return "Firebase Crashlytics"; }

  void OnStart() override {
    AddButton<&FirebaseCrashlyticsDebugPage::SetCustomKey>("Set custom key");
    AddButton<&FirebaseCrashlyticsDebugPage::SetUserId>("Set custom user id");
    AddText("Add Logs", "");
    AddButton<&FirebaseCrashlyticsDebugPage::AddLog>("Log QN Version");
    AddText("Handled Internally", "");
    AddButton<&DivideByZero>("Divide by Zero Error");
    AddText("Throw Exceptions", "");
    AddButton<&CustomException>("Custom Exception");
    AddButton<&ArrayOutOfBounds>("Array Out Of Bounds");
    AddButton<&ThrowsException>("Throw New Exception");
    AddLongText("Native Crashes", "This will also crash your Editor. Be warned!");
    // One button for each number from 0 to MonoAbort, so the categories must be numbered without
    // gaps and MonoAbort must stay the highest; one added after it would get no button.
    for (int number = 0; number <= static_cast<int>(ForcedCrashCategory::MonoAbort); ++number) {
      const auto category = static_cast<ForcedCrashCategory>(number);
      AddButton("Crash with " + Engine::EnumName(category), [category] { Platform::ForceCrash(category); });
    }
  }

 private:
  struct TestException : Engine::Error {
    TestException() : Error("Test Exception for version " + Engine::Application::Current().version) {}
  };

  void SetCustomKey() {
    Ask("Enter a custom key name", "custom_key", "Next", [this](Text key) {
      // The inner callback keeps its own key, because the outer one has returned by the time the
      // value is entered.
      Ask("Enter a custom key value", "custom_value", "Set", [key](Text value) {
        QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::CustomKey{key, value});
      });
    });
  }

  void SetUserId() {
    Ask("Enter the user id to set", "user_id", "Set",
        [](Text id) { Firebase::Crashlytics().SetUserIdAsync(id).Detach(); });
  }

  void AddLog() {
    // The number goes up after use: the first press logs "Test Log 0", the second "Test Log 1".
    Firebase::Crashlytics()
        .LogAsync(Engine::Text::Format("Test Log {0} for version {1}", _logNumber++,
                                       Engine::Application::Current().version))
        .Detach();
  }

  static void DivideByZero() {
    try {
      static_cast<void>(Engine::Decimal(1) / 0);
    } catch (const Engine::Error&) {
      // The exception has to be fetched inside the handler, since std::current_exception is null
      // outside it.
      Firebase::Crashlytics().LogExceptionAsync(std::current_exception()).Detach();
    }
  }

  static void CustomException() {
    // Wrapped without a throw, so nothing leaves this handler, unlike in the two below.
    Firebase::Crashlytics().LogExceptionAsync(std::make_exception_ptr(TestException())).Detach();
  }
  // Index 10 lies beyond the 4 elements, and at() checks that and throws std::out_of_range, where
  // [] would be undefined behaviour.
  static void ArrayOutOfBounds() { static_cast<void>(std::array<int, 4>().at(10)); }
  static void ThrowsException() { throw Engine::Error("Test Crash"); }

  int _logNumber = 0;
};

}  // namespace

void AddFirebaseCrashlyticsDebugPage() {
  DebugPages::Add<FirebaseCrashlyticsDebugPage>({.tabColor = DebugMenu::FrameworkTabColor});
}

}  // namespace Analytics
