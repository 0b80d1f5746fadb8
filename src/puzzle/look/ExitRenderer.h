#pragma once

#include "puzzle/elements/Exit.h"
#include "puzzle/look/Drawing.h"
#include "puzzle/look/RepaintingRenderer.h"

namespace Puzzle::Look {

struct Shades;

struct ExitFacts {
  Engine::Color color;
  bool hasStar = false, hasNext = false, isLocked = false, isFrozen = false, hasGate = false, isShut = false;

  bool operator==(const ExitFacts&) const = default;
};

// The bar of an exit in the tray's rim: its colour's symbols, chevrons while it can be passed, bars while its
// gate is shut. Badges line up at its far end; the symbols take the room that they leave.
class ExitRenderer final : public RepaintingRenderer<ExitFacts> {
 public:
  static constexpr float Breadth = 54, ToFloor = 33;  // in units; the second from its middle

  Engine::Ref<RUV::Core::GridElements::Exit> exit;
  int length = 1;
  Engine::Side side{};

  void OnStart() override;

 protected:
  Engine::Color Tint() const override { return Engine::Color{1, 1, 1, color.a}; }

 private:
  ExitFacts Wanted() const override;
  Engine::Image Paint() const override;
  void AddBar(Drawing& drawing, const Shades& shades) const;
  void AddFrost(Drawing& drawing) const;
  void AddSymbols(Drawing& drawing, const Shades& shades) const;

  // `along`: from its middle, to the right or downwards. `out`: from its middle, away from the floor.
  Engine::Vector2 At(float along, float out = 0) const;
  Engine::Rect Between(float from, float to, float inner, float outer) const;
  float Half() const { return static_cast<float>(length) * Drawing::Cell / 2; }
  float Margin() const;
  float BadgeRoom() const;
  float BadgeAt(int fromEnd) const;
};

}  // namespace Puzzle::Look
