/*
 * Colours a floor tile as part of a checkerboard by its place, and fades it to a glow that depends
 * on distance.
 */
#include "puzzle/look/FloorTile.h"

#include <cmath>

#include "engine/motion/Tween.h"

namespace Puzzle::Look {

using Engine::Color;

void FloorTile::OnCreate() {
  const Engine::Vector3 place = Object().LocalPosition();
  color = Color::Hex(std::lround(place.x + place.y) % 2 == 0 ? 0x322859 : 0x2b2350);
}

void FloorTile::Light(float distance, float delay) {
  constexpr Color Bright = Color::Hex(0xc8f6ff), Between = Color::Hex(0x6ea4f8), Dim = Color::Hex(0x5240b4);
  const Color lit =
      distance < 0.5f ? Lerp(Bright, Between, 2 * distance) : Lerp(Between, Dim, 2 * distance - 1);
  // Nearer tiles start sooner: at distance 0.5 without delay, the fade begins after 0.14 seconds.
  Engine::Animate(this, 0.f, 1.f, 0.2f, [this, dark = color, lit](float share) {
    color = Lerp(dark, lit, share);
  }).Delay(delay + 0.28f * distance);
}

}  // namespace Puzzle::Look
