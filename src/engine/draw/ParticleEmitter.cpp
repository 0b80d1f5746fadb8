/*
 * Throws out particles, moves them with each step of time and draws them as tinted images. Play
 * restarts the clock and fires the first bursts; Update passes the time to Advance, which moves
 * and removes the old particles before Emit adds new ones. Positions are kept in the object's own
 * units, so StayBehind has to run before particles are added, moved or drawn in the world.
 */
#include "engine/draw/ParticleEmitter.h"

#include <cmath>
#include <numbers>

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace Engine {
namespace {

// What Emit can't place because of this limit is lost, not made up for later.
constexpr std::size_t MostAtOnce = 2000;

Vector2 Direction(float degrees) {
  float angle = degrees * std::numbers::pi_v<float> / 180;
  return {std::cos(angle), std::sin(angle)};
}

const Image& Dot() {
  static const Image dot =
      Image::FromSvg("<svg width='32' height='32'><circle cx='16' cy='16' r='16' fill='#fff'/></svg>");
  return dot;
}

}  // namespace

float ParticleEmitter::Range::Pick() const {
  return from == to ? from : Random::Range(from, to);
}

void ParticleEmitter::OnEnable() {
  WorldDrawable::OnEnable();
  if (playOnEnable) {
    Play();
  }
}

void ParticleEmitter::OnDisable() {
  WorldDrawable::OnDisable();
  Stop();
  Clear();
}

// Particles still in flight stay. Bursts at time 0 are fired here, because Advance takes only
// those later than the time before its step.
void ParticleEmitter::Play() {
  _playing = true;
  _time = 0;
  _owed = 0;
  for (const Burst& burst : bursts) {
    Emit(burst.time <= 0 ? burst.count : 0);
  }
}

void ParticleEmitter::Stop() {
  _playing = false;
}
void ParticleEmitter::Clear() {
  _particles.clear();
}

void ParticleEmitter::StayBehind() {
  const Matrix& place = Object().WorldMatrix();
  if (staysBehind && !_particles.empty() && place != _seen) {
    // From the old place out to the world and back into the new one: when the object moves 3 to
    // the right, a particle at 1 goes to -2.
    Matrix back = place.Inverse() * _seen;
    for (Particle& particle : _particles) {
      particle.position = back.Point(particle.position).XY();
      particle.speed = back.Direction(particle.speed).XY();
    }
  }
  // Noted even when nothing flies, so an earlier move isn't applied to the next particles.
  _seen = place;
}

void ParticleEmitter::Emit(int count) {
  StayBehind();
  for (int i = 0; i < count && _particles.size() < MostAtOnce; ++i) {
    Vector2 place;
    if (shape == Shape::Line) {
      place = {(Random::Value() - 0.5f) * extent.x, 0};
    } else if (shape == Shape::Box) {
      place = {(Random::Value() - 0.5f) * extent.x, (Random::Value() - 0.5f) * extent.y};
    } else if (shape == Shape::Circle) {
      // The root spreads them evenly over the surface: half the radius holds a quarter of them.
      place = Direction(Random::Range(0.f, 360.f)) * (std::sqrt(Random::Value()) * extent.x);
    }
    // The spread is centred: 60 around 90 gives 60 to 120.
    Vector2 heading = Direction(direction + (Random::Value() - 0.5f) * spread);
    _particles.push_back({place, heading * speed.Pick(), size.Pick(), angle.Pick(), spin.Pick(), 0,
                          std::max(0.01f, life.Pick()), Lerp(startColor, otherStartColor, Random::Value()),
                          images.empty() ? 0 : std::size_t(Random::Range(0, int(images.size())))});
  }
}

void ParticleEmitter::Update() {
  Advance(unscaledTime ? Time::UnscaledDelta() : Time::Delta());
}

void ParticleEmitter::Advance(float seconds) {
  StayBehind();
  for (Particle& particle : _particles) {
    particle.age += seconds;
    particle.speed.y -= gravity * seconds;
    // A strong drag in a long step stops the particle instead of turning it round.
    particle.speed = particle.speed * std::max(0.f, 1 - drag * seconds);
    particle.position += particle.speed * seconds;
    particle.angle += particle.spin * seconds;
  }
  std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.life; });
  if (!_playing) {
    return;
  }
  float before = _time;
  _time += seconds;
  for (const Burst& burst : bursts) {
    // The start is left out and the end included, so a burst on the border of two steps fires
    // once.
    Emit(burst.time > before && burst.time <= _time ? burst.count : 0);
  }
  // Fractions are carried over: a rate of 10 and steps of 0.25 owe 2.5, so 2 come now and 3 next
  // time. Time past the duration earns nothing.
  _owed += rate * std::min(seconds, std::max(0.f, duration - before));
  Emit(int(_owed));
  _owed -= std::floor(_owed);
  if (_time >= duration) {
    if (loops) {
      Play();
    } else {
      _playing = false;
    }
  }
}

void ParticleEmitter::DrawAll(Painter& painter, const Projection& projection, Color tint) const {
  for (const Particle& particle : _particles) {
    // The list may have become shorter since the particle chose its image.
    const Image& image = images.empty() ? Dot() : images[std::min(particle.image, images.size() - 1)];
    float share = particle.age / particle.life;
    float width = particle.size * Lerp(1.f, endSize, share);
    float height = width * image.Size().y / image.Size().x;
    Vector2 x = Direction(particle.angle), y{-x.y, x.x};
    auto turned = [&](Vector2 axis) { return projection.right * axis.x + projection.up * axis.y; };
    Vector2 right = turned(x) * width, up = turned(y) * height;
    // From the centre half a width left and half a height up, to the top left corner.
    Vector2 corner = projection.Point(particle.position) - right * 0.5f + up * 0.5f;
    Color fade = Lerp(Color{}, endColor, share);
    painter.Draw(image, {corner, right, -up}, particle.color * fade * tint);
  }
}

void ParticleEmitter::Draw(Painter& painter, const Projection& projection) {
  StayBehind();
  DrawAll(painter, projection, {});
}

void ParticleEmitter::DrawInto(Painter& painter, Vector2 origin, float unit, Color tint) const {
  // Up is a negative y here, since pixels count downwards.
  DrawAll(painter, {origin, {unit, 0}, {0, -unit}, 0}, tint);
}

}  // namespace Engine
