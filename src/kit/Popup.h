#pragma once

#include "kit/CanvasOrder.h"
#include "kit/Panels.h"
#include "presentation/common/PanelWithBackground.h"

namespace Kit {

enum class Closing {
  Hides,    // the close button and the back key hide the panel
  ByOwner,  // there is a close button; what it does is the owner's business
  None,
};

struct PopupOptions {
  int order = CanvasOrder::Popups;
  std::string titleKey;  // none: no ribbon, unless there is a `title`
  std::string title;
  Color ribbon = Danger;
  Icon picture;  // above the ribbon, in a shine
  Closing closing = Closing::Hides;
  Engine::Vector2 size{880, 830};
  float unreadSeconds = 0;  // from when it begins to appear; so long it takes no touch
};
// For what a double tap opens, if its second half would cost something.
inline constexpr float SecondsOfDoubleTap = 0.4f;

// As a parent it is the panel, whose content begins 110 below the top edge.
struct Popup : Panel {
  Engine::Ref<Engine::Canvas> canvas;
  Engine::Ref<Engine::Group> group;
  Engine::Ref<Engine::Picture> dimmer, picture;
  Engine::Ref<Engine::Rectangle> container;  // as large as the screen: all that arrives and leaves
};

// Makes a whole popup of the panel's object, hidden until ShowPanel(); it moves while the game is paused,
// too.
//   auto& pause = root.Add<PausePanel>();
//   const Popup popup = MakePopup(pause, {.order = CanvasOrder::Pause, .titleKey = "lwk_pause_title"});
//   pause.resume = AddButtons(popup, {{.key = "qz_button_continue"}})[0];
Popup MakePopup(LoomwickCommon::Panels::BasePanel& panel, const PopupOptions& options);
// The looks alone, for what opens and closes in a way of its own.
Popup MakePopup(Engine::SceneObject& root, const PopupOptions& options);

// The well between a panel's ribbon and its buttons.
Solid& AddBody(Parent panel);
// One of a popup's pages, with a text at its top.
Engine::SceneObject& AddPanelPage(Parent popup, const char* name, const char* textKey);
// Side by side along a panel's lower edge; those that are shown share its width. Their places are not read.
std::vector<Engine::Ref<Engine::Button>> AddButtons(Parent panel, std::vector<ButtonOptions> buttons);

}  // namespace Kit
