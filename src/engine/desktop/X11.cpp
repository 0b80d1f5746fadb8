#include "engine/desktop/X11.h"

#include <SDL_syswm.h>  // brings macros such as None, so this file stays the last of its folder
#include <X11/extensions/scrnsaver.h>

namespace Engine {

std::optional<bool> GrabToldBy(const SDL_SysWMEvent& event) {
  if (!event.msg || event.msg->subsystem != SDL_SYSWM_X11) {
    return {};
  }
  const XEvent& told = event.msg->msg.x11.event;
  if (told.type == FocusOut && told.xfocus.mode == NotifyGrab) {
    return true;
  }
  if (told.type == FocusIn && told.xfocus.mode == NotifyUngrab) {
    return false;
  }
  return {};
}

void LetScreenSaverGoOn(SDL_Window& window) {
  SDL_SysWMinfo info;
  SDL_VERSION(&info.version);
  if (SDL_GetWindowWMInfo(&window, &info) && info.subsystem == SDL_SYSWM_X11) {
    XScreenSaverSuspend(info.info.x11.display, False);
  }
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
