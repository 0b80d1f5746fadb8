/*
 * Sets up short particle bursts and draws them as a part of the interface. AddBurst puts an
 * EmitterView and a ParticleEmitter on the same object, applies the settings that all kinds share,
 * then those of the kind, and plays the emitter if it is active. The view looks the emitter up on
 * its own object at each draw, so it can't do without one.
 */
#include "kit/Bursts.h"

#include <fmt/format.h>

#include "kit/Colors.h"

namespace Kit {

using namespace Engine;

namespace {

void MakeConfetti(ParticleEmitter& emitter) {
  // One small rounded strip for each colour, drawn from SVG text, so confetti needs no picture
  // files.
  for (const char* color : {"ff4d6a", "ffd54a", "6ee7a8", "5fe0ff", "b495ef", "ffffff"}) {
    emitter.images.push_back(Image::FromSvg(fmt::format(
        "<svg width=\"32\" height=\"20\"><rect width=\"32\" height=\"20\" rx=\"6\" fill=\"#{}\"/></svg>",
        color)));
  }
  // 70 pieces at once and 30 more after 0.12, both within the duration of 0.5 that AddBurst sets.
  emitter.bursts = {{0, 70}, {0.12f, 30}};
  emitter.life = {1.4f, 2.4f};
  emitter.speed = {700, 1900};
  emitter.spread = 130;
  emitter.gravity = 1500;
  emitter.drag = 1.3f;
  emitter.size = {20, 36};
  emitter.endSize = 0.4f;
  emitter.endColor = White;
  emitter.angle = {0, 360};
  emitter.spin = {-420, 420};
}

void MakeCoins(ParticleEmitter& emitter) {
  emitter.images = {Image::Load("icons/coin")};
  emitter.bursts = {{0, 16}};
  emitter.life = {0.7f, 1.1f};
  emitter.speed = {500, 1100};
  emitter.spread = 100;
  emitter.gravity = 2400;
  emitter.size = {44, 72};
  emitter.endSize = 0.3f;
  emitter.endColor = White;
  emitter.angle = {-20, 20};
  emitter.spin = {-160, 160};
}

// Gives no images, unlike the other two, and sets two start colours instead.
void MakePuff(ParticleEmitter& emitter) {
  emitter.bursts = {{0, 22}};
  emitter.shape = ParticleEmitter::Shape::Circle;
  emitter.extent = {30, 30};
  emitter.life = {0.3f, 0.55f};
  emitter.speed = {120, 420};
  emitter.drag = 3;
  emitter.size = {36, 84};
  emitter.endSize = 0.3f;
  emitter.startColor = White;
  emitter.otherStartColor = Color::Hex(0xcfd6ff);
}

}  // namespace

void EmitterView::Draw(const Brush& brush) {
  // The length in pixels of one reference unit, taken between two mapped points so that it holds
  // when the interface is scaled or turned.
  float unit = (brush.ToPixels({1, 0}) - brush.ToPixels({})).Length();
  Need<ParticleEmitter>().DrawInto(brush.painter, brush.ToPixels({}), unit, Color{1, 1, 1, brush.alpha});
}

ParticleEmitter& AddBurst(Parent parent, Burst kind, Vector2 position) {
  // The place has no size: only its position counts, as the point the particles come from.
  auto& view = AddWidget<EmitterView>(parent, "Burst", Place::Center({0, 0}, position));
  auto& emitter = view.Object().Add<ParticleEmitter>();
  emitter.inWorld = false;
  emitter.unscaledTime = true;
  emitter.duration = 0.5f;
  switch (kind) {
    case Burst::Confetti:
      MakeConfetti(emitter);
      break;
    case Burst::Coins:
      MakeCoins(emitter);
      break;
    case Burst::Puff:
      MakePuff(emitter);
      break;
  }
  if (emitter.IsActiveAndEnabled()) {
    emitter.Play();  // it woke before it knew what to throw
  }
  return emitter;
}

}  // namespace Kit
