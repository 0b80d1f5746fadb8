/*
 * Gathers injected letters in one string and swaps it in as a frame begins, so a press shows for
 * one frame and is then forgotten.
 */
#include "engine/input/Keyboard.h"

#include <string>
#include <utility>

#include "engine/base/Run.h"

namespace Engine {

namespace {

struct Letters {
  std::string pressed, waiting;
};

RunLocal<Letters> letters;

}  // namespace

bool Keyboard::Pressed(char letter) {
  return letters->pressed.find(letter) != std::string::npos;
}

void Keyboard::InjectPress(char letter) {
  letters->waiting += letter;
}

void Keyboard::BeginFrame() {
  letters->pressed = std::exchange(letters->waiting, {});
}

}  // namespace Engine
