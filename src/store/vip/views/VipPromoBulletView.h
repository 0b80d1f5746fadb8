#pragma once

#include "engine/objects/Ref.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Store {

// One line in the list of what VIP brings.
class VipPromoBulletView final : public Engine::Component {
 public:
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> bulletText;

  void Setup(const std::string& bulletLocalizationKey) {
    bulletText->SetLocalizationKey(bulletLocalizationKey);
  }
};

}  // namespace Store
