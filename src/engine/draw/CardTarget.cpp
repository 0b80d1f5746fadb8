/*
 * Draws a plan through SDL's renderer. Each stroke becomes one call for its whole area, whatever
 * patches it was cut into, and the plan's underlay and restored areas are left aside, so it needs
 * a plan of the whole frame. Drawing comes first, then reading if wanted, then showing.
 */
#include "engine/draw/CardTarget.h"

#include <array>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

// Both triangles share the diagonal from upper left to lower right. Texture places are fractions
// of the whole texture: a part from 16, 32 wide, in a width of 64 runs from 0.25 to 0.75.
std::array<SDL_Vertex, 6> TwoTrianglesOf(const Stroke& stroke) {
  const float width = float(stroke.texture->Width()), height = float(stroke.texture->Height());
  auto corner = [&](int u, int v) {
    const Vector2 at = stroke.place.corner + stroke.place.right * float(u) + stroke.place.down * float(v);
    const SDL_Rect& part = stroke.part;
    return SDL_Vertex{{at.x, at.y},
                      stroke.color,
                      {float(part.x + part.w * u) / width, float(part.y + part.h * v) / height}};
  };
  return {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 0), corner(1, 1), corner(0, 1)};
}

}  // namespace

SDL_Point CardTarget::Size() const {
  SDL_Point size{};
  SDL_GetRendererOutputSize(_renderer.get(), &size.x, &size.y);
  return size;
}

// A card minds the number of calls more than that of pixels.
void CardTarget::Draw(const Plan& plan) {
  const Stroke* last = nullptr;
  for (const Patch& patch : plan.patches) {
    // Patches of a stroke stand together, so comparing with the last one is enough to draw it
    // once.
    if (patch.stroke != last) {
      last = patch.stroke;
      DrawWhole(*last);
    }
  }
  // The clip would outlast this call and cut what is drawn next.
  SDL_RenderSetClipRect(_renderer.get(), nullptr);
}

void CardTarget::DrawWhole(const Stroke& stroke) {
  SDL_Renderer* card = _renderer.get();
  // Keeps turned pictures and triangles from reaching beyond the stroke's area.
  SDL_RenderSetClipRect(card, &stroke.area);
  SDL_SetRenderDrawBlendMode(card, SDL_BLENDMODE_BLEND);
  if (stroke.kind == Stroke::Kind::Fill) {
    SDL_SetRenderDrawColor(card, stroke.color.r, stroke.color.g, stroke.color.b, stroke.color.a);
    SDL_RenderFillRect(card, &stroke.area);
    return;
  }
  // Without a texture, triangles are drawn in the colours of their corners alone.
  SDL_Texture* texture = stroke.texture ? stroke.texture->On(card) : nullptr;
  if (texture) {
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  }
  if (stroke.kind == Stroke::Kind::Triangles) {
    SDL_RenderGeometry(card, texture, stroke.corners.data(), int(stroke.corners.size()), nullptr, 0);
    return;
  }
  const auto corners = TwoTrianglesOf(stroke);
  SDL_RenderGeometry(card, texture, corners.data(), int(corners.size()), nullptr, 0);
}

void CardTarget::Show(std::span<const SDL_Rect>) {
  SDL_RenderPresent(_renderer.get());
}

// `into` must already have the output's size, as all of it is read.
void CardTarget::Read(Pixels& into) {
  if (SDL_RenderReadPixels(_renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA8888, into.rgba.data(),
                           into.width * 4) != 0) {
    throw Error(SDL_GetError());
  }
}

}  // namespace Engine
