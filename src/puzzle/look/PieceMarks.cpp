/*
 * Paints the symbols of a piece into one picture. The base class calls Wanted whenever the picture
 * is asked for and Paint only when those facts differ from `_drawn`. Paint puts a mark in each
 * free cell, then one on the arrow if that has room, and falls back to a small one in a corner.
 * The cells, the badge's place and the axis are read while painting but are not among the facts,
 * so they must be settled before the first picture.
 */
#include "puzzle/look/PieceMarks.h"

#include "puzzle/look/PieceArt.h"
#include "puzzle/look/Shades.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Vector2;

namespace {

void AddQuestionMark(Drawing& drawing, Vector2 at, float scale) {
  // The dark copy goes first and 4 units lower, so that it shows as a shadow under the white one.
  for (auto [down, ink] : {std::pair{4.f, Color::Hex(0x4a4058)}, std::pair{0.f, Drawing::White}}) {
    drawing.Begin(at + Vector2{0, down * scale}, 0, 1.15f * scale)
        .Line("M-11 -10c0 -15 23 -15 23 -1c0 9 -12 8 -12 17", ink, 9)
        .Circle({0, 20}, 5.5f, ink)
        .End();
  }
}

// A blocker never leaves: every cell is crossed out.
void AddCross(Drawing& drawing, Vector2 at, float scale, const Shades& shades) {
  constexpr auto Cross = "M-15 -15l30 30M15 -15l-30 30";
  drawing.Begin(at + Vector2{0, 4 * scale}, 0, scale).Line(Cross, shades.side, 12).End();
  drawing.Begin(at, 0, scale).Line(Cross, shades.rim, 12).End();
}

}  // namespace

// Only the body's opacity is passed on, since the colours are already in the picture. Wanted
// strips the opacity from its colour, so a fading piece isn't painted anew at each step.
Color PieceMarks::Tint() const {
  return {1, 1, 1, piece->MeshRenderers.front()->color.a};
}

PieceMarksFacts PieceMarks::Wanted() const {
  const auto& held = *piece;
  const Engine::PictureRenderer& body = *held.MeshRenderers.front();
  const PieceStateType state = held.StateType();
  PieceMarksFacts wanted{body.color.WithAlpha(1), body.variant};
  // The carried renderer always exists; only its active object tells that something is carried.
  if (held.carriedMeshRenderer->Object().ActiveSelf()) {
    wanted.carried = held.carriedMeshRenderer->color;
  }
  wanted.isFrozen = state == PieceStateType::Ice;
  wanted.screws = state == PieceStateType::Rope ? held.Configuration().ropes.size() : 0;
  // Screws count as no badge, because they take up cells of their own through `screws`.
  wanted.hasBadge = held.Collectable() || (state != PieceStateType::Plain && state != PieceStateType::Star &&
                                           state != PieceStateType::Rope);
  return wanted;
}

Engine::Image PieceMarks::Paint() const {
  Drawing drawing;
  const std::vector<Vector2> places = FreePlaces();
  for (Vector2 place : places) {
    AddMark(drawing, place, _drawn.carried || _drawn.isFrozen ? 0.76f : 1);
  }
  const Vector2 first = Drawing::UpperLeftOf(cells);
  const bool saysNothing = _drawn.variant == PieceArt::HiddenVariant;
  // AddOnArrow has to come first in this condition: it also draws, and must do so even when there
  // are free cells.
  if (!AddOnArrow(drawing) && places.empty() && !saysNothing) {
    const bool tipIsThere = _drawn.screws == cells.size();  // a lone screw points to the lower left
    AddMark(drawing, first + Vector2{tipIsThere ? 78.f : 22.f, 68}, 0.54f);
  }
  if (_drawn.carried && !saysNothing) {
    const bool arrowIsThere = piece->MovementConstraint() == MovementConstraint::Horizontal &&
                              PieceArt::ArrowSpan(cells, false).from == first + PieceArt::FaceMiddle;
    // The marks show the carried colour, so this disc tells that of the piece below. It shrinks
    // where a lying arrow starts in the same corner.
    Shades::Of(_drawn.color).AddDisc(drawing, first + Vector2{22, 22}, arrowIsThere ? 18 : 22);
  }
  return drawing.Picture(Drawing::AreaOf(cells, _drawn.carried ? 4 : 0));  // the disc reaches beyond them
}

// Screws are dealt out from the first cell on.
std::vector<Vector2> PieceMarks::FreePlaces() const {
  std::vector<Vector2> places;
  // With as many screws as cells, or more, nothing is left over.
  for (std::size_t i = _drawn.screws; i < cells.size(); ++i) {
    places.push_back(Drawing::CornerOf(cells[i]) + PieceArt::FaceMiddle);
  }
  if (_drawn.hasBadge) {
    std::erase_if(places, [&](Vector2 place) { return (place - badgePlace).Length() < 40; });
  }
  if (const MovementConstraint axis = piece->MovementConstraint(); axis != MovementConstraint::None) {
    const auto [from, to] = PieceArt::ArrowSpan(cells, axis == MovementConstraint::Vertical);
    // Drops the cells that the arrow crosses; the margin of 1 absorbs rounding. On a single cell
    // both ends are its middle, so that cell goes as well.
    std::erase_if(places, [&, from = from, to = to](Vector2 place) {
      return place.x >= from.x - 1 && place.x <= to.x + 1 && place.y >= from.y - 1 && place.y <= to.y + 1;
    });
  }
  return places;
}

// A long arrow has room for a disc in its middle, that of a single cell for a smaller one.
bool PieceMarks::AddOnArrow(Drawing& drawing) const {
  const MovementConstraint axis = piece->MovementConstraint();
  const auto [from, to] = PieceArt::ArrowSpan(cells, axis == MovementConstraint::Vertical);
  const bool isShort = from == to;
  // On a larger piece a short arrow covers just one cell, and the others can carry the symbol. A
  // badge or screws rule the disc out too.
  if (axis == MovementConstraint::None || (isShort && cells.size() > 1) || _drawn.hasBadge ||
      _drawn.screws > 0) {
    return false;
  }
  const Shades shades = Shades::Of(_drawn.carried.value_or(_drawn.color));
  const Vector2 middle = (from + to) / 2;
  // On a single cell the mark comes to 0.78 * 0.6 = 0.468, below the 0.6 at which AddMark turns to
  // the flat symbol; on a long arrow it stays moulded.
  const float scale = isShort ? 0.6f : 1;
  drawing.Circle(middle, 29 * scale, Drawing::Ink).Circle(middle, 26 * scale, shades.face);
  AddMark(drawing, middle, 0.78f * scale);
  return true;
}

void PieceMarks::AddMark(Drawing& drawing, Vector2 at, float scale) const {
  const Shades shades = Shades::Of(_drawn.carried.value_or(_drawn.color));
  // The order of these cases matters. A carried piece overrides the question mark and the cross,
  // so its colour is shown instead, but a star stays a star and only its symbol changes colour.
  if (!_drawn.carried && _drawn.variant == PieceArt::HiddenVariant) {
    AddQuestionMark(drawing, at, scale);
  } else if (!_drawn.carried && _drawn.variant == PieceArt::BlockerVariant) {
    AddCross(drawing, at, scale, shades);
  } else if (_drawn.variant == PieceArt::StarVariant) {
    at.y += 3;
    PieceArt::AddStar(drawing, at, scale);
    shades.AddSymbol(drawing.Circle(at, 18 * scale, shades.face), at, 0.58f * scale);
  } else if (_drawn.isFrozen || scale < 0.6f) {
    shades.AddSymbol(drawing, at, scale);
  } else {
    shades.AddMoulded(drawing, at, scale);
  }
}

}  // namespace Puzzle::Look
