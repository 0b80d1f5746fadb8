/*
 * Passes questions and steps on to the run's physics world; only OverlapBox prepares something,
 * the outline of the box asked about.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/PhysicsWorld.h"

namespace Engine {

std::vector<RaycastHit> Physics::Raycast(const Ray& ray) {
  return PhysicsWorld::Current().Raycast(ray);
}

std::vector<BoxCollider*> Physics::OverlapBox(Vector2 center, Vector2 size, float angle) {
  // Stretches a unit square: size (2, 1) at angle 0 puts the corners 1 sideways and 0.5 up or down
  // from `center`.
  Matrix place = Matrix::Place(Vector3(center), {0, 0, angle}, {size.x, size.y, 1});
  Polygon area;
  for (Vector2 corner : {Vector2{-.5f, -.5f}, {.5f, -.5f}, {.5f, .5f}, {-.5f, .5f}}) {
    area.push_back(place.Point(Vector3(corner)).XY());
  }
  return PhysicsWorld::Current().Overlapping(area);
}

void Physics::Step(float seconds) {
  PhysicsWorld::Current().Step(seconds);
}

void Physics::Interpolate(float share) {
  PhysicsWorld::Current().Interpolate(share);
}

}  // namespace Engine
