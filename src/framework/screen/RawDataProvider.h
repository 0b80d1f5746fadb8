#pragma once

#include <optional>

#include "engine/base/Describe.h"
#include "framework/screen/INotchProvider.h"

namespace Quillon {

// Pixels, for the device held upright.
struct RawNotchData {
  float Top = 0, Right = 0, Bottom = 0, Left = 0;
};
BOOST_DESCRIBE_STRUCT(RawNotchData, (), (Top, Right, Bottom, Left))

// Notches from a hand-made file among the assets, to try layouts in the editor.
class RawDataProvider final : public INotchProvider {
 public:
  static constexpr const char* NotchesFilePath = "notches.json";

  RawDataProvider();
  bool IsInitialized() const { return _rawNotchData.has_value(); }
  bool IsPortrait() const;

  float TopNotchHeight() const override;
  float BottomNotchHeight() const override;
  float LeftNotchWidth() const override;
  float RightNotchWidth() const override;

 private:
  float Value(float RawNotchData::*upright, float RawNotchData::*turned) const;
  std::optional<RawNotchData> _rawNotchData;
};

}  // namespace Quillon
