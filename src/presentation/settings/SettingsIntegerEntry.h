/*
 * Keeps a whole number together with the limits and step for changing it.
 */
#pragma once

#include "presentation/settings/SettingsValueEntryAbstract.h"

namespace Presentation {

class SettingsIntegerEntry final : public SettingsValueEntryAbstract<int> {
 public:
  int minValue = 0, maxValue = 0, step = 1;

  // Stored as it comes: the limits are not applied here.
  void SaveValueAbstract(int value) override { Store(value); }
  int LoadValue() override { return Stored(defaultValue); }
  // A step of 0 would leave the value where it is, so it counts as 1; a negative step is kept.
  int Step() const { return step == 0 ? 1 : step; }
};
BOOST_DESCRIBE_STRUCT(SettingsIntegerEntry, (SettingsEntryAbstract),
                      (defaultValue, shouldAskForUserConfirmation, questionFields, minValue, maxValue, step))

}  // namespace Presentation
