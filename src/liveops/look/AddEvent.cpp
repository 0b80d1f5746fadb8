#include "liveops/look/AddEvent.h"

#include "ads/consent/ConsentManager.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Profile.h"
#include "kit/Gallery.h"
#include "liveops/community/CommunityDataManager.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/progress/UserData.h"
#include "metagame/time/AppTime.h"
#include "screens/economy/AppTimeDebugMenu.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/look/StartScenes.h"

namespace LiveOps {

using namespace Engine;
using Metagame::GameConfiguration;

namespace {

// Goes along with the real game's start, moves its clock, and opens one view of an event.
class EventShowcase final : public Component {
 public:
  std::string date;
  std::function<void()> open;

  void OnCreate() override {
    KeepAcrossScenes(Object());
    Metagame::AppTime& clock = Metagame::AppTime::Get();
    if (!date.empty()) {
      const DateTime now = clock.CurrentDateTime();
      clock.MoveByMinute(
          static_cast<int>((DateTime::Parse(date) - now.AddSeconds(-now.Second())).TotalMinutes()));
    }
    StartRoutine(OpenAtHome());
  }

 private:
  Routine OpenAtHome() {
    while (!Screens::LoomwickController::Get()->HasStarted()) {
      // Nothing of the event pops up by itself.
      for (auto* event : Scenes::FindAll<BaseChallengeController>())
        Metagame::PopupManager::Instance().RemovePopupHandler(event);
      co_await NextFrame();
    }
    for (auto* event : Scenes::FindAll<BaseChallengeController>()) {
      if (event->IsEnabled()) event->EnableButtonsOnScreen();
    }
    const auto timeMenu = Screens::AppTimeDebugMenu::Instance();  // its notice would lie over every picture
    for (const auto& notice : {timeMenu->onScreenDays, timeMenu->onScreenHours, timeMenu->onScreenMinutes,
                               timeMenu->onScreenPersistOnRestart})
      notice->SetEnabled(false);
    co_await RealSeconds(0.1);  // the home screen wakes as its fade begins
    if (open) open();
  }
};

BaseChallengeController& ShownEvent() {
  return *Ref<BaseChallengeController>(Scenes::Find<BaseChallengeController>());
}

void OpenDevMenuOfShownEvent() {
  BaseChallengeController& event = ShownEvent();
  if (auto* panel = event.devMenuParent->GetInParents<ChallengePanel>()) panel->Show();
  event.OpenDevMenu();
}

// The command line keeps the gallery away from the player's saved files.
void InventPlayer(const std::string& event, int level) {
  GameConfiguration::ChooseEvents({event});
  Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, level);
  Preferences::SetString(CommunityDataManager::KEY_FOR_SAVE, R"({"Activated":true})");
  Ads::ConsentManager::Instance().AcceptTermsAndTargetedAds();
}

}  // namespace

void AddEventEntry(const EventEntry& entry, std::function<void(GameConfiguration&)> join,
                   std::function<int()> unlockLevel, bool hasController) {
  for (const auto& [name, build] : entry.templates)
    Templates::Register(name, build);
  GameConfiguration::OfferEvent(entry.name, std::move(join));

  auto views = entry.views;
  views.emplace("", nullptr);
  if (hasController) {
    views.insert({{"Activator", [] { ShownEvent().ShowActivatorPanel(); }},
                  {"Main", [] { ShownEvent().ShowMainPanel(); }},
                  {"Ended", [] { ShownEvent().ShowEndedPanel(); }},
                  {"Debug", OpenDevMenuOfShownEvent}});
  }
  for (const auto& [view, opening] : views) {
    const auto build = [name = entry.name, date = entry.galleryDate, open = opening,
                        unlockLevel](SceneObject& (*make)(std::string)) {
      const JsonValue *chosenDate = Profile::Find({"gallery", "date"}),
                      *chosenLevel = Profile::Find({"gallery", "level"});
      InventPlayer(name, chosenLevel ? Json::FromValue<int>(*chosenLevel) : std::max(3, unlockLevel()));
      Screens::Look::BuildTermsScene(make);
      auto& showcase = make("Showcase").Add<EventShowcase>();
      showcase.date = chosenDate ? chosenDate->AsText() : date;
      showcase.open = open;
    };
    Scenes::Register(Kit::Gallery::SceneOf(view.empty() ? entry.name : entry.name + "/" + view), build);
  }
}

void AddHomePageToGallery(const std::string& name,
                          const std::map<std::string, std::function<void()>>& views) {
  AddEventEntry(
      {.name = name, .galleryDate = "2026-03-04T19:05", .views = views}, [](GameConfiguration&) {},
      [] { return GameConfiguration::Get().CommunityUnlockLevel; }, false);
}

}  // namespace LiveOps
