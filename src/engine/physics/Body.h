#pragma once

#include "engine/base/Math.h"
#include "engine/objects/Component.h"

namespace Engine {

// Moves its object under the physics: the colliders on it and below form one solid that never turns by
// itself. At rest it is kinematic (nothing moves it but the game); while dragged it is dynamic and stopped by
// others.
class Body final : public Component {
 public:
  bool isKinematic = true;

  // Where the physics has it. Between two steps its object is shown on the way there.
  Vector2 Position() const;
  void SetPosition(Vector2 position);

  // Gets there by the end of the next fixed step, colliding on the way, with no speed left over.
  void MoveTo(Vector2 position);

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace Engine
