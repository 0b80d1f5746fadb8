/*
 * Registers an event's templates, offers it to the game configuration and makes a gallery showcase
 * for each of its views. While a showcase starts, the events are taken off the popup queue; once
 * it opens, the buttons of enabled events appear and then the chosen view runs. The common views
 * look up the event in the scene only when opened, because no controller exists yet at
 * registration.
 */
#include "liveops/look/AddEvent.h"

#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/popups/PopupManager.h"
#include "screens/startup/look/Showcase.h"

namespace LiveOps {

using namespace Engine;
using Metagame::GameConfiguration;

namespace {

// Nothing of the event pops up by itself.
void SilenceEvents() {
  for (auto* event : Scenes::FindAll<BaseChallengeController>())
    Metagame::PopupManager::Instance().RemovePopupHandler(event);
}

void ShowButtonsOfEvents() {
  for (auto* event : Scenes::FindAll<BaseChallengeController>()) {
    // Events that are not enabled keep their buttons hidden.
    if (event->IsEnabled()) event->EnableButtonsOnScreen();
  }
}

BaseChallengeController& ShownEvent() {
  return *Ref<BaseChallengeController>(Scenes::Find<BaseChallengeController>());
}

void OpenDevMenuOfShownEvent() {
  BaseChallengeController& event = ShownEvent();
  // If the menu sits inside a panel, that panel is shown first; otherwise the menu would open
  // within a hidden parent.
  if (auto* panel = event.devMenuParent->GetInParents<ChallengePanel>()) panel->Show();
  event.OpenDevMenu();
}

}  // namespace

// Without a controller, as for chests, the common views are left out, since they would find no
// event to open.
void AddEventEntry(const EventEntry& entry, std::function<void(GameConfiguration&)> join,
                   std::function<int()> unlockLevel, bool hasController) {
  for (const auto& [name, build] : entry.templates)
    Templates::Register(name, build);
  GameConfiguration::OfferEvent(entry.name, std::move(join));

  auto views = entry.views;
  // Does nothing if the event brought its own unnamed view. The null one stands for the home
  // screen with just the event's buttons.
  views.emplace("", nullptr);
  if (hasController) {
    // A name already in the map is kept, so an event's own Main wins over this one.
    views.insert({{"Activator", [] { ShownEvent().ShowActivatorPanel(); }},
                  {"Main", [] { ShownEvent().ShowMainPanel(); }},
                  {"Ended", [] { ShownEvent().ShowEndedPanel(); }},
                  {"Debug", OpenDevMenuOfShownEvent}});
  }
  for (const auto& [view, open] : views) {
    // The unnamed view of Jigsaw is called "Jigsaw", its Main view "Jigsaw/Main". The function is
    // captured by copy, because the local map is gone by the time the showcase opens.
    Screens::Look::AddShowcase({.name = view.empty() ? entry.name : entry.name + "/" + view,
                                .date = entry.galleryDate,
                                .event = entry.name,
                                .level = unlockLevel,
                                .whileStarting = SilenceEvents,
                                .open = [open] {
                                  ShowButtonsOfEvents();
                                  if (open) open();
                                }});
  }
}

}  // namespace LiveOps
