#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <tuple>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/SdlHandles.h"

namespace Engine {

// Sets a line of text: finds for every character a font that has it, in the order in which it is read.
class Fonts {
 public:
  Fonts();
  ~Fonts();
  Fonts(const Fonts&) = delete;
  Fonts& operator=(const Fonts&) = delete;

  Painter::TextSize Measure(const std::string& text, const TextStyle& style);
  // White on nothing; null for an empty line. The baseline lies `baseline` below its top, and the line begins
  // `margin` right of its left edge.
  struct Drawn {
    SdlPtr<SDL_Surface> surface;
    int baseline = 0, margin = 0;
  };
  Drawn Draw(const std::string& text, const TextStyle& style, int outline);

 private:
  // A part of a line that one font can draw.
  struct Part {
    TTF_Font* font;
    std::string text;
    int script = 0;
    bool toLeft = false;
  };

  struct OpenFont {
    TTF_Font* font = nullptr;
    std::int64_t lastUse = 0;
  };

  TTF_Font* Open(const std::string& path, const TextStyle& style, int outline);
  void CloseUnused();  // not while parts of a line are held
  TTF_Font* Main(const TextStyle& style, int outline);
  TTF_Font* FontFor(char32_t character, int script, const TextStyle& style, int outline);
  std::vector<Part> Split(const std::string& text, const TextStyle& style, int outline);
  void AddRun(std::vector<Part>& parts, std::u32string_view run, bool toLeft, const TextStyle& style,
              int outline);
  static void Prepare(const Part& part);

  std::map<std::tuple<std::string, int, bool, int>, OpenFont> _open;  // path, size, italic, outline
  std::int64_t _uses = 0;
  std::set<std::string> _missing;  // names and files, reported once
};

}  // namespace Engine
