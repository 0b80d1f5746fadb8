/*
 * A target whose frames are drawn anew by the card.
 */
#pragma once

#include "engine/draw/Target.h"

namespace Engine {

// Draws with a graphics card.
class CardTarget final : public Target {
 public:
  explicit CardTarget(SdlPtr<SDL_Renderer> renderer) : _renderer(std::move(renderer)) {}

  SDL_Point Size() const override;
  // SDL's blend mode multiplies by alpha itself.
  bool WantsPremultiplied() const override { return false; }
  // After presenting, SDL leaves the back buffer undefined, so nothing can be built upon it.
  bool KeepsItsPixels() const override { return false; }

  void Draw(const Plan& plan) override;
  void Show(std::span<const SDL_Rect> changed) override;
  void Read(Pixels& into) override;

 private:
  void DrawWhole(const Stroke& stroke);

  SdlPtr<SDL_Renderer> _renderer;
};

}  // namespace Engine
