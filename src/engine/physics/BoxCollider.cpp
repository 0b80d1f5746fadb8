/*
 * Enlists the collider after Component::OnEnable and removes it before Component::OnDisable, so
 * only enabled ones take part.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/PhysicsWorld.h"

namespace Engine {

void BoxCollider::OnEnable() {
  Component::OnEnable();
  PhysicsWorld::Current().Add(*this);
}

void BoxCollider::OnDisable() {
  PhysicsWorld::Current().Remove(*this);
  Component::OnDisable();
}

}  // namespace Engine
