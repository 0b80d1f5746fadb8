#pragma once

#include <string>

namespace Engine {

// A sound by its name below assets/sounds/, with or without its ending. Loaded at its first use and kept for
// the run; one that is missing or broken is reported once and stays silent.
class AudioClip {
 public:
  AudioClip() = default;
  AudioClip(std::string name) : _name(std::move(name)) {}
  AudioClip(const char* name) : _name(name) {}

  static bool Exists(const std::string& name);

  const std::string& Name() const { return _name; }
  explicit operator bool() const { return !_name.empty(); }
  bool operator==(const AudioClip&) const = default;

  // All zero for a silent one.
  float Length() const;  // seconds
  int Samples() const;
  int Frequency() const;

 private:
  std::string _name;
};

}  // namespace Engine
