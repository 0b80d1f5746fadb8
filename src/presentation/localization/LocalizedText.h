#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Label.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Brisoka::Localization::Components {

// For a plain text: the case style changes its letters.
class LocalizedText : public ALocalizedTextBase {
 public:
  void UpdateParameters(const std::vector<std::string>& values, bool alsoFetchLocalization) override;
  void UpdateComponentText(const std::string& text) override;

 private:
  std::string ApplyCaseModifiers(const std::string& text) const;
  Engine::Ref<Engine::Label> _text;
};

}  // namespace Brisoka::Localization::Components
