/*
 * Holds a picture as SVG text or as a bitmap and draws it at the size asked for. SVG text is taken
 * apart once into the root's attributes and everything after its first tag; Draw then writes a new
 * first tag with the wanted size, so that shapes are rendered afresh and stay sharp. A bitmap is
 * converted to SurfaceFormat once, then copied or shrunk but not enlarged, so callers must expect
 * a surface smaller than they asked for.
 */
#include "engine/draw/ImageSource.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cstring>
#include <iterator>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/Errors.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

constexpr int LargestSide = 4096;

// Takes commas or spaces between numbers and stops at the first thing that is no number, so
// callers check how many they got.
std::vector<float> Numbers(std::string text) {
  std::ranges::replace(text, ',', ' ');
  std::istringstream stream(text);
  return {std::istream_iterator<float>(stream), {}};
}

// A '>' inside quotes, as in label="a>b", doesn't end the tag, so the quote that is open is
// remembered until the same sign closes it.
std::size_t EndOfTag(const std::string& text, std::size_t from) {
  char quote = 0;
  for (std::size_t i = from; i < text.size(); ++i) {
    if (quote) {
      quote = text[i] == quote ? 0 : quote;
    } else if (text[i] == '"' || text[i] == '\'') {
      quote = text[i];
    } else if (text[i] == '>') {
      return i;
    }
  }
  throw FormatError("The picture's first tag has no end.");
}

SdlPtr<SDL_Surface> InOurFormat(SdlPtr<SDL_Surface> surface) {
  if (!surface) {
    throw Error(SDL_GetError());
  }
  // Shrink takes the channels out of whole pixels by shifts and so relies on this format.
  if (surface->format->format != SurfaceFormat) {
    surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SurfaceFormat, 0));
  }
  return surface;
}

// Each pixel is the mean of the area that it covers, colours weighed by their alpha.
SdlPtr<SDL_Surface> Shrink(const SDL_Surface& from, int width, int height) {
  SdlPtr<SDL_Surface> to(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SurfaceFormat));
  for (int y = 0; y < height; ++y) {
    // Shrinking 10 rows to 4, row 1 covers the rows from 10 / 4 = 2 up to, but without, 20 / 4 =
    // 5. At least one row is always taken. The size asked for must not exceed the source's.
    int top = y * from.h / height, bottom = std::max(top + 1, (y + 1) * from.h / height);
    Uint32* row = PixelOf(*to, 0, y);
    for (int x = 0; x < width; ++x) {
      int left = x * from.w / width, right = std::max(left + 1, (x + 1) * from.w / width);
      std::uint64_t alpha = 0, red = 0, green = 0, blue = 0;
      for (int v = top; v < bottom; ++v) {
        const Uint32* source = PixelOf(from, 0, v);
        for (int u = left; u < right; ++u) {
          Uint32 pixel = source[u], a = pixel >> 24;
          alpha += a;
          red += a * (pixel >> 16 & 255);
          green += a * (pixel >> 8 & 255);
          blue += a * (pixel & 255);
        }
      }
      std::uint64_t count = std::uint64_t(bottom - top) * (right - left);
      // An area without any alpha has no colour to divide by and stays 0, as SDL clears new
      // surfaces. An opaque red pixel beside a transparent one gives an alpha of 127 and still
      // full red.
      if (alpha > 0) {
        row[x] = Uint32(alpha / count << 24 | red / alpha << 16 | green / alpha << 8 | blue / alpha);
      }
    }
  }
  return to;
}

}  // namespace

ImageSource::ImageSource() {
  // Numbers count up from 1 over the whole program, from any thread, so no two sources share one.
  static std::atomic<std::uint64_t> last{0};
  _id = ++last;
}

std::shared_ptr<const ImageSource> ImageSource::Svg(std::string text) {
  pugi::xml_document document;
  auto result = document.load_buffer(text.data(), text.size());
  pugi::xml_node root = document.child("svg");
  if (!result || !root) {
    throw FormatError(
        fmt::format("This is no SVG picture: {}", result ? "no svg tag" : result.description()));
  }
  std::shared_ptr<ImageSource> source(new ImageSource);
  std::string viewBox = root.attribute("viewBox").value();
  auto box = Numbers(viewBox);
  bool hasBox = box.size() == 4 && box[2] > 0 && box[3] > 0;
  auto measure = [&](const char* name, int index) {
    std::string value = root.attribute(name).value();
    float number = std::strtof(value.c_str(), nullptr);
    // "64px" counts as 64. A side that is absent, in percent or not above zero comes from the
    // viewBox, and without one is 100.
    bool relative = value.empty() || value.back() == '%' || !(number > 0);
    return !relative ? number : hasBox ? box[index] : 100.f;
  };
  source->_size = {measure("width", 2), measure("height", 3)};
  // Without a viewBox, another width would only change the visible area. One made from the natural
  // size, such as "0 0 64 32", lets the content scale with it.
  if (!hasBox) {
    viewBox = fmt::format("0 0 {} {}", source->_size.x, source->_size.y);
  }
  // With "none" the picture fills the size asked for, even in other proportions.
  source->_svgAttributes = fmt::format(" viewBox=\"{}\" preserveAspectRatio=\"none\"", viewBox);
  for (pugi::xml_attribute attribute : root.attributes()) {
    std::string name = attribute.name();
    auto numbers = name.starts_with("data-") ? Numbers(attribute.value()) : std::vector<float>();
    if (name == "data-pivot" && numbers.size() == 2) {
      source->pivot = {numbers[0], numbers[1]};
    } else if (name == "data-slices" && numbers.size() == 4) {
      source->slices = {numbers[0], numbers[1], numbers[2], numbers[3]};
    } else if (name != "width" && name != "height" && name != "viewBox" && name != "preserveAspectRatio") {
      // The rest of the root's attributes still apply to the content, so they go into the new tag.
      // A pivot or border with the wrong count of numbers ends up here as well and has no effect
      // on the fields.
      source->_svgAttributes += fmt::format(" {}=\"{}\"", name, attribute.value());
    }
  }
  // load_buffer parses a copy, so `text` is still whole and the root's offset points into it.
  std::size_t end = EndOfTag(text, root.offset_debug());
  // Starts with the '>' that Draw leaves out of its tag; a root that closes itself gets an end tag
  // instead of content.
  source->_svgRest = text[end - 1] == '/' ? "></svg>" : text.substr(end);
  return source;
}

std::shared_ptr<const ImageSource> ImageSource::File(const std::string& path) {
  if (path.ends_with(".svg")) {
    return Svg(Files::ReadAll(path));
  }
  // A file that can't be read gives null, which InOurFormat turns into an Error with SDL's
  // message.
  return Of(SdlPtr<SDL_Surface>(IMG_Load(path.c_str())));
}

std::shared_ptr<const ImageSource> ImageSource::Of(SdlPtr<SDL_Surface> surface) {
  std::shared_ptr<ImageSource> source(new ImageSource);
  source->_surface = InOurFormat(std::move(surface));
  source->_size = {float(source->_surface->w), float(source->_surface->h)};
  return source;
}

SdlPtr<SDL_Surface> ImageSource::Draw(int width, int height) const {
  width = std::clamp(width, 1, LargestSide);
  height = std::clamp(height, 1, LargestSide);
  if (_surface && width >= _surface->w && height >= _surface->h) {
    return SdlPtr<SDL_Surface>(SDL_DuplicateSurface(_surface.get()));
  }
  if (_surface) {
    // Each side is limited by itself: a bitmap of 100 x 50 asked for at 200 x 25 becomes 100 x 25.
    return Shrink(*_surface, std::min(width, _surface->w), std::min(height, _surface->h));
  }
  std::string text =
      fmt::format("<svg width=\"{}\" height=\"{}\"{}{}", width, height, _svgAttributes, _svgRest);
  // The stream reads straight from `text`, which must live until the picture is rendered. The two
  // zeros below leave the size to the tag.
  SDL_RWops* stream = SDL_RWFromConstMem(text.data(), int(text.size()));
  SdlPtr<SDL_Surface> surface(IMG_LoadSizedSVG_RW(stream, 0, 0));
  SDL_RWclose(stream);
  return InOurFormat(std::move(surface));
}

}  // namespace Engine
