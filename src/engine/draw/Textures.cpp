#include "engine/draw/Textures.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr int FramesUntilExact = 4;
constexpr float SizeStep = 1.25f;

int NextStep(int size) {
  return int(std::ceil(std::pow(SizeStep, std::ceil(std::log(float(size)) / std::log(SizeStep)))));
}

bool Opaque(const SDL_Surface& surface) {
  for (int y = 0; y < surface.h; ++y) {
    auto* row =
        reinterpret_cast<const Uint32*>(static_cast<const Uint8*>(surface.pixels) + y * surface.pitch);
    if (std::any_of(row, row + surface.w, [](Uint32 pixel) { return pixel < 0xff000000; })) {
      return false;
    }
  }
  return true;
}

}  // namespace

const Texture& Textures::For(const ImageSource& source, Vector2 size) {
  int width = std::clamp(int(std::lround(size.x)), 1, 4096),
      height = std::clamp(int(std::lround(size.y)), 1, 4096);
  if (!source.Scalable()) {
    width = std::min(width, int(source.Size().x));
    height = std::min(height, int(source.Size().y));
  }
  Kept& kept = _kept[source.Id()];
  Texture* neighbour = nullptr;
  for (auto& texture : kept.sizes) {
    if (texture->width == width && texture->height == height) {
      texture->lastUse = _frame;
      return *texture;
    }
    bool near = texture->width >= width * 0.9f && texture->height >= height * 0.9f &&
                texture->width <= width * 2.5f && texture->height <= height * 2.5f;
    if (near && (!neighbour || texture->width < neighbour->width)) {
      neighbour = texture.get();
    }
  }
  if (kept.sizes.empty() || WantedForLong(kept, width, height)) {
    return DrawAnew(kept, source, width, height);
  }
  if (neighbour) {
    neighbour->lastUse = _frame;
    return *neighbour;
  }
  return DrawAnew(kept, source, NextStep(width), NextStep(height));
}

bool Textures::WantedForLong(Kept& kept, int width, int height) {
  std::erase_if(kept.wishes, [&](const Wish& wish) { return wish.lastFrame < _frame - 1; });
  auto wish = std::ranges::find_if(kept.wishes,
                                   [&](const Wish& w) { return w.width == width && w.height == height; });
  if (wish == kept.wishes.end()) {
    kept.wishes.push_back({width, height, 1, _frame});
    return false;
  }
  wish->frames += wish->lastFrame != _frame;
  wish->lastFrame = _frame;
  return wish->frames >= FramesUntilExact;
}

const Texture& Textures::DrawAnew(Kept& kept, const ImageSource& source, int width, int height) {
  ++_drawnCount;
  SdlPtr<SDL_Surface> surface;
  try {
    surface = source.Draw(width, height);
  } catch (const std::exception& error) {
    Log::Error(std::string("Can't draw a picture: ") + error.what());
    surface.reset(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SurfaceFormat));
    SDL_FillRect(surface.get(), nullptr, 0xffe0218a);
  }
  auto texture = std::make_unique<Texture>(Make(*surface));
  texture->lastUse = _frame;
  _bytes += texture->Bytes();
  const Texture& result = *texture;
  kept.sizes.push_back(std::move(texture));
  MakeRoom();
  return result;
}

Texture Textures::Make(const SDL_Surface& surface) const {
  Texture texture;
  texture.handle.reset(
      SDL_CreateTexture(_renderer, SurfaceFormat, SDL_TEXTUREACCESS_STATIC, surface.w, surface.h));
  if (!texture.handle) {
    throw Error(SDL_GetError());
  }
  SDL_UpdateTexture(texture.handle.get(), nullptr, surface.pixels, surface.pitch);
  SDL_SetTextureScaleMode(texture.handle.get(), SDL_ScaleModeLinear);
  texture.width = surface.w;
  texture.height = surface.h;
  texture.opaque = Opaque(surface);
  return texture;
}

void Textures::MakeRoom() {
  while (_bytes > capacity) {
    auto owner = _kept.end();
    std::size_t oldest = 0;
    std::int64_t lastUse = _frame;  // what this frame needs stays
    for (auto kept = _kept.begin(); kept != _kept.end(); ++kept) {
      for (std::size_t i = 0; i < kept->second.sizes.size(); ++i) {
        if (kept->second.sizes[i]->lastUse < lastUse) {
          owner = kept;
          oldest = i;
          lastUse = kept->second.sizes[i]->lastUse;
        }
      }
    }
    if (owner == _kept.end()) {
      return;
    }
    auto& sizes = owner->second.sizes;
    _bytes -= sizes[oldest]->Bytes();
    sizes.erase(sizes.begin() + std::ptrdiff_t(oldest));
    if (sizes.empty()) {
      _kept.erase(owner);
    }
  }
}

}  // namespace Engine
