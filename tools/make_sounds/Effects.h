#pragma once

#include <string>
#include <vector>

#include "Synth.h"

struct Effect {
  std::string name;
  Synth::Samples (*make)();
  double loudness;
  bool loops = false;  // its end leads into its beginning
};

const std::vector<Effect>& BoardEffects();
const std::vector<Effect>& ScreenEffects();
const std::vector<Effect>& EventEffects();
// A calm loop without a seam: soft chords, a low pulse and a light melody.
Synth::Samples CalmMusic();
