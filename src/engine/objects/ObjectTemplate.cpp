/*
 * Turns named builder functions into trees of objects and passes destruction on to the World. Make
 * prepares a sleeping root, lets the builder fill it and wakes it last, so that created hooks find
 * the whole tree; Model builds a tree that is kept for later calls and not woken.
 */
#include "engine/objects/ObjectTemplate.h"

#include <unordered_map>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/objects/World.h"

namespace Engine {

struct ObjectTemplate::Body {
  std::string name;
  Builder build;
  bool active;
};

namespace {

// Models stand outside every scene and never wake.
struct Models {
  std::unordered_map<const void*, Ref<SceneObject>> byTemplate;
};

RunLocal<Models> models;

}  // namespace

ObjectTemplate::ObjectTemplate(std::string name, Builder build, bool active)
    : _body(std::make_shared<Body>(Body{std::move(name), std::move(build), active})) {}

const std::string& ObjectTemplate::Name() const {
  static const std::string none;
  return _body ? _body->name : none;
}

SceneObject& ObjectTemplate::Model() const {
  if (!_body) {
    throw ArgumentNullError("template");
  }
  // The key is the shared body, so copies of a template get the same model. The reference stays
  // valid when the builder asks for other models, since an unordered_map doesn't move its
  // elements.
  Ref<SceneObject>& model = models->byTemplate[_body.get()];
  if (!model) {
    SceneObject& made = World::Current().MakeModel(_body->name);
    _body->build(made);
    // Kept only once the builder is through: if it throws, the next call builds again.
    model = made;
  }
  return *model;
}

SceneObject& ObjectTemplate::Make(SceneObject* parent, std::optional<Vector3> position) const {
  if (!_body) {
    throw ArgumentNullError("template");
  }
  World& world = World::Current();
  SceneObject& root = world.MakeSleeping(_body->name, parent);
  if (!_body->active) {
    root.SetActive(false);
  }
  // Set before the builder runs, so the builder and the hooks already see the place.
  if (position) {
    root.SetPosition(*position);
  }
  try {
    _body->build(root);
  } catch (...) {
    world.DestroyNow(root);
    throw;
  }
  world.Wake(root);
  return root;
}

SceneObject& Instantiate(const ObjectTemplate& what, SceneObject* parent) {
  return what.Make(parent, std::nullopt);
}

SceneObject& Instantiate(const ObjectTemplate& what, Vector3 position, SceneObject* parent) {
  return what.Make(parent, position);
}

// --- destruction ---

void Destroy(SceneObject* object, float delay) {
  if (object) {
    // At game time 12 a delay of 3 gives 15; a delay of zero or less gives 0.
    World::Current().DestroyLater(LifeOf(object), delay > 0 ? Time::Now() + delay : 0);
  }
}

void Destroy(Component* component, float delay) {
  if (component) {
    World::Current().DestroyLater(LifeOf(component), delay > 0 ? Time::Now() + delay : 0);
  }
}

void DestroyNow(SceneObject* object) {
  if (object) {
    World::Current().DestroyNow(*object);
  }
}

void DestroyNow(Component* component) {
  if (component) {
    World::Current().DestroyNow(*component);
  }
}

void KeepAcrossScenes(SceneObject& object) {
  World::Current().KeepAcrossScenes(object);
}

}  // namespace Engine
