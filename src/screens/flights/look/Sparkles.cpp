/*
 * Makes emitters for the glitter from one shared base. AddGlitter sets what they have in common,
 * and the public functions then lay timing, shape and size over it, so a value set later wins.
 * None of them starts on being enabled: a caller plays the emitter or sets playOnEnable on the
 * returned reference.
 */
#include "screens/flights/look/Sparkles.h"

#include "kit/Bursts.h"
#include "kit/Colors.h"

namespace Screens::Look {

using namespace Engine;

namespace {

ParticleEmitter& AddGlitter(Kit::Parent parent, const char* picture, Vector2 position) {
  auto& view = AddWidget<Kit::EmitterView>(parent, "Glitter", Place::Center({}, position));
  auto& emitter = view.Add<ParticleEmitter>();
  emitter.images = {Image::Load(picture)};
  emitter.inWorld = emitter.playOnEnable = false;
  // Keeps the glitter moving at its own pace when game time is slowed or halted.
  emitter.unscaledTime = true;
  emitter.startColor = Kit::White;
  emitter.otherStartColor = Color::Hex(0xffd54a);
  emitter.endColor = Kit::White;
  emitter.endSize = 0.05f;
  return emitter;
}

}  // namespace

// Speed and size grow with the reach: 140 gives speeds from 210 to 560 and sizes from 40 to 73.5.
ParticleEmitter& AddSparkles(Kit::Parent parent, int count, float reach, Vector2 position) {
  auto& emitter = AddGlitter(parent, "rewards/twinkle", position);
  emitter.duration = 0.2f;
  emitter.bursts = {{0, count}};
  emitter.life = {0.5f, 0.95f};
  emitter.speed = {reach * 1.5f, reach * 4};
  emitter.drag = 3.5f;
  emitter.size = {30 + reach / 14, 56 + reach / 8};
  return emitter;
}

ParticleEmitter& AddTwinkles(Kit::Parent parent, float radius, Vector2 position) {
  auto& emitter = AddGlitter(parent, "rewards/twinkle", position);
  emitter.loops = true;
  // The rate follows the radius and not the area, so a wide circle is filled more thinly: 36 gives
  // 1, 180 gives 5.
  emitter.rate = radius / 36;
  emitter.shape = ParticleEmitter::Shape::Circle;
  emitter.extent = {radius, radius};
  emitter.life = {0.7f, 1.3f};
  emitter.speed = {10, 50};
  emitter.spread = 60;
  emitter.size = {40, 92};
  return emitter;
}

ParticleEmitter& AddRisingLights(Kit::Parent parent) {
  auto& emitter = AddGlitter(parent, "rewards/glow", {0, -200});
  emitter.loops = true;
  emitter.rate = 6;
  emitter.shape = ParticleEmitter::Shape::Box;
  emitter.extent = {1100, 1600};
  emitter.life = {2.2f, 3.6f};
  emitter.speed = {50, 130};
  emitter.spread = 30;
  emitter.size = {30, 80};
  emitter.endSize = 0.7f;
  emitter.startColor = Color::Hex(0xffe9a8, 0.7f);
  emitter.otherStartColor = Color::Hex(0xb495ef, 0.7f);
  // These lights keep 0.7 of their size to the end, so they have to fade out instead of shrinking
  // away like the stars.
  emitter.endColor = Kit::White.WithAlpha(0);
  return emitter;
}

}  // namespace Screens::Look
