#pragma once

#include <vector>

#include "engine/objects/Ref.h"

namespace LoomwickCommon::ScriptableEventSystem {

// The listeners of a channel in numbered places. A place that was left is taken again, the last one first;
// when everybody has left, counting starts anew. Places decide the order in which listeners are served.
template <class Listener>
class ListenerSet {
 public:
  void Add(Listener* listener) {
    if (!listener) {
      return;
    }
    if (const std::size_t place = Find(listener); place != _places.size()) {
      _places[place].listener = listener;  // there already, or a dead one stood at the same address
      return;
    }
    ++_changes;
    ++_count;
    if (_free.empty()) {
      _places.push_back({listener, listener});
    } else {
      _places[_free.back()] = {listener, listener};
      _free.pop_back();
    }
  }

  void Remove(const Listener* listener) {
    const std::size_t place = Find(listener);
    if (!listener || place == _places.size()) {
      return;
    }
    ++_changes;
    if (--_count == 0) {
      _places.clear();
      _free.clear();
    } else {
      _places[place] = {};
      _free.push_back(place);
    }
  }

  // Grows with every change.
  std::size_t Changes() const { return _changes; }

  std::size_t Places() const { return _places.size(); }
  // Absent when the place is free or its listener destroyed.
  Engine::Ref<Listener> At(std::size_t place) const { return _places[place].listener; }

 private:
  struct Place {
    const Listener* identity = nullptr;  // also of a listener that was destroyed without leaving
    Engine::Ref<Listener> listener;
  };

  std::size_t Find(const Listener* listener) const {
    std::size_t place = 0;
    while (place < _places.size() && _places[place].identity != listener) {
      ++place;
    }
    return place;
  }

  std::vector<Place> _places;
  std::vector<std::size_t> _free;
  std::size_t _count = 0, _changes = 0;
};

}  // namespace LoomwickCommon::ScriptableEventSystem
