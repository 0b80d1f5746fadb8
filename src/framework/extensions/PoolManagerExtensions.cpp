/*
 * Resolves an engine object to its scene object by trying two casts in turn, and throws when the
 * pointer is null or neither cast fits.
 */
#include "framework/extensions/PoolManagerExtensions.h"

#include "core/utilities/TypeNames.h"

namespace Quillon {

Engine::SceneObject& PoolManagerExtensions::GameObject(Engine::Mortal* object) {
  if (!object) throw Engine::ArgumentError("[QHXPOOLER] Object is null");
  if (auto* sceneObject = dynamic_cast<Engine::SceneObject*>(object)) return *sceneObject;
  if (auto* component = dynamic_cast<Engine::Component*>(object)) return component->Object();
  // Dereferencing makes typeid name the run-time type.
  throw Engine::ArgumentError("[QHXPOOLER] " + QuillonCore::Utilities::FullTypeName(typeid(*object)) +
                              " is neither a scene object nor a component");
}

}  // namespace Quillon
