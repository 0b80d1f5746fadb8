/*
 * Translates SDL events, keyboard grabs under X11 and lock screen signals of the session bus into
 * focus, pause, pointer, key and text input. HearAll lets the bus deliver, empties SDL's queue
 * through Hear, then checks the clock for an absent player and the data folder for a second start.
 * A lost focus or a grab at first only notes its time; NoticeAbsence makes a loss of it once it
 * has lasted. HearAll must therefore be called on even when no events come.
 */
#include "engine/desktop/WindowEvents.h"

#include <gio/gio.h>

#include <algorithm>
#include <mutex>
#include <span>

#include "engine/base/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/desktop/SecondStart.h"
#include "engine/desktop/X11.h"
#include "engine/draw/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/ui/InputField.h"

namespace Engine {

namespace {

// Cancels the pointers as well, since the release of a press under way may go to another window.
void LoseFocus() {
  Pointer::InjectCancelAll();
  Application::Current().SetFocus(false);
}

struct TypedKey {
  SDL_Keycode pressed;
  char typed;
};
constexpr TypedKey EditingKeys[] = {
    {SDLK_BACKSPACE, Key::Erase}, {SDLK_DELETE, Key::Delete}, {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},  {SDLK_LEFT, Key::Left},     {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},           {SDLK_DOWN, Key::Down},     {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},         {SDLK_TAB, Key::Tab},
};
constexpr TypedKey KeysWithCtrl[] = {
    {SDLK_a, Key::SelectAll}, {SDLK_c, Key::Copy}, {SDLK_x, Key::Cut}, {SDLK_v, Key::Paste}};

// Sends the key's character into the same stream as typed text. A key that isn't in the table does
// nothing.
void Type(std::span<const TypedKey> keys, SDL_Keycode pressed) {
  const auto found = std::ranges::find(keys, pressed, &TypedKey::pressed);
  if (found != keys.end()) {
    Screen::InjectText(std::string(1, found->typed));
  }
}

// Where the keys write another script, their places count: shortcuts stay where the hand knows them.
SDL_Keycode LatinOf(const SDL_Keysym& key) {
  constexpr SDL_Keycode FirstOfOtherScripts = 0x370;
  // The Cyrillic letter on the C key has the code 0x441 and becomes SDLK_a + 2, so Ctrl with it
  // still copies. Arrows and the like have large codes too, but carry the scancode bit.
  const bool writesOtherScript = key.sym >= FirstOfOtherScripts && !(key.sym & SDLK_SCANCODE_MASK);
  const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
  return writesOtherScript && isLetter ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
}

void HearKey(const SDL_KeyboardEvent& event) {
  if (!Screen::ComposedText().empty()) {
    return;  // it works on that text, or ends it
  }
  const SDL_Keycode key = LatinOf(event.keysym);
  const bool goesBack = key == SDLK_TAB && (event.keysym.mod & KMOD_SHIFT);
  goesBack ? Screen::InjectText(std::string(1, Key::TabBack)) : Type(EditingKeys, key);
  // Editing keys have been dealt with by now, repeated ones too, so holding Backspace goes on
  // erasing. From here Ctrl leads only to the shortcuts, and a repeat makes no second press of
  // Escape or a letter.
  if (event.keysym.mod & KMOD_CTRL) {
    Type(KeysWithCtrl, key);
  } else if (event.repeat || event.keysym.mod & (KMOD_ALT | KMOD_GUI)) {
    return;
  } else if (key == SDLK_ESCAPE || key == SDLK_AC_BACK) {
    Pointer::InjectBack();
  } else if (key >= SDLK_a && key <= SDLK_z) {
    Keyboard::InjectPress(char(key));
  }
}

void HearFinger(const SDL_TouchFingerEvent& event) {
  Vector2 size = Screen::Size();
  // SDL gives a finger's place as shares from the top left, the game counts y from the bottom:
  // 0.25 on a height of 800 becomes 600.
  Vector2 position{event.x * size.x, (1 - event.y) * size.y};
  int id = int(event.fingerId & 0xffff) + 1;  // the mouse is 0
  if (event.type == SDL_FINGERDOWN) {
    Pointer::InjectPress(position, id);
  } else if (event.type == SDL_FINGERUP) {
    Pointer::InjectRelease(position, id);
  } else {
    Pointer::InjectMove(position, id);
  }
}

// Carries the news from the bus into SDL's queue, so that Hear handles it like any other event.
constexpr Uint32 LockScreenEvent = SDL_USEREVENT;

// Under Wayland a lock screen takes nothing from the window: only the session's bus tells of it.
void HearLockScreen(GDBusConnection*, const char*, const char*, const char* interface, const char*,
                    GVariant* details, void*) {
  // The subscription names no sender and no interface, as desktops differ in them. Name and type
  // are therefore checked before the value is read.
  if (g_str_has_suffix(interface, ".ScreenSaver") && g_variant_is_of_type(details, G_VARIANT_TYPE("(b)"))) {
    gboolean isActive = false;
    g_variant_get(details, "(b)", &isActive);
    SDL_Event event{LockScreenEvent};
    event.user.code = isActive;
    SDL_PushEvent(&event);
  }
}

void ListenForLockScreen(GObject*, GAsyncResult* answer, void*) {
  if (GDBusConnection* bus = g_bus_get_finish(answer, nullptr)) {
    // By default GIO ends the process when the session bus closes.
    g_dbus_connection_set_exit_on_close(bus, false);
    g_dbus_connection_signal_subscribe(bus, nullptr, nullptr, "ActiveChanged", nullptr, nullptr,
                                       G_DBUS_SIGNAL_FLAGS_NONE, HearLockScreen, nullptr, nullptr);
  }
}

}  // namespace

WindowEvents::WindowEvents(SDL_Window& window) : _window(window) {
  // SDL leaves these events off by default; without them no grab under X11 would be heard.
  SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
  static std::once_flag once;  // for the whole process, as the bus is
  std::call_once(once, g_bus_get, G_BUS_TYPE_SESSION, nullptr, ListenForLockScreen, nullptr);
}

void WindowEvents::HearAll() {
  // Doesn't block. It comes before the polling, so a lock screen signal delivered here is handled
  // in the same call.
  g_main_context_iteration(nullptr, false);
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    Hear(event);
  }
  // After the events, so that a focus that went and came back among them doesn't count as an
  // absence.
  NoticeAbsence();
  ComeForwardWhenCalled();
}

void WindowEvents::Wait(double atMost) {
  // Without a place to put it, the event stays in the queue for HearAll. The time is in whole
  // milliseconds, at least 1: 0.0005 seconds would otherwise become 0.
  SDL_WaitEventTimeout(nullptr, std::max(int(atMost * 1000), 1));
}

void WindowEvents::Hear(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      Application::Current().Quit();
      break;
    case SDL_APP_LOWMEMORY:
      Application::Current().lowMemory.RaiseGuarded(
          [](std::exception_ptr error) { Log::Exception(error, "Window"); });
      break;
    case SDL_RENDER_DEVICE_RESET:
      Painter::Current().Forget();
      break;
    case SDL_WINDOWEVENT:
      Painter::Current().Repaint();
      HearWindow(event.window);
      break;
    case SDL_SYSWMEVENT:
      if (auto taken = GrabToldBy(event.syswm)) {
        HearGrab(*taken);
      }
      break;
    case LockScreenEvent:
      HearGrab(event.user.code);
      break;
    case SDL_KEYDOWN:
      HearKey(event.key);
      [[fallthrough]];
    case SDL_KEYUP:
      // Text events don't say which modifiers are held, so SDL_TEXTINPUT relies on what the last
      // key event said.
      _ctrlIsHeld = event.key.keysym.mod & KMOD_CTRL;
      break;
    case SDL_TEXTEDITING:
      Screen::ComposedText() = event.edit.text;
      break;
    case SDL_TEXTEDITING_EXT:  // a longer one
      Screen::ComposedText() = event.editExt.text;
      // Unlike the short text, which lies in the event itself, this one is the receiver's to free.
      SDL_free(event.editExt.text);
      break;
    case SDL_TEXTINPUT:
      if (!_ctrlIsHeld) {  // else the letter of a shortcut
        Screen::InjectText(event.text.text);
      }
      break;
    case SDL_MOUSEMOTION:
      Pointer::InjectMove(ToPixels(float(event.motion.x), float(event.motion.y)));
      break;
    case SDL_MOUSEBUTTONDOWN:
      // Any button shows that the player is here, though only the left one presses.
      NoticePlayer();
      [[fallthrough]];
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) {
        Vector2 position = ToPixels(float(event.button.x), float(event.button.y));
        event.type == SDL_MOUSEBUTTONDOWN ? Pointer::InjectPress(position) : Pointer::InjectRelease(position);
      }
      break;
    case SDL_MOUSEWHEEL:
      Pointer::InjectWheel(event.wheel.preciseY);
      break;
    case SDL_FINGERDOWN:
      NoticePlayer();
      [[fallthrough]];
    case SDL_FINGERUP:
    case SDL_FINGERMOTION:
      HearFinger(event.tfinger);
      break;
    default:
      break;
  }
}

void WindowEvents::HearWindow(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_LOST:
      Screen::ComposedText().clear();  // the input method hands it over, or has forgotten it
      Pointer::InjectCancelAll();
      // The game keeps its focus for now; NoticeAbsence takes it if this lasts.
      _unfocusedSince = Clock::Current().SteadySeconds();
      break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      if (!InputField::Focused()) {
        SDL_StopTextInput();  // SDL begins with it: a tablet's keyboard would cover the game
      }
      Application::Current().SetPaused(false);
      NoticePlayer();
      break;
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED:
      // Nobody sees the window now, so this doesn't wait as a mere loss of focus does.
      LoseFocus();
      Application::Current().SetPaused(true);
      break;
    case SDL_WINDOWEVENT_CLOSE:
      Application::Current().Close();
      if (!Application::Current().WantsToQuit()) {
        ComeForward();  // with the question
      }
      break;
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
      Application::Current().SetPaused(false);
      break;
    default:
      break;
  }
}

// Who plays is here, also where the desktop gives the focus to another window.
void WindowEvents::NoticePlayer() {
  // A noted grab stays: only its end or NoticeAbsence clears it.
  _unfocusedSince.reset();
  Application::Current().SetFocus(true);
}

void WindowEvents::HearGrab(bool taken) {
  if (taken) {
    _grabbedSince = Clock::Current().SteadySeconds();
    return;
  }
  _grabbedSince.reset();
  // The grab may end while another window has the focus; then the game stays without it.
  if (SDL_GetWindowFlags(&_window) & SDL_WINDOW_INPUT_FOCUS) {
    Application::Current().SetFocus(true);
  }
}

// The desktop's shortcuts, as for the volume, take the keyboard for a moment as well. And where the focus
// follows the mouse, a quick hand runs on past the window's edge.
void WindowEvents::NoticeAbsence() {
  constexpr double LongestShortcut = 0.7, LongestSlip = 0.4;
  const double now = Clock::Current().SteadySeconds();
  // A time that isn't set counts as now and gives 0. With the focus lost at 10.0, nothing happens
  // at 10.3, but at 10.5 the 0.5 seconds exceed LongestSlip.
  if (now - _grabbedSince.value_or(now) > LongestShortcut ||
      now - _unfocusedSince.value_or(now) > LongestSlip) {
    LoseFocus();
    // Both are cleared, so one absence is reported once and not again at each call.
    _grabbedSince.reset();
    _unfocusedSince.reset();
  }
}

void WindowEvents::ComeForwardWhenCalled() {
  constexpr double SecondsBetweenLooks = 0.25;
  const double now = Clock::Current().SteadySeconds();
  if (now < _nextLookForCall) {
    return;
  }
  // Each look goes to the file system, so there are at most about four a second.
  _nextLookForCall = now + SecondsBetweenLooks;
  if (SecondStart::HasCalled()) {
    ComeForward();
  }
}

void WindowEvents::ComeForward() {
  // Does something under X11 only; elsewhere SDL's own calls have to do.
  AskForFront(_window);
  SDL_RaiseWindow(&_window);
  SDL_FlashWindow(&_window, SDL_FLASH_UNTIL_FOCUSED);  // some desktops let no window take the focus
}

// Mouse and window measures are points; the target may have more pixels.
Vector2 WindowEvents::ToPixels(float x, float y) const {
  int width = 1, height = 1;
  SDL_GetWindowSize(&_window, &width, &height);
  Vector2 size = Screen::Size();
  // In a window of 800 by 600 points with a screen of 1600 by 1200, the mouse at (200, 150) is at
  // (400, 900), as y is counted from the bottom.
  return {x * size.x / float(width), size.y - y * size.y / float(height)};
}

}  // namespace Engine
