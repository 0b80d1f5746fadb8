#pragma once

#include <string>

#include "presentation/localization/LocalizationComponent.h"
#include "presentation/localization/LocalizationString.h"

namespace Quillon {

// Gives a label the text of a key; a missing key leaves it as it is.
class LocalizationTextBase : public LocalizationComponent {
 public:
  LocalizationString LocalizedString;

  virtual std::string GetLocalizedValue() const { return LocalizedString; }
  virtual void UpdateComponentText(const std::string& text) = 0;
  void OnLocalizationUpdate() override;
};

}  // namespace Quillon
