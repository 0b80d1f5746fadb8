#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Math.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Engine {

// Something else that decides where an object stands: interface rectangles do. It calls PlaceChanged() when
// its answer changes.
class PlacementRule {
 public:
  virtual ~PlacementRule() = default;
  virtual Vector3 LocalPosition() const = 0;
  virtual void SetLocalPosition(Vector3 position) = 0;
  virtual void ParentChanged() {}
};

// A thing in a scene: a name, a place in space, children and components.
class SceneObject final : public Mortal {
 public:
  // A new object at the top of the current scene, awake at once.
  static SceneObject& Make(std::string name);
  // A new child. While a template is being built it sleeps until the whole tree stands.
  SceneObject& AddChild(std::string name);

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  std::string tag;
  int layer = 0;  // only kept: nothing reads it

  // --- active ---
  bool ActiveSelf() const { return _activeSelf; }
  bool IsActive() const { return _active; }  // in the scene: with all its parents
  void SetActive(bool active);

  // --- tree ---
  SceneObject* Parent() const { return _parent; }
  void SetParent(SceneObject* parent, bool keepWorldPlace = true);  // goes last; nullptr: top of its scene
  const std::vector<SceneObject*>& Children() const { return _children; }
  int ChildCount() const { return static_cast<int>(_children.size()); }
  SceneObject& Child(int index) const;             // OutOfRangeError
  SceneObject* Find(std::string_view path) const;  // a child by name, "Panel/Title" deeper
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void MoveFirst() { SetSiblingIndex(0); }
  void MoveLast() { SetSiblingIndex(1 << 30); }
  bool IsChildOf(const SceneObject* other) const;  // also of itself
  SceneObject& Root();

  // --- place ---
  Vector3 LocalPosition() const { return _rule ? _rule->LocalPosition() : _position; }
  void SetLocalPosition(Vector3 position);
  Vector3 LocalAngles() const { return _angles; }  // degrees; kept as set, also beyond 360
  void SetLocalAngles(Vector3 angles);
  Vector3 LocalScale() const { return _scale; }
  void SetLocalScale(Vector3 scale);
  void SetLocalScale(float scale) { SetLocalScale(Vector3{scale, scale, scale}); }
  Vector3 Position() const { return WorldMatrix().origin; }
  void SetPosition(Vector3 position);
  float Angle() const;  // turn in the picture plane, degrees
  void SetAngle(float degrees);
  Vector3 WorldScale() const;
  const Matrix& WorldMatrix() const;
  Vector3 ToWorld(Vector3 local) const { return WorldMatrix().Point(local); }
  Vector3 ToLocal(Vector3 world) const { return WorldMatrix().Inverse().Point(world); }
  // Grows with every move of this object or a parent: cheap to compare.
  std::uint32_t PlaceVersion() const;
  void SetPlacementRule(PlacementRule* rule) {
    _rule = rule;
    PlaceChanged();
  }
  void PlaceChanged();

  // --- components ---
  // On an awake object the created and enabled hooks run before the call returns.
  template <std::derived_from<Component> T, class... Args>
  T& Add(Args&&... args) {
    auto component = std::make_unique<T>(std::forward<Args>(args)...);
    T& result = *component;
    Attach(std::move(component), HooksOf<T>());
    return result;
  }
  // The first component of a type, base or interface; nullptr when there is none.
  template <class T>
  T* Get() const {
    for (const auto& component : _components) {
      if (T* found = Cast<T>(component.get())) {
        return found;
      }
    }
    return nullptr;
  }
  template <class T>
  T& Need() const {
    if (T* found = Get<T>()) {
      return *found;
    }
    throw NullReferenceError("'" + _name + "' has no component of the needed type.");
  }
  template <class T>
  T& GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
  }
  template <class T>
  std::vector<T*> GetAll() const {
    std::vector<T*> found;
    Collect(found);
    return found;
  }
  // On this object or below, depth first.
  template <class T>
  T* GetInChildren(bool includeInactive = false) const {
    if (includeInactive || _active) {
      if (T* found = Get<T>()) {
        return found;
      }
      for (SceneObject* child : _children) {
        if (T* found = child->GetInChildren<T>(includeInactive)) {
          return found;
        }
      }
    }
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetAllInChildren(bool includeInactive = false) const {
    std::vector<T*> found;
    CollectBelow(found, includeInactive);
    return found;
  }
  // On this object or above.
  template <class T>
  T* GetInParents() const {
    for (const SceneObject* object = this; object; object = object->_parent) {
      if (T* found = object->Get<T>()) {
        return found;
      }
    }
    return nullptr;
  }
  std::vector<Component*> Components() const;

 private:
  friend class Component;
  friend class World;

  enum Hook : std::uint16_t {
    HookUpdate = 1,
    HookFixed = 2,
    HookLate = 4,
    HookFocus = 8,
    HookPause = 16,
    HookQuit = 32,
  };

  template <class T>
  static constexpr std::uint16_t HooksOf() {
    std::uint16_t hooks = 0;
    auto mark = [&](bool overridden, Hook hook) { hooks |= overridden ? hook : 0; };
    mark(!std::is_same_v<decltype(&T::Update), decltype(&Component::Update)>, HookUpdate);
    mark(!std::is_same_v<decltype(&T::FixedUpdate), decltype(&Component::FixedUpdate)>, HookFixed);
    mark(!std::is_same_v<decltype(&T::LateUpdate), decltype(&Component::LateUpdate)>, HookLate);
    mark(!std::is_same_v<decltype(&T::OnApplicationFocus), decltype(&Component::OnApplicationFocus)>,
         HookFocus);
    mark(!std::is_same_v<decltype(&T::OnApplicationPause), decltype(&Component::OnApplicationPause)>,
         HookPause);
    mark(!std::is_same_v<decltype(&T::OnApplicationQuit), decltype(&Component::OnApplicationQuit)>, HookQuit);
    return hooks;
  }
  template <class T>
  static T* Cast(Component* component) {
    if (component->IsDestroyed()) {
      return nullptr;
    }
    if constexpr (std::is_final_v<T>) {
      return typeid(*component) == typeid(T) ? static_cast<T*>(component) : nullptr;
    } else {
      return dynamic_cast<T*>(component);
    }
  }
  template <class T>
  void Collect(std::vector<T*>& found) const {
    for (const auto& component : _components) {
      if (T* one = Cast<T>(component.get())) {
        found.push_back(one);
      }
    }
  }
  template <class T>
  void CollectBelow(std::vector<T*>& found, bool includeInactive) const {
    if (includeInactive || _active) {
      Collect(found);
      for (SceneObject* child : _children) {
        child->CollectBelow(found, includeInactive);
      }
    }
  }

  explicit SceneObject(std::string name) : _name(std::move(name)) {}
  ~SceneObject() override;
  void Attach(std::unique_ptr<Component> component, std::uint16_t hooks);
  void SetScene(struct Scene* scene);

  std::string _name;
  SceneObject* _parent = nullptr;
  std::vector<SceneObject*> _children;
  std::vector<std::unique_ptr<Component>> _components;
  struct Scene* _scene = nullptr;

  bool _activeSelf = true;
  bool _active = false;    // with all parents, and built
  bool _building = false;  // a template's builder is still at work on the tree
  bool _dying = false;

  PlacementRule* _rule = nullptr;
  Vector3 _position, _angles, _scale{1, 1, 1};
  mutable Matrix _world;
  std::uint32_t _placeVersion = 1;
  mutable std::uint32_t _seenPlaceVersion = 0, _worldVersion = 0, _parentVersion = 0;
};

template <class T>
T* Component::Get() const {
  return Object().Get<T>();
}
template <class T>
T& Component::Need() const {
  return Object().Need<T>();
}
template <class T>
T& Component::Add() {
  return Object().Add<T>();
}

}  // namespace Engine
