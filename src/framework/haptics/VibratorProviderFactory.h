/*
 * The one place that chooses the platform's vibrator: it builds the Android one and gives the
 * caller ownership.
 */
#pragma once

#include <memory>

#include "framework/haptics/AndroidVibrator.h"

namespace Quillon {

class VibratorProviderFactory {
 public:
  static std::unique_ptr<IVibratorProvider> CreateVibratorProvider() {
    return std::make_unique<Haptics::Implementations::Android::Vibrator>();
  }
};

}  // namespace Quillon
