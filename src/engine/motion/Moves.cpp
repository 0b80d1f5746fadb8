/*
 * Builds the tweens that move, turn and scale scene objects. Most functions choose a Property,
 * wrap it as getter and setter in Whole or OneAxis and hand that track to MakeTween; Jump,
 * MoveAlong and RotateShortWay add a `way` that computes the values in between. Shakes and punches
 * go through Swing, which writes offsets into a Trembling record shared by the swings of one
 * object and property, so that they add up around one place of rest.
 */
#include "engine/motion/Moves.h"

#include <cmath>
#include <memory>
#include <numbers>
#include <optional>

#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/motion/Path.h"
#include "engine/objects/SceneObject.h"

namespace Engine {
namespace {

using Getter = Vector3 (*)(const SceneObject&);
using Setter = void (*)(SceneObject&, Vector3);

// One of the vectors that place an object.
struct Property {
  Getter get;
  Setter set;
};

const Property Position{[](const SceneObject& o) { return o.Position(); },
                        [](SceneObject& o, Vector3 v) { o.SetPosition(v); }};
const Property LocalPosition{[](const SceneObject& o) { return o.LocalPosition(); },
                             [](SceneObject& o, Vector3 v) { o.SetLocalPosition(v); }};
const Property Angles{[](const SceneObject& o) { return o.LocalAngles(); },
                      [](SceneObject& o, Vector3 v) { o.SetLocalAngles(v); }};
const Property Size{[](const SceneObject& o) { return o.LocalScale(); },
                    [](SceneObject& o, Vector3 v) { o.SetLocalScale(v); }};

// The tween ends with its object, so the plain pointer is never used after it.
TweenTrack Whole(SceneObject& object, const Property& property) {
  SceneObject* o = &object;
  return {object, [o, get = property.get] { return TweenValue(get(*o)); },
          [o, set = property.set](const TweenValue& value) { set(*o, value.As<Vector3>()); }, nullptr};
}

Tween OneAxis(SceneObject& object, const Property& property, float Vector3::*axis, float to, float seconds) {
  SceneObject* o = &object;
  // The tween keeps this address, so `property` must outlive it, as the constants above do.
  const Property* p = &property;
  auto set = [o, p, axis](const TweenValue& value) {
    // Reads the whole vector afresh at every step and changes one axis, so MoveX and MoveY can run
    // together without undoing each other.
    Vector3 all = p->get(*o);
    all.*axis = value.As<float>();
    p->set(*o, all);
  };
  return MakeTween({object, [o, p, axis] { return TweenValue(p->get(*o).*axis); }, set, nullptr}, to,
                   seconds);
}

// An object that trembles: several motions at once share its place of rest.
struct Trembling {
  LifeRef object;
  const Property* property = nullptr;
  Vector3 rest, shown, offset;
  bool begun = false;

  // Takes the change of one motion's offset, not the offset itself, so that overlapping motions
  // sum: offsets of 2 and -1 show the object at rest + 1.
  void Add(SceneObject& to, Vector3 change) {
    Vector3 now = property->get(to);
    if (!begun || now != shown) {  // something else has moved it: it rests there now
      rest = now;
      begun = true;
    }
    offset += change;
    property->set(to, rest + offset);
    // Read back rather than computed: a value that comes back slightly different from the one set
    // would otherwise look like a move from outside at the next call.
    shown = property->get(to);
  }
};

std::shared_ptr<Trembling> TremblingOf(SceneObject& object, const Property& property) {
  // Weak pointers, so that a record lasts only as long as a swing holds it. Expired ones are
  // erased first, which is why the result of lock() is used below without a check.
  static RunLocal<std::vector<std::weak_ptr<Trembling>>> all;
  std::erase_if(*all, [](const auto& one) { return one.expired(); });
  for (const auto& one : *all) {
    auto trembling = one.lock();
    if (trembling->object.Get() == object.GetLife() && trembling->property == &property) {
      return trembling;
    }
  }
  auto trembling = std::make_shared<Trembling>(Trembling{LifeOf(&object), &property});
  all->push_back(trembling);
  return trembling;
}

// Swings from each offset to the next, from rest to rest.
Tween Swing(SceneObject& object, const Property& property, std::vector<Vector3> offsets, float seconds) {
  // Zero offsets at both ends make the motion start and finish at rest.
  offsets.insert(offsets.begin(), Vector3());
  offsets.emplace_back();
  SceneObject* o = &object;
  auto trembling = TremblingOf(object, property);
  auto mine = std::make_shared<Vector3>();
  auto swing = [o, trembling, mine](Vector3 offset) {
    // `mine` is what this swing has put into the shared offset so far; only the difference is
    // passed on.
    trembling->Add(*o, offset - *mine);
    *mine = offset;
  };
  auto way = [offsets = std::move(offsets)](const TweenValue&, const TweenValue&, double share) {
    // With 4 offsets there are 3 pieces: share 0.5 gives position 1.5, so piece 1 and part 0.5. At
    // share 1 the minimum keeps piece at 2 with part 1, where piece + 1 is still a valid index.
    double position = std::clamp(share, 0.0, 1.0) * static_cast<double>(offsets.size() - 1);
    auto piece = std::min(static_cast<std::size_t>(position), offsets.size() - 2);
    double part = position - static_cast<double>(piece);
    return TweenValue(
        Lerp(offsets[piece], offsets[piece + 1], static_cast<float>(part * part * (3 - 2 * part))));
  };
  // Start and goal are both zero because `way` ignores them and takes its values from the offsets.
  Tween tween = MakeTween({object, [] { return TweenValue(Vector3()); },
                           [swing](const TweenValue& value) { swing(value.As<Vector3>()); }, way},
                          Vector3(), seconds);
  // Linear, so that all pieces last equally long; each already slows down at its ends through the
  // cubic in `way`. On a kill in mid-swing only this motion's own part is taken out, and other
  // swings on the object keep theirs.
  return tween.Ease(Ease::Linear).OnKill(&object, [swing, mine] {
    if (*mine != Vector3()) {
      swing({});  // cut short: back to rest
    }
  });
}

int Swings(float seconds, int vibrato) {
  // Counts pieces, not offsets: 0.5 seconds at 10 a second make 5 pieces, for which the callers
  // create 4 offsets. At least 2, so that there is one offset to swing to.
  return std::max(static_cast<int>(std::lround(seconds * static_cast<float>(vibrato))), 2);
}

Tween Shake(SceneObject& object, const Property& property, float seconds, Vector3 strength, Shaking how) {
  std::vector<Vector3> offsets;
  int swings = Swings(seconds, how.vibrato);
  float side = 1;
  for (int i = 0; i + 1 < swings; ++i) {
    // With 5 swings the offsets shrink as 1, 0.8, 0.6, 0.4, and the last piece leads back to rest.
    float share = how.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(swings) : 1;
    // In degrees, turned into radians. At 0 all three cosines are 1, which leaves a straight swing
    // along `strength`.
    float stray = Random::Range(-how.randomness, how.randomness) * std::numbers::pi_v<float> / 180;
    // Each axis keeps to its own strength while the direction turns.
    Vector3 direction{std::cos(stray), std::cos(stray * 1.7f), std::cos(stray * 2.3f)};
    offsets.push_back(strength * direction * (side * share));
    side = -side;
  }
  return Swing(object, property, std::move(offsets), seconds);
}

}  // namespace

Tween Move(SceneObject& object, Vector3 to, float seconds) {
  return MakeTween(Whole(object, Position), to, seconds);
}
Tween MoveX(SceneObject& object, float to, float seconds) {
  return OneAxis(object, Position, &Vector3::x, to, seconds);
}
Tween MoveY(SceneObject& object, float to, float seconds) {
  return OneAxis(object, Position, &Vector3::y, to, seconds);
}
Tween MoveZ(SceneObject& object, float to, float seconds) {
  return OneAxis(object, Position, &Vector3::z, to, seconds);
}
Tween MoveLocal(SceneObject& object, Vector3 to, float seconds) {
  return MakeTween(Whole(object, LocalPosition), to, seconds);
}
Tween MoveLocalX(SceneObject& object, float to, float seconds) {
  return OneAxis(object, LocalPosition, &Vector3::x, to, seconds);
}
Tween MoveLocalY(SceneObject& object, float to, float seconds) {
  return OneAxis(object, LocalPosition, &Vector3::y, to, seconds);
}

Tween Jump(SceneObject& object, Vector3 to, float height, int jumps, float seconds) {
  TweenTrack track = Whole(object, Position);
  track.way = [height, jumps = std::max(jumps, 1)](const TweenValue& from, const TweenValue& end,
                                                   double share) {
    TweenValue value = from.Towards(end, share);
    // `arc` runs from 0 to 1 within each hop, and 4 * arc * (1 - arc) is 0 at its ends and 1 in
    // the middle. With 2 jumps, share 0.25 gives arc 0.5, the full height; at share 1 arc is 0
    // again, so the object lands on its goal.
    double arc = share * jumps - std::floor(share * jumps);
    value.numbers[1] += height * 4 * arc * (1 - arc);
    return value;
  };
  return MakeTween(std::move(track), to, seconds);
}

Tween MoveAlong(SceneObject& object, std::vector<Vector3> points, float seconds) {
  if (points.empty()) {
    throw ArgumentError("A path needs at least one point.");
  }
  Vector3 last = points.back();
  TweenTrack track = Whole(object, Position);
  track.way = [points = std::move(points), path = std::optional<Path>()](
                  const TweenValue& from, const TweenValue& to, double share) mutable {
    // Built at the first call and kept, because the starting point comes only with `from`.
    if (!path) {
      // If the last point is (3, 0, 0) but the tween's goal is (5, 0, 0), every point moves by (2,
      // 0, 0).
      Vector3 start = from.As<Vector3>(),
              shift = to.As<Vector3>() - points.back();  // not none for a relative path
      std::vector<Vector3> all{start};
      for (Vector3 point : points) {
        all.push_back(point + shift);
      }
      path.emplace(std::move(all));
    }
    return TweenValue(path->At(share));
  };
  return MakeTween(std::move(track), last, seconds);
}

Tween Scale(SceneObject& object, float to, float seconds) {
  return Scale(object, Vector3(to, to, to), seconds);
}
Tween Scale(SceneObject& object, Vector3 to, float seconds) {
  return MakeTween(Whole(object, Size), to, seconds);
}
Tween ScaleX(SceneObject& object, float to, float seconds) {
  return OneAxis(object, Size, &Vector3::x, to, seconds);
}

Tween Rotate(SceneObject& object, float to, float seconds) {
  return OneAxis(object, Angles, &Vector3::z, to, seconds);
}
Tween Rotate(SceneObject& object, Vector3 to, float seconds) {
  return MakeTween(Whole(object, Angles), to, seconds);
}
Tween RotateShortWay(SceneObject& object, float to, float seconds) {
  TweenTrack track = Whole(object, Angles);
  track.way = [](const TweenValue& from, const TweenValue& end, double share) {
    // Ends on exactly the numbers asked for; the sum below may end a full turn away from them.
    if (share == 1) {
      return end;
    }
    TweenValue value = from;
    for (int i = 0; i < 3; ++i) {
      // The remainder lies between -180 and 180: from 350 to 10 it is 20, so the angle climbs
      // towards 370 instead of falling by 340.
      value.numbers[i] += std::remainder(end.numbers[i] - from.numbers[i], 360) * share;
    }
    return value;
  };
  // The track covers all three angles, so x and y get the values they have at this call as their
  // goal.
  Vector3 angles = object.LocalAngles();
  return MakeTween(std::move(track), Vector3(angles.x, angles.y, to), seconds);
}

Tween ShakePosition(SceneObject& object, float seconds, Vector3 strength, Shaking how) {
  return Shake(object, LocalPosition, seconds, strength, how);
}

Tween PunchScale(SceneObject& object, Vector3 blow, float seconds, int vibrato, float elasticity) {
  std::vector<Vector3> offsets;
  int swings = Swings(seconds, vibrato);
  for (int i = 0; i + 1 < swings; ++i) {
    float share = 1 - static_cast<float>(i) / static_cast<float>(swings);
    // Odd swings go the other way, scaled by `elasticity`: with 5 swings and 0.5 the factors are
    // 1, -0.4, 0.6, -0.2. At 0 the object returns to its place without passing it.
    offsets.push_back(blow * (i % 2 == 0 ? share : -share * elasticity));
  }
  return Swing(object, Size, std::move(offsets), seconds);
}

}  // namespace Engine
