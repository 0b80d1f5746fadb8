#include "engine/desktop/Window.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <string>
#include <tuple>

#include "engine/base/Application.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/desktop/X11.h"
#include "engine/draw/CardTarget.h"
#include "engine/draw/ProcessorTarget.h"
#include "engine/storage/Preferences.h"

namespace Engine {

namespace {

RunLocal<Uint32> idOfWindow;
RunLocal<bool> opensAsItWasLeft;

constexpr float WithoutTitle = 0.94f;  // of a display's height

// The last versions of SDL 2 do.
bool StandsOnSdl3() {
  SDL_version version;
  SDL_GetVersion(&version);
  return std::tuple(version.major, version.minor, version.patch) >= std::tuple(2, 32, 50);
}

// SDL 2 takes a window's place for that of its frame, SDL 3 for that of what lies inside. How large title and
// frame are shows only once there is a window.
SDL_Rect InsideFrame(SDL_Rect place) {
  constexpr int UsualTitle = 40;
  if (StandsOnSdl3()) {
    place.x += Preferences::GetInt("windowFrame");
    place.y += Preferences::GetInt("windowTitle", UsualTitle);
  }
  return place;
}

bool WasLeftMaximized() {
  return *opensAsItWasLeft && Preferences::GetInt("windowIsMaximized") == 1;
}

// The display on which the window was left maximised, if it is still there: no place is kept of such a one.
std::optional<int> DisplayOfMaximized() {
  const int display = WasLeftMaximized() ? Preferences::GetInt("windowDisplay", -1) : -1;
  return display >= 0 && display < SDL_GetNumVideoDisplays() ? std::optional(display) : std::nullopt;
}

// In the middle of what the desktop's panels leave free, and no larger, its frame and title included.
SDL_Rect FindPlace(int width, int height) {
  constexpr float OrdinaryDisplay = 1080;
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(DisplayOfMaximized().value_or(0), &free) != 0) {
    return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
  }
  const float largest =
      *opensAsItWasLeft ? std::max(1.f, float(std::min(free.w, free.h)) / OrdinaryDisplay) : 1;
  const float room = float(free.h) * WithoutTitle;
  const float share = std::min({largest, float(free.w) / float(width), room / float(height)});
  const int w = int(std::lround(float(width) * share)), h = int(std::lround(float(height) * share));
  return InsideFrame(
      {free.x + (free.w - w) / 2, free.y + int(float(free.h) - float(h) / WithoutTitle) / 2, w, h});
}

// Moved and cut to what is free on the nearest of the displays that are there now.
std::optional<SDL_Rect> FindLastPlace() {
  constexpr int Least = 200;
  SDL_Rect free, last{Preferences::GetInt("windowX"), Preferences::GetInt("windowY"),
                      Preferences::GetInt("windowWidth"), Preferences::GetInt("windowHeight")};
  const int nearest = std::max(SDL_GetRectDisplayIndex(&last), 0);
  if (last.w < Least || last.h < Least ||
      SDL_GetDisplayUsableBounds(DisplayOfMaximized().value_or(nearest), &free) != 0) {
    return {};
  }
  last.w = std::min(last.w, free.w);
  last.h = std::min(last.h, int(float(free.h) * WithoutTitle));
  last.x = std::clamp(last.x, free.x, free.x + free.w - last.w);
  last.y = std::max(free.y, std::min(last.y, free.y + int(float(free.h) - float(last.h) / WithoutTitle)));
  return InsideFrame(last);
}

void KeepPlace() {
  SDL_Window* window = Window::OfRun();
  const Uint32 flags = SDL_GetWindowFlags(window);
  Preferences::SetInt("windowIsMaximized", flags & SDL_WINDOW_MAXIMIZED ? 1 : 0);
  const int index = SDL_GetWindowDisplayIndex(window);
  Preferences::SetInt("windowDisplay", index);
  SDL_Rect place, display{};
  int title = 0, frame = 0;
  SDL_GetWindowPosition(window, &place.x, &place.y);
  SDL_GetWindowSize(window, &place.w, &place.h);
  SDL_GetDisplayBounds(index, &display);
  const bool fillsDisplay = place.w == display.w && place.h == display.h;
  if (fillsDisplay || flags & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED)) {
    return;  // the place that it had before still counts
  }
  SDL_GetWindowBordersSize(window, &title, &frame, nullptr, nullptr);
  Preferences::SetInt("windowX", place.x - frame);  // a new window is placed by its frame
  Preferences::SetInt("windowY", place.y - title);
  Preferences::SetInt("windowWidth", place.w);
  Preferences::SetInt("windowHeight", place.h);
  Preferences::SetInt("windowFrame", frame);
  Preferences::SetInt("windowTitle", title);
}

// Without a graphics card OpenGL is worked out by the processor, at many times the cost of plain copying.
bool HasGraphicsCard() {
  constexpr unsigned RendererName = 0x1F01;
  using GetString = const char* (*)(unsigned);
  auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  const char* text = getString && SDL_GL_GetCurrentContext() ? getString(RendererName) : nullptr;
  std::string name = text ? text : "";
  return std::ranges::none_of(std::array{"llvmpipe", "softpipe", "swrast", "Software"},
                              [&](const char* one) { return name.find(one) != std::string::npos; });
}

}  // namespace

Window::Video::Video() {
  SDL_SetHint(SDL_HINT_APP_NAME, Run::Current().Options().title.c_str());  // for the system's notices
  SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");                    // see Application::Close
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");           // else a long one comes in pieces
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");             // see Desktop::KeepAwake
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // the effects of other windows stay
  // SDL 3 would begin with Wayland, where a minimised window isn't told of it and some desktops draw no
  // title. When none of these answers, SDL would quietly take one that shows nothing.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,KMSDRM");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    throw Error(std::string("The display can't be opened. ") + SDL_GetError());
  }
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
}

void Window::OpenAsItWasLeft() {
  *opensAsItWasLeft = true;
}

std::unique_ptr<Target> Window::Open(int width, int height) {
  const std::optional<SDL_Rect> last = *opensAsItWasLeft ? FindLastPlace() : std::nullopt;
  auto target = MakeWithTarget(last ? *last : FindPlace(width, height));
  if (*opensAsItWasLeft) {
    Application::Current().quitting.Add(KeepPlace);
  }
  SDL_ShowWindow(_window.get());
  if (WasLeftMaximized() && StandsOnSdl3()) {  // it forgets that of a window that is made so
    SDL_MaximizeWindow(_window.get());
  }
  return target;
}

std::unique_ptr<Target> Window::MakeWithTarget(const SDL_Rect& place) {
  Make(place);
  SdlPtr<SDL_Renderer> card;
  OutliveErrorsOfX([&] {
    card.reset(SDL_CreateRenderer(_window.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC));
  });
  if (card && HasGraphicsCard()) {
    return std::make_unique<CardTarget>(std::move(card));
  }
  // X takes plain pixels, which costs least, but not those of 30 bits. Wayland shows them through OpenGL
  // alone, if only a slow one.
  if (card && (SDL_GetCurrentVideoDriver() != std::string("x11") ||
               SDL_GetWindowPixelFormat(_window.get()) == SDL_PIXELFORMAT_UNKNOWN)) {
    return std::make_unique<ProcessorTarget>(std::move(card));
  }
  card.reset();
  _window.reset();
  SDL_FlushEvent(SDL_WINDOWEVENT);  // nobody shall hear that the first one has closed
  Make(place);
  if (!SDL_GetWindowSurface(_window.get())) {
    throw Error(std::string("Nothing can be drawn: ") + SDL_GetError());
  }
  return std::make_unique<ProcessorTarget>(_window.get());
}

void Window::Make(const SDL_Rect& place) {
  Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN;
  if (WasLeftMaximized() && !StandsOnSdl3()) {
    flags |= SDL_WINDOW_MAXIMIZED;
  }
  _window.reset(
      SDL_CreateWindow(Run::Current().Options().title.c_str(), place.x, place.y, place.w, place.h, flags));
  if (!_window) {
    throw Error(std::string("There is no window: ") + SDL_GetError());
  }
  *idOfWindow = SDL_GetWindowID(_window.get());
}

SDL_Window* Window::OfRun() {
  return SDL_GetWindowFromID(*idOfWindow);
}

void Window::SetIcon(const Image& icon) {
  constexpr int Side = 128;
  Pixels pixels = icon.Draw(Side, Side);
  const SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels.rgba.data(), Side, Side, 32,
                                                                       Side * 4, SDL_PIXELFORMAT_RGBA8888));
  SDL_SetWindowIcon(_window.get(), surface.get());
}

}  // namespace Engine
