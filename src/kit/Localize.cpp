#include "kit/Localize.h"

#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Kit {

Engine::Label& Localize(Engine::Label& label, const std::string& key,
                        const std::vector<std::string>& parameters) {
  label.Object().GetOrAdd<Brisoka::Localization::Components::LocalizedTextMeshPro>().SetLocalizationKey(
      key, label.text, parameters);
  return label;
}

}  // namespace Kit
