#pragma once

namespace Quillon {

// The designer records that modules find as their type's one instance.
class PreloadedAssets {
 public:
  // Start-up step: code loaded. What is missing is reported and stays absent.
  static void Load();
};

}  // namespace Quillon
