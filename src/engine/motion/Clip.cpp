/*
 * Builds a clip's tracks and events in order of time and samples a track between its keys. The
 * binary searches in Event and At rest on that order, and both adding methods stretch the clip's
 * length to cover what they add.
 */
#include "engine/motion/Clip.h"

#include <algorithm>

namespace Engine {

Clip& Clip::Add(Property property, std::string path, std::vector<Key> keys) {
  if (keys.empty()) {
    return *this;
  }
  std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
  _length = std::max(_length, keys.back().time);
  _tracks.push_back({property, std::move(path), std::move(keys)});
  return *this;
}

Clip& Clip::Event(float time, std::string name) {
  _length = std::max(_length, time);
  auto place = std::upper_bound(_events.begin(), _events.end(), time,
                                [](float moment, const Mark& mark) { return moment < mark.time; });
  _events.insert(place, {time, std::move(name)});
  return *this;
}

TweenValue Clip::Track::At(float time) const {
  // Finds the first key later than `time`, so the division below has a span above zero even where
  // two keys share a moment; there the value jumps to the one given last.
  auto next = std::upper_bound(keys.begin(), keys.end(), time,
                               [](float moment, const Key& key) { return moment < key.time; });
  if (next == keys.begin()) {
    return next->value;
  }
  if (next == keys.end()) {
    return keys.back().value;
  }
  const Key& before = *std::prev(next);
  TweenValue from = before.value, to = next->value;
  if (from.count != to.count) {  // one number stands for all
    from.count < to.count ? from = from.Like(to) : to = to.Like(from);
  }
  return from.Towards(to, next->easing.At((time - before.time) / (next->time - before.time)));
}

}  // namespace Engine
