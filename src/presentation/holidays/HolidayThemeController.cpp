/*
 * Asks the calendars of one spot which asset belongs to the day, and loads and places what they
 * name. Both public lookups go through AskCalendars, which keeps the library's order. They differ
 * in how they treat a calendar that names nothing: GetAssetReference stops at the first answer,
 * while LoadAndInstantiateAsync goes on to the next.
 */
#include "presentation/holidays/HolidayThemeController.h"

#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/LoadLater.h"
#include "framework/Debug.h"

namespace Loomwick::HolidayThemes::Scripts {

using namespace Engine;

std::vector<AssetReference> HolidayThemeController::AskCalendars(HolidayThemesAssetTarget target) const {
  std::vector<AssetReference> answers;
  if (!_themeLibrary) return answers;
  // Each calendar of the spot gives one answer, an empty one when it names nothing; entries
  // without a calendar give none.
  for (const auto& [spot, calendar] : _themeLibrary->themeObjects) {
    if (spot != target || !calendar) continue;
    try {
      answers.push_back(
          calendar->TryGetObject(forcedDate.value_or(_openAppDateTime)).value_or(AssetReference()));
    } catch (const Error& error) {
      Quillon::Debug::LogException(error);
      // The failed calendar keeps its place with an empty answer, so a later one does not move to
      // the front and become what GetAssetReference returns.
      answers.emplace_back();
    }
  }
  return answers;
}

AssetReference HolidayThemeController::GetAssetReference(HolidayThemesAssetTarget target) const {
  const std::vector<AssetReference> answers = AskCalendars(target);
  return answers.empty() ? AssetReference() : answers.front();
}

Task<Ref<SceneObject>> HolidayThemeController::LoadAndInstantiateAsync(HolidayThemesAssetTarget target,
                                                                       Ref<SceneObject> parent) const {
  for (const AssetReference& reference : AskCalendars(target)) {
    if (!reference) continue;
    const auto themed = co_await LoadLater<ObjectTemplate>(reference.key);
    // The parent is tested after the load, since it may have gone while this waited; then nothing
    // is made.
    co_return parent ? &Instantiate(themed, parent) : nullptr;
  }
  co_return nullptr;
}

void HolidayThemeController::ReleaseInstance(SceneObject* instance) const {
  Destroy(instance);
}

}  // namespace Loomwick::HolidayThemes::Scripts
