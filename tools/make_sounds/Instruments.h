#pragma once

#include "Synth.h"

// The band that plays the music. Each instrument plays one note for as long as it is held; what rings on
// comes after that. None sounds twice the same.
namespace Synth {

using Instrument = Samples (*)(double note, double seconds);

Samples FeltPiano(double note, double seconds);
Samples Guitar(double note, double seconds);  // with nylon strings
Samples Flute(double note, double seconds);
Samples Strings(double note, double seconds);  // far away and soft
Samples Bass(double note, double seconds);
Samples Kalimba(double note, double seconds);
Samples Glockenspiel(double note, double seconds);

// What gives the beat; the note matters to the toy blocks only.
Samples SoftDrum(double note, double seconds);
Samples Brush(double note, double seconds);
Samples Shaker(double note, double seconds);
Samples ToyBlock(double note, double seconds);

}  // namespace Synth
