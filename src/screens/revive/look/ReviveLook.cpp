/*
 * Builds the two revive panels in code. MakeOffer creates what they share and fills the references
 * of AReviveOffer; each builder then adds its own buttons and layout. Texts set here for the title
 * and the coins button are provisional, since the panel sets them again at every showing.
 */
#include "screens/revive/look/ReviveLook.h"

#include "kit/Kit.h"
#include "metagame/DataManager.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/home/look/HomeLook.h"
#include "screens/losses/WhatYouWillLoseBox.h"
#include "screens/losses/look/LossesLook.h"
#include "screens/revive/RevivePanel.h"
#include "screens/revive/RevivePanelRewarded.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The box for one row is 140 lower than the box for two.
constexpr Vector2 TwoRowOfferSize{880, 1000}, OneRowOfferSize{880, 860};

// Places a button from the top centre of its parent. Rows are 162 apart and 130 high, which leaves
// a gap of 32: row 0 lies at -660, row 1 at -822.
Place OfferRow(int index, float width = 760, float x = 0) {
  return Place::At({0.5f, 1}, {width, 130}, {x, -660 - 162 * float(index)});
}

// The place of the video button is a parameter because one panel puts it below the coins and the
// other in the same row.
Popup MakeOffer(AReviveOffer& panel, const Place& videoPlace) {
  const Popup popup = MakePopupAboveAd(panel, {.order = CanvasOrder::Revive,
                                               .titleKey = AReviveOffer::TimeIsUpTitleKey,
                                               .size = TwoRowOfferSize,
                                               .unreadSeconds = 1});  // the player was moving blocks
  panel.closeButton = popup.close;
  panel.titleText = AddLocalization(*popup.title);

  // Holds just the scene for the reason of the loss. The buttons are added to the popup instead,
  // so switching offerContent off for the list of losses doesn't switch them off with it.
  panel.offerContent = AddWidget<Rectangle>(*popup.box, "Offer", Place::Fill()).Object();
  // Both scenes are made here in the same place; ShowWhyItWasLost activates one and deactivates
  // the other.
  panel.timeIsUpDataObject = AddWellScene(*panel.offerContent, "revive/alarm", "lwk_revive_add_seconds",
                                          {std::to_string(Metagame::DataManager::SecondsForCoinRevive)});
  panel.outOfSpaceDataObject = AddWellScene(*panel.offerContent, "revive/jam", "lwk_revive_stuck");
  panel.whatYouWillLoseBox = AddWhatYouWillLoseBox(popup);
  panel.levelBadge = AddLevelBadge(popup, {0.5f, 1}, {0, -92});

  panel.reviveCoinsButton =
      AddButton(popup, {.text = "Coins", .place = OfferRow(0), .name = "ReviveForCoins"});
  panel.reviveUsingCoinsText = AddLocalization(LabelOf(*panel.reviveCoinsButton));
  panel.reviveVideoButton = AddButton(popup, {.key = AReviveOffer::KeepPlayingVideoKey,
                                              .color = Gift,
                                              .icon = "video",
                                              .place = videoPlace,
                                              .name = "ReviveForVideo"});
  panel.reviveWatchingVideoText = AddLocalization(LabelOf(*panel.reviveVideoButton));
  return popup;
}

}  // namespace

void BuildRevivePanel(SceneObject& root) {
  auto& panel = root.Add<RevivePanel>();
  // Coins take row 0 inside MakeOffer, so the video goes to row 1, the row that disappears when no
  // video is offered.
  const Popup popup = MakeOffer(panel, OfferRow(1));
  panel.adIcon = Icon("video").Picture();
  Localize(LabelOf(AddTag(*panel.reviveVideoButton, "Free", Danger, Place::At({1, 1}, {170, 56}, {24, 24}))),
           "lwk_revive_free");

  auto& height = popup.box->Add<Presentation::RectTransformAdapter>();
  height.conditionDevNote = "A video is offered";
  height.sizeWhenConditionIsTrue = TwoRowOfferSize;
  height.sizeWhenConditionIsFalse = OneRowOfferSize;
  // RevivePanel drives this list at each showing: the box is 1000 high with a video and 860
  // without.
  panel.rewardedVideoAvailableAdapters = {height};
}

void BuildRevivePanelRewarded(SceneObject& root) {
  auto& panel = root.Add<RevivePanelRewarded>();
  // Coins, video and the subscriber's button all share row 0, which works because
  // OnBeforeShowPanel activates exactly one of the three.
  const Popup popup = MakeOffer(panel, OfferRow(0));
  panel.reviveVipButton = AddButton(popup, {.key = AReviveOffer::KeepPlayingVideoKey,
                                            .color = Gold,
                                            .icon = "vip",
                                            .place = OfferRow(0),
                                            .name = "ReviveAsVip"});
  // Two half buttons fill the width of a full row: 364 wide and centred at -198 and 198, they
  // reach from -380 to 380 with 32 between them. This row is always shown, so the box needs no
  // height adapter.
  panel.homeButton =
      AddButton(popup, {.color = Plain, .icon = "home", .place = OfferRow(1, 364, -198), .name = "Home"});
  panel.replayButton = AddButton(popup, {.key = "lwk_restart_button",
                                         .color = Other,
                                         .icon = "restart",
                                         .place = OfferRow(1, 364, 198),
                                         .name = "Replay"});
}

}  // namespace Screens::Look
