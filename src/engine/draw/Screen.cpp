/*
 * Keeps the run's screen: its window or off-screen target, the layers above the world, typed text
 * and the time of last use. The painter is made on first need, and with it the window. In each
 * frame BeginFrame hears the window and moves on the input, then DrawFrame paints the world and
 * the layers and presents them. Save and Read paint anew at exact quality without presenting.
 */
#include "engine/draw/Screen.h"

#include <algorithm>
#include <optional>

#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/desktop/Window.h"
#include "engine/desktop/WindowEvents.h"
#include "engine/draw/PainterBody.h"
#include "engine/draw/ProcessorTarget.h"
#include "engine/draw/WorldDrawable.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"

namespace Engine {
namespace {

// Those that the machine slept are among them.
double SecondsLived() {
  Clock& clock = Clock::Current();
  return clock.SteadySeconds() + clock.SecondsAsleep();
}

struct Layer {
  int order;
  Callback<Painter&> paint;
};

// Width and height are the size last made known to the listeners, at first the one from the run's
// options. Text waits in typedWaiting until the next BeginFrame moves it to typed.
struct ScreenState {
  ScreenState() : width(Run::Current().Options().width), height(Run::Current().Options().height) {}

  int width, height;
  CallbackList<> resized;
  std::vector<Layer> layers;
  std::string typed, typedWaiting, composed;
  double lastUse = SecondsLived();
  std::optional<Window> window;
  std::optional<WindowEvents> events;
  std::unique_ptr<Painter> painter;  // last, since it draws in the window
};

RunLocal<ScreenState> state;

bool HasWindow() {
  return Run::Current().Options().window;
}

std::unique_ptr<Target> OpenWindow(ScreenState& screen) {
  // The window must be open before its handle can be given to the events.
  screen.window.emplace();
  auto target = screen.window->Open(screen.width, screen.height);
  screen.events.emplace(screen.window->Handle());
  return target;
}

void LogFailure(std::exception_ptr error) {
  Log::Exception(error, "Screen");
}

}  // namespace

Painter& Screen::GetPainter() {
  ScreenState& screen = *state;
  if (!screen.painter) {
    auto target =
        HasWindow() ? OpenWindow(screen) : std::make_unique<ProcessorTarget>(screen.width, screen.height);
    screen.painter = std::make_unique<Painter>(std::make_unique<Painter::Body>(std::move(target)));
    // A small display shrinks the window and a fine one gives it more pixels: it stays the same device.
    const Vector2 size = screen.painter->TargetSize();
    // Asked for 1000 by 2000 and given 500 by 1000, the density is halved. The tighter axis
    // decides, and this happens once, when the painter is made.
    Device::Current().pixelsPerDp *= std::min(size.x / float(screen.width), size.y / float(screen.height));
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
  // With a window, width and height stay as they are here, so that HearWindow notices the
  // difference and tells the listeners.
  if (state->window) {
    state->window->Resize(width, height);  // the others hear of it in the next frame
    return;
  }
  state->width = width;
  state->height = height;
  if (state->painter) {  // keeps its pictures, as in a window
    // The cast holds because GetPainter makes a ProcessorTarget whenever the run has no window.
    static_cast<ProcessorTarget&>(*state->painter->_body->target).Resize(width, height);
    state->painter->_body->Measure();
  }
  Pointer::InjectCancelAll();  // a finger's old place means another one now
  state->resized();
}

void Screen::SetIcon(const Image& icon) {
  if (HasWindow()) {
    // Called for its effect: it opens the window if that hasn't happened yet.
    GetPainter();
    state->window->SetIcon(icon);
  }
}

CallbackList<>& Screen::Resized() {
  return state->resized;
}

void Screen::AddLayer(int order, Callback<Painter&> paint) {
  auto& layers = state->layers;
  // Behind those of the same order, so equals paint in the order they were added.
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
  state->events->HearAll();
  // Measured after the events, which may have changed the window. The new size is stored before
  // the listeners run, so a change is announced once even if one of them fails.
  state->painter->_body->Measure();
  if (Vector2 size = Size(); size != Vector2{float(state->width), float(state->height)}) {
    state->width = int(size.x);
    state->height = int(size.y);
    Pointer::InjectCancelAll();
    state->resized.RaiseGuarded(LogFailure);
  }
}

void Screen::BeginFrame() {
  HearWindow();
  // Text that nobody took in the last frame is dropped here; what is injected from now on waits
  // for the next one.
  state->typed = std::exchange(state->typedWaiting, {});
  Keyboard::BeginFrame();
  Pointer::BeginFrame();
  if (!Pointer::Touches().empty() || Pointer::Wheel() != 0 || Pointer::Back() || !state->typed.empty()) {
    state->lastUse = SecondsLived();
  }
}

void Screen::Rest(double atMost) {
  WindowEvents::Wait(atMost);
  HearWindow();
}

void Screen::PaintAll(Painter& painter, bool hurried) {
  Textures& textures = painter._body->textures;
  textures.pace = hurried ? Textures::Pace::Hurried : Textures::Pace::Exact;
  // Runs even if the world fails to draw, so the textures never stay in this frame's pace.
  Finally done([&] {
    textures.pace = Textures::Pace::Thrifty;
    textures.NextFrame();
  });
  painter.Clear({0, 0, 0, 1});
  WorldDrawable::DrawWorld(painter);
  // A layer removed meanwhile still paints this once, and an added one starts with the next
  // painting.
  auto layers = state->layers;  // a painter may add or remove some
  for (const Layer& layer : layers) {
    try {
      layer.paint(painter);
    } catch (...) {
      Log::Exception(std::current_exception(), "Screen");
      // The failed layer may have left clips behind, which would cut off the layers after it.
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
  painter._body->Measure();  // whoever pastes a text lets the window change amid a frame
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

std::string Screen::TakeTypedText() {
  return std::exchange(state->typed, {});
}
void Screen::InjectText(const std::string& text) {
  state->typedWaiting += text;
}
std::string& Screen::ComposedText() {
  return state->composed;
}

bool Screen::IsInUse() {
  // With the last use 59 seconds ago this is true, at 60 no longer. Time asleep counts too.
  constexpr double LongestPause = 60;
  return SecondsLived() - state->lastUse < LongestPause;
}

}  // namespace Engine
