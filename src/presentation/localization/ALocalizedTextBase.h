#pragma once

#include <string>
#include <vector>

#include "engine/objects/Ref.h"
#include "engine/ui/Label.h"
#include "presentation/localization/ALocalizedComponent.h"
#include "presentation/localization/TextCaseStyle.h"

namespace Brisoka::Localization::Components {

// Gives the label of its object the text of a key:
//   title.Object().Add<LocalizedTextMeshPro>().SetLocalizationKey("lwk_pause_title", "Paused");
class ALocalizedTextBase : public ALocalizedComponent {
 public:
  std::string localizationKey;
  std::string fallbackValue;            // when there is no text, or the parameters don't fit
  std::vector<std::string> parameters;  // for "{0}", "{1}" ...
  bool platformSpecific = false;        // the key goes on with "_android"
  bool overwriteCaseStyle = false;
  Enums::TextCaseStyle textCaseStyle = Enums::TextCaseStyle::None;

  std::string Key() const { return platformSpecific ? localizationKey + "_android" : localizationKey; }

  virtual void SetLocalizationKey(const std::string& key);
  virtual void SetLocalizationKey(const std::string& key, const std::string& fallback);
  virtual void SetLocalizationKey(const std::string& key, const std::string& fallback,
                                  const std::vector<std::string>& values);
  // Without fetching, the label's present text is filled; it must have been shown before.
  virtual void UpdateParameters(const std::vector<std::string>& values, bool alsoFetchLocalization);
  virtual std::string GetLocalizedValue() const;
  virtual void UpdateComponentText(const std::string& text);
  void OnLocalizationUpdate() override;

 protected:
  virtual std::string ApplyCaseModifiers(const std::string& text) const = 0;

 private:
  Engine::Ref<Engine::Label> _text;
};

}  // namespace Brisoka::Localization::Components
