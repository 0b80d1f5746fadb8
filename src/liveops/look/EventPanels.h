#pragma once

#include <string>
#include <vector>

#include "kit/Kit.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "liveops/views/RewardBox.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace LiveOps::Look {

// What lies above what among the panels of one event.
inline constexpr int MainOrder = Kit::CanvasOrder::Popups, EventPopupOrder = MainOrder + 10,
                     InfoOrder = MainOrder + 20;

// A panel of an event on an object of its own, which the controller then knows as what it is:
//   MakeEventPopup(AddEventPanel<WheelActivator>(controller), {...});
template <class Panel>
Panel& AddEventPanel(BaseChallengeController& controller) {
  auto& panel = controller.Object().AddChild("Panel").Add<Panel>();
  if constexpr (std::derived_from<Panel, ChallengeActivatorPanel>) {
    controller.challengeActivatorPanel = panel;
    panel.Object().SetName("Activator");
  } else if constexpr (std::derived_from<Panel, ChallengeMainPanel>) {
    controller.challengeMainPanel = panel;
    panel.Object().SetName("Main");
  } else if constexpr (std::derived_from<Panel, ChallengeEndedPanel>) {
    controller.challengeEndedPanel = panel;
    panel.Object().SetName("Ended");
  } else {
    controller.infoView = panel;
    panel.Object().SetName("HowToPlay");
  }
  return panel;
}

// --- activator and ended popup ---

struct EventPopupOptions {
  std::string titleKey;
  Kit::Color ribbon = Kit::Gift;
  Kit::Icon picture;    // above the ribbon
  std::string textKey;  // none: the event gives `text` its words, or fills the body itself
  std::string buttonKey = "qz_button_continue";
  bool timer = true, close = true;  // an ended popup has neither
  Engine::Vector2 size{900, 740};
  float unreadSeconds = 0;  // see Kit::PopupOptions
};
// Its buttons are named "Continue" and "Close".
struct EventPopup : Kit::Popup {
  Engine::Ref<Kit::Solid> body{};
  Engine::Ref<Engine::Label> text{}, buttonLabel{};  // Kit::AddLocalization gives them changing keys
};
EventPopup MakeEventPopup(ChallengePanel& panel, const EventPopupOptions& options);
void PutTextOnTop(const EventPopup& popup, float height);  // the rest of the body is free for pictures

// --- an event's whole screen ---

struct EventScreenOptions {
  std::string world;  // a drawing that covers the screen; none: the dimmed screen behind shows
  Engine::Vector2 focus{0.5f, 0.5f};
  std::string titleKey;  // none: no ribbon
  Kit::Color ribbon = Kit::Gift;
  bool timer = true, close = true, info = false;
};
// As a parent it is the `stage`: 1080 x 1920 in the middle of the screen, as in the drawings. Ribbon, timer
// and the buttons "Close" and "Info" take its upper 290 and lie above what is added.
struct EventScreen {
  Engine::Ref<Engine::Picture> world;
  Engine::Ref<Engine::Rectangle> container;  // as large as the screen
  Engine::Ref<Engine::Rectangle> stage, header;
  Engine::Ref<Engine::Label> title;
  Engine::Ref<Engine::Button> info;

  operator Kit::Parent() const { return *stage; }
};
EventScreen MakeEventScreen(ChallengePanel& panel, const EventScreenOptions& options);

// --- how to play ---

// A pill that asks for a tap, readable on any picture; the tap goes through to what lies below.
Kit::Solid& AddTapHint(Kit::Parent parent, const std::string& key, const Engine::Place& place);

// The closed chest that opens for that origin.
Kit::Icon PictureOfChest(Metagame::AnimationOrigin origin);

struct InfoStep {
  Kit::Icon picture;
  std::string textKey;
  std::vector<std::string> parameters;
};
struct InfoOptions {
  std::string titleKey;
  Kit::Color ribbon = Kit::Gift;
  std::vector<InfoStep> steps;  // up to five
};
Engine::Button& AddInfoButton(Kit::Parent parent, const Engine::Place& place);  // named "Info"
// Its button is named "GotIt". Gives the steps' pictures.
std::vector<Engine::Ref<Engine::Picture>> MakeInfoPanel(ChallengeInfoPanel& panel,
                                                        const InfoOptions& options);

// Add it last, so that it lies above what it points at.
RewardBox& AddRewardBox(Kit::Parent parent, bool aboveTarget = true);

}  // namespace LiveOps::Look
