/*
 * Formats a number of coins without decimals, taking the current language anew on each call, so a
 * change of language shows in the next text.
 */
#include "metagame/inventory/CoinsText.h"

#include "engine/values/Culture.h"
#include "engine/values/Format.h"
#include "presentation/localization/LocalizationController.h"

namespace Metagame {

std::string CoinsText(long long coins) {
  using Texts = Brisoka::Localization::Core::LocalizationController;
  return Engine::Text::Of(coins, "N0", Engine::Culture::Of(Texts::CurrentLanguageCode()));
}

}  // namespace Metagame
