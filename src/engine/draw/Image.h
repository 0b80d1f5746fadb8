#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// Pixels that can be made and read one by one; the first row is the top one.
struct Pixels {
  int width = 0, height = 0;
  std::vector<std::uint32_t> rgba;  // 0xRRGGBBAA

  Color At(int x, int y) const;
  void Set(int x, int y, Color color);
};

// How far the corners of a nine-slice reach in, in units of the image.
struct Border {
  float left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const Border&) const = default;
};

// A picture: an SVG, PNG or JPEG file, SVG text made in code, or pixels. Cheap to copy; equal when it is the
// same one.
class Image {
 public:
  Image() = default;
  // By the name below assets/pictures, without ending: "icons/coin". A missing one is reported once and
  // replaced by a visible stand-in. "kit/world#castle" is the group of that id alone, just large enough for
  // what it draws (see SvgGroup).
  static Image Load(const std::string& name);
  static bool Exists(const std::string& name);
  static Image FromSvg(std::string svg);
  static Image FromPixels(Pixels pixels);
  // Any file on the disk, by its whole path. Throws Error when it can't be read.
  static Image FromFile(const std::string& path);
  // White, 1 x 1: for plain areas of colour.
  static Image White();

  explicit operator bool() const { return _body != nullptr; }
  bool operator==(const Image& other) const { return _body == other._body; }

  const std::string& Name() const;
  Vector2 Size() const;   // its natural size, in units
  Vector2 Pivot() const;  // from the lower left, 0 to 1
  Border Slices() const;
  Rect Frame() const;  // where a group lies in its file, y down; all of any other picture
  Image WithPivot(Vector2 pivot) const;
  Image WithSlices(Border border) const;
  // A part of it in the shape of `mask`, with a pixel for each of the mask's units. `part` is in shares of
  // this picture from its upper left corner and may reach beyond it. Pieces of one size share one drawing of
  // it.
  Image Cut(const Image& mask, Rect part = {0, 0, 1, 1}) const;
  Pixels Draw(int width, int height) const;

  struct Body;
  const std::shared_ptr<const Body>& GetBody() const { return _body; }

 private:
  explicit Image(std::shared_ptr<const Body> body) : _body(std::move(body)) {}
  const Body& Need() const;
  std::shared_ptr<const Body> _body;
};

// The pictures of one folder below assets/pictures, by their names.
struct ImageAtlas {
  std::string name;

  // None when the folder has no such picture.
  Image Find(const std::string& picture) const {
    const std::string path = name + "/" + picture;
    return Image::Exists(path) ? Image::Load(path) : Image();
  }
  explicit operator bool() const { return !name.empty(); }
  bool operator==(const ImageAtlas&) const = default;
};

}  // namespace Engine
