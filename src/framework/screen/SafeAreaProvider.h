/*
 * Offers the engine's safe area through INotchProvider, as one size per screen edge, computed anew
 * at each call.
 */
#pragma once

#include "framework/screen/INotchProvider.h"

namespace Quillon {

// The device's own answer.
class SafeAreaProvider final : public INotchProvider {
 public:
  float TopNotchHeight() const override;
  float BottomNotchHeight() const override;
  float LeftNotchWidth() const override;
  float RightNotchWidth() const override;
};

}  // namespace Quillon
