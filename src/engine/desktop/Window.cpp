#include "engine/desktop/Window.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/draw/CardTarget.h"
#include "engine/draw/ProcessorTarget.h"

namespace Engine {

namespace {

RunLocal<Uint32> idOfWindow;

// In the middle of what the desktop's panels leave free, and no larger, its frame and title included.
SDL_Rect FindPlace(int width, int height) {
  constexpr float WithoutTitle = 0.94f;
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(0, &free) != 0) {
    return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
  }
  const float room = float(free.h) * WithoutTitle;
  const float share = std::min({1.f, float(free.w) / float(width), room / float(height)});
  const int w = int(std::lround(float(width) * share)), h = int(std::lround(float(height) * share));
  return {free.x + (free.w - w) / 2, free.y + int(float(free.h) - float(h) / WithoutTitle) / 2, w, h};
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
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // see Desktop::KeepAwake
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    throw Error(std::string("There is no screen: ") + SDL_GetError());
  }
  // When no display answers, SDL quietly takes a driver that shows nothing.
  const std::string driver = SDL_GetCurrentVideoDriver();
  if ((driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER")) {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw Error("The display can't be opened.");
  }
  // X takes plain pixels, which costs least. Wayland shows them through OpenGL alone, if only a slow one.
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, driver == "x11" ? "0" : "1");
}

std::unique_ptr<Target> Window::Open(int width, int height) {
  Make(width, height);
  SdlPtr<SDL_Renderer> card(
      SDL_CreateRenderer(_window.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC));
  if (card && HasGraphicsCard()) {
    return std::make_unique<CardTarget>(std::move(card));
  }
  card.reset();
  _window.reset();
  SDL_FlushEvent(SDL_WINDOWEVENT);  // nobody shall hear that the first one has closed
  Make(width, height);
  if (!SDL_GetWindowSurface(_window.get())) {
    throw Error(std::string("Nothing can be drawn: ") + SDL_GetError());
  }
  return std::make_unique<ProcessorTarget>(_window.get());
}

void Window::Make(int width, int height) {
  const SDL_Rect place = FindPlace(width, height);
  _window.reset(SDL_CreateWindow(Run::Current().Options().title.c_str(), place.x, place.y, place.w, place.h,
                                 SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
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
