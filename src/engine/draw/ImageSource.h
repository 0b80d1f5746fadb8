#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/draw/Image.h"
#include "engine/draw/SdlHandles.h"

namespace Engine {

// What an image is drawn from. Its forms (other pivot, other slices) share it, and with it the kept textures.
class ImageSource {
 public:
  static std::shared_ptr<const ImageSource> Svg(std::string text);  // throws Error when it can't be read
  static std::shared_ptr<const ImageSource> File(const std::string& path);
  static std::shared_ptr<const ImageSource> Of(SdlPtr<SDL_Surface> surface);

  std::uint64_t Id() const { return _id; }
  Vector2 Size() const { return _size; }
  bool Scalable() const { return !_surface; }
  // Never larger than the original when that is made of pixels.
  SdlPtr<SDL_Surface> Draw(int width, int height) const;

  // What an SVG file says about itself: data-pivot="0.5 0" and data-slices="left top right bottom".
  Vector2 pivot{0.5f, 0.5f};
  Border slices;

 private:
  ImageSource();

  std::uint64_t _id;
  Vector2 _size;
  std::string _svgAttributes, _svgRest;  // the root's attributes but for its measures; everything after it
  SdlPtr<SDL_Surface> _surface;
};

struct Image::Body {
  std::string name;
  std::shared_ptr<const ImageSource> source;  // none: plain white
  std::optional<Rect> frame;                  // of a group, in its file
  Vector2 pivot{0.5f, 0.5f};
  Border slices;
};

}  // namespace Engine
