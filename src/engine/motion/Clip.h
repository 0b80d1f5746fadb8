#pragma once

#include <string>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/motion/TweenValue.h"

namespace Engine {

// A motion of an object and of what stands below it, by keyframes:
//   Clip(0.4f).Scale("Lid", {{0, 1}, {0.2f, {1.2, 0.8, 1}}, {0.4f, 1}}).Fade("Shine", {{0, 0}, {0.3f,
//   1}}).Event(0.2f, "open")
// Moves and turns add to the pose in which the clip finds the object, scales multiply it; so one clip serves
// many objects.
class Clip {
 public:
  struct Key {
    float time = 0;
    TweenValue value;
    Easing easing = Ease::InOutSine;  // on the way to this key
  };
  enum class Property { Move, Rotate, Scale, Fade };
  struct Track {
    Property property;
    std::string path;  // of the child; empty: the object itself
    std::vector<Key> keys;

    TweenValue At(float time) const;
  };
  struct Mark {
    float time = 0;
    std::string name;
  };

  // Lasts as long as its latest key or event, at least `length` seconds.
  explicit Clip(float length = 0) : _length(length) {}

  Clip& Move(std::string path, std::vector<Key> keys) { return Add(Property::Move, path, std::move(keys)); }
  Clip& Rotate(std::string path, std::vector<Key> keys) {
    return Add(Property::Rotate, path, std::move(keys));
  }
  Clip& Scale(std::string path, std::vector<Key> keys) { return Add(Property::Scale, path, std::move(keys)); }
  Clip& Fade(std::string path, std::vector<Key> keys) { return Add(Property::Fade, path, std::move(keys)); }
  Clip& Event(float time, std::string name);

  float Length() const { return _length; }
  const std::vector<Track>& Tracks() const { return _tracks; }
  const std::vector<Mark>& Events() const { return _events; }

 private:
  Clip& Add(Property property, std::string path, std::vector<Key> keys);

  float _length;
  std::vector<Track> _tracks;
  std::vector<Mark> _events;  // by time
};

}  // namespace Engine
