#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "presentation/themes/LwkButtonStyle.h"
#include "presentation/themes/LwkColorType.h"

namespace Engine {
class Label;
}

namespace Loomwick::ColorPaletteCore {

// Painted where a palette has no entry, to be seen at once.
inline constexpr Engine::Color MissingColor{1, 0, 0.9607843f, 1};

struct ColorAssociation {
  std::string colorTypeName;  // of an LwkColorType
  Engine::Color color;
};
BOOST_DESCRIBE_STRUCT(ColorAssociation, (), (colorTypeName, color))

// How a label's letters are drawn.
struct TextMaterial {
  float outline = 0;
  Engine::Color outlineColor{0, 0, 0, 1};
  float shadow = 0;
  Engine::Color shadowColor{0, 0, 0, 0.5f};

  void ApplyTo(Engine::Label& label) const;
};
BOOST_DESCRIBE_STRUCT(TextMaterial, (), (outline, outlineColor, shadow, shadowColor))

struct ChallengeButtonStyleAssociation {
  std::string challengeButtonStyleName;  // of an LwkButtonStyle
  std::string sprite;                    // a picture's name; empty: none
  float buttonHeightOffset = 0;
  float defaultSlicePixelPerUnits = 1;
  std::optional<TextMaterial> textMaterial;
  float textYPositionOffset = 0;
  Engine::Color buttonColor;
};
BOOST_DESCRIBE_STRUCT(ChallengeButtonStyleAssociation, (),
                      (challengeButtonStyleName, sprite, buttonHeightOffset, defaultSlicePixelPerUnits,
                       textMaterial, textYPositionOffset, buttonColor))

// A designer record: the colours and button styles of a theme.
struct ColorPaletteScriptable {
  std::vector<ColorAssociation> colors;
  std::vector<ChallengeButtonStyleAssociation> challengeButtonStyles;

  // Reads the names. What has been read is kept.
  void Initialize();
  Engine::Color GetColor(LwkColorType type) const;
  ChallengeButtonStyleAssociation GetChallengeButtonStyle(LwkButtonStyle style) const;

  Engine::OrderedMap<LwkColorType, Engine::Color> ColorAssociations;
  Engine::OrderedMap<LwkButtonStyle, ChallengeButtonStyleAssociation> ChallengeButtonStylesDictionary;
};
BOOST_DESCRIBE_STRUCT(ColorPaletteScriptable, (), (colors, challengeButtonStyles))

}  // namespace Loomwick::ColorPaletteCore
