#pragma once

#include <atomic>
#include <type_traits>
#include <utility>

namespace Engine {

class Mortal;

// The record of one mortal object, shared by everything that refers to it. It outlives the object.
struct Life {
  std::atomic<int> references{1};
  std::atomic<int> pins{0};  // code of the object that is running or waiting; its memory stays until they end
  std::atomic<bool> over{false};
  Mortal* object = nullptr;

  void Release() {
    if (references.fetch_sub(1, std::memory_order_acq_rel) == 1) {
      delete this;
    }
  }
};

class LifeRef {
 public:
  LifeRef() = default;
  explicit LifeRef(Life* life) : _life(life) {
    if (_life) {
      _life->references.fetch_add(1, std::memory_order_relaxed);
    }
  }
  LifeRef(const LifeRef& other) : LifeRef(other._life) {}
  LifeRef(LifeRef&& other) noexcept : _life(std::exchange(other._life, nullptr)) {}
  LifeRef& operator=(LifeRef other) noexcept {
    std::swap(_life, other._life);
    return *this;
  }
  ~LifeRef() {
    if (_life) {
      _life->Release();
    }
  }

  // What belongs to no mortal object lives for ever.
  bool Lives() const { return !_life || !_life->over.load(std::memory_order_acquire); }
  Life* Get() const { return _life; }

 private:
  Life* _life = nullptr;
};

// What can be destroyed while others still refer to it: scene objects and components.
// Destroying marks the end at once; the memory goes when none of its code can be running.
class Mortal {
 public:
  Mortal() : _life(new Life) { _life->object = this; }
  Mortal(const Mortal&) = delete;
  Mortal& operator=(const Mortal&) = delete;
  virtual ~Mortal() {
    _life->over = true;
    _life->object = nullptr;
    _life->Release();
  }

  bool IsDestroyed() const { return _life->over.load(std::memory_order_acquire); }
  Life* GetLife() const { return _life; }

 protected:
  void EndLife() { _life->over = true; }

 private:
  Life* _life;
};

// The life of any object; none for what is not mortal. Works through interfaces too.
template <class T>
LifeRef LifeOf(T* object) {
  if constexpr (std::is_base_of_v<Mortal, std::remove_const_t<T>>) {
    return LifeRef(object ? object->GetLife() : nullptr);
  } else if constexpr (std::is_polymorphic_v<T>) {
    auto* mortal = dynamic_cast<const Mortal*>(object);
    return LifeRef(mortal ? mortal->GetLife() : nullptr);
  } else {
    return {};
  }
}

// Keeps an object's memory while its code runs; false when the object is already gone.
class Pin {
 public:
  explicit Pin(const LifeRef& life) : _life(life), _holds(life.Lives()) {
    if (_holds && _life.Get()) {
      _life.Get()->pins.fetch_add(1, std::memory_order_acq_rel);
    }
  }
  Pin(const Pin&) = delete;
  Pin& operator=(const Pin&) = delete;
  ~Pin() {
    if (_holds && _life.Get()) {
      _life.Get()->pins.fetch_sub(1, std::memory_order_acq_rel);
    }
  }
  explicit operator bool() const { return _holds; }

 private:
  LifeRef _life;
  bool _holds;
};

}  // namespace Engine
