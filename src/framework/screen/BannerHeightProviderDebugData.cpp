/*
 * Writes the recorded heights as text, one line each in the order they were added; no heights give
 * an empty string.
 */
#include "framework/screen/BannerHeightProviderDebugData.h"

#include "engine/values/Format.h"

namespace Quillon {

std::string BannerHeightProviderDebugData::DebugString() const {
  std::string text;
  for (const auto& [height, time] : HeightHistory) {
    text += Engine::Text::Format("Height {0} at {1:HH:mm:ss}\n", height, time);
  }
  return text;
}

}  // namespace Quillon
