/*
 * Puts dialogs on a simulated screen and answers them by finger, back key, keyboard or directly
 * through AlertPanel, then checks which actions ran. Ask opens a question whose buttons write into
 * heard, and Read lets enough time pass for the dialog to accept input. After an answer the tests
 * play on for a moment so that the panel can close. Other tests check who hears the back key, and
 * that answers given on a foreign thread arrive on the main one.
 */
#include "framework/popups/NativePopups.h"

#include <gmock/gmock.h>

#include <thread>

#include "core/threading/ThreadManager.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "framework/native/BackButtonController.h"
#include "framework/popups/AlertDialog.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/popups/AlertPanel.h"
#include "support/Finger.h"

namespace {

using namespace Quillon;
using Platform::AlertPanel;
using Platform::BridgeValue;
using Platform::BridgeValues;
using testing::ElementsAre;

class NativePopupsTest : public testing::Test {
 protected:
  void Ask(const std::string& name) {
    NativePopups::Question(
        "", name, "Yes", [this, name] { heard.push_back(name + " yes"); }, "No",
        [this, name] { heard.push_back(name + " no"); });
  }
  // A new dialog ignores input at first. 0.6 is long enough to get past that, while 0.2 is still
  // too early, as the test of unread questions shows.
  void Read() { stage.Play(0.6); }
  // Finds a button by the exact text of its label. If none matches it throws, so a test can't go
  // on and tap at nothing.
  const Engine::Component& ButtonOf(const std::string& text) {
    for (auto* label : Engine::Scenes::FindAll<Engine::Label>()) {
      if (label->text == text) return *label;
    }
    throw Engine::NullReferenceError("No button says " + text);
  }

  // Both steps are needed for the test with the foreign thread: the first sets up the thread
  // manager, the second the queue through which actions reach the main thread.
  Stage stage{{.startUp = {{Engine::StartPhase::CodeLoaded, "threads",
                            QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded},
                           {Engine::StartPhase::AfterFirstScene, "main thread queue",
                            QuillonCore::ThreadManager::InitializeAfterSceneLoad}}}};
  Finger finger{stage};
  std::vector<std::string> heard;
};

TEST_F(NativePopupsTest, AButtonAnswersAndClosesWhileTheGameGoesOn) {
  Ask("Leave?");
  Read();
  EXPECT_THAT(heard, ElementsAre());
  finger.Tap(ButtonOf("No"));
  stage.Play(0.5);
  EXPECT_THAT(heard, ElementsAre("Leave? no"));
  EXPECT_FALSE(AlertPanel::IsAnyOnScreen());
}

// The second half of a double tap, and keys that were meant for what was there before.
TEST_F(NativePopupsTest, NobodyAnswersWhatTheyHaveNotRead) {
  Ask("Leave?");
  stage.Play(0.2);
  // The back key comes too early and is ignored. The finger also goes down too early, and although
  // it is lifted after the waiting time, the press doesn't count. Only the fresh tap below
  // answers.
  Engine::Pointer::InjectBack();
  finger.Press(Finger::MiddleOf(ButtonOf("Yes")));
  Read();
  finger.Release();
  EXPECT_THAT(heard, ElementsAre());
  finger.Tap(ButtonOf("Yes"));
  EXPECT_THAT(heard, ElementsAre("Leave? yes"));
}

TEST_F(NativePopupsTest, KeepsItsButtonsWhenTheWindowIsMaximised) {
  Ask("Leave?");
  Read();
  Engine::Screen::Resize(1920, 1080);
  // The button is looked up again after these frames, since the new size can move it.
  stage.Frames(2);
  finger.Tap(ButtonOf("No"));
  EXPECT_THAT(heard, ElementsAre("Leave? no"));
}

TEST_F(NativePopupsTest, TwoAtOnceAnswerEachForItself) {
  Ask("first");
  Ask("second");
  // The second question is the newest. Once it is answered, Newest gives the first one, even
  // though no frame has passed in between. Pressing through the panel also needs no reading time.
  AlertPanel::Newest()->Press(AlertPanel::Button::Positive);
  AlertPanel::Newest()->Press(AlertPanel::Button::Negative);
  stage.Play(0.5);
  EXPECT_THAT(heard, ElementsAre("second yes", "first no"));
}

TEST_F(NativePopupsTest, ButtonsWithoutActionsOnlyClose) {
  NativePopups::Notify("Saved");
  NativePopups::Question("", "Sure?", "Yes", nullptr, "No", nullptr);
  // This closes the question, which was opened last, and leaves the notice with its OK button.
  AlertPanel::Newest()->Press(AlertPanel::Button::Negative);
  Read();
  finger.Tap(ButtonOf("OK"));
  stage.Play(0.5);
  EXPECT_FALSE(AlertPanel::IsAnyOnScreen());
}

TEST_F(NativePopupsTest, PassesOnWhatThePlayerWrites) {
  // An empty entry is an answer too and must arrive as such, not be taken for a cancel.
  for (const std::string text : {"", "Ann"}) {
    std::string entered = "nothing yet";
    NativePopups::Input(
        "Name", "Who are you?", "Your name", "OK", [&](const std::string& name) { entered = name; }, "Cancel",
        nullptr);
    // This line break comes before the dialog has been read and before its field has focus, so it
    // must not submit anything.
    Engine::Screen::InjectText("\n");
    Read();
    EXPECT_EQ(entered, "nothing yet");
    AlertPanel::Newest()->Input()->Focus();
    // With focus in the field, the line break alone confirms the text; no button is pressed.
    Engine::Screen::InjectText(text + "\n");
    stage.Play(0.5);
    EXPECT_EQ(entered, text);
  }
}

TEST_F(NativePopupsTest, TheBackKeySaysNoAndReachesNothingBelow) {
  BackButtonController::Create();
  int below = 0;
  BackButtonController::OnBackButtonPressedEvent().Add([&] { ++below; });
  Ask("Leave?");
  Read();
  // The open dialog takes the first key press as a no and hides it from the general event. The
  // second press finds no dialog and gets through.
  Engine::Pointer::InjectBack();
  stage.Play(0.5);
  EXPECT_THAT(heard, ElementsAre("Leave? no"));
  EXPECT_EQ(below, 0);
  Engine::Pointer::InjectBack();
  stage.Frame();
  EXPECT_EQ(below, 1);
}

// Counts into a variable of the test, because the object itself may be destroyed before the count
// is read. The pointer has to be set before a key press arrives.
struct Window final : Engine::Component, IBackButtonListener {
  int* pressed = nullptr;
  void OnBackButtonPressed() override { ++*pressed; }
};

TEST_F(NativePopupsTest, TheNewestListenerAloneHearsTheBackKey) {
  auto& lower = stage.Add<Window>();
  auto& upper = stage.Add<Window>();
  int lowerPressed = 0, upperPressed = 0, unclaimed = 0;
  lower.pressed = &lowerPressed;
  upper.pressed = &upperPressed;
  // This listener throws at every key press that reaches it, and the counts below must come out
  // right all the same.
  BackButtonController::OnBackButtonPressedEvent().Add([] { throw Engine::Error("A listener is broken."); });
  BackButtonController::OnUnclaimed().Add([&] { ++unclaimed; });
  const auto press = [&] {
    Engine::Pointer::InjectBack();
    stage.Frame();
    return std::pair(lowerPressed, upperPressed);
  };
  BackButtonController::Register(&lower);
  BackButtonController::Register(&upper);
  EXPECT_EQ(press(), std::pair(0, 1));
  // Registering again moves a listener to the top, so the next key press goes to the lower window.
  BackButtonController::Register(&lower);
  EXPECT_EQ(press(), std::pair(1, 1));
  // The window is destroyed without being unregistered. The key must pass over it to the next
  // listener instead of calling a dead object.
  Engine::DestroyNow(&lower.Object());
  EXPECT_EQ(press(), std::pair(1, 2));
  EXPECT_EQ(unclaimed, 0);
  BackButtonController::Unregister(&upper);
  // With no listener left neither count rises, and the key press is reported as unclaimed.
  EXPECT_EQ(press(), std::pair(1, 2));
  EXPECT_EQ(unclaimed, 1);
  EXPECT_TRUE(stage.Logged("A listener is broken."));
}

TEST_F(NativePopupsTest, AnswersFromThePlatformsThreadArriveOnTheMainOne) {
  auto& bridge = Platform::LocalBridge::Instance();
  const char* alerts = Android::AlertDialog::NativeAlertClassName;
  // With this answer set, the bridge takes the request, and its arguments can be read below.
  bridge.SetAnswer(alerts, "showInput", nullptr);
  std::thread::id thread;
  NativePopups::Input(
      "T", "M", "H", "P", [&](const std::string&) { thread = std::this_thread::get_id(); }, "N", nullptr);
  const BridgeValues arguments = bridge.Requests(alerts, "showInput").at(0).arguments;
  // The listener is the second argument, after the activity. It is taken from the request itself,
  // so the comparison below really tests the other arguments and their order.
  const auto listener = arguments.at(1).As<BridgeValue::Listener>();
  EXPECT_EQ(arguments, (BridgeValues{bridge.CurrentActivity(), listener, "T", "M", "H", "P", "N"}));
  std::thread([&] { listener->onCall("onPositiveResponse", {"text"}); }).join();
  // The foreign thread has finished, yet the action hasn't run: the id still has its initial
  // value, which stands for no thread.
  EXPECT_EQ(thread, std::thread::id());
  // The waiting action runs during these frames, on the thread that plays the stage.
  stage.Frames(2);
  EXPECT_EQ(thread, std::this_thread::get_id());
}

}  // namespace
