/*
 * Offers the known languages in a dropdown and shows the texts of the current one, grouped by the
 * start of their keys. Choosing a language only tells LocalizationController. The list is rebuilt
 * when the controller raises its update event, so a change made elsewhere shows up here too.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/base/Device.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"

namespace DebugMenu {

namespace {

using namespace Brisoka::Localization::Core;

// Switches the language, and lists every text of it.
class LocalizationControllerDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Localization"; }

  void OnStart() override {
    // This must run before the dropdown is made: it fills _indexedLanguages, in which both the
    // selected index and ChangeLanguage look things up.
    const std::vector<std::string> options = IndexLanguages();
    AddLongText("", GetStatus);
    AddLongText("", DetectedLanguage());
    AddDropdown(options, {this, &LocalizationControllerDebugMenu::ChangeLanguage})
        .SelectOptionWithoutNotifying(GetIndexOfCurrentLanguage());
    // The event reports later updates only, so the first view is built by a direct call.
    OnLocalizationUpdate();
    LocalizationController::OnLocalizationUpdateEvent().Add(
        this, &LocalizationControllerDebugMenu::OnLocalizationUpdate);
  }

 private:
  std::vector<std::string> IndexLanguages() {
    // English is put in by hand, ahead of the additional dictionaries. The names are made from
    // this same vector, so a dropdown index is also an index into it.
    _indexedLanguages = {DeviceLanguage::English};
    for (const auto& dictionary : LocalizationController::Settings()->additionalLanguageDictionary) {
      _indexedLanguages.push_back(dictionary->language);
    }
    std::vector<std::string> names;
    std::ranges::transform(_indexedLanguages, std::back_inserter(names), Engine::EnumName<DeviceLanguage>);
    return names;
  }

  int GetIndexOfCurrentLanguage() const {
    const auto found = std::ranges::find(_indexedLanguages, LocalizationController::CurrentLanguage());
    // A current language that isn't listed selects entry 0, English.
    return found == _indexedLanguages.end() ? 0 : int(found - _indexedLanguages.begin());
  }

  static std::string GetStatus() {
    return Format("Controller language: {0}", Engine::EnumName(LocalizationController::CurrentLanguage()));
  }

  static std::string DetectedLanguage() {
    const DeviceLanguage language =
        LocalizationController::GetLanguageFromISOLanguageCode(Engine::Device::Current().language);
    return Format("Detected app language: {0} ({1})", Engine::EnumName(language),
                  LocalizationController::GetISOCountryCodeFromLanguage(language));
  }

  void ChangeLanguage(int index) { LocalizationController::ChangeLanguage(_indexedLanguages.at(index)); }

  void OnLocalizationUpdate() {
    RemoveItems(_currentLocalizationView);
    Engine::OrderedMap<std::string, std::string> groups;
    for (const auto& [key, text] : LocalizationController::CurrentLanguageDictionary()->GetData()) {
      // The group is the part before the first underscore: "menu_play" goes under "menu". A key
      // without one makes find return npos, and substr then takes the whole key as its group.
      groups[key.substr(0, key.find('_'))] += key + " : " + Colors::ToWhite(text) + "\n";
    }
    for (const auto& [prefix, lines] : groups) {
      _currentLocalizationView.emplace_back(AddLongText(Colors::ToYellow(prefix), Colors::ToGray(lines)));
    }
  }

  std::vector<DeviceLanguage> _indexedLanguages;
  std::vector<Engine::Ref<TextControl>> _currentLocalizationView;
};

}  // namespace

void AddLocalizationControllerDebugMenu() {
  DebugPages::Add<LocalizationControllerDebugMenu>();
}

}  // namespace DebugMenu
