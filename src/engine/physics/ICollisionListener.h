#pragma once

namespace Engine {

class BoxCollider;

// A component that hears what the colliders of its object touch; on a Body's object, what all of the Body's
// colliders touch. Called after the physics step, so it may change or destroy anything. One of the two sides
// belongs to a dynamic body.
class ICollisionListener {
 public:
  virtual ~ICollisionListener() = default;
  virtual void OnCollisionEnter(BoxCollider& /*own*/, BoxCollider& /*other*/) {}
  virtual void OnCollisionExit(BoxCollider& /*own*/, BoxCollider& /*other*/) {}
  virtual void OnTriggerEnter(BoxCollider& /*own*/, BoxCollider& /*other*/) {}
  virtual void OnTriggerExit(BoxCollider& /*own*/, BoxCollider& /*other*/) {}
};

}  // namespace Engine
