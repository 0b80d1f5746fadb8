#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/draw/ShapeArt.h"
#include "engine/draw/WorldDrawable.h"

namespace Engine {

// How things of one kind look; many renderers share one.
struct Material {
  // Draws a shape of cells in a colour; absent: the look's piece. For ShapeRenderer.
  std::function<Image(std::span<const Cell> cells, Color color, const std::string& variant)> drawShape;
};

// Hides what lies beyond a point of the world in one direction (along x or y).
struct ClipLine {
  Vector2 direction;
  Vector3 position;
  bool operator==(const ClipLine&) const = default;
};

// A picture in the plane of its object.
class PictureRenderer : public WorldDrawable {
 public:
  Image image;
  std::shared_ptr<Material> material;
  Color color;
  std::string variant;          // of the look, for who draws it
  float unitsPerWorld = 112;    // units of the image in one unit of the world
  Vector2 offset;               // in the world's units, in the object's plane
  std::optional<Vector2> size;  // stretches the picture to this size, with its slices; none: its own
  std::optional<ClipLine> clip;
  bool outlined = false;  // the highlight around it
  Color outlineColor;

  std::optional<Bounds> WorldBounds() const override;
  // The picture that shows now.
  virtual Image Shown() const;

 protected:
  void Draw(Painter& painter, const Projection& projection) override;
  bool Shows() const override { return color.a > 0; }
  virtual Color Tint() const { return color; }

 private:
  Rect Area(const Image& shown) const;
};

// A solid thing made of cells, drawn in its colour rather than tinted. Its object stands at the upper left
// corner of cell (0, 0).
class ShapeRenderer final : public PictureRenderer {
 public:
  std::vector<Cell> cells;

  Image Shown() const override;

 protected:
  Color Tint() const override { return Color{1, 1, 1, color.a}; }

 private:
  struct Drawn {
    std::vector<Cell> cells;
    std::shared_ptr<Material> material;
    Color color;
    std::string variant;
  };
  mutable Drawn _drawn;
  mutable Image _shown;
};

}  // namespace Engine
