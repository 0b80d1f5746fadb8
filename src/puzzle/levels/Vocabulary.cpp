/*
 * Turns enumeration values into text through EnumName; GameMechanicType, being a set of flags, is
 * first taken apart bit by bit.
 */
#include "puzzle/levels/Vocabulary.h"

#include "engine/base/EnumName.h"
#include "puzzle/levels/VocabularyNames.h"

namespace Puzzle {

using Engine::EnumName;

std::string NameOf(ElementColor value) {
  return EnumName(value);
}
std::string NameOf(PieceShape value) {
  return EnumName(value);
}
std::string NameOf(PieceRotation value) {
  return EnumName(value);
}
std::string NameOf(ExitTypes value) {
  return EnumName(value);
}
std::string NameOf(GridObjectType value) {
  return EnumName(value);
}

std::string NameOf(GameMechanicType value) {
  std::string names;
  std::int32_t rest = static_cast<std::int32_t>(value);
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<GameMechanicType>>([&](auto flag) {
    const std::int32_t bit = static_cast<std::int32_t>(flag.value);
    if (bit != 0 && (rest & bit) == bit) {
      names += (names.empty() ? "" : ", ") + std::string(flag.name);
      // Named bits are struck off, so 2056 leaves 0 and gives two names. An unknown bit stays in
      // the rest, and then the whole value goes to EnumName, as 0 does.
      rest &= ~bit;
    }
  });
  return rest == 0 && !names.empty() ? names : EnumName(value);
}

}  // namespace Puzzle
