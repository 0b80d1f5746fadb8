#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"

namespace Corvanto::Core {

// A priority queue with the smallest element on top. Elements can also be changed in place; the order is then
// mended before the next push, pop or peek.
template <class T>
class BinaryHeap {
 public:
  using Comparer = std::function<int(const T&, const T&)>;  // negative: the first comes first

  explicit BinaryHeap(int capacity = 1, Comparer comparer = CompareNaturally)
      : _comparer(std::move(comparer)), _array(capacity) {}

  int Count() const { return _count; }
  const T& operator[](int index) const { return _array[Checked(index, _count)]; }
  void Set(int index, T value) {
    _array[Checked(index, _count)] = std::move(value);
    _forceHeapify = true;
  }

  void Insert(T element, int index) {
    Checked(index, _count + 1);
    Grow();
    std::move_backward(_array.begin() + index, _array.begin() + _count, _array.begin() + _count + 1);
    _array[index] = std::move(element);
    ++_count;
    _forceHeapify = true;
  }
  void RemoveAt(int index) {
    Checked(index, _count);
    TakeLastTo(index);
    _forceHeapify = true;
  }

  void Push(T element) {
    Heapify();
    Grow();
    _array[_count++] = std::move(element);
    CascadeUp(_count - 1);
  }
  T Pop() {
    Checked(0, _count);
    Heapify();
    T top = std::move(_array[0]);
    TakeLastTo(0);
    CascadeDown();
    return top;
  }
  const T& Peek() {
    Checked(0, _count);
    Heapify();
    return _array[0];
  }

  void Heapify() {
    if (!_forceHeapify) {
      return;
    }
    for (int i = 1; i < _count; ++i) {
      CascadeUp(i);
    }
    _forceHeapify = false;
  }

 private:
  static int CompareNaturally(const T& a, const T& b) { return a < b ? -1 : b < a ? 1 : 0; }
  static int Checked(int index, int end) {
    if (index < 0 || index >= end) {
      throw Engine::OutOfRangeError("index");
    }
    return index;
  }
  bool ComesFirst(int a, int b) const { return _comparer(_array[a], _array[b]) < 0; }

  void Grow() {
    if (_count == static_cast<int>(_array.size())) {
      _array.resize(std::max(2 * _count, 1));
    }
  }
  void TakeLastTo(int index) {
    --_count;
    if (index != _count) {
      _array[index] = std::move(_array[_count]);
    }
  }
  void CascadeUp(int child) {
    for (int parent; child > 0 && ComesFirst(child, parent = (child - 1) / 2); child = parent) {
      std::swap(_array[child], _array[parent]);
    }
  }
  void CascadeDown() {
    for (int parent = 0, best = 0;; parent = best) {
      for (int child : {2 * parent + 1, 2 * parent + 2}) {
        if (child < _count && ComesFirst(child, best)) {
          best = child;
        }
      }
      if (best == parent) {
        return;
      }
      std::swap(_array[parent], _array[best]);
    }
  }

  Comparer _comparer;
  std::vector<T> _array;
  int _count = 0;
  bool _forceHeapify = false;
};

}  // namespace Corvanto::Core
