/*
 * Enlists the body with the physics world while it is enabled and passes its position calls on;
 * Remove comes before Component::OnDisable, mirroring the order in OnEnable.
 */
#include "engine/physics/Body.h"

#include "engine/physics/PhysicsWorld.h"

namespace Engine {

void Body::OnEnable() {
  Component::OnEnable();
  PhysicsWorld::Current().Add(*this);
}

void Body::OnDisable() {
  PhysicsWorld::Current().Remove(*this);
  Component::OnDisable();
}

Vector2 Body::Position() const {
  return PhysicsWorld::Current().PositionOf(*this);
}

void Body::SetPosition(Vector2 position) {
  PhysicsWorld::Current().Place(*this, position);
}

void Body::MoveTo(Vector2 position) {
  PhysicsWorld::Current().SetTarget(*this, position);
}

}  // namespace Engine
