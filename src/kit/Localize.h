#pragma once

#include <string>
#include <vector>

#include "engine/ui/Label.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Kit {

// The label shows the text of a key in the player's language, now and after every switch. What it says so far
// stays for keys without a text. `parameters` fill "{0}", "{1}" ...
Engine::Label& Localize(Engine::Label& label, const std::string& key,
                        const std::vector<std::string>& parameters = {});

// For a screen that gives the label its keys itself.
Brisoka::Localization::Components::LocalizedTextMeshPro& AddLocalization(Engine::Label& label);

}  // namespace Kit
