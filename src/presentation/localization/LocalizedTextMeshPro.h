#pragma once

#include "presentation/localization/ALocalizedTextBase.h"

namespace Brisoka::Localization::Components {

// For a text with marks, which keep their letters whatever the case style.
class LocalizedTextMeshPro : public ALocalizedTextBase {
 protected:
  std::string ApplyCaseModifiers(const std::string& text) const override;
};

}  // namespace Brisoka::Localization::Components
