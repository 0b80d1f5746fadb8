#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Ray.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

class b2Body;
class b2Fixture;
class b2World;

namespace Engine {

using Polygon = std::vector<Vector2>;  // convex

// The bodies and colliders that are switched on, each with its twin in Box2D. Before every step and question
// the twins take over what the game has changed since; after a step the objects follow their bodies.
class PhysicsWorld {
 public:
  PhysicsWorld();
  ~PhysicsWorld();
  static PhysicsWorld& Current();

  void Add(Body& body);
  void Remove(Body& body);
  void Add(BoxCollider& collider);
  void Remove(BoxCollider& collider);

  Vector2 PositionOf(const Body& body);
  void Place(Body& body, Vector2 position);
  void SetTarget(Body& body, Vector2 position);

  void Step(float seconds);
  void Interpolate(float share);

  std::vector<RaycastHit> Raycast(const Ray& ray);
  std::vector<BoxCollider*> Overlapping(const Polygon& area);

 private:
  struct Mover {
    Body* body = nullptr;
    b2Body* twin = nullptr;
    Vector2 shown;                // where we last saw or put the object
    std::uint32_t placeSeen = 0;  // the object's place version then
    std::optional<Vector2> target;
    float stride = 0;           // how far one sub-step may take it towards the target
    std::vector<Vector2> path;  // of the last step; empty while nothing moves
  };
  struct Solid {
    BoxCollider* collider = nullptr;
    b2Fixture* twin = nullptr;  // none for a trigger or a box without area
    Body* owner = nullptr;
    Polygon outline;  // from its owner's object, or from the world's origin
    bool isTrigger = false;
    std::uint32_t placeSeen = 0;
    Vector2 offsetSeen, sizeSeen;
    float edgeSeen = 0;
  };

  Mover* Find(const Body& body);
  void Follow(Mover& mover);
  void Follow(Solid& solid);
  void FollowAll();
  void Show(Mover& mover, Vector2 position);
  Body* OwnerOf(const BoxCollider& collider);
  void Rebuild(Solid& solid);

  int PlanSubSteps(float seconds);
  void Steer(Mover& mover, float seconds, bool sideways);

  std::unique_ptr<b2World> _world;
  b2Body* _walls = nullptr;
  std::vector<std::unique_ptr<Mover>> _movers;
  std::vector<std::unique_ptr<Solid>> _solids;
};

}  // namespace Engine
