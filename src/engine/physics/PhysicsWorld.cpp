/*
 * Keeps a Box2D body for each enabled Body and a fixture for each solid collider, and carries
 * changes both ways. Step, Raycast and Overlapping begin with FollowAll, which updates only what
 * differs from the versions and fields seen last. Step then steers bodies towards their targets in
 * sub-steps, records the path taken and puts the objects at its end; Interpolate later shows them
 * along that path. Questions test the stored outlines instead of asking Box2D, so triggers, which
 * have no fixture, are found too.
 */
#include "engine/physics/PhysicsWorld.h"

#include <box2d/box2d.h>

#include "engine/base/Run.h"
#include "engine/objects/SceneObject.h"

namespace Engine {
namespace {

constexpr float LongestStride = 0.2f;  // of a body within one sub-step; far below the size of a cell
constexpr int MostSubSteps = 100;
constexpr float SmallestSide = 0.02f;  // below it a box can't be solid

b2Vec2 ToBox2D(Vector2 v) {
  return {v.x, v.y};
}
Vector2 FromBox2D(const b2Vec2& v) {
  return {v.x, v.y};
}
float Cross(Vector2 a, Vector2 b) {
  return a.x * b.y - a.y * b.x;
}

Vector2 PlaceOf(const SceneObject& object) {
  return object.Position().XY();
}

// In the picture plane, from `origin`; empty when the box is too thin to be solid.
Polygon OutlineOf(const BoxCollider& collider, Vector2 origin) {
  const Matrix& place = collider.Object().WorldMatrix();
  Vector2 right = place.right.XY() * std::abs(collider.size.x);
  Vector2 up = place.up.XY() * std::abs(collider.size.y);
  // Both sides can be long enough and still lie nearly parallel in the picture plane when the
  // object is tilted, so the area is checked too.
  float area = std::abs(Cross(right, up));
  if (right.Length() < SmallestSide || up.Length() < SmallestSide || area < SmallestSide * SmallestSide) {
    return {};
  }
  float x = std::abs(collider.size.x) / 2, y = std::abs(collider.size.y) / 2;
  // The cap leaves a bit of each side even for a huge radius. With size (2, 1) the half sides are
  // 1 and 0.5, so a radius of 3 becomes 0.475, while 0.1 stays as it is.
  float cut = std::clamp(collider.edgeRadius, 0.f, std::min(x, y) * 0.95f);
  Polygon outline;
  if (cut > 0) {
    outline = {{x - cut, -y}, {x, cut - y},  {x, y - cut},  {x - cut, y},
               {cut - x, y},  {-x, y - cut}, {-x, cut - y}, {cut - x, -y}};
  } else {
    outline = {{x, -y}, {x, y}, {-x, y}, {-x, -y}};
  }
  for (Vector2& corner : outline) {
    corner = place.Point(Vector3(corner + collider.offset)).XY() - origin;
  }
  return outline;
}

bool NearlyEqual(const Polygon& a, const Polygon& b) {
  return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                    [](Vector2 p, Vector2 q) { return std::abs(p.x - q.x) + std::abs(p.y - q.y) < 1e-4f; });
}

// Whether a side of `a` parts the two convex polygons. Touching ones count as apart.
bool HasPartingSide(const Polygon& a, const Polygon& b) {
  // Projects both polygons on the normal of each side of `a`; ranges that don't overlap prove them
  // apart. Squares from 0 to 1 and from 1 to 2 give 1 <= 1, hence apart. Both need at least one
  // corner, since `reach` reads the first.
  for (std::size_t i = 0; i < a.size(); ++i) {
    Vector2 side = a[(i + 1) % a.size()] - a[i];
    Vector2 normal{side.y, -side.x};
    auto reach = [&](const Polygon& polygon) {
      auto [low, high] = std::pair(normal.Dot(polygon[0]), normal.Dot(polygon[0]));
      for (Vector2 corner : polygon) {
        low = std::min(low, normal.Dot(corner));
        high = std::max(high, normal.Dot(corner));
      }
      return std::pair(low, high);
    };
    auto [lowA, highA] = reach(a);
    auto [lowB, highB] = reach(b);
    if (highA <= lowB || highB <= lowA) {
      return true;
    }
  }
  return false;
}

bool Overlap(const Polygon& a, const Polygon& b) {
  return !HasPartingSide(a, b) && !HasPartingSide(b, a);
}

// Inside means not being left of one side and right of another, so the winding doesn't matter; a
// mirrored object reverses it. A point on a side counts as inside.
bool Contains(const Polygon& polygon, Vector2 point) {
  bool left = false, right = false;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    float turn = Cross(polygon[(i + 1) % polygon.size()] - polygon[i], point - polygon[i]);
    left |= turn > 0;
    right |= turn < 0;
  }
  return !polygon.empty() && !(left && right);
}

bool IsTouching(const b2Body& body) {
  for (const b2ContactEdge* edge = body.GetContactList(); edge; edge = edge->next) {
    if (edge->contact->IsTouching()) {
      return true;
    }
  }
  return false;
}

}  // namespace

// No gravity, and bodies don't fall asleep by themselves: Step decides who rests. The walls' body
// is static by default and stays at the origin, from which the outlines of colliders without an
// owner are measured.
PhysicsWorld::PhysicsWorld() : _world(std::make_unique<b2World>(b2Vec2(0, 0))) {
  _world->SetAllowSleeping(false);
  b2BodyDef walls;
  _walls = _world->CreateBody(&walls);
}

PhysicsWorld::~PhysicsWorld() = default;

PhysicsWorld& PhysicsWorld::Current() {
  static RunLocal<PhysicsWorld> world;
  return *world;
}

// --- what takes part ---

void PhysicsWorld::Add(Body& body) {
  b2BodyDef definition;
  definition.type = body.isKinematic ? b2_kinematicBody : b2_dynamicBody;
  definition.fixedRotation = true;
  definition.bullet = true;
  auto mover = std::make_unique<Mover>();
  mover->body = &body;
  mover->shown = PlaceOf(body.Object());
  mover->placeSeen = body.Object().PlaceVersion();
  definition.position = ToBox2D(mover->shown);
  mover->twin = _world->CreateBody(&definition);
  _movers.push_back(std::move(mover));
}

void PhysicsWorld::Remove(Body& body) {
  Mover* mover = Find(body);
  if (!mover) {
    return;
  }
  // Destroying the Box2D body destroys its fixtures as well, so the pointers to them must not
  // outlive it. With the outline cleared, the next Follow builds a solid collider anew under
  // whatever owner it finds then.
  for (auto& solid : _solids) {
    if (solid->owner == &body) {
      solid->twin = nullptr;
      solid->owner = nullptr;
      solid->placeSeen = 0;
      solid->outline.clear();
    }
  }
  _world->DestroyBody(mover->twin);
  std::erase_if(_movers, [&](auto& other) { return other.get() == mover; });
}

void PhysicsWorld::Add(BoxCollider& collider) {
  auto solid = std::make_unique<Solid>();
  solid->collider = &collider;
  _solids.push_back(std::move(solid));
}

void PhysicsWorld::Remove(BoxCollider& collider) {
  std::erase_if(_solids, [&](auto& solid) {
    if (solid->collider != &collider) {
      return false;
    }
    if (solid->twin) {
      solid->twin->GetBody()->DestroyFixture(solid->twin);
    }
    return true;
  });
}

PhysicsWorld::Mover* PhysicsWorld::Find(const Body& body) {
  auto found =
      std::find_if(_movers.begin(), _movers.end(), [&](auto& mover) { return mover->body == &body; });
  return found == _movers.end() ? nullptr : found->get();
}

// --- the game's changes ---

void PhysicsWorld::Follow(Mover& mover) {
  SceneObject& object = mover.body->Object();
  Vector2 place = mover.shown;
  // Show records the version it leaves behind, so a different one means that something else moved
  // the object.
  if (mover.placeSeen != object.PlaceVersion()) {
    place = PlaceOf(object);
    mover.placeSeen = object.PlaceVersion();
  }
  b2BodyType type = mover.body->isKinematic ? b2_kinematicBody : b2_dynamicBody;
  // A body that turns kinematic stays where it is shown, which between two steps can lie behind
  // its twin. The twin is pulled back there, and path, target and speed are dropped.
  bool comesToRest = type == b2_kinematicBody && mover.twin->GetType() != type;
  if (mover.twin->GetType() != type) {
    mover.twin->SetType(type);
  }
  if (place != mover.shown || comesToRest) {
    mover.shown = place;
    mover.path.clear();
    mover.target.reset();
    mover.twin->SetLinearVelocity({0, 0});
    mover.twin->SetTransform(ToBox2D(place), 0);
  }
}

Body* PhysicsWorld::OwnerOf(const BoxCollider& collider) {
  for (SceneObject* object = &collider.Object(); object; object = object->Parent()) {
    Body* body = object->Get<Body>();
    // A disabled body has no mover and is passed over; the search goes on further up.
    if (body && Find(*body)) {
      return body;
    }
  }
  return nullptr;
}

void PhysicsWorld::Follow(Solid& solid) {
  const BoxCollider& box = *solid.collider;
  Body* owner = OwnerOf(box);
  std::uint32_t place = box.Object().PlaceVersion();
  if (solid.owner == owner && solid.placeSeen == place && solid.offsetSeen == box.offset &&
      solid.sizeSeen == box.size && solid.edgeSeen == box.edgeRadius && solid.isTrigger == box.isTrigger) {
    return;
  }
  solid.placeSeen = place;
  solid.offsetSeen = box.offset;
  solid.sizeSeen = box.size;
  solid.edgeSeen = box.edgeRadius;

  Polygon outline = OutlineOf(box, owner ? PlaceOf(owner->Object()) : Vector2());
  // When a body moves, the places of its colliders change but their outlines seen from it don't,
  // so the fixtures and their contacts are kept. Only a changed shape, owner or trigger flag leads
  // to a rebuild.
  if (owner != solid.owner || solid.isTrigger != box.isTrigger || !NearlyEqual(outline, solid.outline)) {
    solid.isTrigger = box.isTrigger;
    solid.owner = owner;
    solid.outline = std::move(outline);
    Rebuild(solid);
  }
}

void PhysicsWorld::Rebuild(Solid& solid) {
  if (solid.twin) {
    solid.twin->GetBody()->DestroyFixture(solid.twin);
    solid.twin = nullptr;
  }
  if (solid.outline.empty() || solid.isTrigger) {
    return;
  }
  std::vector<b2Vec2> corners;
  std::transform(solid.outline.begin(), solid.outline.end(), std::back_inserter(corners), ToBox2D);
  b2PolygonShape shape;
  shape.Set(corners.data(), static_cast<int>(corners.size()));
  b2FixtureDef definition;
  definition.shape = &shape;
  definition.density = 1;
  definition.friction = 0;
  definition.restitution = 0;
  b2Body* twin = solid.owner ? Find(*solid.owner)->twin : _walls;
  solid.twin = twin->CreateFixture(&definition);
}

void PhysicsWorld::FollowAll() {
  for (auto& mover : _movers) {
    Follow(*mover);
  }
  for (auto& solid : _solids) {
    Follow(*solid);
  }
}

Vector2 PhysicsWorld::PositionOf(const Body& body) {
  Mover* mover = Find(body);
  if (!mover) {
    return PlaceOf(body.Object());
  }
  // Takes over a move by the game first. Without one, the twin may stand ahead of the shown
  // object, at the end of the last step.
  Follow(*mover);
  return FromBox2D(mover->twin->GetPosition());
}

void PhysicsWorld::Place(Body& body, Vector2 position) {
  SceneObject& object = body.Object();
  object.SetPosition(Vector3(position, object.Position().z));
  if (Mover* mover = Find(body)) {
    Follow(*mover);
    // Needed even after Follow, which leaves the twin alone when the object was already shown at
    // this position while the twin stood further on.
    mover->path.clear();
    mover->twin->SetTransform(ToBox2D(mover->shown), 0);
  }
}

void PhysicsWorld::SetTarget(Body& body, Vector2 position) {
  if (Mover* mover = Find(body)) {
    Follow(*mover);
    mover->target = position;
  }
}

// --- a step ---

void PhysicsWorld::Step(float seconds) {
  if (seconds <= 0) {
    return;
  }
  FollowAll();
  int steps = PlanSubSteps(seconds);
  for (auto& mover : _movers) {
    mover->path.assign(1, FromBox2D(mover->twin->GetPosition()));
    bool rests =
        mover->body->isKinematic && !mover->target && mover->twin->GetLinearVelocity() == b2Vec2(0, 0);
    mover->twin->SetAwake(!rests);  // what rests costs next to nothing
  }
  // With 0.02 seconds and 5 sub-steps each half lasts 0.002 seconds. Bodies with a target are
  // steered anew before each half, from wherever the last one left them.
  for (int i = 0; i < steps; ++i) {
    for (bool sideways : {true, false}) {
      for (auto& mover : _movers) {
        Steer(*mover, seconds / steps / 2, sideways);
      }
      _world->Step(seconds / steps / 2, 8, 3);
    }
    for (auto& mover : _movers) {
      mover->path.push_back(FromBox2D(mover->twin->GetPosition()));
    }
  }
  // The steered speed only served to reach the target and ends with the step, whether it got there
  // or not. Bodies without a target keep theirs.
  for (auto& mover : _movers) {
    if (mover->target) {
      mover->twin->SetLinearVelocity({0, 0});
      mover->target.reset();
    }
    Show(*mover, mover->path.back());
  }
}

int PhysicsWorld::PlanSubSteps(float seconds) {
  float longest = 0;
  for (auto& mover : _movers) {
    Vector2 way = mover->target ? *mover->target - FromBox2D(mover->twin->GetPosition())
                                : FromBox2D(mover->twin->GetLinearVelocity()) * seconds;
    mover->stride = way.Length();
    longest = std::max(longest, mover->stride);
  }
  // The longest way sets the count for all bodies: 0.9 makes 4.5, rounded up to 5, and a stride of
  // 0.18. Beyond 20 units the cap of 100 holds and strides grow past LongestStride.
  int steps = static_cast<int>(std::ceil(std::min<float>(longest / LongestStride, MostSubSteps)));
  steps = std::max(steps, 1);
  for (auto& mover : _movers) {
    mover->stride /= steps;
  }
  return steps;
}

// Half a sub-step. What touches something moves sideways first, then up or down: pulled aslant, it would be
// pressed into the small gaps between its neighbours and catch there.
void PhysicsWorld::Steer(Mover& mover, float seconds, bool sideways) {
  if (!mover.target) {
    return;
  }
  Vector2 way = *mover.target - FromBox2D(mover.twin->GetPosition());
  // A free body goes straight, half a stride per half. A touching one spends each half on one
  // axis, with up to a whole stride: at a stride of 0.18, a way of (0.5, 0.1) becomes 0.18
  // sideways, then 0.1 up.
  if (IsTouching(*mover.twin)) {
    float most = mover.stride;
    way = sideways ? Vector2{std::clamp(way.x, -most, most), 0} : Vector2{0, std::clamp(way.y, -most, most)};
  } else if (float length = way.Length(); length > mover.stride / 2) {
    way = way * (mover.stride / 2 / length);
  }
  mover.twin->SetLinearVelocity(ToBox2D(way / seconds));
}

void PhysicsWorld::Show(Mover& mover, Vector2 position) {
  if (position == mover.shown) {
    return;
  }
  SceneObject& object = mover.body->Object();
  object.SetPosition(Vector3(position, object.Position().z));
  mover.shown = PlaceOf(object);
  mover.placeSeen = object.PlaceVersion();
}

// Along the way that was really taken: the straight line could cut a corner.
void PhysicsWorld::Interpolate(float share) {
  for (auto& mover : _movers) {
    if (mover->path.size() < 2) {
      continue;
    }
    Follow(*mover);
    if (mover->path.empty()) {
      continue;
    }
    float along = Clamp01(share) * static_cast<float>(mover->path.size() - 1);
    // With 5 points and a share of 0.6, `along` is 2.4: 0.4 of the way from point 2 to point 3. A
    // share of 1 gives 4, held at 3 so that `from + 1` stays inside the path.
    std::size_t from = std::min(static_cast<std::size_t>(along), mover->path.size() - 2);
    Show(*mover, Lerp(mover->path[from], mover->path[from + 1], along - static_cast<float>(from)));
  }
}

// --- questions ---

std::vector<RaycastHit> PhysicsWorld::Raycast(const Ray& ray) {
  FollowAll();
  std::vector<RaycastHit> hits;
  // Such a ray crosses no plane of constant depth, and the division below would be by zero.
  if (ray.direction.z == 0) {
    return hits;
  }
  for (auto& solid : _solids) {
    float share = (solid->collider->Object().Position().z - ray.origin.z) / ray.direction.z;
    Vector3 point = ray.At(share);
    Vector2 origin = solid->owner ? PlaceOf(solid->owner->Object()) : Vector2();
    // `share` counts lengths of the direction, and a negative one lies behind the origin. From
    // depth -10 with a direction of 2 in z, a collider at depth 0 gives 5.
    if (share >= 0 && Contains(solid->outline, point.XY() - origin)) {
      hits.push_back({solid->collider, point, share * ray.direction.Length()});
    }
  }
  std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.distance < b.distance; });
  return hits;
}

std::vector<BoxCollider*> PhysicsWorld::Overlapping(const Polygon& area) {
  FollowAll();
  std::vector<BoxCollider*> found;
  for (auto& solid : _solids) {
    Polygon outline = solid->outline;
    Vector2 origin = solid->owner ? PlaceOf(solid->owner->Object()) : Vector2();
    for (Vector2& corner : outline) {
      corner += origin;
    }
    if (!outline.empty() && Overlap(outline, area)) {
      found.push_back(solid->collider);
    }
  }
  return found;
}

}  // namespace Engine
