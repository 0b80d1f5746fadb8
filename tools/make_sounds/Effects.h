#pragma once

#include <string>
#include <vector>

#include "Synth.h"

struct Effect {
  std::string name;
  Synth::Samples (*make)();
  double loudness;
};

const std::vector<Effect>& Effects();
// A calm loop without a seam: soft chords, a low pulse and a light melody.
Synth::Samples CalmMusic();
