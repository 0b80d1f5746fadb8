#pragma once

#include "presentation/localization/ALocalizedTextBase.h"

namespace Brisoka::Localization::Components {

// For a plain text: the case style changes its letters.
class LocalizedText : public ALocalizedTextBase {
 protected:
  std::string ApplyCaseModifiers(const std::string& text) const override;
};

}  // namespace Brisoka::Localization::Components
