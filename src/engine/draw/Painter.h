#pragma once

#include <algorithm>
#include <memory>
#include <span>
#include <string>

#include "engine/base/Math.h"
#include "engine/draw/Image.h"

namespace Engine {

// A parallelogram on the target, in pixels with y down: the image's top left corner and its two edges.
struct Quad {
  Vector2 corner;
  Vector2 right;
  Vector2 down;

  static Quad Of(Rect pixels) { return {{pixels.x, pixels.y}, {pixels.width, 0}, {0, pixels.height}}; }

  Rect Bounds() const {
    auto [left, far] = std::minmax({0.f, right.x, down.x, right.x + down.x});
    auto [top, bottom] = std::minmax({0.f, right.y, down.y, right.y + down.y});
    return {corner.x + left, corner.y + top, far - left, bottom - top};
  }
};

struct Vertex {
  Vector2 position;
  Color color;
  Vector2 uv;
};

struct TextStyle {
  std::string font;  // empty: the game's own
  float size = 54;   // pixels on the target
  bool bold = true, italic = false;
  float outline = 0;  // width in pixels; drawn with `outlineColor`
  Color outlineColor{0, 0, 0, 1};

  bool operator==(const TextStyle&) const = default;
};

// Draws on the window or on the off-screen picture; the same code serves both.
//
// Callers draw everything in every frame. The painter only takes note of it; at the end of the frame it draws
// what differs from the frame before and is not covered (see Changes).
class Painter {
 public:
  static Painter& Current();

  Vector2 TargetSize() const;  // pixels

  void Clear(Color color);
  // Images are drawn once at the size that is needed and kept.
  void Draw(const Image& image, const Quad& place, Color tint = {});
  // The borders keep their size: `unit` is how many pixels one unit of the image has.
  void DrawSliced(const Image& image, const Quad& place, float unit, Color tint = {});
  // Coloured from top to bottom. Painted once for a size in pixels and kept; moved and scaled at no cost.
  struct Fade {
    Color top, bottom;
    Vector2 size;
    float unit = 0;  // as for a nine-slice; 0: the image is stretched as a whole
  };
  void DrawFaded(const Image& image, const Quad& place, const Fade& fade, Color tint = {});
  void Triangles(std::span<const Vertex> corners, const Image* image = nullptr);
  // From top to bottom through the colours at their shares of the height. Much cheaper than triangles.
  struct Stop {
    float share = 0;
    Color color;
    bool operator==(const Stop&) const = default;
  };
  void Gradient(Rect pixels, std::span<const Stop> stops);

  // One line of text, its baseline beginning at `origin`; `turn` in degrees, clockwise.
  void Text(const std::string& text, const TextStyle& style, Vector2 origin, Color color, float turn = 0,
            Vector2 scale = {1, 1});
  struct TextSize {
    float width = 0, ascent = 0, descent = 0, lineHeight = 0;
  };
  TextSize Measure(const std::string& text, const TextStyle& style);

  // Everything until the matching pop is cut to this area (and to those around it).
  void PushClip(Rect pixels);
  void PopClip();

  // The finished frame as a PNG.
  void Save(const std::string& path);
  Pixels Read();

  // The next frame is drawn whole: the window has lost its pixels.
  void Repaint();
  // Draws everything anew from now on: the graphics card has lost what was kept.
  void Forget();
  // How often images and lines of text were drawn anew rather than taken from what is kept.
  int DrawnAnew() const;
  std::int64_t PixelsDrawn() const;  // so far, each as often as something was put on it
  std::size_t BytesKept() const;     // of images and texts

  struct Body;
  explicit Painter(std::unique_ptr<Body> body);  // made by Screen
  ~Painter();

 private:
  friend class Screen;
  bool IsHidden(const Quad& place) const;
  void Copy(std::shared_ptr<const class Texture> texture, const Rect* part, const Quad& place, Color tint);
  void CopyStretched(const class ImageSource& source, const struct Stretch& stretch, const Quad& place,
                     Color tint);
  std::unique_ptr<Body> _body;
};

}  // namespace Engine
