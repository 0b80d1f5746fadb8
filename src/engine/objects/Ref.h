#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Life.h"

namespace Engine {

// The only way to hold an object that can die. Reads as absent once the object is destroyed; using an absent
// one throws NullReferenceError. Works for components, scene objects and interfaces that components
// implement.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : _object(object), _life(LifeOf(object)) {}
  Ref(T& object) : Ref(&object) {}
  template <class Other>
    requires(std::is_convertible_v<Other*, T*> && !std::is_same_v<Other, T>)
  Ref(const Ref<Other>& other) : Ref(static_cast<T*>(other.Get())) {}

  Ref(const Ref&) = default;
  Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)), _life(std::move(other._life)) {}
  Ref& operator=(const Ref&) = default;
  Ref& operator=(Ref&& other) noexcept {
    _object = std::exchange(other._object, nullptr);
    _life = std::move(other._life);
    return *this;
  }

  // The object, or nullptr. For arguments within one call.
  T* Get() const { return _object && _life.Lives() ? _object : nullptr; }
  operator T*() const { return Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) {
      return *object;
    }
    throw NullReferenceError();
  }

  // All absent references are equal.
  bool operator==(const Ref& other) const { return Get() == other.Get(); }
  template <class Other>
    requires std::is_convertible_v<Other*, const T*>
  bool operator==(Other* other) const {
    return Get() == other;
  }
  bool operator==(std::nullptr_t) const { return Get() == nullptr; }

 private:
  T* _object = nullptr;
  LifeRef _life;
};

}  // namespace Engine

template <class T>
struct std::hash<Engine::Ref<T>> {
  std::size_t operator()(const Engine::Ref<T>& reference) const { return std::hash<T*>()(reference.Get()); }
};
