#pragma once

#include "Synth.h"

namespace Synth {

struct Stereo {
  Samples left, right;
};

// Where an instrument sits.
struct Seat {
  double level = 1;
  double side = 0;    // from -1, left, to 1, right
  double away = 0.3;  // how much of it comes from the walls
};

// A loop in stereo: what rings past its end is heard at its beginning.
class Recording {
 public:
  explicit Recording(double seconds);

  void Add(const Samples& sound, double at, const Seat& seat, double strength = 1);
  // All of it with the room around it, as loud as wanted (LUFS).
  Stereo Develop(double loudness) const;

 private:
  Stereo _near;
  Samples _toTheWalls;
};

}  // namespace Synth
