#pragma once

#include "engine/ui/Picture.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"
#include "presentation/themes/LwkColorType.h"

namespace Loomwick::ColorPaletteCore {

// Gives its picture a colour of the palette.
class LWKColorImage final : public Utilities::ComponentReferenceMonoBehaviour<Engine::Picture> {
 public:
  LwkColorType color = LwkColorType::NavigationBarBaseColor;

  void OnStart() override;

 private:
  void UpdateColor();
};

}  // namespace Loomwick::ColorPaletteCore
