#include "engine/draw/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/draw/CardTarget.h"
#include "engine/draw/PainterBody.h"
#include "engine/draw/ProcessorTarget.h"
#include "engine/draw/WorldDrawable.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"

namespace Engine {
namespace {

struct Layer {
  int order;
  Callback<Painter&> paint;
};

struct ScreenState {
  ScreenState() : width(Run::Current().Options().width), height(Run::Current().Options().height) {}
  ~ScreenState() {
    painter.reset();
    window.reset();
    if (videoStarted) {
      SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
  }

  int width, height;
  CallbackList<> resized;
  std::vector<Layer> layers;
  std::string typed, typedWaiting;
  bool videoStarted = false;
  SdlPtr<SDL_Window> window;
  std::unique_ptr<Painter> painter;
};

RunLocal<ScreenState> state;

bool HasWindow() {
  return Run::Current().Options().window;
}

// How much of the wished size a window may have, its frame and title included.
float ShareThatFits(float width, float height) {
  constexpr float ForTitle = 0.94f;
  SDL_Rect display;
  bool known = SDL_GetDisplayUsableBounds(0, &display) == 0;
  return known ? std::min({1.f, float(display.w) / width, float(display.h) * ForTitle / height}) : 1;
}

void MakeWindow(ScreenState& screen) {
  float width = float(screen.width), height = float(screen.height), share = ShareThatFits(width, height);
  screen.window.reset(SDL_CreateWindow(Run::Current().Options().title.c_str(), SDL_WINDOWPOS_CENTERED,
                                       SDL_WINDOWPOS_CENTERED, int(std::lround(width * share)),
                                       int(std::lround(height * share)),
                                       SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  if (!screen.window) {
    throw Error(std::string("There is no window: ") + SDL_GetError());
  }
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

std::unique_ptr<Target> OpenWindow(ScreenState& screen) {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  if (!screen.videoStarted && SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    throw Error(std::string("There is no screen: ") + SDL_GetError());
  }
  screen.videoStarted = true;
  // When no display answers, SDL quietly takes a driver that shows nothing.
  const std::string driver = SDL_GetCurrentVideoDriver();
  if ((driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER")) {
    throw Error("The display can't be opened.");
  }
  MakeWindow(screen);
  SdlPtr<SDL_Renderer> card(
      SDL_CreateRenderer(screen.window.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC));
  if (card && HasGraphicsCard()) {
    return std::make_unique<CardTarget>(std::move(card));
  }
  card.reset();
  screen.window.reset();
  SDL_FlushEvent(SDL_WINDOWEVENT);  // nobody shall hear that the first one has closed
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  MakeWindow(screen);
  if (!SDL_GetWindowSurface(screen.window.get())) {
    throw Error(std::string("Nothing can be drawn: ") + SDL_GetError());
  }
  return std::make_unique<ProcessorTarget>(screen.window.get());
}

// Mouse and window measures are points; the target may have more pixels.
Vector2 ToPixels(float x, float y) {
  int width = 1, height = 1;
  SDL_GetWindowSize(state->window.get(), &width, &height);
  Vector2 size = Screen::Size();
  return {x * size.x / float(width), size.y - y * size.y / float(height)};
}

void LogFailure(std::exception_ptr error) {
  Log::Exception(error, "Screen");
}

void HearWindowEvent(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_LOST:
      Pointer::InjectCancelAll();
      Application::Current().SetFocus(false);
      break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      Application::Current().SetPaused(false);
      Application::Current().SetFocus(true);
      break;
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED:
      Pointer::InjectCancelAll();
      Application::Current().SetFocus(false);
      Application::Current().SetPaused(true);
      break;
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
      Application::Current().SetPaused(false);
      break;
    default:
      break;
  }
}

void Type(char key) {
  Screen::InjectText(std::string(1, key));
}

void HearKey(const SDL_KeyboardEvent& event) {
  switch (event.keysym.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      if (!event.repeat) {
        Pointer::InjectBack();
      }
      break;
    case SDLK_BACKSPACE:
      Type(Key::Erase);
      break;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      Type(Key::Enter);
      break;
    case SDLK_DELETE:
      Type(Key::Delete);
      break;
    case SDLK_LEFT:
      Type(Key::Left);
      break;
    case SDLK_RIGHT:
      Type(Key::Right);
      break;
    case SDLK_UP:
      Type(Key::Up);
      break;
    case SDLK_DOWN:
      Type(Key::Down);
      break;
    case SDLK_HOME:
      Type(Key::Home);
      break;
    case SDLK_END:
      Type(Key::End);
      break;
    default:
      if (!event.repeat && event.keysym.sym >= SDLK_a && event.keysym.sym <= SDLK_z) {
        Keyboard::InjectPress(char(event.keysym.sym));
      }
      break;
  }
}

void HearFinger(const SDL_TouchFingerEvent& event) {
  Vector2 size = Screen::Size();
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

void Hear(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      Application::Current().Quit();
      break;
    case SDL_APP_LOWMEMORY:
      Application::Current().lowMemory.RaiseGuarded(LogFailure);
      break;
    case SDL_RENDER_DEVICE_RESET:
      state->painter->Forget();
      break;
    case SDL_WINDOWEVENT:
      state->painter->Repaint();
      HearWindowEvent(event.window);
      break;
    case SDL_KEYDOWN:
      HearKey(event.key);
      break;
    case SDL_TEXTINPUT:
      Screen::InjectText(event.text.text);
      break;
    case SDL_MOUSEMOTION:
      Pointer::InjectMove(ToPixels(float(event.motion.x), float(event.motion.y)));
      break;
    case SDL_MOUSEBUTTONDOWN:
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
    case SDL_FINGERUP:
    case SDL_FINGERMOTION:
      HearFinger(event.tfinger);
      break;
    default:
      break;
  }
}

}  // namespace

Painter& Screen::GetPainter() {
  ScreenState& screen = *state;
  if (!screen.painter) {
    auto target =
        HasWindow() ? OpenWindow(screen) : std::make_unique<ProcessorTarget>(screen.width, screen.height);
    screen.painter = std::make_unique<Painter>(std::make_unique<Painter::Body>(std::move(target)));
    // A small display shrinks the window and a fine one gives it more pixels: it stays the same device.
    Device::Current().pixelsPerDp *= screen.painter->TargetSize().x / float(screen.width);
  }
  return *screen.painter;
}

Vector2 Screen::Size() {
  if (state->painter) {
    return state->painter->TargetSize();
  }
  return {float(state->width), float(state->height)};
}

void Screen::Resize(int width, int height) {
  if (width <= 0 || height <= 0) {
    throw OutOfRangeError("width, height");
  }
  if (state->window) {
    SDL_SetWindowSize(state->window.get(), width, height);  // the others hear of it in the next frame
    return;
  }
  state->width = width;
  state->height = height;
  state->painter.reset();
  state->resized();
}

void Screen::SetIcon(const Image& icon) {
  if (!HasWindow()) {
    return;
  }
  GetPainter();
  constexpr int Side = 128;
  Pixels pixels = icon.Draw(Side, Side);
  const SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels.rgba.data(), Side, Side, 32,
                                                                       Side * 4, SDL_PIXELFORMAT_RGBA8888));
  SDL_SetWindowIcon(state->window.get(), surface.get());
}

CallbackList<>& Screen::Resized() {
  return state->resized;
}

void Screen::AddLayer(int order, Callback<Painter&> paint) {
  auto& layers = state->layers;
  auto place = std::ranges::upper_bound(layers, order, {}, &Layer::order);
  layers.insert(place, {order, std::move(paint)});
}

void Screen::RemoveLayer(const Callback<Painter&>& paint) {
  std::erase_if(state->layers, [&](const Layer& layer) { return layer.paint == paint; });
}

void Screen::HearWindow() {
  if (!HasWindow()) {
    return;
  }
  GetPainter();
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    Hear(event);
  }
  state->painter->_body->Measure();
  if (Vector2 size = Size(); size != Vector2{float(state->width), float(state->height)}) {
    state->width = int(size.x);
    state->height = int(size.y);
    state->resized.RaiseGuarded(LogFailure);
  }
}

void Screen::BeginFrame() {
  HearWindow();
  state->typed = std::exchange(state->typedWaiting, {});
  Keyboard::BeginFrame();
  Pointer::BeginFrame();
}

void Screen::PaintAll(Painter& painter, bool hurried) {
  Textures& textures = painter._body->textures;
  textures.pace = hurried ? Textures::Pace::Hurried : Textures::Pace::Exact;
  Finally done([&] {
    textures.pace = Textures::Pace::Thrifty;
    textures.NextFrame();
  });
  painter.Clear({0, 0, 0, 1});
  WorldDrawable::DrawWorld(painter);
  auto layers = state->layers;  // a painter may add or remove some
  for (const Layer& layer : layers) {
    try {
      layer.paint(painter);
    } catch (...) {
      Log::Exception(std::current_exception(), "Screen");
      while (!painter._body->clips.empty()) {
        painter.PopClip();
      }
    }
  }
}

void Screen::DrawFrame() {
  if (!HasWindow() && !Run::Current().Options().drawsEveryFrame) {
    return;
  }
  Painter& painter = GetPainter();
  PaintAll(painter, true);
  painter._body->Present();
}

void Screen::Save(const std::string& path) {
  PaintAll(GetPainter(), false);
  GetPainter().Save(path);
}

Pixels Screen::Read() {
  PaintAll(GetPainter(), false);
  return GetPainter().Read();
}

const std::string& Screen::TypedText() {
  return state->typed;
}
void Screen::InjectText(const std::string& text) {
  state->typedWaiting += text;
}

}  // namespace Engine
