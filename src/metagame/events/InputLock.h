#pragma once

namespace Metagame {

// As long as one of these is there, the player can use neither the board nor the home and results screens,
// only what lies above them: popups, lessons. The hub's onDisableInput announces the first one, onEnableInput
// the end of the last. A local of a routine ends with the routine, a member with its component.
class InputLock {
 public:
  InputLock();
  ~InputLock();
  InputLock(const InputLock&) = delete;
  InputLock& operator=(const InputLock&) = delete;

  static bool IsOn();
};

}  // namespace Metagame
