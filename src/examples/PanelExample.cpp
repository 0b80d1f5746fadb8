/*
 * Builds a panel in two halves: the template creates the parts and stores close, play and video in
 * the component, and OnCreate wires the clicks. OnCreate dereferences play and video, so it must
 * not run before the template has set them. The scene holds a canvas and an Opener, which creates
 * the panel and shows it.
 */
#include "examples/PanelExample.h"

#include "kit/Kit.h"

namespace Examples {

using namespace Engine;
using namespace Kit;

void PanelExample::OnCreate() {
  PanelWithBackground::OnCreate();
  // Each button passes its own callback list to HidePanel, so onPlay and onVideo keep the two ways
  // out apart.
  play->onClick.Add(this, [this] { HidePanel(onPlay); });
  video->onClick.Add(this, [this] { HidePanel(onVideo); });
}

const ObjectTemplate PanelExampleTemplate("PanelExample", [](SceneObject& root) {
  auto& example = root.Add<PanelExample>();
  const Popup popup = MakePopup(
      example, {.titleKey = "lwk_streak_activation_popup_title", .ribbon = Warm, .picture = "kit/gift_pile"});
  example.close = popup.close;

  auto& body = AddBody(popup);
  auto& gifts = AddLine(body, Place::Top(200, 50));
  AddAmount(gifts, {"coins", "100"});
  AddAmount(gifts, {"tile_hammer", "×2"});
  AddAmount(gifts, {"heart_infinite", "30m"});
  AddLabel(body, {.key = "lwk_daily_gift_collect_all_gift", .place = Place::Fill(36, 30, 36, 270)});

  const auto buttons = AddButtons(popup, {{.key = "qz_button_continue"},
                                          {.key = "lwk_sale_pick_one_free", .color = Gift, .icon = "play"}});
  // Follows the order of the list above: the second button, the one with the "play" icon, is
  // video.
  example.play = buttons[0];
  example.video = buttons[1];
});

namespace {

class Opener final : public Component {
 public:
  void OnStart() override { Instantiate<PanelExample>(PanelExampleTemplate).ShowPanel(); }
};

}  // namespace

void BuildPanelExampleScene(SceneObject& (*make)(std::string name)) {
  SceneObject& screen = make("Screen");
  AddCanvas(screen);
  AddDuskWorld(screen);
  screen.Add<Opener>();
}

}  // namespace Examples
