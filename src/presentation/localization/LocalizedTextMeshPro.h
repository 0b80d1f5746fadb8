#pragma once

#include "presentation/localization/ALocalizedTextBase.h"

namespace Brisoka::Localization::Components {

// For a text with marks, which keep their letters whatever the case style. Lower case, upper case and small
// capitals are a style of the label: its text stays as it is.
class LocalizedTextMeshPro : public ALocalizedTextBase {
 protected:
  std::string ApplyCaseModifiers(const std::string& text) const override;
};

}  // namespace Brisoka::Localization::Components
