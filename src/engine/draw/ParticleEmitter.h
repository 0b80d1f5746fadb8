#pragma once

#include <vector>

#include "engine/draw/Image.h"
#include "engine/draw/WorldDrawable.h"

namespace Engine {

// Throws small pictures about: confetti, coins, dust. Measures are units of its object; up is its own y axis.
class ParticleEmitter final : public WorldDrawable {
 public:
  struct Range {
    float from = 0, to = 0;
    float Pick() const;
  };
  struct Burst {
    float time = 0;
    int count = 0;
  };
  enum class Shape { Point, Line, Circle, Box };

  std::vector<Image> images;  // one is drawn by lot; none: small round dots
  bool playOnEnable = true;
  bool inWorld = true;       // false: an interface element draws it through DrawInto
  bool staysBehind = false;  // what flies doesn't move along with the emitter
  bool loops = false, unscaledTime = false;
  float duration = 1;
  float rate = 0;  // a second
  std::vector<Burst> bursts;
  Shape shape = Shape::Point;
  Vector2 extent{1, 1};  // of the line, the circle (its radius) or the box
  Range life{0.6f, 1};
  Range speed{1, 2};
  float direction = 90, spread = 360;  // degrees; up, to all sides
  float gravity = 0, drag = 0;
  Range size{0.2f, 0.3f};
  float endSize = 1;                  // share of its size that a particle has at the end
  Color startColor, otherStartColor;  // a colour between the two
  Color endColor{1, 1, 1, 0};         // what it is tinted with at the end
  Range angle, spin;                  // degrees, degrees a second

  void Play();   // from the start
  void Stop();   // nothing new; what flies comes to its end
  void Clear();  // nothing flies any more
  void Emit(int count);
  bool IsAlive() const { return _playing || !_particles.empty(); }
  int Count() const { return int(_particles.size()); }

  // For the interface: `origin` in pixels of the target, `unit` pixels for one of its units.
  void DrawInto(Painter& painter, Vector2 origin, float unit, Color tint = {}) const;

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 protected:
  void Draw(Painter& painter, const Projection& projection) override;
  bool Shows() const override { return inWorld && !_particles.empty(); }

 private:
  struct Particle {
    Vector2 position, speed;
    float size, angle, spin, age, life;
    Color color;
    std::size_t image;
  };
  void Advance(float seconds);
  void StayBehind();  // undoes for the particles what has moved their object
  void DrawAll(Painter& painter, const Projection& projection, Color tint) const;

  std::vector<Particle> _particles;
  bool _playing = false;
  float _time = 0, _owed = 0;
  Matrix _seen;  // where the object was when they were last moved
};

}  // namespace Engine
