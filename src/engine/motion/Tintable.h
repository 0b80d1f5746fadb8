#pragma once

#include "engine/base/Math.h"

namespace Engine {

class SceneObject;

// What clips can colour and fade: renderers of the world implement it; pictures, labels and groups are known
// anyway.
class Tintable {
 public:
  virtual ~Tintable() = default;
  virtual Color GetColor() const = 0;
  virtual void SetColor(Color color) = 0;
};

// The colour of whatever an object shows; of a group only the alpha counts.
Color ColorOf(const SceneObject& object);
void SetColorOf(const SceneObject& object, Color color);

}  // namespace Engine
