/*
 * Builds dates in the player's language by formatting the month or weekday as a word and looking
 * that word up as a key with the controller.
 */
#include "presentation/localization/LocalizationDate.h"

#include "engine/values/Format.h"
#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

using Core::LocalizationController;

std::string LocalizationDate::LocalizedMonth(const Engine::DateTime& date) {
  return LocalizationController::Get(date.ToString("MMMM"));
}

std::string LocalizationDate::LocalizedDay(const Engine::DateTime& date) {
  // The weekday is a key, so the invariant culture keeps it the same on every device.
  return LocalizationController::Get(date.ToString("dddd", Engine::Culture::Invariant()));
}

std::string LocalizationDate::LocalizedLongDate(const Engine::DateTime& date) {
  return Engine::Text::Format("{0}, {1} {2}, {3}", LocalizedDay(date), date.ToString("dd"),
                              LocalizedMonth(date), date.ToString("yyyy"));
}

}  // namespace Brisoka::Localization::Helpers
