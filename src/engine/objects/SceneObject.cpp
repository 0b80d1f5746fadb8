/*
 * Keeps the tree of scene objects, their places and their components. A change of place only
 * raises a version number; WorldMatrix compares versions up the tree when it is read and computes
 * anew what is out of date. An object is listed either among its parent's children or among its
 * scene's roots, and moving it takes its whole subtree to the new scene.
 */
#include "engine/objects/SceneObject.h"

#include <numbers>

#include "engine/objects/World.h"

namespace Engine {

namespace {

// The dead have no place in a tree: their memory goes at the end of the frame.
void CheckLives(const SceneObject& object) {
  if (object.IsDestroyed()) {
    throw NullReferenceError("'" + object.Name() + "' was destroyed.");
  }
}

}  // namespace

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::Make(std::string name) {
  return World::Current().MakeRoot(std::move(name));
}
SceneObject& SceneObject::AddChild(std::string name) {
  return World::Current().MakeChild(*this, std::move(name));
}

void SceneObject::SetActive(bool active) {
  World::Current().SetActive(*this, active);
}

// --- tree ---

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPlace) {
  CheckLives(*this);
  if (parent == _parent) {
    return;
  }
  if (parent) {
    CheckLives(*parent);
  }
  // IsChildOf counts the object itself, so becoming its own parent is refused too. With a loop in
  // the tree, Root would never end.
  if (parent && parent->IsChildOf(this)) {
    throw InvalidOperationError("'" + _name + "' cannot become a child of its own child '" + parent->Name() +
                                "'.");
  }
  // Read while the old parent still counts; they are set again at the end.
  const Vector3 position = Position(), scale = WorldScale();
  const float angle = Angle();

  std::erase(_parent ? _parent->_children : _scene->roots, this);
  _parent = parent;
  Scene* scene = parent ? parent->_scene : _scene;
  (parent ? parent->_children : scene->roots).push_back(this);
  SetScene(scene);
  if (_rule) {
    _rule->ParentChanged();
  }
  // Needed here: WorldMatrix compares only the parent's version number, and the old and the new
  // parent may happen to have the same one.
  PlaceChanged();

  if (keepWorldPlace) {
    const Vector3 outer = parent ? parent->WorldScale() : Vector3::One();
    // Under an outer scale of 4 a world scale of 2 becomes 0.5. An outer 0 can't be divided by, so
    // the whole is taken.
    auto share = [](float whole, float part) { return part == 0 ? whole : whole / part; };
    SetLocalScale({share(scale.x, outer.x), share(scale.y, outer.y), share(scale.z, outer.z)});
    SetAngle(angle);
    SetPosition(position);
  }
  World::Current().Refresh(*this);
}

void SceneObject::SetScene(Scene* scene) {
  if (_scene == scene) {
    return;
  }
  _scene = scene;
  for (SceneObject* child : _children) {
    child->SetScene(scene);
  }
}

SceneObject& SceneObject::Child(int index) const {
  if (index < 0 || index >= ChildCount()) {
    throw OutOfRangeError("index");
  }
  return *_children[index];
}

SceneObject* SceneObject::Find(std::string_view path) const {
  const auto slash = path.find('/');
  const std::string_view name = path.substr(0, slash);
  for (SceneObject* child : _children) {
    if (child->_name != name) {
      continue;
    }
    // "Body/Arm" looks for Arm in one child named Body after the other until it is found, so equal
    // names don't hide each other.
    if (SceneObject* found = slash == path.npos ? child : child->Find(path.substr(slash + 1))) {
      return found;
    }
  }
  return nullptr;
}

int SceneObject::SiblingIndex() const {
  const auto& siblings = _parent ? _parent->_children : _scene->roots;
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  CheckLives(*this);
  auto& siblings = _parent ? _parent->_children : _scene->roots;
  std::erase(siblings, this);
  // The object is out of the list by now: of 3 siblings 2 are left, so an index of 9 becomes 2,
  // the last place.
  siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
  PlaceChanged();
}

bool SceneObject::IsChildOf(const SceneObject* other) const {
  for (const SceneObject* object = this; object; object = object->_parent) {
    if (object == other) {
      return true;
    }
  }
  return false;
}

SceneObject& SceneObject::Root() {
  SceneObject* root = this;
  while (root->_parent) {
    root = root->_parent;
  }
  return *root;
}

// --- place ---

void SceneObject::SetLocalPosition(Vector3 position) {
  if (_rule) {
    _rule->SetLocalPosition(position);
  } else {
    _position = position;
  }
  PlaceChanged();
}

void SceneObject::SetLocalAngles(Vector3 angles) {
  _angles = angles;
  PlaceChanged();
}

void SceneObject::SetLocalScale(Vector3 scale) {
  _scale = scale;
  PlaceChanged();
}

void SceneObject::SetPosition(Vector3 position) {
  SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

float SceneObject::Angle() const {
  // The direction of the right axis in the x-y plane, from -180 to 180 degrees: (0, 1) gives 90.
  const Vector3 right = WorldMatrix().right;
  return std::atan2(right.y, right.x) * 180 / std::numbers::pi_v<float>;
}

void SceneObject::SetAngle(float degrees) {
  // Under a parent at 30 degrees, a wanted 90 becomes a local 60.
  SetLocalAngles({_angles.x, _angles.y, _parent ? degrees - _parent->Angle() : degrees});
}

Vector3 SceneObject::WorldScale() const {
  const Matrix& world = WorldMatrix();
  return {world.right.Length(), world.up.Length(), world.forward.Length()};
}

void SceneObject::PlaceChanged() {
  // Children aren't told; they notice the parent's new version when their own matrix is read.
  ++_placeVersion;
}

std::uint32_t SceneObject::PlaceVersion() const {
  WorldMatrix();
  return _worldVersion;
}

const Matrix& SceneObject::WorldMatrix() const {
  const std::uint32_t parentVersion = _parent ? _parent->PlaceVersion() : 0;
  if (_seenPlaceVersion != _placeVersion || _parentVersion != parentVersion) {
    const Matrix local = Matrix::Place(LocalPosition(), _angles, _scale);
    // The parent's _world can be read directly, since PlaceVersion above has just brought it up to
    // date.
    const Matrix world = _parent ? _parent->_world * local : local;
    // The version rises only for a different matrix, so setting a place to the same values doesn't
    // make the children compute again. At version 0 the matrix is taken in any case.
    if (!(world == _world) || _worldVersion == 0) {
      _world = world;
      ++_worldVersion;
    }
    _seenPlaceVersion = _placeVersion;
    _parentVersion = parentVersion;
  }
  return _world;
}

// --- components ---

void SceneObject::Attach(std::unique_ptr<Component> component, std::uint16_t hooks) {
  CheckLives(*this);
  component->_object = this;
  component->_hooks = hooks;
  Component& added = *component;
  // The component knows its object here but isn't in the list yet; if the hook throws, it is freed
  // without ever having been listed.
  added.OnAttached();
  _components.push_back(std::move(component));
  World::Current().Added(added);
}

std::vector<Component*> SceneObject::Components() const {
  std::vector<Component*> all;
  for (const auto& component : _components) {
    all.push_back(component.get());
  }
  return all;
}

}  // namespace Engine
