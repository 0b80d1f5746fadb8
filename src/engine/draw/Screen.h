#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/draw/Painter.h"

namespace Engine {

// Keys within typed text, and what a desktop's shortcuts ask for.
namespace Key {
constexpr char Home = 1, End = 5, Erase = '\b', Enter = '\n', Left = 17, Right = 18, Up = 19, Down = 20,
               Delete = 127, SelectAll = 2, Copy = 3, Paste = 22, Cut = 24, Tab = '\t', TabBack = 25;
}

// The run's window, or the off-screen picture that stands for it. Made when something is first drawn.
class Screen {
 public:
  static Vector2 Size();  // pixels
  static void Resize(int width, int height);
  static CallbackList<>& Resized();
  static void SetIcon(const Image& icon);  // of the window, where there is one

  // Paints above the world, lower orders first. Remove with the same callback.
  static void AddLayer(int order, Callback<Painter&> paint);
  static void RemoveLayer(const Callback<Painter&>& paint);

  // Called by the frame loop: first of all, and after the late update.
  static void BeginFrame();  // what the window has told counts from now on: focus, pause, quit, pointer
  static void DrawFrame();   // does nothing off screen unless the run draws every frame
  // In place of a frame while nobody sees the window: sleeps until it tells something.
  static void Rest(double atMost);

  // Draws the present state and keeps it as a PNG; works in every run.
  static void Save(const std::string& path);
  static Pixels Read();

  // Typed since the last frame, with the keys that move and erase. Whoever takes it is the only one.
  static std::string TakeTypedText();
  static void InjectText(const std::string& text);
  // What an input method is still composing, as for Korean: it is typed once that is done.
  static std::string& ComposedText();

  // Somebody has touched it or pressed a key within the last minute, or the run has just begun.
  static bool IsInUse();

 private:
  friend class Painter;
  static Painter& GetPainter();
  static void HearWindow();
  static void PaintAll(Painter& painter, bool hurried);
};

}  // namespace Engine
