#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// Designer records of one value that several parts share and remote configuration overwrites.

struct ScriptableBoolValue {
  bool boolValue = false;
};
BOOST_DESCRIBE_STRUCT(ScriptableBoolValue, (), (boolValue))

struct ScriptableFloatValue {
  float floatValue = 0;
};
BOOST_DESCRIBE_STRUCT(ScriptableFloatValue, (), (floatValue))

struct ScriptableIntValue {
  int intValue = 0;
};
BOOST_DESCRIBE_STRUCT(ScriptableIntValue, (), (intValue))

// The game's own, for code that no record hands them to.
class SharedValues {
 public:
  static ScriptableFloatValue& TimeMultiplier();
  static ScriptableIntValue& LivesRegenerationInterval();  // minutes for one life
  static ScriptableIntValue& IapCatLevelLimit();
  static ScriptableBoolValue& EnableAllSaleModes();
};

}  // namespace Metagame
