/*
 * Draws a picture, or a shape made of cells, in the plane of a world object. Draw asks Shown for
 * the image, Area turns it into a rectangle around the pivot, and the projected rectangle goes to
 * the painter, inside a clip if one is set. ShapeRenderer replaces Shown and keeps its last image
 * until something that shapes it changes. The white highlight bands are computed pixel by pixel,
 * kept for the run and tinted when drawn.
 */
#include "engine/draw/PictureRenderer.h"

#include <cmath>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/draw/Camera.h"

namespace Engine {
namespace {

constexpr float Endless = 1e5f;

// A white band around a picture. What is less than half solid, as shadows are, doesn't count.
Image MakeOutline(const Image& image) {
  constexpr float Width = 7;  // in units of the image
  int margin = int(std::ceil(Width)) + 1;
  int w = int(std::ceil(image.Size().x)), h = int(std::ceil(image.Size().y));
  Pixels inner = image.Draw(w, h);
  Pixels outer{w + 2 * margin, h + 2 * margin, {}};
  std::vector<float> cover(std::size_t(outer.width) * outer.height);
  // Alpha is the low byte: up to 127 gives 0, 255 gives 1. Outside the image it is 0, so solid
  // pixels on the border count as edges.
  auto solid = [&](int x, int y) {
    float alpha = x >= 0 && y >= 0 && x < w && y < h ? float(inner.rgba[std::size_t(y) * w + x] & 255) : 0;
    return Clamp01(alpha / 127.5f - 1);
  };
  std::vector<std::pair<std::ptrdiff_t, float>> disc;
  for (int v = -margin; v <= margin; ++v) {
    for (int u = -margin; u <= margin; ++u) {
      // Full cover up to 6.5 pixels away, none from 7.5 on. Steps of 8 drop out, so a stamp stays
      // within the margin of 8.
      if (float share = Clamp01(Width + 0.5f - std::hypot(float(u), float(v))); share > 0) {
        disc.push_back({std::ptrdiff_t(v) * outer.width + u, share});
      }
    }
  }
  for (int y = 0; y < h; ++y) {
    for (int x = 0; x < w; ++x) {
      bool edge = solid(x, y) > 0.5f &&
                  (solid(x - 1, y) < 1 || solid(x + 1, y) < 1 || solid(x, y - 1) < 1 || solid(x, y + 1) < 1);
      for (const auto& [step, share] : edge ? disc : std::vector<std::pair<std::ptrdiff_t, float>>()) {
        float& there = cover[std::size_t(std::ptrdiff_t(y + margin) * outer.width + x + margin + step)];
        // The maximum, not a sum, keeps overlapping stamps from hardening the soft rim.
        there = std::max(there, share);
      }
    }
  }
  outer.rgba.resize(cover.size());
  for (int y = 0; y < outer.height; ++y) {
    for (int x = 0; x < outer.width; ++x) {
      std::size_t i = std::size_t(y) * outer.width + x;
      // The band gives way where the picture is solid, since it is drawn on top of it.
      outer.rgba[i] = 0xffffff00 | std::uint32_t(cover[i] * (1 - solid(x - margin, y - margin)) * 255);
    }
  }
  // The same point measured in the larger picture: at a width of 100 a pivot of 0 becomes 8 / 116.
  Vector2 pivot = image.Pivot(), size = image.Size();
  return Image::FromPixels(std::move(outer))
      .WithPivot(
          {(pivot.x * size.x + margin) / (w + 2 * margin), (pivot.y * size.y + margin) / (h + 2 * margin)});
}

// Those that were shown lately, with the pictures that they belong to.
struct Outlines {
  struct Entry {
    Image image;
    Image outline;
  };
  std::vector<Entry> kept;

  Image Of(const Image& image) {
    constexpr std::size_t Most = 24;
    for (const Entry& entry : kept) {
      if (entry.image == image) {
        return entry.outline;
      }
    }
    // The entry added first goes, however lately it was used.
    if (kept.size() >= Most) {
      kept.erase(kept.begin());
    }
    return kept.emplace_back(image, MakeOutline(image)).outline;
  }
};
RunLocal<Outlines> outlines;

Rect ClipArea(const ClipLine& line, const Camera& camera, Vector2 target) {
  Vector3 at = camera.WorldToScreen(line.position);
  float x = at.x, y = target.y - at.y;
  // The larger component picks the axis, x on a tie. The result is the side that stays visible: a
  // negative x keeps what is right of the line.
  if (std::abs(line.direction.x) >= std::abs(line.direction.y)) {
    return line.direction.x < 0 ? Rect{x, -Endless, Endless, 2 * Endless}
                                : Rect{x - Endless, -Endless, Endless, 2 * Endless};
  }
  return line.direction.y > 0 ? Rect{-Endless, y, 2 * Endless, Endless}
                              : Rect{-Endless, y - Endless, 2 * Endless, Endless};
}

}  // namespace

Image PictureRenderer::Shown() const {
  return image;
}

Rect PictureRenderer::Area(const Image& shown) const {
  // Without a set size, 224 image units at 112 per world unit make 2 world units.
  Vector2 extent = size.value_or(shown.Size() / unitsPerWorld);
  Vector2 pivot = shown.Pivot();
  return {offset.x - pivot.x * extent.x, offset.y - pivot.y * extent.y, extent.x, extent.y};
}

std::optional<Bounds> PictureRenderer::WorldBounds() const {
  Image shown = Shown();
  return shown ? std::optional(BoundsOf(Area(shown))) : std::nullopt;
}

void PictureRenderer::Draw(Painter& painter, const Projection& projection) {
  Image shown = Shown();
  if (!shown) {
    return;
  }
  if (clip) {
    painter.PushClip(ClipArea(*clip, *Camera::Main(), painter.TargetSize()));
  }
  // Made after the push, so the clip is popped on every way out, exceptions included.
  Finally restore([&] {
    if (clip) {
      painter.PopClip();
    }
  });
  auto place = [&](const Image& picture) { return projection.Place(Area(picture)); };
  if (size) {
    painter.DrawSliced(shown, place(shown), projection.right.Length() / unitsPerWorld, Tint());
  } else {
    painter.Draw(shown, place(shown), Tint());
  }
  // The outline has its own size and pivot, so Area lays it around the picture. It fades with the
  // picture's alpha.
  if (outlined && !size) {
    Image outline = outlines->Of(shown);
    painter.Draw(outline, place(outline), outlineColor * Color{1, 1, 1, color.a});
  }
}

Image ShapeRenderer::Shown() const {
  if (cells.empty()) {
    return {};
  }
  // Alpha is left to Tint, so fading a shape doesn't draw it anew.
  const Color solid = color.WithAlpha(1);
  // Materials are compared by pointer, cells by value.
  if (!_shown || _drawn.color != solid || _drawn.material != material || _drawn.variant != variant ||
      _drawn.cells != cells) {
    _shown = material && material->drawShape ? material->drawShape(cells, solid, variant)
                                             : ShapeArt::Piece(cells, solid);
    _drawn = {cells, material, solid, variant};
  }
  return _shown;
}

}  // namespace Engine
