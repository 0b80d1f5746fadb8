/*
 * Measures lines of UTF-8 text and draws them in white, with ICU for scripts and reading order and
 * SDL_ttf for the glyphs. Measure and Draw both close surplus fonts first, then have Split cut the
 * line into parts of one font, script and direction, ordered from left to right as they are seen,
 * and lay these side by side. A part holds a bare pointer to a font that the cache `_open` owns,
 * so no font may be closed between Split and the last use of its parts.
 */
#include "engine/draw/Fonts.h"

#include <unicode/ubidi.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/uscript.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Assets.h"

namespace Engine {
namespace {

constexpr int Neutral = USCRIPT_COMMON;

// Font files by their name without ending; the game's own folder comes first.
const std::map<std::string, std::string>& FontFiles() {
  // The folders are searched once, at the first call; fonts installed later are not found until
  // the program starts again.
  static const auto files = [] {
    std::map<std::string, std::string> found;
    for (const std::string& folder : {Assets::Path("fonts"), std::string("/usr/share/fonts")}) {
      std::error_code error;
      constexpr auto Readable = std::filesystem::directory_options::skip_permission_denied;
      // A folder that doesn't exist sets `error`, which skips the loop and leaves the other
      // folder's fonts usable.
      for (std::filesystem::recursive_directory_iterator it(folder, Readable, error), end;
           !error && it != end; it.increment(error)) {
        auto ending = it->path().extension();
        if (ending == ".ttf" || ending == ".otf" || ending == ".ttc") {
          // emplace keeps an entry that is already there, so the first file of a name wins over
          // later ones.
          found.emplace(it->path().stem(), it->path());
        }
      }
    }
    return found;
  }();
  return files;
}

std::string FileOf(const std::string& family, bool bold) {
  const auto& files = FontFiles();
  // The other weight is better than no font: bold "NotoSans" tries "NotoSans-Bold", then
  // "NotoSans-Regular", then plain "NotoSans".
  auto names = bold ? std::array{family + "-Bold", family + "-Regular", family}
                    : std::array{family + "-Regular", family + "-Bold", family};
  for (const std::string& name : names) {
    if (auto file = files.find(name); file != files.end()) {
      return file->second;
    }
  }
  return {};
}

// The family that writes a script, as the Noto fonts are named.
std::string FamilyOf(int script) {
  switch (script) {
    case USCRIPT_HAN:
    case USCRIPT_HIRAGANA:
    case USCRIPT_KATAKANA:
    case USCRIPT_HANGUL:
    case USCRIPT_BOPOMOFO:
      return "NotoSansCJK";
    default: {
      // ICU's names have underscores where the font files have none: "Old_Italic" becomes
      // "NotoSansOldItalic".
      std::string name = uscript_getName(UScriptCode(script));
      std::erase(name, '_');
      return "NotoSans" + name;
    }
  }
}

// Characters that AddRun drops, as they would otherwise lead to a search for a font and show as a
// box. The bidi controls have already had their effect by then, since Split orders the line first.
bool Invisible(char32_t c) {
  return c == 0x200D || c == 0xFEFF || (c >= 0xFE00 && c <= 0xFE0F) ||
         u_hasBinaryProperty(UChar32(c), UCHAR_BIDI_CONTROL);
}

// Bytes of longer UTF-8 characters fail this test whether char is signed (below ' ') or not (above
// 127). Control characters fail too, so that Split goes on to replace them.
bool PlainLatin(const std::string& text) {
  return std::ranges::all_of(text, [](char c) { return c >= ' ' && c < 127; });
}

}  // namespace

Fonts::Fonts() {
  if (TTF_Init() != 0) {
    Log::Error(std::string("No text can be drawn: ") + TTF_GetError());
  }
}

Fonts::~Fonts() {
  // The fonts must be closed before TTF_Quit, which shuts down the library that they live in.
  for (auto& [key, open] : _open) {
    TTF_CloseFont(open.font);
  }
  TTF_Quit();
}

// Returns a font from the cache or opens it; null for an empty path or one that failed before. The
// cache keeps ownership, and the pointer holds until CloseUnused drops the entry.
TTF_Font* Fonts::Open(const std::string& path, const TextStyle& style, int outline) {
  if (path.empty() || _missing.contains(path)) {
    return nullptr;
  }
  int size = std::clamp(int(std::lround(style.size)), 1, 1000);
  // Bold is not in the key because it chooses another file, so the path already tells it apart.
  // Sizes are whole: 12.4 and 12 share one font.
  std::tuple key{path, size, style.italic, outline};
  auto known = _open.find(key);
  if (known == _open.end()) {
    TTF_Font* font = TTF_OpenFont(path.c_str(), size);
    if (!font) {
      Log::Error("Can't read the font '" + path + "': " + TTF_GetError());
      _missing.insert(path);
      return nullptr;
    }
    TTF_SetFontStyle(font, style.italic ? TTF_STYLE_ITALIC : TTF_STYLE_NORMAL);
    TTF_SetFontOutline(font, outline);
    TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
    known = _open.emplace(std::move(key), OpenFont{font}).first;
  }
  // A running count serves as the clock: the entry with the smallest number has been unused for
  // longest.
  known->second.lastUse = ++_uses;
  return known->second.font;
}

// Each one holds its file open, and the system gives out only so many.
void Fonts::CloseUnused() {
  constexpr std::size_t Most = 64;
  // Drops the fonts unused for longest until 64 are left: of 66, two go. A single line may still
  // open more than that, as this runs only before a line is split.
  while (_open.size() > Most) {
    auto oldest = std::ranges::min_element(_open, {}, [](const auto& entry) { return entry.second.lastUse; });
    TTF_CloseFont(oldest->second.font);
    _open.erase(oldest);
  }
}

// The line's first choice: the style's own font if it is found, else the first family of the list
// that is. Once `file` is set, the remaining turns of the loop do nothing.
TTF_Font* Fonts::Main(const TextStyle& style, int outline) {
  std::string file = style.font.empty() ? std::string() : FileOf(style.font, style.bold);
  if (!style.font.empty() && file.empty()) {
    if (_missing.insert(style.font).second) {
      Log::Error("There is no font '" + style.font + "'.");
    }
  }
  for (const char* family : {"Quicksand", "NotoSans", "DejaVuSans"}) {
    if (file.empty()) {
      file = FileOf(family, style.bold);
    }
  }
  // The empty name goes into `_missing` to mark that this was reported; Open then returns null for
  // it.
  if (file.empty() && _missing.insert(file).second) {
    Log::Error("There is no font.");
  }
  return Open(file, style, outline);
}

// Asks the main font first, so that a line changes its look only where it must, then the script's
// own family and the general ones. Families that aren't installed give an empty path, for which
// Open returns null, and are passed over.
TTF_Font* Fonts::FontFor(char32_t character, int script, const TextStyle& style, int outline) {
  auto has = [&](TTF_Font* font) { return font && TTF_GlyphIsProvided32(font, character); };
  if (TTF_Font* font = Main(style, outline); has(font)) {
    return font;
  }
  for (const std::string& family :
       {std::string("NotoSans"), FamilyOf(script), std::string("NotoSansSymbols"),
        std::string("NotoSansSymbols2"), std::string("NotoSansMath"), std::string("DejaVuSans"),
        std::string("NotoSansCJK"), std::string("Symbola_hint")}) {
    if (TTF_Font* font = Open(FileOf(family, style.bold), style, outline); has(font)) {
      return font;
    }
  }
  return nullptr;
}

// Cuts a run of one direction into parts and appends them to `parts`. The characters come in
// reading order.
void Fonts::AddRun(std::vector<Part>& parts, std::u32string_view run, bool toLeft, const TextStyle& style,
                   int outline) {
  std::vector<Part> found;
  for (char32_t character : run) {
    if (Invisible(character)) {
      continue;
    }
    UErrorCode error = U_ZERO_ERROR;
    int script = uscript_getScript(UChar32(character), &error);
    bool neutral = script == USCRIPT_COMMON || script == USCRIPT_INHERITED;
    Part* last = found.empty() ? nullptr : &found.back();
    if (character == 0x202F && !(last && TTF_GlyphIsProvided32(last->font, character))) {
      character = 0x2009;  // in French numbers; few fonts have the other
    }
    // Spaces, digits and marks stay with what stands before them when its font has them.
    bool joins = last && (neutral || script == last->script) && TTF_GlyphIsProvided32(last->font, character);
    // In "Привет 12" the space and the digits join the Cyrillic part if its font has them. In "12
    // Привет" the digits come first and make a neutral part, and the first letter opens another,
    // as its script differs.
    if (!joins) {
      TTF_Font* font = FontFor(character, script, style, outline);
      const std::string writing = uscript_getName(UScriptCode(script));
      if (!font && !neutral && script != USCRIPT_UNKNOWN && _missing.insert(writing).second) {
        Log::Error("There is no font for " + writing + ".");
      }
      for (char32_t substitute : {U'\u25A1', U'?'}) {  // an empty box, or what every font has
        if (!font) {
          character = substitute;
          font = FontFor(character, Neutral, style, outline);
        }
      }
      if (!font) {
        continue;
      }
      // A substitute may still continue the last part: a letter that no font has becomes a box in
      // the same part if font and script agree.
      if (!last || last->font != font || last->script != script) {
        last = &found.emplace_back(Part{font, {}, neutral ? Neutral : script, toLeft});
      }
    }
    icu::UnicodeString(UChar32(character)).toUTF8String(last->text);
  }
  // Parts are laid out from left to right, so those of a run read to the left are turned round: A,
  // B, C become C, B, A. The text within a part keeps its reading order; Prepare tells the font
  // its direction.
  if (toLeft) {
    std::ranges::reverse(found);
  }
  std::ranges::move(found, std::back_inserter(parts));
}

std::vector<Fonts::Part> Fonts::Split(const std::string& text, const TextStyle& style, int outline) {
  std::vector<Part> parts;
  if (text.empty()) {
    return parts;
  }
  // Printable ASCII needs neither ordering nor a search by character, so the whole text is one
  // part in the main font.
  if (PlainLatin(text)) {
    if (TTF_Font* font = Main(style, outline)) {
      parts.push_back({font, text, USCRIPT_LATIN});
    }
    return parts;
  }
  icu::UnicodeString line = icu::UnicodeString::fromUTF8(text);
  for (int i = 0; i < line.length(); ++i) {
    if (line[i] < ' ') {
      line.setCharAt(i, ' ');
    }
  }
  UErrorCode error = U_ZERO_ERROR;
  std::unique_ptr<UBiDi, decltype(&ubidi_close)> order(ubidi_open(), ubidi_close);
  // The first letter with a direction sets that of the line, left to right if there is none. ICU
  // keeps a pointer to the buffer and doesn't copy it, so `line` must stay unchanged and outlive
  // `order`.
  ubidi_setPara(order.get(), line.getBuffer(), line.length(), UBIDI_DEFAULT_LTR, nullptr, &error);
  int count = ubidi_countRuns(order.get(), &error);
  for (int i = 0; i < count && U_SUCCESS(error); ++i) {
    std::int32_t start = 0, length = 0;
    bool toLeft = ubidi_getVisualRun(order.get(), i, &start, &length) == UBIDI_RTL;
    // `length` counts UTF-16 units, which is at least the number of characters: an emoji of two
    // units fills one place, and the rest is cut off below.
    std::u32string run(std::size_t(length), U'\0');
    std::int32_t characters =
        line.tempSubString(start, length).toUTF32(reinterpret_cast<UChar32*>(run.data()), length, error);
    AddRun(parts, std::u32string_view(run).substr(0, std::size_t(characters)), toLeft, style, outline);
    // When the characters fill the buffer there is no room for a closing zero, which ICU reports
    // with this warning. Real errors remain and end the loop.
    error = error == U_STRING_NOT_TERMINATED_WARNING ? U_ZERO_ERROR : error;
  }
  return parts;
}

// Direction and script are settings of the font, which several parts may share, so this must come
// directly before each measuring or drawing of a part.
void Fonts::Prepare(const Part& part) {
  TTF_SetFontDirection(part.font, part.toLeft ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
  TTF_SetFontScriptName(part.font, uscript_getShortName(UScriptCode(part.script)));
}

// The heights come from the main font alone, so a line keeps its height whichever other fonts it
// needs, and an empty text still has one. Only the width depends on the parts.
Painter::TextSize Fonts::Measure(const std::string& text, const TextStyle& style) {
  CloseUnused();
  Painter::TextSize size;
  if (TTF_Font* font = Main(style, 0)) {
    size.ascent = float(TTF_FontAscent(font));
    // SDL_ttf gives the descent as a negative number: -5 becomes 5.
    size.descent = float(-TTF_FontDescent(font));
    size.lineHeight = float(TTF_FontLineSkip(font));
  }
  for (const Part& part : Split(text, style, 0)) {
    Prepare(part);
    int width = 0;
    TTF_SizeUTF8(part.font, part.text.c_str(), &width, nullptr);
    size.width += float(width);
  }
  return size;
}

Fonts::Drawn Fonts::Draw(const std::string& text, const TextStyle& style, int outline) {
  struct Piece {
    SdlPtr<SDL_Surface> surface;
    int ascent;
  };
  CloseUnused();
  std::vector<Piece> pieces;
  // Each surface has the outline on both sides, and neighbours overlap by these two edges. With an
  // outline of 2 and surfaces 34 and 24 wide, the width is 4 + 30 + 20 = 54, and the second begins
  // at 30.
  int width = 2 * outline, above = 0, below = 0;
  for (const Part& part : Split(text, style, outline)) {
    Prepare(part);
    SdlPtr<SDL_Surface> surface(TTF_RenderUTF8_Blended(part.font, part.text.c_str(), {255, 255, 255, 255}));
    if (!surface) {
      continue;  // nothing visible in it, or a glyph that the font can't draw
    }
    int ascent = TTF_FontAscent(part.font) - outline;  // it counts the outline twice
    width += surface->w - 2 * outline;
    above = std::max(above, ascent);
    below = std::max(below, surface->h - ascent);
    pieces.push_back({std::move(surface), ascent});
  }
  if (pieces.empty()) {
    return {};
  }
  Drawn drawn{SdlPtr<SDL_Surface>(SDL_CreateRGBSurfaceWithFormat(0, width, above + below, 32, SurfaceFormat)),
              above, outline};
  // White under the edges, too: blended onto black, they would be grey.
  SDL_FillRect(drawn.surface.get(), nullptr, SDL_MapRGBA(drawn.surface->format, 255, 255, 255, 0));
  int x = 0;
  for (const Piece& piece : pieces) {
    // All parts stand on one baseline: with ascents of 20 and 26 it lies at 26, and the first part
    // starts 6 lower.
    SDL_Rect place{x, above - piece.ascent, piece.surface->w, piece.surface->h};
    // Outlines of neighbours overlap; a lone piece is copied as it is.
    SDL_SetSurfaceBlendMode(piece.surface.get(),
                            pieces.size() > 1 ? SDL_BLENDMODE_BLEND : SDL_BLENDMODE_NONE);
    SDL_BlitSurface(piece.surface.get(), nullptr, drawn.surface.get(), &place);
    x += piece.surface->w - 2 * outline;
  }
  return drawn;
}

}  // namespace Engine
