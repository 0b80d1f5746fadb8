/*
 * Runs the engine's desktop side on SDL's dummy video driver and feeds it the events that a real
 * desktop would send. It covers focus, the screen saver, the window's place, a second start of the
 * game and typing into fields. Events take one of two ways: SDL_PushEvent queues them for the next
 * frame, while WindowEvents::Hear hands them over at once. The fixture just makes the options;
 * each test builds its Stage from them afterwards, as SDL reads the driver's name when its video
 * starts.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/desktop/Desktop.h"
#include "engine/desktop/SecondStart.h"
#include "engine/desktop/Window.h"
#include "engine/desktop/WindowEvents.h"
#include "engine/draw/Clipboard.h"
#include "engine/input/Keyboard.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "support/Finger.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

#include <SDL_syswm.h>  // last: it brings macros

namespace {

using namespace Engine;

// A window that nobody sees, on a desktop that says what the test makes it say.
class DesktopTest : public testing::Test {
 protected:
  static RunOptions WithWindow(std::string dataFolder = {}) {
    // The 1 replaces a driver that is already set in the environment, so no real window opens.
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    return {.dataFolder = std::move(dataFolder), .window = true, .width = 100, .height = 200};
  }
};

TEST_F(DesktopTest, ALockScreenTakesTheFocusAndAShortcutDoesNot) {
  Stage stage(WithWindow());
  stage.Frames(2);
  const auto hasFocusAfter = [&](SDL_Event event, double seconds) {
    SDL_PushEvent(&event);
    stage.Play(seconds);
    return Application::Current().HasFocus();
  };
  // The events below hold mere pointers to these messages, so the messages have to live until the
  // last frame has read them.
  SDL_SysWMmsg grab{}, ungrab{}, focus{}, focusWhileGrabbed{};
  grab.subsystem = ungrab.subsystem = focus.subsystem = focusWhileGrabbed.subsystem = SDL_SYSWM_X11;
  grab.msg.x11.event.xfocus = {.type = FocusOut, .mode = NotifyGrab};
  ungrab.msg.x11.event.xfocus = {.type = FocusIn, .mode = NotifyUngrab};
  focus.msg.x11.event.xfocus = {.type = FocusIn, .mode = NotifyNormal};
  focusWhileGrabbed.msg.x11.event.xfocus = {.type = FocusIn, .mode = NotifyWhileGrabbed};
  const SDL_Event taken{.syswm = {.type = SDL_SYSWMEVENT, .msg = &grab}},
      givenBack{.syswm = {.type = SDL_SYSWMEVENT, .msg = &ungrab}},
      comesBack{.syswm = {.type = SDL_SYSWMEVENT, .msg = &focus}},
      comesBehindLock{.syswm = {.type = SDL_SYSWMEVENT, .msg = &focusWhileGrabbed}};
  // Losing the focus to a grab isn't believed at once: after 0.3 seconds the game still has it,
  // and in the loop below, after 2 seconds, it hasn't. A return of the focus in between calls the
  // loss off, which is why the lines that follow wait the full 2 seconds.
  EXPECT_TRUE(hasFocusAfter(taken, 0.3)) << "the volume's key";
  EXPECT_TRUE(hasFocusAfter(givenBack, 2));
  EXPECT_TRUE(hasFocusAfter(taken, 0.3)) << "the switcher of windows";
  EXPECT_TRUE(hasFocusAfter(comesBack, 2)) << "another window was told of its end";

  // Code 1 tells of a locked screen; the code left at 0 tells of an unlocked one.
  const SDL_Event locked{.user = {.type = SDL_USEREVENT, .code = 1}},
      unlocked{.user = {.type = SDL_USEREVENT}};
  // Three signs of a lock: a grab that lasts, focus that arrives while the keyboard is grabbed,
  // and the desktop's own message.
  for (const auto& [lock, unlock] :
       {std::pair(taken, givenBack), std::pair(comesBehindLock, givenBack), std::pair(locked, unlocked)}) {
    EXPECT_FALSE(hasFocusAfter(lock, 2));
    EXPECT_EQ(hasFocusAfter(unlock, 0.1), SDL_GetKeyboardFocus() != nullptr)
        << "some versions of SDL give the focus to a window that nobody sees";
    // What SDL did with the focus differs, so each round is made to begin with it.
    Application::Current().SetFocus(true);
  }
}

TEST_F(DesktopTest, AnIdleScreenDarkensUnlessTheGameAsksItToWait) {
  Stage stage(WithWindow());
  stage.Frame();
  // SDL 2 holds the screen saver off unless told otherwise, so this already checks something that
  // the engine has done.
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  Desktop::KeepAwake(true);
  EXPECT_FALSE(SDL_IsScreenSaverEnabled());
  Desktop::KeepAwake(false);
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
}

TEST_F(DesktopTest, TheWindowOpensAsItWasLeftOnADisplayThatIsThere) {
  const TemporaryFolder folder;
  SDL_Rect free;
  // Returns the place where the window opened and then moves it. The stage ends with the call, so
  // each result shows what the call before has left behind, which is why the calls can't change
  // places.
  const auto openAndMove = [&](int toX, int toWidth, int toHeight = 500) {
    RunOptions options = WithWindow(folder.Path());
    options.width = 90;
    options.height = 160;
    Stage stage(std::move(options));
    Engine::Window::OpenAsItWasLeft();
    stage.Frame();
    SDL_GetDisplayUsableBounds(0, &free);
    SDL_Rect place;
    SDL_GetWindowPosition(Engine::Window::OfRun(), &place.x, &place.y);
    SDL_GetWindowSize(Engine::Window::OfRun(), &place.w, &place.h);
    // A window of 90 by 160 gives min(90 / 360, 160 / 640) = 0.25.
    EXPECT_FLOAT_EQ(Device::Current().pixelsPerDp, std::min(float(place.w) / 360, float(place.h) / 640));
    SDL_SetWindowPosition(Engine::Window::OfRun(), toX, 40);
    SDL_SetWindowSize(Engine::Window::OfRun(), toWidth, toHeight);
    return place;
  };
  // Nothing is stored in the new folder, so the size comes from the options.
  const SDL_Rect first = openAndMove(30, 300);
  EXPECT_TRUE(first.w == 90 && first.h == 160) << first.w << " x " << first.h;
  const SDL_Rect second = openAndMove(5000, 9000);
  EXPECT_TRUE(second.x == 30 && second.y == 40 && second.w == 300 && second.h == 500)
      << second.x << ", " << second.y << ", " << second.w << " x " << second.h;
  // The call before left the window at x 5000 and 9000 wide. It has to open at the display's edge
  // and no wider than the usable area.
  const SDL_Rect third = openAndMove(0, 300);
  EXPECT_TRUE(third.x == free.x && third.w == free.w) << third.x << ", " << third.w;
  openAndMove(0, free.w, free.h);  // in full screen
  // The call before filled the whole usable area. That isn't kept as the window's size; the 300 by
  // 500 from before it comes back.
  const SDL_Rect last = openAndMove(0, 300);
  EXPECT_TRUE(last.w == 300 && last.h == 500) << last.w << " x " << last.h;
}

TEST_F(DesktopTest, ASecondStartIsHeardByTheGameThatRuns) {
  const TemporaryFolder folder;
  Stage stage(WithWindow(folder.Path()));
  stage.Frame();
  bool answered = false;
  std::atomic<bool> ended = false;
  // Call waits for an answer that the running game gives in its frames, so it needs a thread of
  // its own while WaitFor runs them here. The plain answered is written before ended is set and
  // read after ended was seen.
  std::jthread second([&] {
    answered = SecondStart::Call(folder.Path());
    ended = true;
  });
  stage.WaitFor([&] { return ended.load(); });
  EXPECT_TRUE(answered);

  EXPECT_FALSE(SecondStart::Call(folder.Path(), 0.1)) << "no frame runs";
  EXPECT_FALSE(SecondStart::HasCalled()) << "a call without an answer doesn't stay";

  const TemporaryFolder left;
  const auto start = std::chrono::steady_clock::now();
  // No game runs on this folder. Call has to find that out by itself instead of waiting long for
  // an answer.
  EXPECT_FALSE(SecondStart::Call(left.Path()));
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2)) << "that game has ended";
}

TEST_F(DesktopTest, WhatAnInputMethodComposesIsSeenAndStays) {
  Stage stage(WithWindow());
  Finger finger(stage);
  auto& canvas = stage.Add<Canvas>();
  auto& field = AddWidget<InputField>(canvas, "Field", Place::Center({1000, 300}));
  field.label = AddWidget<Label>(field, "Text", Place::Fill());
  stage.Frame();
  WindowEvents events(*Engine::Window::OfRun());
  const auto hear = [&](Uint32 type, const char* text) {
    SDL_Event event{};
    event.type = type;
    // Text and editing events keep their text in the same place of the union, so event.text serves
    // for both.
    SDL_strlcpy(event.text.text, text, sizeof event.text.text);
    events.Hear(event);
  };
  const auto compose = [&](const char* text) {
    hear(SDL_TEXTEDITING, text);
    stage.Frame();
  };
  const auto press = [&](SDL_Keycode key) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = key;
    SDL_PushEvent(&event);
    stage.Frame();
  };
  const auto hearOfFocus = [&](SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
    stage.Frame();
  };
  SDL_StartTextInput();  // as it does by itself
  // Gaining the focus while no field is being edited has to end the text input that was started
  // above.
  hearOfFocus(SDL_WINDOWEVENT_FOCUS_GAINED);
  EXPECT_FALSE(SDL_IsTextInputActive()) << "a tablet would show its keyboard";

  finger.Tap(field);
  // Finished text arrives as SDL_TEXTINPUT and enters the field. What is still being composed
  // arrives as SDL_TEXTEDITING and shows in the label, but isn't in Text() yet.
  hear(SDL_TEXTINPUT, "안");
  compose("녕");
  EXPECT_EQ(field.label->text, "안녕");
  EXPECT_EQ(field.Text(), "안");
  press(SDLK_BACKSPACE);
  press(SDLK_RETURN);
  EXPECT_EQ(field.Text(), "안") << "the keys are the input method's";
  EXPECT_TRUE(field.IsFocused());

  // A tap inside the field ends the composition, which becomes text, and puts the caret at the
  // front. The next syllable therefore lands before the others.
  finger.Tap(field.label->Object().ToWorld(field.label->CaretPlace(0)).XY() + Vector2{0, 1});
  EXPECT_EQ(field.Text(), "안녕");
  compose("하");
  EXPECT_EQ(field.label->text, "하안녕");
  // A tap outside keeps the composed syllable as well and takes the focus away.
  finger.Tap(Vector2{10, 10});
  EXPECT_EQ(field.Text(), "하안녕");
  EXPECT_FALSE(field.IsFocused());

  finger.Tap(field.label->Object().ToWorld(field.label->CaretPlace(0)).XY() + Vector2{0, 1});
  compose("네");
  // Here the composition is already closed by an empty edit and its finished text when the tap
  // comes, so the syllable must be in the field once and not twice.
  hear(SDL_TEXTEDITING, "");
  hear(SDL_TEXTINPUT, "네");
  finger.Tap(Vector2{10, 10});
  EXPECT_EQ(field.Text(), "네하안녕") << "some desktops end it in the moment of the tap";

  SDL_version version;
  SDL_GetVersion(&version);
  // Pairs compare the minor version first: 30 with patch 60 is earlier than 32 with 50.
  if (std::pair(version.minor, version.patch) < std::pair<Uint8, Uint8>(32, 50)) {
    // The field has this syllable already, so the late copy must not be added at the next edit.
    SDL_Event late{.text = {.type = SDL_TEXTINPUT, .text = "네"}};
    SDL_PushEvent(&late);  // later versions take no text from a test
  }
  field.Focus();
  stage.Frame();
  EXPECT_EQ(field.Text(), "네하안녕") << "others hand it over with the next edit";

  compose("요");
  // The finished text comes without an empty edit to close the composition. Ending the edit must
  // not add the composed syllable a second time.
  hear(SDL_TEXTINPUT, "요");
  hearOfFocus(SDL_WINDOWEVENT_FOCUS_LOST);
  field.EndEdit();
  EXPECT_EQ(field.Text(), "네하안녕요") << "some say nothing more of what another window ends";
}

TEST_F(DesktopTest, ShortcutsReachTheFieldAndNothingElse) {
  Stage stage(WithWindow());
  auto& canvas = stage.Add<Canvas>();
  auto& field = AddWidget<InputField>(canvas, "Name", Place::Center({80, 30}));
  field.label = AddWidget<Label>(field, "Text", Place::Fill());
  field.SetText("Zoé");
  stage.Frame();
  field.Focus();
  WindowEvents events(*Engine::Window::OfRun());
  // Sends the key and then its text, as a real key press does. The key is the letter that the
  // layout gives, the place is where it sits on the keyboard; the text stays empty unless a test
  // names one.
  const auto press = [&](SDL_Keycode key, int modifiers, SDL_Scancode place = {}, const char* text = "") {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym = {place, key, Uint16(modifiers), 0};
    events.Hear(event);
    event = {};
    event.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, text, sizeof event.text.text);
    events.Hear(event);
    stage.Frame();
  };
  auto& next = AddWidget<InputField>(canvas, "Next", Place::Center({80, 30}, {0, 50}));
  press(SDLK_TAB, 0);
  EXPECT_TRUE(next.IsFocused());
  press(SDLK_TAB, KMOD_LSHIFT);
  EXPECT_TRUE(field.IsFocused());

  press(SDLK_a, KMOD_LCTRL);
  press(SDLK_c, KMOD_LCTRL);
  // With Ctrl held the letter is the field's alone. Further down, c without Ctrl does reach the
  // game, even though the field is being edited.
  EXPECT_FALSE(Keyboard::Pressed('c'));
  EXPECT_EQ(Clipboard::Text(), "Zoé");
  Clipboard::SetText("Ann\n");
  // The selection made before the copy still stands, so the paste replaces "Zoé". The line break
  // at the end is dropped.
  press(SDLK_v, KMOD_RCTRL);
  EXPECT_EQ(field.Text(), "Ann");
  press(SDLK_c, 0);
  EXPECT_TRUE(Keyboard::Pressed('c'));

  // The key codes are the Unicode numbers of the letters. A Cyrillic layout has no a or v, so the
  // shortcut goes by the key's place: A selects and V pastes. The letters that come along while
  // Ctrl is held must not be typed.
  constexpr SDL_Keycode CyrillicEf = 0x444, CyrillicEm = 0x43c;
  Clipboard::SetText("Bo");
  press(CyrillicEf, KMOD_LCTRL, SDL_SCANCODE_A, "ф");
  press(CyrillicEm, KMOD_LCTRL, SDL_SCANCODE_V, "м");
  EXPECT_EQ(field.Text(), "Bo");
  press(CyrillicEm, 0, SDL_SCANCODE_V, "м");
  EXPECT_EQ(field.Text(), "Boм");
  // The key at the place of A gives a Latin q here, so the letter counts and nothing is selected.
  // If the place counted, the next letter would replace the text and leave "ф" alone.
  press(SDLK_q, KMOD_LCTRL, SDL_SCANCODE_A);  // a French keyboard
  press(CyrillicEf, 0, SDL_SCANCODE_A, "ф");
  EXPECT_EQ(field.Text(), "Boмф");
}

}  // namespace
