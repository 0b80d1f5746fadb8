#include "screens/home/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/home/HomeScreenPanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterHome() {
  Templates::Register("HomeScreenPanel", [](SceneObject& root) {
    AddCanvas(root, CanvasOrder::Home);
    root.Add<Group>();
    auto& home = root.Add<HomeScreenPanel>();
    home.openAnimation = home.closeAnimation = HomeScreenPanel::AnimationType::Fade;
    home.startDisabled = home.disableParentCanvas = true;
    home.background = AddBackdrop(root);
    auto& screen = AddWidget<Rectangle>(root, "Container", Place::Fill());
    home.container = screen.Object();
    AddDuskWorld(screen);
    home.lives =
        AddCapsule(screen, {.icon = "heart", .place = Place::At({0, 1}, {280, 80}, {80, -56})}).label;
    home.coins = AddCapsule(screen, {.place = Place::At({0, 1}, {280, 80}, {460, -56})}).label;
    home.playButton = AddButton(
        screen,
        {.key = "lwk_play", .place = Place::At({0.5f, 0}, {640, 210}, {0, 290}), .name = "PlayButton"});
  });
}

}  // namespace Screens
