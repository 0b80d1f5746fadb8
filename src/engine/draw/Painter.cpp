/*
 * Notes the drawing calls of a frame as strokes and, at its end, brings the target's pixels up to
 * date with them. Images, text, triangles and gradients end in Body::Add, which cuts them to the
 * target and the topmost clip; Clear alone writes to the list directly, and empties it first.
 * Update then compares the strokes with the frame before and hands the target a plan, and Present
 * shows the result. Textures, lines of text and stretched images are kept between frames in the
 * Body, within limits that follow the target's size.
 */
#include "engine/draw/Painter.h"

#include <SDL_image.h>
#include <fmt/format.h>
#include <sys/stat.h>

#include <array>
#include <cmath>
#include <filesystem>
#include <numbers>

#include "engine/base/Errors.h"
#include "engine/draw/PainterBody.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

// Degrees in one radian: an angle divided by it is in radians, so 90 becomes about 1.571.
constexpr float Degrees = 180 / std::numbers::pi_v<float>;

// The cast cuts off the fraction, so the added half makes it round: 0.5 gives 127.5 + 0.5 = 128.
// Clamping first keeps the result within 0 to 255.
Uint8 Byte(float value) {
  return Uint8(Clamp01(value) * 255 + 0.5f);
}
SDL_Color ToSdl(Color c) {
  return {Byte(c.r), Byte(c.g), Byte(c.b), Byte(c.a)};
}
// The signed area of the parallelogram between both vectors; Copy takes its size to drop what is
// too thin to see.
float Cross(Vector2 a, Vector2 b) {
  return a.x * b.y - a.y * b.x;
}

// Mirrored places count as turned, because both edges have to run in the positive direction. The
// small tolerance lets through what rounding leaves in an angle.
bool IsUpright(const Quad& place) {
  return std::abs(place.right.y) < 0.01f && std::abs(place.down.x) < 0.01f && place.right.x > 0 &&
         place.down.y > 0;
}

// Whole pixels whose edges meet those of neighbours.
SDL_Rect Snap(const Quad& place) {
  // Both edges are rounded, not the width. A place from 10.4 with a width of 5.3 ends at 15.7 and
  // covers 10 to 16; its neighbour, beginning at 15.7, begins at 16 too. A thin place may come out
  // with no width at all.
  int left = int(std::lround(place.corner.x)), top = int(std::lround(place.corner.y));
  return {left, top, int(std::lround(place.corner.x + place.right.x)) - left,
          int(std::lround(place.corner.y + place.down.y)) - top};
}

// Calls `draw(part, target)` for each part of a nine-slice that can be seen: pixels of the texture, and where
// they go.
void ForNineParts(Vector2 units, Vector2 texture, const Border& border, Vector2 size, float unit,
                  auto&& draw) {
  // Borders that don't fit are drawn smaller, all by the same share.
  float fit = std::min({1.f, size.x / std::max(1.f, (border.left + border.right) * unit),
                        size.y / std::max(1.f, (border.top + border.bottom) * unit)});
  auto whole = [](float value) { return std::round(value); };
  // Pixels of the texture for one unit of the image. The cuts through the texture (u, v) use this,
  // those on the target (x, y) use `unit`, so a texture of another size still gives the right
  // parts.
  Vector2 scale{texture.x / units.x, texture.y / units.y};
  std::array u{0.f, whole(border.left * scale.x), whole((units.x - border.right) * scale.x), texture.x};
  std::array v{0.f, whole(border.top * scale.y), whole((units.y - border.bottom) * scale.y), texture.y};
  // With borders of 10 on both sides, a unit of 2 and a size of 30, the borders want 40 pixels, so
  // `fit` is 0.75. Each gets 15, both inner cuts fall on 15, and the middle is left out below for
  // want of width.
  std::array x{0.f, whole(border.left * unit * fit), size.x - whole(border.right * unit * fit), size.x};
  std::array y{0.f, whole(border.top * unit * fit), size.y - whole(border.bottom * unit * fit), size.y};
  x[2] = std::max(x[1], x[2]);  // both ends may have been rounded up
  y[2] = std::max(y[1], y[2]);
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      // A middle without any room in the image takes the pixel beside it.
      Rect part{u[column], v[row], std::max(1.f, u[column + 1] - u[column]),
                std::max(1.f, v[row + 1] - v[row])};
      // A part widened to one pixel could reach past the texture's edge, so it is moved back
      // inside.
      part.x = std::min(part.x, texture.x - part.width);
      part.y = std::min(part.y, texture.y - part.height);
      Rect target{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
      if (target.width > 0 && target.height > 0) {
        draw(part, target);
      }
    }
  }
}

// Eight bits each for alpha, red, green and blue, from the top down. As part of the key in
// Stretched it lets colours that round to the same bytes share one picture.
Uint32 NumberOf(Color color) {
  SDL_Color c = ToSdl(color);
  return Uint32(c.a) << 24 | Uint32(c.r) << 16 | Uint32(c.g) << 8 | c.b;
}

// Multiplies each pixel by the colour of its row, alpha included, so clear pixels stay clear. Two
// default colours leave the surface as it is.
void ColorRows(SDL_Surface& surface, Color top, Color bottom) {
  if (top == Color{} && bottom == Color{}) {
    return;
  }
  for (int y = 0; y < surface.h; ++y) {
    // Taken at the middle of the row: four rows use the shares 0.125, 0.375, 0.625 and 0.875, so
    // neither end colour is reached in full.
    SDL_Color c = ToSdl(Lerp(top, bottom, (float(y) + 0.5f) / float(surface.h)));
    Uint32* row = PixelOf(surface, 0, y);
    for (int x = 0; x < surface.w; ++x) {
      // Scales one byte in its place: 200 with a share of 128 gives 25600 / 255 = 100, and a share
      // of 255 changes nothing.
      auto part = [&](int shift, Uint32 share) { return (row[x] >> shift & 255) * share / 255 << shift; };
      row[x] = part(24, c.a) | part(16, c.r) | part(8, c.g) | part(0, c.b);
    }
  }
}

// Needs at least one corner, since the iterators found are read without a check; Triangles returns
// early when there are none.
Rect BoundsOfCorners(std::span<const Vertex> corners) {
  auto [left, right] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.position.x; });
  auto [top, bottom] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.position.y; });
  return {left->position.x, top->position.y, right->position.x - left->position.x,
          bottom->position.y - top->position.y};
}

// In pixels, of an image of which these corners show parts.
Vector2 SizeOfWhole(std::span<const Vertex> corners) {
  // The part shown is scaled up to the whole: corners 100 pixels apart that span 0.25 to 0.75 of
  // the image belong to one 200 pixels wide. The lower limit of 0.01 prevents a division by zero
  // when the corners share one coordinate.
  const Rect bounds = BoundsOfCorners(corners);
  auto [low, high] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.uv.x; });
  auto [above, below] = std::ranges::minmax_element(corners, {}, [](const Vertex& v) { return v.uv.y; });
  return {bounds.width / std::max(0.01f, high->uv.x - low->uv.x),
          bounds.height / std::max(0.01f, below->uv.y - above->uv.y)};
}

// Sizes are rounded, so 53.6 and 54.4 share an entry, and whichever came first decides its measure
// and textures. The outline's colour is left out because Text gives it as a tint when copying.
std::string KeyOf(const std::string& text, const TextStyle& style) {
  const int size = int(style.size + 0.5f), outline = int(style.outline + 0.5f);
  const std::array measures{char(size), char(size >> 8), char(outline), char(style.bold + 2 * style.italic)};
  return std::string(measures.data(), measures.size()).append(style.font).append(1, '|').append(text);
}

}  // namespace

// `target` is declared before `textures`, so it is already set when it is asked for the kind of
// pixels it wants.
Painter::Body::Body(std::unique_ptr<Target> made)
    : target(std::move(made)), textures(target->WantsPremultiplied()) {
  Measure();
}

void Painter::Body::Measure() {
  constexpr std::size_t Least = std::size_t(32) << 20, Screens = 10;
  size = target->Size();
  // Room for ten full targets at four bytes a pixel, but no less than 32 MiB. At 1920 by 1080 that
  // is 82,944,000 bytes; at 800 by 600 the lower limit holds. The caches for text and stretched
  // images take their limits from this number as well.
  textures.capacity = std::max(Least, Screens * size.x * size.y * 4);
}

// The last clip is enough, as PushClip has already cut it to those around it. The area is tested
// again after snapping: what reaches from 10.1 to 10.4 rounds to nothing and is dropped.
void Painter::Body::Add(Stroke stroke, const Rect& bounds) {
  Rect seen = bounds.CutTo({0, 0, float(size.x), float(size.y)});
  seen = clips.empty() ? seen : seen.CutTo(clips.back());
  if (seen.width > 0 && seen.height > 0) {
    stroke.area = Snap(Quad::Of(seen));
  }
  if (stroke.area.w > 0 && stroke.area.h > 0 && stroke.color.a > 0) {
    strokes.push_back(std::move(stroke));
  }
}

bool Painter::Body::Update() {
  if (!changes.Find(strokes, size.x, size.y)) {
    return false;
  }
  // A target that loses its pixels can't be patched and gets a plan for the whole frame.
  const Plan plan = target->KeepsItsPixels() ? changes.PlanChanges() : changes.PlanWhole();
  for (const auto* patches : {&plan.underlay, &plan.patches}) {
    for (const Patch& patch : *patches) {
      pixelsDrawn += patch.area.w * patch.area.h;
    }
  }
  target->Draw(plan);
  return true;
}

// When nothing has changed, the target is neither drawn on nor shown again.
void Painter::Body::Present() {
  if (Update()) {
    target->Show(changes.Areas());
  }
}

// The list starts with a black ground, so strokes noted before the first Clear have something
// beneath them.
Painter::Painter(std::unique_ptr<Body> body) : _body(std::move(body)) {
  Clear({0, 0, 0, 1});
}

Painter::~Painter() = default;

Painter& Painter::Current() {
  return Screen::GetPainter();
}

Vector2 Painter::TargetSize() const {
  return {float(_body->size.x), float(_body->size.y)};
}

// Goes past Add, so no clip cuts it, and the clips stay as they are. Alpha is set to 1 because
// nothing lies beneath this stroke that could show through.
void Painter::Clear(Color color) {
  _body->strokes.clear();
  _body->strokes.push_back(
      {.area = {0, 0, _body->size.x, _body->size.y}, .color = ToSdl(color.WithAlpha(1))});
}

// Asked before textures are fetched, so hidden images cost none. The outermost clip isn't cut to
// the target, so a place inside a clip that reaches beyond the target can pass here; Add drops it
// later.
bool Painter::IsHidden(const Quad& place) const {
  Vector2 size = TargetSize();
  Rect seen = place.Bounds().CutTo(_body->clips.empty() ? Rect{0, 0, size.x, size.y} : _body->clips.back());
  return !(seen.width > 0 && seen.height > 0);
}

// `part` is in pixels of the texture, and null stands for the whole of it. The stroke counts as
// turned until the place proves upright.
void Painter::Copy(std::shared_ptr<const Texture> texture, const Rect* part, const Quad& place, Color tint) {
  Stroke stroke{.kind = Stroke::Kind::Turned, .color = ToSdl(tint), .place = place};
  // Has to come before the texture is moved into the stroke, since its size is read here.
  stroke.part = part ? SDL_Rect{int(part->x), int(part->y), int(part->width), int(part->height)}
                     : SDL_Rect{0, 0, texture->Width(), texture->Height()};
  stroke.texture = std::move(texture);
  Rect bounds = place.Bounds();
  // The stroke's own place is snapped along with its bounds, so the image fills exactly the pixels
  // that are noted as its area.
  if (IsUpright(place)) {
    const SDL_Rect whole = Snap(place);
    bounds = {float(whole.x), float(whole.y), float(whole.w), float(whole.h)};
    stroke.kind = Stroke::Kind::Upright;
    stroke.place = Quad::Of(bounds);
  } else {
    bounds = {bounds.x - 1, bounds.y - 1, bounds.width + 2, bounds.height + 2};  // for its smooth edges
  }
  // Less than one pixel of surface is dropped, such as a strip 40 long and 0.02 thick. An upright
  // place that was snapped to no width or height ends here too.
  if (std::abs(Cross(stroke.place.right, stroke.place.down)) >= 1) {
    _body->Add(std::move(stroke), bounds);
  }
}

// An image with a source becomes a textured copy. Plain white becomes a filled rectangle when
// upright, and two triangles when turned.
void Painter::Draw(const Image& image, const Quad& place, Color tint) {
  if (!image || tint.a <= 0 || IsHidden(place)) {
    return;
  }
  if (const auto& source = image.GetBody()->source) {
    // The size comes from the whole length, not from its ends: a moving picture doesn't breathe.
    Quad exact = place;
    // A width of 20.4 stays 20 wherever it lies, while Snap alone would make it 20 at 10.0 but 21
    // at 10.4. The lower limit of 1 keeps a thin image from vanishing.
    if (IsUpright(place)) {
      exact = Quad::Of({std::round(place.corner.x), std::round(place.corner.y),
                        std::max(1.f, std::round(place.right.x)), std::max(1.f, std::round(place.down.y))});
    }
    // The edges' lengths are asked for, not the bounds: these would grow and shrink as the image
    // turns and call for ever new sizes.
    Copy(_body->textures.For(source, {place.right.Length(), place.down.Length()}), nullptr, exact, tint);
    return;
  }
  if (IsUpright(place)) {
    _body->Add({.color = ToSdl(tint)}, place.Bounds());
    return;
  }
  auto corner = [&](float u, float v) {
    return Vertex{place.corner + place.right * u + place.down * v, tint, {}};
  };
  // Two triangles that share the diagonal from top left to bottom right.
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
  // A turned place can have bounds without any surface: right (10, 10) and down (0, 0) has bounds
  // of 10 by 10, yet no height.
  float width = place.right.Length(), height = place.down.Length();
  if (width <= 0 || height <= 0) {
    return;
  }
  if (!IsUpright(place)) {  // nine turned parts would show their seams
    CopyStretched(*source, {.border = border, .size = {width, height}, .unit = unit}, place, tint);
    return;
  }
  // The texture's size depends on the unit and not on the place, so panels of different sizes
  // share it. Copy cuts `part` to whole numbers, which loses nothing because ForNineParts has
  // rounded the cuts; it also snaps both edges of each target, so that neighbours meet.
  const auto texture = _body->textures.For(source, source->Size() * unit);
  ForNineParts(
      source->Size(), {float(texture->Width()), float(texture->Height())}, border, {width, height}, unit,
      [&](const Rect& part, const Rect& target) {
        Copy(texture, &part,
             Quad::Of({place.corner.x + target.x, place.corner.y + target.y, target.width, target.height}),
             tint);
      });
}

void Painter::DrawFaded(const Image& image, const Quad& place, const Fade& fade, Color tint) {
  static const auto white =
      ImageSource::Svg("<svg width='1' height='1'><rect width='1' height='1' fill='#fff'/></svg>");
  if (!image || tint.a <= 0 || IsHidden(place)) {
    return;
  }
  const auto& source = image.GetBody()->source;
  if (!source && IsUpright(place)) {  // rows of colour need no picture, however large
    // Gradient knows no tint, so it is multiplied in here. On the other path the tint is applied
    // while copying and stays out of the key, so fading such an image in or out doesn't paint it
    // anew.
    Gradient(place.Bounds(), std::array{Stop{0, fade.top * tint}, Stop{1, fade.bottom * tint}});
    return;
  }
  // Without a unit the border has no measure in pixels, so the slices are ignored.
  Border border = fade.unit > 0 ? image.Slices() : Border{};
  CopyStretched(source ? *source : *white, {border, fade.size, fade.unit, fade.top, fade.bottom}, place,
                tint);
}

void Painter::CopyStretched(const ImageSource& source, const Stretch& stretch, const Quad& place,
                            Color tint) {
  // The picture is two pixels larger than its content because of the clear edge, so the place is
  // widened by one picture pixel on each side. With content 100 wide on a place of 200, a pixel
  // measures 2: the copy begins 2 earlier, is 204 wide, and the content still fills the 200.
  auto whole = _body->Stretched(source, stretch);
  Vector2 right = place.right / (whole->Size().x - 2), down = place.down / (whole->Size().y - 2);
  Copy(_body->textures.For(whole, whole->Size()), nullptr,
       {place.corner - right - down, place.right + right * 2, place.down + down * 2}, tint);
}

std::shared_ptr<const ImageSource> Painter::Body::Stretched(const ImageSource& source,
                                                            const Stretch& stretch) {
  const Border& border = stretch.border;
  int width = std::clamp(int(std::lround(stretch.size.x)), 1, 4096),
      height = std::clamp(int(std::lround(stretch.size.y)), 1, 4096);
  // The unit is rounded: that of a turning picture is never quite the same.
  std::string key = fmt::format("{} {} {} {} {} {} {} {:.3f} {:x} {:x}", source.Id(), border.left, border.top,
                                border.right, border.bottom, width, height, stretch.unit,
                                NumberOf(stretch.top), NumberOf(stretch.bottom));
  // The key holds all that shapes the pixels, with size and unit rounded and colours as bytes, so
  // tiny differences find the same picture.
  if (auto known = stretched.find(key); known != stretched.end()) {
    return known->second;
  }
  // Emptied all at once rather than by age. Pictures still held elsewhere live on through their
  // shared pointers.
  if (stretchedBytes > textures.capacity / 2) {
    stretched.clear();
    stretchedBytes = 0;
  }
  // The flat share for each entry lets even a great number of tiny pictures reach the limit in the
  // end.
  stretchedBytes += std::size_t(width) * height * 4 + 1024;
  // With borders the image is drawn at its natural size for this unit, and the nine parts do the
  // stretching. Without them it is drawn at the final size straight away.
  Vector2 drawn = border == Border{} ? stretch.size : source.Size() * stretch.unit;
  // An image made of pixels may come back smaller than asked, which is why the size of `from` is
  // passed on below.
  auto from = source.Draw(int(std::lround(drawn.x)), int(std::lround(drawn.y)));
  SdlPtr<SDL_Surface> to(SDL_CreateRGBSurfaceWithFormat(0, width + 2, height + 2, 32, SurfaceFormat));
  // Pixels are to be copied with their alpha; blending would mix them with the clear surface
  // beneath.
  SDL_SetSurfaceBlendMode(from.get(), SDL_BLENDMODE_NONE);
  ForNineParts(source.Size(), {float(from->w), float(from->h)}, border, {float(width), float(height)},
               stretch.unit, [&](const Rect& part, const Rect& target) {
                 SDL_Rect in{int(part.x), int(part.y), int(part.width), int(part.height)};
                 // Shifted by one for the clear edge.
                 SDL_Rect out = Snap(Quad::Of({target.x + 1, target.y + 1, target.width, target.height}));
                 SDL_BlitScaled(from.get(), &in, to.get(), &out);
               });
  // Coloured after the parts are in place, so the colours run over the whole height and not
  // through each part anew.
  ColorRows(*to, stretch.top, stretch.bottom);
  return stretched[key] = ImageSource::Of(std::move(to));
}

void Painter::Triangles(std::span<const Vertex> corners, const Image* image) {
  if (corners.empty()) {
    return;
  }
  Stroke stroke{.kind = Stroke::Kind::Triangles};
  // A plain white image has no source and leaves just the corners' own colours.
  if (image && *image && image->GetBody()->source) {
    stroke.texture = _body->textures.For(image->GetBody()->source, SizeOfWhole(corners));
  }
  // The corners are copied, so the caller's array may go as soon as this returns.
  for (const Vertex& corner : corners) {
    stroke.corners.push_back(
        {{corner.position.x, corner.position.y}, ToSdl(corner.color), {corner.uv.x, corner.uv.y}});
  }
  _body->Add(std::move(stroke), BoundsOfCorners(corners));
}

void Painter::Gradient(Rect pixels, std::span<const Stop> stops) {
  if (stops.empty() || IsHidden(Quad::Of(pixels))) {
    return;
  }
  SDL_Rect area = Snap(Quad::Of(pixels));
  std::size_t next = 0;
  // Rows of the same colour go out as one stroke: `row` runs on to the first that differs, and the
  // next band starts there. A thousand rows from black to white make 256 bands at most.
  for (int start = 0, row = 1; start < area.h; start = row++) {
    auto colorAt = [&](int y) {
      float share = (y + 0.5f) / float(area.h);
      // `next` moves forward and never back, so the stops have to come in rising order and the
      // rows be asked from top to bottom. Of two stops with one share both are passed at once,
      // which gives a hard edge.
      while (next < stops.size() && stops[next].share <= share) {
        ++next;
      }
      // Above the first stop and below the last both ends are the same stop; there is no room
      // between them, and its plain colour is used.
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
    _body->Add({.color = color}, {float(area.x), float(area.y + start), float(area.w), float(row - start)});
  }
}

TextLine& Painter::Body::Line(const std::string& text, const TextStyle& style) {
  // The line asked for moves to the front of `ages`, whether new or known.
  auto [entry, isNew] = lines.try_emplace(KeyOf(text, style));
  TextLine& line = entry->second;
  if (isNew) {
    lineBytes += line.Bytes();
    // Points at the key inside the map. Its entries don't move when the map grows, so the pointer
    // holds until the entry is erased.
    line.age = ages.insert(ages.begin(), &entry->first);
  } else {
    ages.splice(ages.begin(), ages, line.age);
  }
  // The line just asked for is in front and the last one is never removed, so the reference
  // returned stays good. It may not outlast a later call, which can drop it.
  while (lineBytes > textures.capacity / 4 && ages.size() > 1) {
    auto oldest = lines.find(*ages.back());
    lineBytes -= oldest->second.Bytes();
    ages.pop_back();
    lines.erase(oldest);
  }
  // DrawLine and Measure use the fonts without a check, so Line has to be called before them.
  if (!fonts) {
    fonts.emplace();
  }
  return line;
}

void Painter::Body::DrawLine(TextLine& line, const std::string& text, const TextStyle& style) {
  lineBytes -= line.Bytes();
  // The old size was taken off above; the new one is added on leaving, even by an exception, so
  // the sum keeps matching the entries.
  Finally count([&] { lineBytes += line.Bytes(); });
  // Set before the drawing, so a line that yields no picture isn't tried again in each frame.
  line.drawn = true;
  ++linesDrawn;
  if (Fonts::Drawn fill = fonts->Draw(text, style, 0); fill.surface) {
    line.fill = textures.Make(std::move(fill.surface));
    line.baseline = fill.baseline;
  }
  // The outline is a picture of its own, so that Text can tint it apart from the fill.
  if (int width = int(std::lround(style.outline)); width > 0) {
    if (Fonts::Drawn outline = fonts->Draw(text, style, width); outline.surface) {
      line.outline = textures.Make(std::move(outline.surface));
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
  // A line that was only measured has no textures yet.
  if (!line.drawn) {
    _body->DrawLine(line, text, style);
  }
  float angle = turn / Degrees;
  // With y down, a turn of 90 makes `right` point down (0, 1) and `down` point left (-1, 0), which
  // is clockwise on the target.
  Vector2 right = turn == 0 ? Vector2{scale.x, 0} : Vector2{std::cos(angle), std::sin(angle)} * scale.x;
  Vector2 down = turn == 0 ? Vector2{0, scale.y} : Vector2{-std::sin(angle), std::cos(angle)} * scale.y;
  auto draw = [&](const Textures::Shared& texture, int margin, int baseline, Color tint) {
    if (!texture) {
      return;
    }
    // Goes back from the baseline's start to the picture's corner: upright at (100, 200) with a
    // baseline of 40 and no margin, the corner is (100, 160).
    Quad place{origin - right * float(margin) - down * float(baseline), right * float(texture->Width()),
               down * float(texture->Height())};
    // From a whole corner, text at scale 1 keeps its exact size in pixels when Copy snaps it, and
    // isn't blurred by scaling.
    if (IsUpright(place)) {
      place.corner = {std::round(place.corner.x), std::round(place.corner.y)};
    }
    Copy(texture, nullptr, place, tint);
  };
  // The outline goes first, so that the fill covers its inside. It takes over the alpha of
  // `color`, so both fade together.
  draw(line.outline, line.outlineMargin, line.outlineBaseline, style.outlineColor * Color{1, 1, 1, color.a});
  draw(line.fill, 0, line.baseline, color);
}

Painter::TextSize Painter::Measure(const std::string& text, const TextStyle& style) {
  TextLine& line = _body->Line(text, style);
  // Measuring draws nothing; the textures wait until Text needs them.
  if (!line.size) {
    line.size = _body->fonts->Measure(text, style);
  }
  return *line.size;
}

// Cutting to the clip around it here is what lets Add and IsHidden look at the last one alone.
void Painter::PushClip(Rect pixels) {
  if (!_body->clips.empty()) {
    pixels = pixels.CutTo(_body->clips.back());
  }
  _body->clips.push_back(pixels);
}

void Painter::PopClip() {
  if (_body->clips.empty()) {
    throw InvalidOperationError("There is no clip to take away.");
  }
  _body->clips.pop_back();
}

// Holds what has been noted since the last Clear, even in the middle of a frame.
Pixels Painter::Read() {
  Vector2 size = TargetSize();
  Pixels pixels{int(size.x), int(size.y), {}};
  pixels.rgba.resize(std::size_t(pixels.width) * pixels.height);
  Repaint();  // a card's pixels are gone once they were shown
  _body->Update();
  _body->target->Read(pixels);
  Repaint();  // these were not shown
  return pixels;
}

void Painter::Save(const std::string& path) {
  Pixels pixels = Read();
  // The surface borrows the pixels and doesn't copy them, so `pixels` has to live until the PNG is
  // written.
  SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormatFrom(
      pixels.rgba.data(), pixels.width, pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA8888));
  // No file can hold more than the bare pixels and a little for each line.
  std::string png(pixels.rgba.size() * 4 + pixels.height * 64 + 65536, '\0');
  const SdlPtr<SDL_RWops> memory(SDL_RWFromMem(png.data(), static_cast<int>(png.size())));
  if (!surface || !memory || IMG_SavePNG_RW(surface.get(), memory.get(), 0) != 0) {
    throw IoError("Can't write '" + path + "': " + SDL_GetError());
  }
  // The stream was left open by the 0 above, so its position still tells how many bytes were
  // written; the unused rest is cut off.
  png.resize(static_cast<std::size_t>(SDL_RWtell(memory.get())));
  std::error_code ignored;
  if (std::filesystem::is_character_file(path, ignored)) return;  // no file may take the place of /dev/null
  Files::WriteAtomically(path, png);
  // A saved game is for its player alone; a picture is a file like any other.
  const mode_t withheld = ::umask(0);
  ::umask(withheld);
  // The mask can only be read by setting it, so it was set and put back at once. With a mask of
  // 022 the file gets 0644. A failure is ignored, as the picture itself is already written.
  std::filesystem::permissions(path, std::filesystem::perms(0666 & ~withheld), ignored);
}

void Painter::Repaint() {
  _body->changes.Forget();
}

// `ages` points into `lines`, so both are emptied together. Stretched pictures stay: they are
// surfaces in main memory, from which textures can be made again.
void Painter::Forget() {
  Repaint();
  Clear({0, 0, 0, 1});
  _body->textures.Clear();
  _body->lines.clear();
  _body->ages.clear();
  _body->lineBytes = 0;
}

std::int64_t Painter::PixelsDrawn() const {
  return _body->pixelsDrawn;
}

// A stretched picture can count twice, as the surface kept here and as the texture made from it.
std::size_t Painter::BytesKept() const {
  return _body->textures.Bytes() + _body->lineBytes + _body->stretchedBytes;
}

int Painter::DrawnAnew() const {
  return _body->textures.DrawnCount() + _body->linesDrawn;
}

}  // namespace Engine
