#pragma once

#include "engine/objects/SceneObject.h"

namespace Kit {

// What a piece is put into: an object, or the object of a component.
class Parent {
 public:
  Parent(Engine::SceneObject& object) : _object(&object) {}
  Parent(const Engine::Component& component) : _object(&component.Object()) {}

  operator Engine::SceneObject&() const { return *_object; }

 private:
  Engine::SceneObject* _object;
};

}  // namespace Kit
