#include "screens/startup/look/Showcase.h"

#include "ads/consent/ConsentManager.h"
#include "ads/consent/UmpConsentProvider.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Scenes.h"
#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Profile.h"
#include "kit/Gallery.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/progress/UserData.h"
#include "metagame/time/AppTime.h"
#include "screens/community/CommunityDataManager.h"
#include "screens/economy/AppTimeDebugMenu.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/look/StartScenes.h"

namespace Screens::Look {

using namespace Engine;

namespace {

// Goes along with the real game's start, moves its clock, and opens the view.
class Presenter final : public Component {
 public:
  Showcase shown;

  void OnCreate() override {
    KeepAcrossScenes(Object());
    Metagame::AppTime& clock = Metagame::AppTime::Get();
    if (!shown.date.empty()) {
      const DateTime now = clock.CurrentDateTime();
      clock.MoveByMinute(
          static_cast<int>((DateTime::Parse(shown.date) - now.AddSeconds(-now.Second())).TotalMinutes()));
    }
    StartRoutine(OpenAtHome());
  }

 private:
  Routine OpenAtHome() {
    while (!LoomwickController::Get()->HasStarted()) {
      if (shown.whileStarting) shown.whileStarting();
      co_await NextFrame();
    }
    const auto timeMenu = AppTimeDebugMenu::Instance();  // its notice would lie over every picture
    for (const auto& notice : {timeMenu->onScreenDays, timeMenu->onScreenHours, timeMenu->onScreenMinutes,
                               timeMenu->onScreenPersistOnRestart})
      notice->SetEnabled(false);
    co_await RealSeconds(0.1);  // the home screen wakes as its fade begins
    shown.open();
  }
};

// Nobody is asked, and so nobody has agreed to be followed.
void AcceptOnlyTerms() {
  auto& consent = Ads::ConsentManager::Instance();
  consent.AcceptTermsOnly();
  if (!consent.IsOptInUser()) return;
  Preferences::SetInt(Ads::UmpConsentProvider::DataKey, 1);  // Europe's form counts as shown
  consent.Ads().GiveConsent();                               // and has heard no yes
}

// The command line keeps the gallery away from the player's saved files.
void InventPlayer(const std::string& event, int level) {
  Metagame::GameConfiguration::ChooseEvents({event});
  Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, level);
  Preferences::SetString(CommunityDataManager::KEY_FOR_SAVE, R"({"Activated":true})");
  AcceptOnlyTerms();
}

}  // namespace

void AddShowcase(Showcase showcase) {
  const std::string scene = Kit::Gallery::SceneOf(showcase.name);
  Scenes::Register(scene, [showcase = std::move(showcase)](SceneObject& (*make)(std::string)) {
    const JsonValue *date = Profile::Find({"gallery", "date"}), *level = Profile::Find({"gallery", "level"});
    InventPlayer(showcase.event, level ? Json::FromValue<int>(*level) : std::max(3, showcase.level()));
    BuildTermsScene(make);
    auto& presenter = make("Showcase").Add<Presenter>();
    presenter.shown = showcase;
    if (date) presenter.shown.date = date->AsText();
  });
}

void AddPageShowcase(const std::string& name, std::function<void()> open) {
  AddShowcase({.name = name,
               .date = "2026-03-04T19:05",
               .level = [] { return Metagame::GameConfiguration::Get().CommunityUnlockLevel; },
               .open = std::move(open)});
}

}  // namespace Screens::Look
