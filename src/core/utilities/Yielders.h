#pragma once

#include "engine/flow/Waits.h"

namespace QuillonCore::Utilities {

// What routines wait for, by the names that the game uses: co_await Yielders::Get(0.5f).
class Yielders {
 public:
  static Engine::Seconds Get(float seconds) { return Engine::Seconds(seconds); }
  static Engine::EndOfFrame EndOfFrame() { return Engine::EndOfFrame(); }
  static Engine::NextFixedStep FixedUpdate() { return Engine::NextFixedStep(); }
};

}  // namespace QuillonCore::Utilities
