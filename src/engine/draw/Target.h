#pragma once

#include "engine/draw/Changes.h"

namespace Engine {

// What turns strokes into pixels and shows them: the processor, or a graphics card.
class Target {
 public:
  virtual ~Target() = default;

  virtual SDL_Point Size() const = 0;
  virtual bool WantsPremultiplied() const = 0;
  // Otherwise every frame that is shown must be drawn whole.
  virtual bool KeepsItsPixels() const = 0;

  virtual void Draw(const Plan& plan) = 0;
  virtual void Show(std::span<const SDL_Rect> changed) = 0;
  // What was drawn last, before it is shown.
  virtual void Read(Pixels& into) = 0;
};

}  // namespace Engine
