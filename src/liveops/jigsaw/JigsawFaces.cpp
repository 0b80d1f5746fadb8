/*
 * Cuts one picture into a face for each piece. Cut loads the masks, then a worker scales the
 * picture and the masks to the cell size, and FaceOf lays each mask over its part of the picture.
 * The finished faces are kept by the piece's X and Y, which is how Of finds them.
 */
#include "liveops/jigsaw/JigsawFaces.h"

#include <algorithm>

#include "engine/flow/Workers.h"
#include "engine/values/Format.h"

namespace LiveOps {

using Engine::Image;
using Engine::Pixels;

namespace {

constexpr std::uint32_t NeutralShade = 0xc0;

// The mask's top byte is the shade and its lowest the alpha. Shade 192 keeps a channel as it is:
// 100 becomes 50 at shade 96, and 138 at shade 224.
std::uint32_t Shaded(std::uint32_t color, std::uint32_t mask) {
  const std::uint32_t shade = mask >> 24;
  std::uint32_t result = mask & 255;
  for (const int shift : {8, 16, 24}) {
    const std::uint32_t channel = color >> shift & 255;
    result |= (shade <= NeutralShade ? channel * shade / NeutralShade
                                     : channel + (255 - channel) * (shade - NeutralShade) / 128)
              << shift;
  }
  return result;
}

// Takes the mask by value because it is overwritten with the face; the same shape serves other
// pieces.
Image FaceOf(const JigsawPieceData& piece, const Pixels& picture, Pixels mask) {
  const std::int64_t cell = mask.width / 2, last = picture.width - 1;
  // The window starts half a cell early. With cells of 100, piece X = 3 covers 250 to 449, and X =
  // 0 starts at -50, where clamping repeats the picture's border.
  const std::int64_t left = piece.X * cell - cell / 2, top = piece.Y * cell - cell / 2;
  std::uint32_t* pixel = mask.rgba.data();
  for (std::int64_t y = top; y < top + mask.height; ++y) {
    const std::uint32_t* row = &picture.rgba[std::clamp<std::int64_t>(y, 0, last) * picture.width];
    for (std::int64_t x = left; x < left + mask.width; ++x, ++pixel)
      *pixel = *pixel & 255 ? Shaded(row[std::clamp<std::int64_t>(x, 0, last)], *pixel) : 0;
  }
  return Image::FromPixels(std::move(mask));
}

}  // namespace

Engine::Task<JigsawFaces> JigsawFaces::Cut(Image picture, std::vector<JigsawPieceData> pieces, int puzzleSize,
                                           int cellPixels) {
  std::map<MaskCell, Image> masks;  // only the main thread may load them
  for (const JigsawPieceData& piece : pieces)
    masks[piece.MaskIndex] = MaskOf(piece.MaskIndex);

  // The worker has its own copies of the images and pieces, as the caller's may be gone when it
  // runs.
  return Engine::Workers::Start([=, pieces = std::move(pieces)] {
    const Pixels whole = picture.Draw(puzzleSize * cellPixels, puzzleSize * cellPixels);
    // Each shape is drawn once, however many pieces share it.
    std::map<MaskCell, Pixels> shapes;
    for (const auto& [cell, mask] : masks)
      shapes[cell] = mask.Draw(2 * cellPixels, 2 * cellPixels);
    JigsawFaces faces;
    for (const JigsawPieceData& piece : pieces)
      faces._faces[{piece.X, piece.Y}] = FaceOf(piece, whole, shapes[piece.MaskIndex]);
    return faces;
  });
}

Image JigsawFaces::MaskOf(MaskCell cell) {
  return Image::Load(Engine::Text::Format("jigsaw/masks#cell-{0}-{1}", cell.x, cell.y));
}

Image JigsawFaces::GlowOf(MaskCell cell) {
  return Image::Load(Engine::Text::Format("jigsaw/glows#cell-{0}-{1}", cell.x, cell.y));
}

Image JigsawFaces::Of(const JigsawPieceData& piece) const {
  const auto face = _faces.find({piece.X, piece.Y});
  return face == _faces.end() ? Image() : face->second;
}

}  // namespace LiveOps
