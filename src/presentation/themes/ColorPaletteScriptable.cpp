/*
 * Turns the names written in a palette record into enum keys and answers lookups by them.
 * Initialize must run before the getters, or they find nothing and answer with the missing colour.
 */
#include "presentation/themes/ColorPaletteScriptable.h"

#include "engine/base/EnumName.h"
#include "engine/ui/Label.h"

namespace Loomwick::ColorPaletteCore {

void TextMaterial::ApplyTo(Engine::Label& label) const {
  label.outline = outline;
  label.outlineColor = outlineColor;
  label.shadow = shadow;
  label.shadowColor = shadowColor;
}

void ColorPaletteScriptable::Initialize() {
  // A filled map is not read again, so later changes to the list have no effect.
  if (ColorAssociations.empty()) {
    for (const ColorAssociation& entry : colors) {
      // A name that fits no colour type is skipped. If a type is listed twice, the later entry
      // wins.
      if (const auto type = Engine::EnumFromName<LwkColorType>(entry.colorTypeName)) {
        ColorAssociations[*type] = entry.color;
      }
    }
  }
  if (ChallengeButtonStylesDictionary.empty()) {
    for (const ChallengeButtonStyleAssociation& entry : challengeButtonStyles) {
      if (const auto style = Engine::EnumFromName<LwkButtonStyle>(entry.challengeButtonStyleName)) {
        ChallengeButtonStylesDictionary[*style] = entry;
      }
    }
  }
}

Engine::Color ColorPaletteScriptable::GetColor(LwkColorType type) const {
  const Engine::Color* color = ColorAssociations.Find(type);
  return color ? *color : MissingColor;
}

ChallengeButtonStyleAssociation ColorPaletteScriptable::GetChallengeButtonStyle(LwkButtonStyle style) const {
  const ChallengeButtonStyleAssociation* entry = ChallengeButtonStylesDictionary.Find(style);
  return entry ? *entry : ChallengeButtonStyleAssociation{.buttonColor = MissingColor};
}

}  // namespace Loomwick::ColorPaletteCore
