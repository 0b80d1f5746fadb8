/*
 * Declares the base shared by the concrete revive panels, with public references that the look
 * builders fill and protected hooks that the panels override. The references must be set before
 * OnStart, because SetupButtons dereferences them.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/revive/ARevivePanel.h"

namespace Screens {

class LevelBadgeView;
class WhatYouWillLoseBox;

// What both revive panels do: the offer for coins or a video, and behind its close button what will be lost.
class AReviveOffer : public ARevivePanel {
 public:
  using Localized = Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro>;

  static constexpr const char* OriginForAnalytics = "revive";
  // Goes with either coins key; the price is passed as the argument for {0}, so 150 stands where
  // {0} is.
  static constexpr const char* PriceTextFallback = "KEEP PLAYING <size=40><sprite=0>{0}</size>";
  static constexpr const char* TimeIsUpTitleKey = "lwk_revive_panel_time_is_up";
  static constexpr const char* OutOfSpaceTitleKey = "lwk_revive_panel_out_of_space";
  static constexpr const char* KeepPlayingCoinsKey = "lwk_revive_panel_keep_playing";
  static constexpr const char* KeepPlayingVideoKey = "lwk_revive_panel_keep_playing_video";
  static constexpr const char* ClearBarCoinsKey = "lwk_revive_panel_clear_bar";
  static constexpr const char* ClearBarVideoKey = "lwk_revive_panel_clear_bar_video";

  // Shown in place of offerContent after the first press of close; SwitchData keeps exactly one of
  // the two active.
  Engine::Ref<WhatYouWillLoseBox> whatYouWillLoseBox;
  Engine::Ref<LevelBadgeView> levelBadge;
  Engine::Ref<Engine::Button> reviveVideoButton, reviveCoinsButton, closeButton;
  Engine::Ref<Engine::SceneObject> offerContent, timeIsUpDataObject, outOfSpaceDataObject;
  Localized titleText, reviveUsingCoinsText, reviveWatchingVideoText;

  void AddPageToWhatYouLoseBox(const Engine::ObjectTemplate& pagePrefab) override;

 protected:
  void SetupButtons() override;
  void OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) override;
  void OnAfterShowPanelCallback() override;
  void ClosePanelAndAbandonLevel() override;

  // The base ignores the level and returns the flat coinsCost; an override may raise it from the
  // level's data.
  virtual int PriceOf(const Metagame::LevelRuntimeData& levelData) const;
  virtual void SetButtonsInteractable(bool interactable);
  // Runs after the buttons have been locked, so an override must lead to RewardUser or
  // OnVideoCancelled.
  virtual void ReviveUsingVideo() { ShowVideo(); }
  virtual void RewardUser() { LeaveAndRevive(false); }
  virtual void OnVideoCancelled() { SetButtonsInteractable(true); }

  void ShowVideo();
  void LeaveAndRevive(bool usingCoins);

 private:
  void ShowWhyItWasLost(bool timeIsUp);
  void SwitchData(bool showWhatWillLose);
  void ReviveUsingCoins();

  // Set once per showing and used for both the label and the purchase, so the player pays the
  // price that was displayed.
  int _price = 0;
  // True from the first press of close until the next showing; reported with the revive, whichever
  // way it was paid.
  bool _userInitiallyPressedCloseOnRevive = false;
};

}  // namespace Screens
