#include "engine/objects/ObjectTemplate.h"

#include <boost/core/demangle.hpp>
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
  Ref<SceneObject>& model = models->byTemplate[_body.get()];
  if (!model) {
    SceneObject& made = World::Current().MakeModel(_body->name);
    _body->build(made);
    models->byTemplate[_body.get()] = made;
    return made;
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

// --- copies ---

class Copier {
 public:
  SceneObject& CopyTree(SceneObject& original, SceneObject* parent) {
    World& world = World::Current();
    SceneObject& copy = world.MakeSleeping(original._name, parent);
    try {
      CopyInto(original, copy);
    } catch (...) {
      world.DestroyNow(copy);
      throw;
    }
    for (const Noted& noted : _noted) {
      auto twin = _twins.find(noted.target);
      if (twin != _twins.end()) {
        noted.turn(noted.reference, twin->second);
      }
    }
    return copy;
  }

  void Note(void* reference, Mortal* target, CopyScope::Turn turn) {
    _noted.push_back({reference, target, turn});
  }

 private:
  struct Noted {
    void* reference;
    Mortal* target;
    CopyScope::Turn turn;
  };

  // Only fields are copied by the rules of the scope; what hooks copy meanwhile is copied as ever.
  std::unique_ptr<Component> CopyFields(const Component& component, SceneObject::CopyComponent copy) {
    CopyScope::_current = this;
    Finally leave([] { CopyScope::_current = nullptr; });
    return copy(component);
  }

  void CopyInto(SceneObject& original, SceneObject& copy) {
    _twins[&original] = &copy;
    copy.tag = original.tag;
    copy.layer = original.layer;
    copy._activeSelf = original._activeSelf;
    copy._position = original._position;
    copy._angles = original._angles;
    copy._scale = original._scale;
    for (std::size_t i = 0; i < original._components.size(); ++i) {
      const Component& component = *original._components[i];
      if (!original._copiers[i]) {
        throw NotSupportedError(boost::core::demangle(typeid(component).name()) + " on '" + original._name +
                                "' cannot be copied.");
      }
      std::unique_ptr<Component> twin = CopyFields(component, original._copiers[i]);
      _twins[const_cast<Component*>(&component)] = twin.get();
      copy.Attach(std::move(twin), component._hooks, original._copiers[i]);
    }
    for (SceneObject* child : original._children) {
      CopyInto(*child, copy.AddChild(child->_name));
    }
  }

  std::vector<Noted> _noted;
  std::unordered_map<Mortal*, Mortal*> _twins;
};

void CopyScope::Note(void* reference, Mortal* target, Turn turn) {
  _current->Note(reference, target, turn);
}

SceneObject& Copy(SceneObject& original, SceneObject* parent) {
  SceneObject& copy = Copier().CopyTree(original, parent);
  World::Current().Wake(copy);
  return copy;
}

// --- destruction ---

void Destroy(SceneObject* object, float delay) {
  if (object) {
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
