#pragma once

#include <string>
#include <vector>

#include "presentation/localization/ALocalizedTextBase.h"
#include "store/market/Product.h"

namespace Store {

// All by which an offer speaks of its free days. An account that has had them reads the price instead.
class VipTrialSigns final : public Engine::Component {
 public:
  using LocalizedText = Brisoka::Localization::Components::ALocalizedTextBase;

  Engine::Ref<LocalizedText> title, buyText;
  std::vector<Engine::Ref<Engine::SceneObject>> signs;  // only with free days

  // What the week costs, and how many free days come first. While the store doesn't list it: the usual.
  static std::vector<std::string> Terms(const Core::Product* week) {
    if (!week) return {"$4.99", "3"};
    return {week->Formatter.FormatPriceAsLocalizedString(), std::to_string(week->FreeDays)};
  }

  // `week` may be nullptr; the other two are the button's text while it begins with free days.
  void Show(const Core::Product* week, const char* tryKey, const std::vector<std::string>& tryParameters) {
    const bool isFree = !week || week->FreeDays > 0;
    for (const auto& sign : signs)
      sign->SetActive(isFree);
    if (isFree) {
      title->SetLocalizationKey("lwk_vip_promo_title", "Try VIP free");
      buyText->SetLocalizationKey(tryKey, "Try it free", tryParameters);
    } else {
      title->SetLocalizationKey("lwk_vip_title", "Become a VIP");
      buyText->SetLocalizationKey("lwk_vip_oneweekprice", "1 Week {0}", {week->LocalizedPriceString});
    }
  }
};

}  // namespace Store
