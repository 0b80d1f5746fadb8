#pragma once

#include <list>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/Fonts.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Target.h"
#include "engine/draw/Textures.h"

namespace Engine {

// A line of text as drawn, or only as measured.
struct TextLine {
  std::optional<Painter::TextSize> size;
  bool drawn = false;
  Textures::Shared fill, outline;
  int baseline = 0, outlineBaseline = 0, outlineMargin = 0;
  std::list<const std::string*>::iterator age;

  std::size_t Bytes() const { return (fill ? fill->Bytes() : 0) + (outline ? outline->Bytes() : 0) + 256; }
};

// A nine-slice at one size; without borders a plain image.
struct Stretch {
  Border border;
  Vector2 size;       // pixels
  float unit = 1;     // how many pixels one unit of the border has
  Color top, bottom;  // colours it
};

struct Painter::Body {
  explicit Body(std::unique_ptr<Target> target);

  // Follows the target's size; what may be kept grows with it.
  void Measure();
  // Cut to the clip; nothing when it can't be seen.
  void Add(Stroke stroke, const Rect& bounds);
  // Brings the target's pixels up to date; false when they were.
  bool Update();
  void Present();

  TextLine& Line(const std::string& text, const TextStyle& style);
  void DrawLine(TextLine& line, const std::string& text, const TextStyle& style);
  // As an image of its own with a clear pixel around it: turned edges stay smooth.
  std::shared_ptr<const ImageSource> Stretched(const ImageSource& source, const Stretch& stretch);

  std::unique_ptr<Target> target;  // outlives every texture
  SDL_Point size{};
  std::vector<Stroke> strokes;
  std::vector<Rect> clips;
  Changes changes;
  std::int64_t pixelsDrawn = 0;

  Textures textures;
  std::optional<Fonts> fonts;  // opened when the first text is measured
  std::unordered_map<std::string, TextLine> lines;
  std::list<const std::string*> ages;  // keys of `lines`, the one used last in front
  std::size_t lineBytes = 0;
  int linesDrawn = 0;
  std::unordered_map<std::string, std::shared_ptr<const ImageSource>> stretched;
  std::size_t stretchedBytes = 0;
};

}  // namespace Engine
