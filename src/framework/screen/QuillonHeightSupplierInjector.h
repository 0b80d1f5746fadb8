#pragma once

#include "engine/flow/Task.h"

namespace Quillon {

class QuillonHeightSupplierInjector {
 public:
  // Start-up step: before the first scene, after QzFooterAdHeightInitializer. Gives BannerHeightProvider the
  // supplier that follows the ads module.
  static void Initialize();

 private:
  static Engine::Task<void> InjectSupplier();
};

}  // namespace Quillon
