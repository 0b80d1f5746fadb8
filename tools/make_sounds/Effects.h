#pragma once

#include <string>
#include <vector>

#include "Recording.h"

struct Effect {
  std::string name;
  Synth::Samples (*make)();
  double loudness;
  bool loops = false;  // its end leads into its beginning
};

const std::vector<Effect>& BoardEffects();
const std::vector<Effect>& ScreenEffects();
const std::vector<Effect>& EventEffects();
// Toy blocks at dusk: a calm loop without a seam.
Synth::Stereo CalmMusic();
