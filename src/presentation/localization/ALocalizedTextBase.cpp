#include "presentation/localization/ALocalizedTextBase.h"

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Components {

void ALocalizedTextBase::SetLocalizationKey(const std::string& key) {
  localizationKey = key;
  OnLocalizationUpdate();
}
void ALocalizedTextBase::SetLocalizationKey(const std::string& key, const std::string& fallback) {
  fallbackValue = fallback;
  SetLocalizationKey(key);
}
void ALocalizedTextBase::SetLocalizationKey(const std::string& key, const std::string& fallback,
                                            const std::vector<std::string>& values) {
  parameters = values;
  SetLocalizationKey(key, fallback);
}

std::string ALocalizedTextBase::GetLocalizedValue() const {
  return Core::LocalizationController::Get(Key(), fallbackValue, {parameters.begin(), parameters.end()});
}

void ALocalizedTextBase::OnLocalizationUpdate() {
  UpdateComponentText(GetLocalizedValue());
}

}  // namespace Brisoka::Localization::Components
