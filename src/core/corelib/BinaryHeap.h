/*
 * Keeps the elements in one vector laid out as a binary tree: the children of index i sit at 2i +
 * 1 and 2i + 2, and neither comes before its parent. Push and Pop restore that order at once by
 * moving one element along a path. Set, Insert and RemoveAt only raise a flag, so several edits in
 * a row cost a single rebuild in Heapify.
 */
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
      : _comparer(std::move(comparer)) {
    _array.reserve(capacity);
  }

  int Count() const { return static_cast<int>(_array.size()); }
  // Indexes follow the storage order, not the sorted one, and mending may move an element to
  // another index.
  const T& operator[](int index) const { return _array[Checked(index, Count())]; }
  void Set(int index, T value) {
    _array[Checked(index, Count())] = std::move(value);
    _forceHeapify = true;
  }

  void Insert(T element, int index) {
    // An index equal to Count() is allowed and appends.
    Checked(index, Count() + 1);
    _array.insert(_array.begin() + index, std::move(element));
    _forceHeapify = true;
  }
  void RemoveAt(int index) {
    Checked(index, Count());
    TakeLastTo(index);
    // The element moved into the gap may belong higher or lower, so the whole order is mended
    // later.
    _forceHeapify = true;
  }

  void Push(T element) {
    Heapify();
    _array.push_back(std::move(element));
    CascadeUp(Count() - 1);
  }
  T Pop() {
    Checked(0, Count());
    Heapify();
    T top = std::move(_array[0]);
    TakeLastTo(0);
    CascadeDown();
    return top;
  }
  const T& Peek() {
    Checked(0, Count());
    Heapify();
    return _array[0];
  }

  void Heapify() {
    if (!_forceHeapify) {
      return;
    }
    // Before step i the first i elements already form a heap: 5, 3, 1 becomes 3, 5, 1 and then 1,
    // 5, 3.
    for (int i = 1; i < Count(); ++i) {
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

  void TakeLastTo(int index) {
    if (index != Count() - 1) {
      _array[index] = std::move(_array.back());
    }
    _array.pop_back();
  }
  void CascadeUp(int child) {
    // Index 4 is compared with its parent (4 - 1) / 2 = 1; equal elements stay where they are.
    for (int parent; child > 0 && ComesFirst(child, parent = (child - 1) / 2); child = parent) {
      std::swap(_array[child], _array[parent]);
    }
  }
  void CascadeDown() {
    for (int parent = 0, best = 0;; parent = best) {
      for (int child : {2 * parent + 1, 2 * parent + 2}) {
        // The bound check skips missing children, so a heap that Pop has just emptied ends here at
        // once.
        if (child < Count() && ComesFirst(child, best)) {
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
  bool _forceHeapify = false;
};

}  // namespace Corvanto::Core
