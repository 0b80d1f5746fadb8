/*
 * Ties a label to a text key through a localization component on the label's own object, which
 * later calls find again and reuse.
 */
#include "kit/Localize.h"

namespace Kit {

Engine::Label& Localize(Engine::Label& label, const std::string& key,
                        const std::vector<std::string>& parameters) {
  AddLocalization(label).SetLocalizationKey(key, label.text, parameters);
  return label;
}

Brisoka::Localization::Components::LocalizedTextMeshPro& AddLocalization(Engine::Label& label) {
  return label.Object().GetOrAdd<Brisoka::Localization::Components::LocalizedTextMeshPro>();
}

}  // namespace Kit
