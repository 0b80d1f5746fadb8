#pragma once

#include "engine/draw/Target.h"

namespace Engine {

// Draws without a graphics card, on pixels of its own. A pixel comes out the same however its stroke is cut
// into patches, so that a frame can be mended in places without a seam.
class ProcessorTarget final : public Target {
 public:
  ProcessorTarget(int width, int height) : _size{width, height} {}  // off screen
  explicit ProcessorTarget(SDL_Window* window) : _window(window) {}
  // For a desktop that takes pixels through OpenGL alone.
  explicit ProcessorTarget(SdlPtr<SDL_Renderer> presenter) : _presenter(std::move(presenter)) {}

  void Resize(int width, int height) { _size = {width, height}; }  // off screen; a window has its own size

  SDL_Point Size() const override;
  bool WantsPremultiplied() const override { return true; }
  bool KeepsItsPixels() const override { return true; }

  void Draw(const Plan& plan) override;
  void Show(std::span<const SDL_Rect> changed) override;
  void Read(Pixels& into) override;

 private:
  SDL_Surface& Frame() { return Fitted(_frame); }
  SDL_Surface& Fitted(SdlPtr<SDL_Surface>& surface);
  void Present(std::span<const SDL_Rect> changed);

  SDL_Window* _window = nullptr;
  SDL_Point _size{};
  SdlPtr<SDL_Surface> _frame, _underlay;  // made when they are first drawn on
  SdlPtr<SDL_Renderer> _presenter;
  SdlPtr<SDL_Texture> _presented;
};

}  // namespace Engine
