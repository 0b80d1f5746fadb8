/*
 * Declares the component that styles a challenge's button and keeps its unstyled measures for
 * later changes.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "presentation/themes/LwkButtonStyle.h"

namespace Loomwick::ColorPaletteCore {

// Declared only, which is enough for a reference and spares users of this header the palette's
// own.
struct ChallengeButtonStyleAssociation;

// Gives a challenge's button a look of the palette.
class LWKChallengeButtonStyle : public Engine::Component {
 public:
  LwkButtonStyle buttonStyle = LwkButtonStyle::Green;
  Engine::Ref<Engine::Rectangle> rectTransform;
  Engine::Ref<Engine::Picture> buttonImage;
  // The slice scale then follows the button's height instead of the style's number.
  bool dynamicSlice = false;
  // When set, the field below replaces the style's text offset rather than adding to it.
  bool overrideTextYPositionOffset = false;
  float textYPositionOffset = 0;
  Engine::Ref<Engine::Label> buttonText;

  void OnStart() override;
  void ChangeStyle(LwkButtonStyle style);
  virtual void UpdateStyle();

 protected:
  // As they were before any style.
  Engine::Vector3 TextStartPosition;
  Engine::Vector2 RectSize, AnchoredPosition;

 private:
  void Initialize();
  void ApplyToImage(const ChallengeButtonStyleAssociation& style);
  bool _isInitialized = false;
};

}  // namespace Loomwick::ColorPaletteCore
