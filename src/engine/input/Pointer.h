#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace Engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
  int id = 0;
  Vector2 position;
  TouchPhase phase = TouchPhase::Began;
};

// The one finger or mouse that plays, as it stands in this frame. Positions are pixels from the lower left, y
// up.
class Pointer {
 public:
  static bool Pressed();   // in the frame of the press only
  static bool Held();      // from the press frame on; false in the release frame
  static bool Released();  // in the frame of the release only
  // Released, but not by the player: a call came in, the window lost its focus or changed its size.
  static bool Cancelled();
  // Within a fixed step: where it was at the time of the step, so that what follows it moves as evenly.
  static Vector2 Position();
  static float Wheel();  // notches turned in this frame, up is positive
  // Whoever does something with the finger says so in every frame. One that rests where nothing answers, like
  // a thumb at the edge, leaves the game to the next finger that lands.
  static void Use();
  static bool Back();     // Escape, or the phone's back key, pressed in this frame
  static void UseBack();  // nobody else hears of the press

  // Every finger on the screen, also those that the pointer doesn't follow; ended ones for one more frame.
  static const std::vector<Touch>& Touches();

  // What the window hears and what tests play. It shows from the next frame on; a press and a release never
  // fall into the same frame.
  static void InjectPress(Vector2 position, int id = 0);
  static void InjectMove(Vector2 position, int id = 0);
  static void InjectRelease(Vector2 position, int id = 0);
  static void InjectCancel(int id = 0);
  static void InjectCancelAll();
  static void InjectWheel(float notches);
  static void InjectBack();

  // Called by the screen as a frame begins.
  static void BeginFrame();
};

}  // namespace Engine
