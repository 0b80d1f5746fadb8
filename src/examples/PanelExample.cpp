#include "examples/PanelExample.h"

#include "kit/Kit.h"
#include "kit/Localize.h"
#include "presentation/audio/ActionButtonSound.h"
#include "presentation/audio/CloseButtonSound.h"

namespace Examples {

using namespace Engine;
using namespace Kit;

void PanelExample::OnCreate() {
  PanelWithBackground::OnCreate();
  close->onClick.Add(this, [this] { HidePanel(); });
  play->onClick.Add(this, [this] { HidePanel(onPlay); });
  video->onClick.Add(this, [this] { HidePanel(onVideo); });
}

const ObjectTemplate PanelExampleTemplate("PanelExample", [](SceneObject& root) {
  AddCanvas(root, 10);
  root.Add<Group>();
  auto& example = root.Add<PanelExample>();
  example.openAnimation = example.closeAnimation = PanelExample::AnimationType::Scale;
  example.startDisabled = example.closeWithBackKey = true;
  example.background = AddBackdrop(root);

  const Panel panel = AddPanel(root, {.title = "STREAK GIFT"});
  example.container = panel.box->Object();
  example.close = panel.close;
  panel.close->Add<Presentation::CloseButtonSound>();
  Kit::Localize(*panel.title, "lwk_streak_activation_popup_title");

  auto& well = AddWell(panel, Place::Fill(40, 240, 40, 180));
  AddRewards(well, {{"coin", "100"}, {"hammer", "×2"}, {"heart", "30 min"}}, Place::Top(220, 30));
  Kit::Localize(AddLabel(well, {.size = MiddleSize, .place = Place::Fill(36, 30, 36, 250)}),
                "lwk_daily_gift_collect_all_gift");

  auto& buttons = AddLine(panel, Place::Bottom(140, 54));
  const Place size = Place::Center({370, 140});
  example.play = AddButton(buttons, {.text = "Continue", .color = Go, .place = size});
  Kit::Localize(LabelOf(*example.play), "qz_button_continue");
  example.video = AddButton(buttons, {.text = "FREE", .color = Gift, .icon = "play", .place = size});
  Kit::Localize(LabelOf(*example.video), "lwk_sale_pick_one_free");
  for (const auto& button : {example.play, example.video}) {
    button->Add<Presentation::ActionButtonSound>();
  }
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
  AddBackground(screen);
  screen.Add<Opener>();
}

}  // namespace Examples
