#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/objects/SceneObject.h"

namespace Engine {

// A builder function with a name: it makes a tree of objects and fills its components' designer fields.
//   const ObjectTemplate CoinTemplate("Coin", [](SceneObject& coin) { coin.Add<Picture>().picture = ...; });
// Copies are the same template.
class ObjectTemplate {
 public:
  using Builder = std::function<void(SceneObject& root)>;

  ObjectTemplate() = default;
  ObjectTemplate(std::string name, Builder build, bool active = true);

  const std::string& Name() const;
  explicit operator bool() const { return _body != nullptr; }
  bool operator==(const ObjectTemplate& other) const { return _body == other._body; }

  // The template itself as a tree that never wakes: to read designer fields before anything is made.
  SceneObject& Model() const;
  template <class T>
  T* Get() const {
    return Model().Get<T>();
  }

 private:
  friend SceneObject& Instantiate(const ObjectTemplate&, SceneObject*);
  friend SceneObject& Instantiate(const ObjectTemplate&, Vector3, SceneObject*);
  SceneObject& Make(SceneObject* parent, std::optional<Vector3> position) const;
  struct Body;
  std::shared_ptr<const Body> _body;
};

// Builds the tree below `parent` (or at the top of the current scene), then wakes it: created hooks run
// before the call returns. ArgumentNullError for an empty template.
SceneObject& Instantiate(const ObjectTemplate& what, SceneObject* parent = nullptr);
SceneObject& Instantiate(const ObjectTemplate& what, Vector3 position, SceneObject* parent = nullptr);
template <class T>
T& Instantiate(const ObjectTemplate& what, SceneObject* parent = nullptr) {
  return Instantiate(what, parent).template Need<T>();
}

// At the end of the frame, or after a delay in game time. Safe on what is already gone.
void Destroy(SceneObject* object, float delay = 0);
void Destroy(Component* component, float delay = 0);
// Hides and marks at once; the memory goes when no code of it can be running.
void DestroyNow(SceneObject* object);
void DestroyNow(Component* component);
// The object's whole tree survives scene loads.
void KeepAcrossScenes(SceneObject& object);
// A component on an object of its own that does.
template <class T>
T& MakeKept(std::string name) {
  SceneObject& object = SceneObject::Make(std::move(name));
  KeepAcrossScenes(object);
  return object.Add<T>();
}

}  // namespace Engine
