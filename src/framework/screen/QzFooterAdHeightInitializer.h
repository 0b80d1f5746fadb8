#pragma once

namespace Quillon {

class QzFooterAdHeightInitializer {
 public:
  // Start-up step: before the first scene. Gives Native the platform's default height of banners.
  static void Initialize();
};

}  // namespace Quillon
