/*
 * Paints the bar of one exit as a single picture and lines up its badges. Wanted reads the state
 * of the exit's parts into ExitFacts, and Paint draws from the facts in _drawn, back to front.
 * OnStart places the badges that are objects of their own, while the star is part of the picture.
 * Both go through At and BadgeAt, so the same layout serves all four sides.
 */
#include "puzzle/look/ExitRenderer.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/draw/WorldLabel.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/look/Shades.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Rect;
using Engine::Side;
using Engine::Vector2;

namespace {

constexpr float FullBadge = 50, GatePost = 13;

// Clockwise from an arrow that points up.
float TurnOf(Side side) {
  return side == Side::Top ? 0 : side == Side::Right ? 90 : side == Side::Bottom ? 180 : 270;
}

}  // namespace

// What stays for good lies outermost; ice melts before a lock opens and lies innermost, so no gap is left.
void ExitRenderer::OnStart() {
  // Paint puts the star into slot 0, so the other badges start at slot 1 when there is one. A
  // badge must be switched on before this runs, or it gets no slot.
  int fromEnd = exit->hasStar();
  for (Engine::SceneObject* badge :
       {exit->secondaryMeshRenderersParent.Get(), exit->lockRenderer.Get(), &exit->iceText->Object()}) {
    if (badge->ActiveSelf()) {
      const Vector2 place = At(BadgeAt(fromEnd++)) / Drawing::Cell;
      badge->SetLocalPosition({place.x, -place.y, 0});
      // Multiplies the scale that the badge came with, so a second run would shrink it again: 0.82
      // with a badge room of 25 becomes 0.41.
      badge->SetLocalScale(badge->LocalScale() * (BadgeRoom() / FullBadge));
    }
  }
}

// Goes by what the exit's other parts show: they change later than its rules do.
ExitFacts ExitRenderer::Wanted() const {
  const auto& parts = *exit;
  const bool hasGate = parts.metallicGatesParent->ActiveSelf();
  // The alpha is left out, as Tint applies it: a fade alone changes no fact.
  return {.color = color.WithAlpha(1),
          .hasStar = variant == PieceArt::StarExitVariant,
          .hasNext = parts.secondaryMeshRenderersParent->ActiveSelf(),
          .isLocked = parts.lockRenderer->ActiveSelf(),
          .isFrozen = parts.iceText->Object().ActiveSelf(),
          .hasGate = hasGate,
          .isShut = hasGate && parts.metallicGates.front()->LocalScale().x > 0.65f};
}

Engine::Image ExitRenderer::Paint() const {
  const Shades shades = Shades::Of(_drawn.color);
  Drawing drawing;
  AddBar(drawing, shades);
  if (_drawn.isFrozen) {
    AddFrost(drawing);
  }
  AddSymbols(drawing, shades);
  if (_drawn.hasStar) {
    PieceArt::AddStar(drawing, At(BadgeAt(0)) + Vector2{0, 1}, 0.62f * BadgeRoom() / FullBadge);
  }
  return drawing.Picture(Between(-Half(), Half(), -ToFloor - 1, ToFloor));
}

void ExitRenderer::AddBar(Drawing& drawing, const Shades& shades) const {
  const Rect bar = Between(-Half() + 3, Half() - 3, -Breadth / 2, Breadth / 2);
  drawing.Box(Between(-Half(), Half(), -ToFloor - 1, ToFloor - 2), 15, Drawing::Ink)
      .Box(Between(-Half(), Half(), -ToFloor - 1, 0), 3, Drawing::Ink)
      .Box(bar, 12, shades.side)
      .Box({bar.x, bar.y, bar.width, bar.height - 5}, 12, shades.rim)
      .Box({bar.x + 2.5f, bar.y + 3.5f, bar.width - 5, bar.height - 9}, 10, shades.face);
}

// Icicles along its outer edge, streaks across it.
void ExitRenderer::AddFrost(Drawing& drawing) const {
  auto point = [&](float along, float out) {
    return fmt::format("{} {}", At(along, out).x, At(along, out).y);
  };
  std::string icicles = "M" + point(Half() - 12, 25) + "L" + point(12 - Half(), 25), streaks;
  // The outline returns along the edge in teeth 14 wide and 5 deep, with tips at 20 and roots at
  // 25.
  for (float along = 19 - Half(); along < Half() - 18; along += 14) {
    icicles += "L" + point(along, 20) + "L" + point(along + 7, 25);
  }
  for (float along = 60 - Half(); along < Half() - 30; along += 70) {
    streaks += "M" + point(along, -22) + "L" + point(along + 14, -22) + "L" + point(along + 34, 24) + "L" +
               point(along + 20, 24) + "Z";
  }
  drawing.Path(streaks, Drawing::White.WithAlpha(0.35f)).Solid(icicles + "Z", Color::Hex(0xdff6ff), 3);
}

void ExitRenderer::AddSymbols(Drawing& drawing, const Shades& shades) const {
  const int badges = _drawn.hasStar + _drawn.hasNext + _drawn.isLocked + _drawn.isFrozen;
  const float from = Margin() - Half(),
              room = 2 * (Half() - Margin()) - static_cast<float>(badges) * BadgeRoom();
  // One symbol for every full 50 units, but at least one and no more than there are cells; the
  // clamp needs a length of 1 or more. A room of 120 on three cells gives two symbols, each 60
  // wide, at scale 0.8 while the gate is not shut.
  const int count = std::clamp(static_cast<int>(room / 50), 1, length);
  const float each = room / static_cast<float>(count);
  const float scale = std::min(_drawn.isShut ? 0.7f : 0.8f, each / 56);
  const bool isOpen = !_drawn.isShut && !_drawn.isLocked && !_drawn.isFrozen;
  auto addChevron = [&](float along, float size) {
    drawing.Begin(At(along) - Vector2{0, 1}, TurnOf(side), size)
        .Line("M-11 6L0 -6L11 6", shades.ink, 7.5f)
        .End();
  };
  auto addBar = [&](float along) {
    drawing.Box(Between(along - 5.5f, along + 5.5f, -20, 29), 5, Drawing::Ink)
        .Box(Between(along - 3, along + 3, -20, 26), 3, Drawing::Steel);
  };

  for (int i = 0; i < count; ++i) {
    const float middle = from + each * (static_cast<float>(i) + 0.5f);
    if (_drawn.isShut) {
      // Where each is 54 or less, the bars of neighbouring symbols fall on the same spot.
      addBar(middle - std::min(27.f, each / 2));
      addBar(middle + std::min(27.f, each / 2));
    } else if (isOpen && i > 0) {
      addChevron(middle - each / 2, std::min(1.f, each / 85));
    }
    shades.AddSymbol(drawing, At(middle, _drawn.isShut ? 8 : 0) - Vector2{0, 2}, scale);
  }
  // A single symbol has no neighbour to put a chevron before, so two small ones flank it. Without
  // badges it sits at 0, from which these offsets count.
  if (isOpen && length == 1 && badges == 0) {
    addChevron(-0.36f * each, each / 140);
    addChevron(0.36f * each, each / 140);
  }
}

Vector2 ExitRenderer::At(float along, float out) const {
  const float away = side == Side::Top || side == Side::Left ? -out : out;
  return side == Side::Left || side == Side::Right ? Vector2{away, along} : Vector2{along, away};
}

Rect ExitRenderer::Between(float from, float to, float inner, float outer) const {
  const Vector2 one = At(from, inner), other = At(to, outer);
  return {std::min(one.x, other.x), std::min(one.y, other.y), std::abs(other.x - one.x),
          std::abs(other.y - one.y)};
}

float ExitRenderer::Margin() const {
  return exit->Configuration().exitHasBlockingLoop ? GatePost : 3;
}

// All badges that the exit begins with must fit beside one symbol.
float ExitRenderer::BadgeRoom() const {
  const ExitConfiguration& record = exit->Configuration();
  // Counted from the configuration rather than from what shows, so that slots keep their size when
  // a badge goes. The 0.88 reserves that share of a badge for the symbol: a free length of 94 with
  // two badges gives 94 / 2.88, about 32.6.
  const int badges =
      record.hasStar + (exit->ColorCount() > 1) + (record.lockCount > 0) + (record.iceCount > 0);
  return std::min(FullBadge, 2 * (Half() - Margin()) / (static_cast<float>(badges) + 0.88f));
}

float ExitRenderer::BadgeAt(int fromEnd) const {
  return Half() - Margin() - BadgeRoom() * (static_cast<float>(fromEnd) + 0.5f);
}

}  // namespace Puzzle::Look
