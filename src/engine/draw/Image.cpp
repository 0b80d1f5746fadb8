#include "engine/draw/Image.h"

#include <unordered_map>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/draw/ImageSource.h"
#include "engine/draw/SvgGroup.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

// A share from 0 to 1 as a byte, rounded: 0.5 gives 127.5 and so 128.
std::uint32_t Channel(float value) {
  return std::uint32_t(std::lround(Clamp01(value) * 255));
}

struct LoadedImages {
  std::unordered_map<std::string, Image> byName;
  // The same SVG text gives the same picture, so that its textures are shared. The text is small: pictures
  // stay for a while after their last use.
  std::unordered_map<std::string, Image> bySvg;
  // The size at which Keep next looks for unused pictures, those that only the map still holds. If
  // 300 survive, the next sweep comes at 1324, so its cost is spread over at least 1024 new
  // entries.
  std::size_t pruneAt = 1024;
  // Belongs together with `lastCutPixels`, which is the drawing of this picture that Cut made
  // last; both must change together.
  Image lastCut;
  Pixels lastCutPixels;

  void Keep(std::string svg, const Image& image) {
    if (bySvg.size() >= pruneAt) {
      std::erase_if(bySvg, [](const auto& entry) { return entry.second.GetBody().use_count() == 1; });
      pruneAt = bySvg.size() + 1024;
    }
    bySvg[std::move(svg)] = image;
  }
};
RunLocal<LoadedImages> loaded;

const std::shared_ptr<const ImageSource>& StandIn() {
  static const auto source = ImageSource::Svg(
      "<svg width='64' height='64'><rect width='64' height='64' fill='#e0218a'/>"
      "<path d='M0 0H32V64H64V32H0Z' fill='#202020'/></svg>");
  return source;
}

// Empty when there is no such file.
std::string PathOf(const std::string& name) {
  const std::string base = Assets::Path("pictures/" + name);  // a name that leads out is refused
  // The order decides when a name exists with several endings: SVG before PNG before JPEG.
  for (const char* ending : {".svg", ".png", ".jpg"}) {
    if (Files::Exists(base + ending)) {
      return base + ending;
    }
  }
  return {};
}

// "kit/world#castle" is split into the file "kit/world" and the group "castle". `frame` is set
// only for a group and otherwise left as it was.
std::shared_ptr<const ImageSource> Read(const std::string& name, std::optional<Rect>& frame) {
  const std::size_t mark = name.find('#');
  const std::string path = PathOf(name.substr(0, mark));
  if (path.empty()) {
    throw IoError("there is no such file below " + Assets::Path("pictures") + ".");
  }
  try {
    if (mark == name.npos) {
      return ImageSource::File(path);
    }
    SvgGroup group = SvgGroup::Read(path, name.substr(mark + 1));
    frame = group.frame;
    return ImageSource::Svg(std::move(group.svg));
  } catch (const Error& error) {
    // Puts the path before the message, as the reader below knows only what is wrong with the
    // content.
    throw IoError(path + ": " + error.what());
  }
}

// Pivot and slices are copied before the source is moved away; afterwards `source` is null.
std::shared_ptr<Image::Body> BodyOf(std::shared_ptr<const ImageSource> source, std::string name) {
  auto body = std::make_shared<Image::Body>();
  body->name = std::move(name);
  body->pivot = source->pivot;
  body->slices = source->slices;
  body->source = std::move(source);
  return body;
}

std::shared_ptr<const ImageSource> SourceOrStandIn(const std::string& name, auto&& make) {
  try {
    return make();
  } catch (const std::exception& error) {
    Log::Error("Can't read the picture '" + name + "': " + error.what());
    return StandIn();
  }
}

}  // namespace

Color Pixels::At(int x, int y) const {
  if (x < 0 || y < 0 || x >= width || y >= height) {
    throw OutOfRangeError("x, y");
  }
  std::uint32_t pixel = rgba[std::size_t(y) * width + x];
  // The colour is the upper 24 bits, the alpha the lowest 8: 0xFF000080 is red with an alpha of
  // 128 / 255.
  return Color::Hex(pixel >> 8, (pixel & 255) / 255.f);
}

void Pixels::Set(int x, int y, Color color) {
  if (x < 0 || y < 0 || x >= width || y >= height) {
    throw OutOfRangeError("x, y");
  }
  // Lets a Pixels with only its width and height filled in be painted at once; pixels not yet set
  // are 0, which is transparent.
  rgba.resize(std::size_t(width) * height);
  rgba[std::size_t(y) * width + x] =
      Channel(color.r) << 24 | Channel(color.g) << 16 | Channel(color.b) << 8 | Channel(color.a);
}

Image Image::Load(const std::string& name) {
  Image& image = loaded->byName[name];
  if (!image) {
    std::optional<Rect> frame;
    auto body = BodyOf(SourceOrStandIn(name, [&] { return Read(name, frame); }), name);
    // Must follow BodyOf's call, during which Read fills `frame`.
    body->frame = frame;
    image._body = std::move(body);
  }
  return image;
}

bool Image::Exists(const std::string& name) {
  const std::size_t mark = name.find('#');
  const std::string path = PathOf(name.substr(0, mark));
  return !path.empty() && (mark == name.npos || SvgGroup::Exists(path, name.substr(mark + 1)));
}

// Works without a run as well, but then parses the text at each call and gives pictures that
// aren't equal.
Image Image::FromSvg(std::string svg) {
  if (Run::Exists()) {
    if (auto known = loaded->bySvg.find(svg); known != loaded->bySvg.end()) {
      return known->second;
    }
  }
  Image image(BodyOf(SourceOrStandIn("made in code", [&] { return ImageSource::Svg(svg); }), {}));
  if (Run::Exists()) {
    loaded->Keep(std::move(svg), image);
  }
  return image;
}

Image Image::FromFile(const std::string& path) {
  return Image(BodyOf(ImageSource::File(path), path));
}

// Missing pixels at the end of `rgba` are filled with 0 and surplus ones cut off, so that the
// surface below covers exactly this memory.
Image Image::FromPixels(Pixels pixels) {
  if (pixels.width <= 0 || pixels.height <= 0) {
    throw ArgumentError("A picture needs at least one pixel.");
  }
  pixels.rgba.resize(std::size_t(pixels.width) * pixels.height);
  SdlPtr<SDL_Surface> view(SDL_CreateRGBSurfaceWithFormatFrom(
      pixels.rgba.data(), pixels.width, pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA8888));
  // `view` only borrows the memory of `pixels`, which ends with this call; the conversion makes a
  // copy that the picture can own.
  SdlPtr<SDL_Surface> own(SDL_ConvertSurfaceFormat(view.get(), SurfaceFormat, 0));
  return Image(BodyOf(ImageSource::Of(std::move(own)), {}));
}

// One body for the whole program, so that all white pictures are equal. It has no source, which
// Size takes as 1 x 1 and Draw as plain white.
Image Image::White() {
  static const auto body = [] {
    auto white = std::make_shared<Body>();
    white->name = "white";
    return white;
  }();
  return Image(body);
}

const Image::Body& Image::Need() const {
  if (!_body) {
    throw NullReferenceError("There is no picture.");
  }
  return *_body;
}

const std::string& Image::Name() const {
  return Need().name;
}
Vector2 Image::Size() const {
  return Need().source ? _body->source->Size() : Vector2{1, 1};
}
Vector2 Image::Pivot() const {
  return Need().pivot;
}
Border Image::Slices() const {
  return Need().slices;
}

Rect Image::Frame() const {
  return Need().frame.value_or(Rect{0, 0, Size().x, Size().y});
}

// The mask's size sets the scale: a mask of 50 x 40 with the part {0.25, 0, 0.25, 0.5} needs the
// whole picture at 200 x 80, and the piece begins at 50, 0.
Image Image::Cut(const Image& mask, Rect part) const {
  if (part.width <= 0 || part.height <= 0) {
    throw ArgumentError("The part to cut out is empty.");
  }
  auto whole = [](float value) { return int(std::lround(value)); };
  Pixels piece = mask.Draw(whole(mask.Size().x), whole(mask.Size().y));
  const int width = whole(float(piece.width) / part.width), height = whole(float(piece.height) / part.height);
  Pixels& all = loaded->lastCutPixels;
  if (loaded->lastCut != *this || all.width != width || all.height != height) {
    all = Draw(width, height);
    loaded->lastCut = *this;
  }
  const int left = whole(part.x * float(width)), top = whole(part.y * float(height));
  std::uint32_t* pixel = piece.rgba.data();
  for (int y = top; y < top + piece.height; ++y) {
    for (int x = left; x < left + piece.width; ++x, ++pixel) {
      const bool inside = x >= 0 && y >= 0 && x < width && y < height;
      // Beyond the picture the piece is transparent. Inside, it takes the picture's colour, and of
      // the mask only the alpha counts: 200 under a mask of 128 gives 200 * 128 / 255 = 100.
      const std::uint32_t color = inside ? all.rgba[std::size_t(y) * width + x] : 0;
      *pixel = (color & 0xffffff00) | (color & 255) * (*pixel & 255) / 255;
    }
  }
  return FromPixels(std::move(piece));
}

Image Image::WithPivot(Vector2 pivot) const {
  auto body = std::make_shared<Body>(Need());
  body->pivot = pivot;
  return Image(std::move(body));
}

Image Image::WithSlices(Border border) const {
  auto body = std::make_shared<Body>(Need());
  body->slices = border;
  return Image(std::move(body));
}

Pixels Image::Draw(int width, int height) const {
  Pixels pixels{width, height, std::vector<std::uint32_t>(std::size_t(width) * height, 0xffffffff)};
  if (!Need().source) {
    return pixels;
  }
  auto surface = _body->source->Draw(width, height);
  SdlPtr<SDL_Surface> view(SDL_CreateRGBSurfaceWithFormatFrom(pixels.rgba.data(), width, height, 32,
                                                              width * 4, SDL_PIXELFORMAT_RGBA8888));
  // Copies the alpha too; with blending, the white that `pixels` starts with would show through
  // transparent places. The source may draw smaller than asked, so the blit stretches it to the
  // full size.
  SDL_SetSurfaceBlendMode(surface.get(), SDL_BLENDMODE_NONE);
  SDL_BlitScaled(surface.get(), nullptr, view.get(), nullptr);
  return pixels;
}

}  // namespace Engine
