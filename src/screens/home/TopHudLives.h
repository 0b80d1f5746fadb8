/*
 * Declares the lives counter and the parts that its template has to fill in before Initialize
 * runs. Outside callers only ask for a refresh: the counter reads amounts and timers itself, so no
 * value is handed in.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/values/TimeSpan.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// The top bar's lives, with the time to the next one or to the end of unlimited lives.
class TopHudLives final : public Engine::Component {
 public:
  // Written into the time label as ready text, unlike the two descriptions below, whose keys go to
  // a localized text.
  static constexpr const char* LivesFullKey = "lwk_home_screen_lives_full";
  static constexpr const char* LivesFullDescriptionKey = "lwk_full_lives_description";
  static constexpr const char* UnlimitedLivesDescriptionKey = "lwk_unlimited_lives_description";

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> unlimitedLivesIcon, livesIcon;
  Engine::Ref<Engine::Label> livesAmountText, livesTimerText;
  Engine::Ref<Engine::Group> moreLivesDescriptionCanvasGroup;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> moreLivesDescriptionText;

  void Initialize();
  // Does the full switch, because a new amount can also start or end the countdown.
  void UpdateAmount() { SwitchBetweenUnlimitedAndLives(); }
  void SwitchBetweenUnlimitedAndLives();
  void OnClickMoreLivesPopup();

 private:
  void ShowTime(Engine::TimeSpan remaining);
  void ShowDescription(const char* key);
};

}  // namespace Screens
