#pragma once

#include "presentation/localization/LocalizationTextBase.h"

namespace Quillon {

class LocalizationText : public LocalizationTextBase {
 public:
  void UpdateComponentText(const std::string& text) override;
};

// Texts with and without marks are shown by the same label.
using LocalizationTextMeshPro = LocalizationText;

}  // namespace Quillon
