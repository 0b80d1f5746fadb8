#include "play/look/BoardOverlays.h"

#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "presentation/common/RotateImageForEver.h"
#include "presentation/localization/LocalizedText.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"

namespace Play::Look {

using namespace Engine;
using Brisoka::Localization::Components::LocalizedText;

namespace {

LocalizedText& Localize(const Component& label, const std::string& key) {
  auto& text = label.Object().Add<LocalizedText>();
  text.localizationKey = key;
  return text;
}

// Turns beside the video's icon, and in its place, while one is looked for.
SceneObject& AddSearchingIcon(const Picture& videoIcon) {
  auto& room = AddWidget<Rectangle>(*videoIcon.Object().Parent(), "Searching", videoIcon.Box().GetPlace());
  auto& swing = room.Add<Presentation::RotateImageForEver>();
  swing.m_ImageRT = Kit::AddIcon(room, "search", Place::Fill()).Box();
  swing.m_RotationSpeed = -120;
  room.Object().SetActive(false);
  return room.Object();
}

Screens::DailyRewardVideoNotFoundController& AddVideoSearch(Component& parent) {
  const Kit::Panel box = Kit::AddPanel(
      parent, {.close = false, .place = Place::Center({800, 620}, {0, -60}), .name = "VideoSearch"});
  auto& search = box.box->Object().Add<Screens::DailyRewardVideoNotFoundController>();
  auto& ok = Kit::AddButton(
      box,
      {.text = " ", .color = Kit::Other, .place = Place::At({0.5f, 0}, {360, 140}, {0, 70}), .name = "Ok"});
  Localize(Kit::LabelOf(ok), "lwk_generic_modal_no_rewarded_video_confirm_button");
  search.okButton = ok;
  auto addText = [&](const std::string& name, const std::string& key) {
    auto& label = Kit::AddLabel(box, {.place = Place::Fill(60, 230, 60, 60), .name = name});
    Localize(label, key);
    return Ref<SceneObject>(label.Object());
  };
  search.searching = addText("Searching", "ruv_video_searching");
  search.notFound = addText("NotFound", "ruv_video_not_found");
  search.Object().SetActive(false);
  return search;
}

}  // namespace

Play::RuvTooltip& AddOutOfMovesHint(Kit::Parent parent) {
  auto& plate = Kit::AddBox(parent, "OutOfMoves", {.color = Kit::Danger, .radius = 42, .side = 8, .rim = 6},
                            Place::At({0.5f, 0}, {900, 84}, {0, 266}));
  plate.blocksTouches = false;
  auto& label =
      Kit::AddLabel(plate, {.size = Kit::MiddleSize, .oneLine = true, .place = Place::Fill(30, 0, 30, 0)});
  auto& hint = plate.Object().Add<Play::RuvTooltip>();
  hint.txt = Localize(label, "ruv_out_of_moves_tooltip");
  plate.Object().SetActive(false);
  return hint;
}

Play::RuvLockOutRevivePanel& AddLockOutPanel(Canvas& canvas) {
  auto& root = AddWidget<Group>(canvas, "LockedOut", Place::Fill());
  auto& panel = root.Object().Add<Play::RuvLockOutRevivePanel>();
  panel.startDisabled = true;
  panel.unscaledTime = true;
  panel.openAnimation = panel.closeAnimation = Play::RuvLockOutRevivePanel::AnimationType::Scale;
  panel.background = Kit::AddBackdrop(root);

  auto& container = AddWidget<Rectangle>(root, "Container", Place::Fill());
  panel.container = container.Object();
  const Kit::Panel box = Kit::AddPanel(container, {.title = " ", .place = Place::Center({880, 840})});
  Localize(*box.title, "ruv_lock_out_title");
  panel.closeButton = box.close;
  Kit::TakeBackKey(container, box.close);

  auto& notice = AddWidget<Rectangle>(*box.box, "NoGates", Place::Fill());
  panel.noGatesNotice = notice.Object();
  Kit::AddIcon(notice, "lock", Place::Center({220, 220}, {0, 170}));
  Localize(Kit::AddLabel(notice, {.place = Place::Center({780, 130}, {0, -60})}), "ruv_lock_out_no_gates");

  auto& offer = AddWidget<Rectangle>(*box.box, "Gates", Place::Fill());
  panel.gatesOffer = offer.Object();
  Localize(Kit::AddLabel(offer, {.place = Place::Top(240, 130)}), "ruv_lock_out_description");
  auto& video = Kit::AddButton(offer, {.text = " ",
                                       .color = Kit::Go,
                                       .icon = "video",
                                       .place = Place::Center({640, 170}, {0, -60}),
                                       .name = "Video"});
  Localize(Kit::LabelOf(video), "ruv_lock_out_open_exits");
  panel.rewardedButton = video;
  panel.videoIcon = Kit::IconOf(video).Object();
  panel.searchingIcon = AddSearchingIcon(Kit::IconOf(video));
  auto& restart = Kit::AddButton(box, {.text = " ",
                                       .color = Kit::Other,
                                       .icon = "restart",
                                       .place = Place::Center({640, 150}, {0, -270}),
                                       .name = "Restart"});
  Localize(Kit::LabelOf(restart), "ruv_lock_out_restart");
  panel.restartButton = restart;
  panel.notFoundPopupController = AddVideoSearch(container);
  return panel;
}

}  // namespace Play::Look
