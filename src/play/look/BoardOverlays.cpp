/*
 * Builds two things that lie over the board: the hint shown when the player is out of moves, and
 * the lock-out popup with its offer to open exits for a video. Widgets are laid out first and then
 * handed to the controller's fields, so the controllers work through those references. The hint,
 * the searching icon and the video search panel are switched off once built and wait to be
 * activated. The lock-out popup holds two alternative pages in one box, with a restart button and
 * the video search outside both.
 */
#include "play/look/BoardOverlays.h"

#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "presentation/common/RotateImageForEver.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"

namespace Play::Look {

using namespace Engine;

namespace {

// Turns beside the video's icon, and in its place, while one is looked for.
SceneObject& AddSearchingIcon(const Picture& videoIcon) {
  // It shares the icon's parent and place, so hiding one and showing the other swaps them without
  // moving anything.
  auto& room = AddWidget<Rectangle>(*videoIcon.Object().Parent(), "Searching", videoIcon.Box().GetPlace());
  auto& swing = room.Add<Presentation::RotateImageForEver>();
  swing.m_ImageRT = Kit::AddIcon(room, "search", Place::Fill()).Box();
  swing.m_RotationSpeed = -120;
  room.Object().SetActive(false);
  return room.Object();
}

// A panel without a close button, so Ok is the one control it offers. The controller sits on the
// panel's own object, and switching that object off hides the plate, both texts and the button
// together.
Screens::DailyRewardVideoNotFoundController& AddVideoSearch(Component& parent) {
  const Kit::Panel box = Kit::AddPanel(
      parent, {.close = false, .place = Place::Center({800, 620}, {0, -60}), .name = "VideoSearch"});
  auto& search = box.box->Object().Add<Screens::DailyRewardVideoNotFoundController>();
  search.okButton = Kit::AddButton(box, {.key = "lwk_generic_modal_no_rewarded_video_confirm_button",
                                         .color = Kit::Other,
                                         .place = Place::At({0.5f, 0}, {360, 140}, {0, 70}),
                                         .name = "Ok"});
  // Both texts fill the same area, so they are meant to show one at a time. The lower margin of
  // 230 clears the button, which starts at 70 and is 140 high, ending at 210.
  auto addText = [&](const std::string& name, const std::string& key) -> SceneObject& {
    return Kit::AddLabel(box, {.key = key, .place = Place::Fill(60, 230, 60, 60), .name = name}).Object();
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
  // The plate lies over the play area, so touches have to pass through it.
  plate.blocksTouches = false;
  auto& label = Kit::AddLabel(plate, {.key = "ruv_out_of_moves_tooltip",
                                      .size = Kit::MiddleSize,
                                      .oneLine = true,
                                      .place = Place::Fill(30, 0, 30, 0)});
  // The tooltip component lives on the plate itself, so activating the hint's object shows plate
  // and text at once.
  auto& hint = plate.Object().Add<Play::RuvTooltip>();
  hint.txt = Kit::AddLocalization(label);
  plate.Object().SetActive(false);
  return hint;
}

Play::RuvLockOutRevivePanel& MakeLockOutPanel(SceneObject& root) {
  auto& panel = root.Add<Play::RuvLockOutRevivePanel>();
  const Kit::Popup popup = Kit::MakePopup(panel, {.order = Kit::CanvasOrder::Level + 10,
                                                  .titleKey = "ruv_lock_out_title",
                                                  .closing = Kit::Closing::ByOwner,
                                                  .size = {880, 840}});
  panel.closeButton = popup.close;
  // The back key acts through the same button as a tap on the cross, so both ways out run the same
  // handler.
  Kit::TakeBackKey(*popup.container, popup.close);

  // This page and the offer below fill the same box and are both left active here; the panel holds
  // each by reference to choose between them.
  auto& notice = AddWidget<Rectangle>(*popup.box, "NoGates", Place::Fill());
  panel.noGatesNotice = notice.Object();
  Kit::AddIcon(notice, "lock", Place::Center({220, 220}, {0, 170}));
  Kit::AddLabel(notice, {.key = "ruv_lock_out_no_gates", .place = Place::Center({780, 130}, {0, -60})});

  auto& offer = AddWidget<Rectangle>(*popup.box, "Gates", Place::Fill());
  panel.gatesOffer = offer.Object();
  Kit::AddLabel(offer, {.key = "ruv_lock_out_description", .place = Place::Top(240, 130)});
  auto& video = Kit::AddButton(offer, {.key = "ruv_lock_out_open_exits",
                                       .icon = "video",
                                       .place = Place::Center({640, 170}, {0, -60}),
                                       .name = "Video"});
  panel.rewardedButton = video;
  panel.videoIcon = Kit::IconOf(video).Object();
  // The button must exist first, since the searching icon is placed beside its icon.
  panel.searchingIcon = AddSearchingIcon(Kit::IconOf(video));
  // Restart hangs on the popup and not on the offer, so it stays when the offer's page is hidden.
  panel.restartButton = Kit::AddButton(popup, {.key = "ruv_lock_out_restart",
                                               .color = Kit::Other,
                                               .icon = "restart",
                                               .place = Place::Center({640, 150}, {0, -270}),
                                               .name = "Restart"});
  panel.notFoundPopupController = AddVideoSearch(*popup.container);
  return panel;
}

}  // namespace Play::Look
