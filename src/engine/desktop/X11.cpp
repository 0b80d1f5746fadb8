#include "engine/desktop/X11.h"

#include <algorithm>
#include <initializer_list>

#include <SDL_syswm.h>  // brings macros such as None, so this file stays the last of its folder
#include <X11/extensions/scrnsaver.h>

namespace Engine {

namespace {

struct X11Window {
  Display* display = nullptr;  // none under Wayland
  ::Window id = None;
};

X11Window OnX11(SDL_Window& window) {
  SDL_SysWMinfo info;
  SDL_VERSION(&info.version);
  if (!SDL_GetWindowWMInfo(&window, &info) || info.subsystem != SDL_SYSWM_X11) {
    return {};
  }
  return {info.info.x11.display, info.info.x11.window};
}

void TellDesktop(const X11Window& window, const char* message, std::initializer_list<long> details) {
  XEvent event{};
  event.xclient.type = ClientMessage;
  event.xclient.window = window.id;
  event.xclient.message_type = XInternAtom(window.display, message, False);
  event.xclient.format = 32;
  std::ranges::copy(details, event.xclient.data.l);
  XSendEvent(window.display, DefaultRootWindow(window.display), False,
             SubstructureRedirectMask | SubstructureNotifyMask, &event);
}

// The change of a property tells it.
long TimeOfServer(const X11Window& window) {
  Atom property = XInternAtom(window.display, "_SERVER_TIME", False);
  XChangeProperty(window.display, window.id, property, property, 8, PropModeReplace, nullptr, 0);
  const auto tellsIt = [](Display*, XEvent* event, XPointer asked) -> Bool {
    return event->type == PropertyNotify && event->xproperty.atom == *reinterpret_cast<Atom*>(asked);
  };
  XEvent told;
  XIfEvent(window.display, &told, tellsIt, reinterpret_cast<XPointer>(&property));
  return long(told.xproperty.time);
}

}  // namespace

std::optional<bool> GrabToldBy(const SDL_SysWMEvent& event) {
  if (!event.msg || event.msg->subsystem != SDL_SYSWM_X11) {
    return {};
  }
  const XEvent& told = event.msg->msg.x11.event;
  if (told.type == FocusOut && told.xfocus.mode == NotifyGrab) {
    return true;
  }
  // The end of a grab is told to whoever has the focus then. Who gets it later hears whether one goes on.
  if (told.type == FocusIn && told.xfocus.mode != NotifyGrab) {
    return told.xfocus.mode == NotifyWhileGrabbed;
  }
  return {};
}

void LetScreenSaverGoOn(SDL_Window& window) {
  if (const X11Window x11 = OnX11(window); x11.display) {
    XScreenSaverSuspend(x11.display, False);
  }
}

void AskForFront(SDL_Window& window) {
  const X11Window x11 = OnX11(window);
  if (!x11.display) {
    return;
  }
  constexpr long Remove = 0, AsPagerDoes = 2;  // who asks as a program is often refused
  // For desktops that don't know the messages. Others give the focus only if these come last.
  XMapRaised(x11.display, x11.id);
  TellDesktop(x11, "_NET_WM_STATE",
              {Remove, long(XInternAtom(x11.display, "_NET_WM_STATE_SHADED", False)), 0, AsPagerDoes});
  TellDesktop(x11, "_NET_ACTIVE_WINDOW", {AsPagerDoes, TimeOfServer(x11)});
}

void OutliveErrorsOfX(const std::function<void()>& action) {
  const auto usual = XSetErrorHandler([](Display*, XErrorEvent* error) {
    SDL_Log("X: error %d of request %d.%d", error->error_code, error->request_code, error->minor_code);
    return 0;
  });
  action();
  XSetErrorHandler(usual);
}

}  // namespace Engine
