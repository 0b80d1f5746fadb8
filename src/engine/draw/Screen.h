#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/draw/Painter.h"

namespace Engine {

// The run's window, or the off-screen picture that stands for it. Made when something is first drawn.
class Screen {
 public:
  static Vector2 Size();  // pixels
  static void Resize(int width, int height);
  static CallbackList<>& Resized();

  // Paints above the world, lower orders first. Remove with the same callback.
  static void AddLayer(int order, Callback<Painter&> paint);
  static void RemoveLayer(const Callback<Painter&>& paint);

  // Called by the frame loop: first of all, and after the late update.
  static void BeginFrame();  // hears the window: focus, pause, quit, pointer
  static void DrawFrame();   // does nothing off screen unless the run draws every frame

  // Draws the present state and keeps it as a PNG; works in every run.
  static void Save(const std::string& path);
  static Pixels Read();

  // Typed since the last frame; '\b' erases, '\n' is Enter.
  static const std::string& TypedText();
  static void InjectText(const std::string& text);

 private:
  friend class Painter;
  static Painter& GetPainter();
  static void PaintAll(Painter& painter);
};

}  // namespace Engine
