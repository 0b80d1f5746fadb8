#include "engine/draw/Painter.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <array>
#include <cmath>
#include <numbers>

#include "engine/base/Errors.h"
#include "engine/draw/PainterBody.h"
#include "engine/draw/Screen.h"

namespace Engine {
namespace {

constexpr float Degrees = 180 / std::numbers::pi_v<float>;

Uint8 Byte(float value) {
  return Uint8(std::lround(Clamp01(value) * 255));
}
SDL_Color ToSdl(Color c) {
  return {Byte(c.r), Byte(c.g), Byte(c.b), Byte(c.a)};
}
float Cross(Vector2 a, Vector2 b) {
  return a.x * b.y - a.y * b.x;
}

bool IsUpright(const Quad& place) {
  return std::abs(place.right.y) < 0.01f && std::abs(place.down.x) < 0.01f && place.right.x > 0 &&
         place.down.y > 0;
}

// Whole pixels whose edges meet those of neighbours.
SDL_Rect Snap(const Quad& place) {
  int left = int(std::lround(place.corner.x)), top = int(std::lround(place.corner.y));
  return {left, top, int(std::lround(place.corner.x + place.right.x)) - left,
          int(std::lround(place.corner.y + place.down.y)) - top};
}

void Tint(const Texture& texture, Color tint) {
  SDL_Color color = ToSdl(tint);
  SDL_SetTextureColorMod(texture.handle.get(), color.r, color.g, color.b);
  SDL_SetTextureAlphaMod(texture.handle.get(), color.a);
  bool solid = texture.opaque && color.a == 255;
  SDL_SetTextureBlendMode(texture.handle.get(), solid ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
}

// Calls `draw(part, target)` for each part of a nine-slice that can be seen: pixels of the texture, and where
// they go.
void ForNineParts(Vector2 units, Vector2 texture, const Border& border, Vector2 size, float unit,
                  auto&& draw) {
  // Borders that don't fit are drawn smaller, all by the same share.
  float fit = std::min({1.f, size.x / std::max(1.f, (border.left + border.right) * unit),
                        size.y / std::max(1.f, (border.top + border.bottom) * unit)});
  auto whole = [](float value) { return std::round(value); };
  Vector2 scale{texture.x / units.x, texture.y / units.y};
  std::array u{0.f, whole(border.left * scale.x), whole((units.x - border.right) * scale.x), texture.x};
  std::array v{0.f, whole(border.top * scale.y), whole((units.y - border.bottom) * scale.y), texture.y};
  std::array x{0.f, whole(border.left * unit * fit), size.x - whole(border.right * unit * fit), size.x};
  std::array y{0.f, whole(border.top * unit * fit), size.y - whole(border.bottom * unit * fit), size.y};
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      // A middle without any room in the image takes the pixel beside it.
      Rect part{u[column], v[row], std::max(1.f, u[column + 1] - u[column]),
                std::max(1.f, v[row + 1] - v[row])};
      part.x = std::min(part.x, texture.x - part.width);
      part.y = std::min(part.y, texture.y - part.height);
      Rect target{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
      if (target.width >= 0.5f && target.height >= 0.5f) {
        draw(part, target);
      }
    }
  }
}

Uint32 NumberOf(Color color) {
  SDL_Color c = ToSdl(color);
  return Uint32(c.a) << 24 | Uint32(c.r) << 16 | Uint32(c.g) << 8 | c.b;
}

void ColorRows(SDL_Surface& surface, Color top, Color bottom) {
  if (top == Color{} && bottom == Color{}) {
    return;
  }
  for (int y = 0; y < surface.h; ++y) {
    SDL_Color c = ToSdl(Lerp(top, bottom, (float(y) + 0.5f) / float(surface.h)));
    auto* row = reinterpret_cast<Uint32*>(static_cast<Uint8*>(surface.pixels) + y * surface.pitch);
    for (int x = 0; x < surface.w; ++x) {
      auto part = [&](int shift, Uint32 share) { return (row[x] >> shift & 255) * share / 255 << shift; };
      row[x] = part(24, c.a) | part(16, c.r) | part(8, c.g) | part(0, c.b);
    }
  }
}

// In pixels, of an image of which these corners show parts.
Vector2 SizeOfWhole(std::span<const Vertex> corners) {
  auto [left, right] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.position.x; });
  auto [top, bottom] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.position.y; });
  auto [low, high] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.uv.x; });
  auto [above, below] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.uv.y; });
  return {(right->position.x - left->position.x) / std::max(0.01f, high->uv.x - low->uv.x),
          (bottom->position.y - top->position.y) / std::max(0.01f, below->uv.y - above->uv.y)};
}

std::string KeyOf(const std::string& text, const TextStyle& style) {
  return fmt::format("{}|{}|{}{}|{}|{}", style.font, std::lround(style.size), style.bold, style.italic,
                     std::lround(style.outline), text);
}

}  // namespace

Painter::Painter(std::unique_ptr<Body> body) : _body(std::move(body)) {}
Painter::~Painter() = default;

Painter& Painter::Current() {
  return Screen::GetPainter();
}

Vector2 Painter::TargetSize() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(_body->renderer.get(), &width, &height);
  return {float(width), float(height)};
}

void Painter::Clear(Color color) {
  SDL_Color c = ToSdl(color);
  SDL_SetRenderDrawColor(_body->renderer.get(), c.r, c.g, c.b, 255);
  SDL_RenderClear(_body->renderer.get());
}

bool Painter::IsHidden(const Quad& place) const {
  Vector2 size = TargetSize();
  Rect area = _body->clips.empty() ? Rect{0, 0, size.x, size.y} : _body->clips.back();
  auto [left, right] = std::minmax({0.f, place.right.x, place.down.x, place.right.x + place.down.x});
  auto [top, bottom] = std::minmax({0.f, place.right.y, place.down.y, place.right.y + place.down.y});
  return area.width <= 0 || area.height <= 0 || place.corner.x + right <= area.x ||
         place.corner.y + bottom <= area.y || place.corner.x + left >= area.x + area.width ||
         place.corner.y + top >= area.y + area.height;
}

void Painter::Copy(const Texture& drawn, const Rect* part, const Quad& place) {
  SDL_Texture* texture = drawn.handle.get();
  SDL_Renderer* renderer = _body->renderer.get();
  SDL_Rect source{};
  if (part) {
    source = {int(part->x), int(part->y), int(part->width), int(part->height)};
  }
  const SDL_Rect* from = part ? &source : nullptr;
  if (IsUpright(place)) {
    SDL_Rect target = Snap(place);
    SDL_RenderCopy(renderer, texture, from, &target);
    return;
  }
  float width = place.right.Length(), height = place.down.Length();
  if (std::abs(place.right.Dot(place.down)) < 0.01f * width * height) {
    bool mirrored = Cross(place.right, place.down) < 0;
    Vector2 center = place.corner + (place.right + place.down) * 0.5f;
    SDL_FRect target{center.x - width / 2, center.y - height / 2, width, height};
    float angle = std::atan2(place.right.y, place.right.x) * Degrees;
    SDL_RendererFlip flip = mirrored ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE;
    if (mirrored && std::abs(std::abs(angle) - 180) < 0.01f) {  // a plain mirror image needs no turning
      angle = 0;
      flip = SDL_FLIP_HORIZONTAL;
    }
    SDL_RenderCopyExF(renderer, texture, from, &target, angle, nullptr, flip);
    return;
  }
  float w = float(drawn.width), h = float(drawn.height);
  Rect uv = part ? Rect{part->x / w, part->y / h, part->width / w, part->height / h} : Rect{0, 0, 1, 1};
  SDL_Color color{255, 255, 255, 255};
  SDL_GetTextureColorMod(texture, &color.r, &color.g, &color.b);
  SDL_GetTextureAlphaMod(texture, &color.a);
  auto corner = [&](float u, float v) {
    Vector2 at = place.corner + place.right * u + place.down * v;
    return SDL_Vertex{{at.x, at.y}, color, {uv.x + uv.width * u, uv.y + uv.height * v}};
  };
  std::array vertices{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
  std::array indices{0, 1, 2, 0, 2, 3};
  SDL_RenderGeometry(renderer, texture, vertices.data(), 4, indices.data(), 6);
}

void Painter::Draw(const Image& image, const Quad& place, Color tint) {
  if (!image || tint.a <= 0 || IsHidden(place)) {
    return;
  }
  SDL_Renderer* renderer = _body->renderer.get();
  if (const auto& source = image.GetBody()->source) {
    const Texture& texture = _body->textures.For(*source, {place.right.Length(), place.down.Length()});
    Tint(texture, tint);
    // The size comes from the whole length, not from its ends: a moving picture doesn't breathe.
    Quad exact = place;
    if (IsUpright(place)) {
      exact = Quad::Of({std::round(place.corner.x), std::round(place.corner.y),
                        std::max(1.f, std::round(place.right.x)), std::max(1.f, std::round(place.down.y))});
    }
    Copy(texture, nullptr, exact);
    return;
  }
  SDL_Color color = ToSdl(tint);
  if (IsUpright(place)) {
    SDL_Rect target = Snap(place);
    SDL_SetRenderDrawBlendMode(renderer, color.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
    SDL_RenderFillRect(renderer, &target);
    return;
  }
  auto corner = [&](float u, float v) {
    return Vertex{place.corner + place.right * u + place.down * v, tint, {}};
  };
  std::array vertices{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 0), corner(1, 1), corner(0, 1)};
  Triangles(vertices);
}

void Painter::DrawSliced(const Image& image, const Quad& place, float unit, Color tint) {
  if (!image || tint.a <= 0 || IsHidden(place)) {
    return;
  }
  Border border = image.Slices();
  const auto& source = image.GetBody()->source;
  if (!source || border == Border{}) {
    Draw(image, place, tint);
    return;
  }
  float width = place.right.Length(), height = place.down.Length();
  if (width <= 0 || height <= 0) {
    return;
  }
  if (!IsUpright(place)) {  // nine turned parts would show their seams
    CopyStretched(*source, {.border = border, .size = {width, height}, .unit = unit}, place, tint);
    return;
  }
  const Texture& texture = _body->textures.For(*source, source->Size() * unit);
  Tint(texture, tint);
  ForNineParts(
      source->Size(), {float(texture.width), float(texture.height)}, border, {width, height}, unit,
      [&](const Rect& part, const Rect& target) {
        Copy(texture, &part,
             Quad::Of({place.corner.x + target.x, place.corner.y + target.y, target.width, target.height}));
      });
}

void Painter::DrawFaded(const Image& image, const Quad& place, const Fade& fade, Color tint) {
  static const auto white =
      ImageSource::Svg("<svg width='1' height='1'><rect width='1' height='1' fill='#fff'/></svg>");
  if (!image || tint.a <= 0 || IsHidden(place)) {
    return;
  }
  const auto& source = image.GetBody()->source;
  Border border = fade.unit > 0 ? image.Slices() : Border{};
  CopyStretched(source ? *source : *white, {border, fade.size, fade.unit, fade.top, fade.bottom}, place,
                tint);
}

void Painter::CopyStretched(const ImageSource& source, const Stretch& stretch, const Quad& place,
                            Color tint) {
  auto whole = _body->Stretched(source, stretch);
  const Texture& texture = _body->textures.For(*whole, whole->Size());
  Tint(texture, tint);
  Vector2 right = place.right / (whole->Size().x - 2), down = place.down / (whole->Size().y - 2);
  Copy(texture, nullptr, {place.corner - right - down, place.right + right * 2, place.down + down * 2});
}

std::shared_ptr<const ImageSource> Painter::Body::Stretched(const ImageSource& source,
                                                            const Stretch& stretch) {
  constexpr std::size_t Most = 64;
  const Border& border = stretch.border;
  int width = std::clamp(int(std::lround(stretch.size.x)), 1, 4096),
      height = std::clamp(int(std::lround(stretch.size.y)), 1, 4096);
  // The unit is rounded: that of a turning picture is never quite the same.
  std::string key = fmt::format("{} {} {} {} {} {} {} {:.3f} {:x} {:x}", source.Id(), border.left, border.top,
                                border.right, border.bottom, width, height, stretch.unit,
                                NumberOf(stretch.top), NumberOf(stretch.bottom));
  if (auto known = stretched.find(key); known != stretched.end()) {
    return known->second;
  }
  if (stretched.size() >= Most) {
    stretched.clear();
  }
  Vector2 drawn = border == Border{} ? stretch.size : source.Size() * stretch.unit;
  auto from = source.Draw(int(std::lround(drawn.x)), int(std::lround(drawn.y)));
  SdlPtr<SDL_Surface> to(SDL_CreateRGBSurfaceWithFormat(0, width + 2, height + 2, 32, SurfaceFormat));
  SDL_SetSurfaceBlendMode(from.get(), SDL_BLENDMODE_NONE);
  ForNineParts(source.Size(), {float(from->w), float(from->h)}, border, {float(width), float(height)},
               stretch.unit, [&](const Rect& part, const Rect& target) {
                 SDL_Rect in{int(part.x), int(part.y), int(part.width), int(part.height)};
                 SDL_Rect out = Snap(Quad::Of({target.x + 1, target.y + 1, target.width, target.height}));
                 SDL_BlitScaled(from.get(), &in, to.get(), &out);
               });
  ColorRows(*to, stretch.top, stretch.bottom);
  return stretched[key] = ImageSource::Of(std::move(to));
}

void Painter::Triangles(std::span<const Vertex> corners, const Image* image) {
  if (corners.empty() || (!_body->clips.empty() && _body->clips.back().width <= 0)) {
    return;
  }
  SDL_Texture* texture = nullptr;
  if (image && *image && image->GetBody()->source) {
    const Texture& kept = _body->textures.For(*image->GetBody()->source, SizeOfWhole(corners));
    Tint(kept, {});
    SDL_SetTextureBlendMode(kept.handle.get(), SDL_BLENDMODE_BLEND);
    texture = kept.handle.get();
  }
  std::vector<SDL_Vertex> vertices;
  vertices.reserve(corners.size());
  for (const Vertex& corner : corners) {
    vertices.push_back(
        {{corner.position.x, corner.position.y}, ToSdl(corner.color), {corner.uv.x, corner.uv.y}});
  }
  SDL_SetRenderDrawBlendMode(_body->renderer.get(), SDL_BLENDMODE_BLEND);
  SDL_RenderGeometry(_body->renderer.get(), texture, vertices.data(), int(vertices.size()), nullptr, 0);
}

void Painter::Gradient(Rect pixels, std::span<const Stop> stops) {
  if (stops.empty() || IsHidden(Quad::Of(pixels))) {
    return;
  }
  SDL_Renderer* renderer = _body->renderer.get();
  SDL_Rect area = Snap(Quad::Of(pixels));
  std::size_t next = 0;
  for (int start = 0, row = 1; start < area.h; start = row++) {
    auto colorAt = [&](int y) {
      float share = (y + 0.5f) / float(area.h);
      while (next < stops.size() && stops[next].share <= share) {
        ++next;
      }
      const Stop& before = stops[next == 0 ? 0 : next - 1];
      const Stop& after = stops[std::min(next, stops.size() - 1)];
      float room = after.share - before.share;
      return ToSdl(Lerp(before.color, after.color, room > 0 ? Clamp01((share - before.share) / room) : 0));
    };
    SDL_Color color = colorAt(start);
    auto same = [&](SDL_Color other) {
      return color.r == other.r && color.g == other.g && color.b == other.b && color.a == other.a;
    };
    while (row < area.h && same(colorAt(row))) {
      ++row;
    }
    SDL_Rect band{area.x, area.y + start, area.w, row - start};
    SDL_SetRenderDrawBlendMode(renderer, color.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
    SDL_RenderFillRect(renderer, &band);
  }
}

TextLine& Painter::Body::Line(const std::string& text, const TextStyle& style) {
  auto [entry, isNew] = lines.try_emplace(KeyOf(text, style));
  TextLine& line = entry->second;
  if (isNew) {
    lineBytes += line.Bytes();
    line.age = ages.insert(ages.begin(), &entry->first);
  } else {
    ages.splice(ages.begin(), ages, line.age);
  }
  while (lineBytes > lineCapacity && ages.size() > 1) {
    auto oldest = lines.find(*ages.back());
    lineBytes -= oldest->second.Bytes();
    ages.pop_back();
    lines.erase(oldest);
  }
  if (!fonts) {
    fonts.emplace();
  }
  return line;
}

void Painter::Body::DrawLine(TextLine& line, const std::string& text, const TextStyle& style) {
  lineBytes -= line.Bytes();
  Finally count([&] { lineBytes += line.Bytes(); });
  line.drawn = true;
  ++linesDrawn;
  if (Fonts::Drawn fill = fonts->Draw(text, style, 0); fill.surface) {
    line.fill = textures.Make(*fill.surface);
    line.baseline = fill.baseline;
  }
  if (int width = int(std::lround(style.outline)); width > 0) {
    if (Fonts::Drawn outline = fonts->Draw(text, style, width); outline.surface) {
      line.outline = textures.Make(*outline.surface);
      line.outlineBaseline = outline.baseline;
      line.outlineMargin = outline.margin;
    }
  }
}

void Painter::Text(const std::string& text, const TextStyle& style, Vector2 origin, Color color, float turn,
                   Vector2 scale) {
  if (text.empty() || color.a <= 0 || scale.x == 0 || scale.y == 0) {
    return;
  }
  TextLine& line = _body->Line(text, style);
  if (!line.drawn) {
    _body->DrawLine(line, text, style);
  }
  float angle = turn / Degrees;
  Vector2 right = turn == 0 ? Vector2{scale.x, 0} : Vector2{std::cos(angle), std::sin(angle)} * scale.x;
  Vector2 down = turn == 0 ? Vector2{0, scale.y} : Vector2{-std::sin(angle), std::cos(angle)} * scale.y;
  auto draw = [&](const Texture& texture, int margin, int baseline, Color tint) {
    if (!texture.handle) {
      return;
    }
    Quad place{origin - right * float(margin) - down * float(baseline), right * float(texture.width),
               down * float(texture.height)};
    if (IsUpright(place)) {
      place.corner = {std::round(place.corner.x), std::round(place.corner.y)};
    }
    if (!IsHidden(place)) {
      Tint(texture, tint);
      Copy(texture, nullptr, place);
    }
  };
  draw(line.outline, line.outlineMargin, line.outlineBaseline, style.outlineColor * Color{1, 1, 1, color.a});
  draw(line.fill, 0, line.baseline, color);
}

Painter::TextSize Painter::Measure(const std::string& text, const TextStyle& style) {
  TextLine& line = _body->Line(text, style);
  if (!line.size) {
    line.size = _body->fonts->Measure(text, style);
  }
  return *line.size;
}

void Painter::PushClip(Rect pixels) {
  if (!_body->clips.empty()) {
    pixels = pixels.CutTo(_body->clips.back());
  }
  _body->clips.push_back(pixels);
  SDL_Rect area = Snap(Quad::Of(pixels));
  SDL_RenderSetClipRect(_body->renderer.get(), &area);
}

void Painter::PopClip() {
  if (_body->clips.empty()) {
    throw InvalidOperationError("There is no clip to take away.");
  }
  _body->clips.pop_back();
  if (_body->clips.empty()) {
    SDL_RenderSetClipRect(_body->renderer.get(), nullptr);
    return;
  }
  SDL_Rect area = Snap(Quad::Of(_body->clips.back()));
  SDL_RenderSetClipRect(_body->renderer.get(), &area);
}

Pixels Painter::Read() {
  Vector2 size = TargetSize();
  Pixels pixels{int(size.x), int(size.y), {}};
  pixels.rgba.resize(std::size_t(pixels.width) * pixels.height);
  if (SDL_RenderReadPixels(_body->renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA8888, pixels.rgba.data(),
                           pixels.width * 4) != 0) {
    throw Error(SDL_GetError());
  }
  return pixels;
}

void Painter::Save(const std::string& path) {
  Pixels pixels = Read();
  SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormatFrom(
      pixels.rgba.data(), pixels.width, pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA8888));
  if (!surface || IMG_SavePNG(surface.get(), path.c_str()) != 0) {
    throw IoError("Can't write '" + path + "': " + SDL_GetError());
  }
}

void Painter::Forget() {
  _body->textures.Clear();
  _body->lines.clear();
  _body->ages.clear();
  _body->lineBytes = 0;
}

int Painter::DrawnAnew() const {
  return _body->textures.DrawnCount() + _body->linesDrawn;
}

}  // namespace Engine
