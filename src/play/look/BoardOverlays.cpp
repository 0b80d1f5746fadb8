#include "play/look/BoardOverlays.h"

#include "kit/Kit.h"
#include "liveops/dailyreward/DailyRewardVideoNotFoundController.h"
#include "presentation/common/RotateImageForEver.h"
#include "presentation/localization/LocalizedText.h"

namespace Play::Look {

using namespace Engine;
using Brisoka::Localization::Components::LocalizedText;
using Puzzle::PowerUpType;

namespace {

LocalizedText& Localize(const Component& label, const std::string& key) {
  auto& text = label.Object().Add<LocalizedText>();
  text.localizationKey = key;
  return text;
}

// Covers the level's number: there is no other room.
Play::RuvTooltip& AddHint(Canvas& canvas, const std::string& name, const std::string& key) {
  auto& plate = Kit::AddPlate(canvas, Place::At({0.5f, 1}, {960, 170}, {0, -60}));
  plate.Object().SetName(name);
  auto& label = Kit::AddLabel(plate, {.size = Kit::MiddleSize, .place = Place::Fill(40, 12, 40, 12)});
  auto& hint = plate.Object().Add<Play::RuvTooltip>();
  hint.txt = Localize(label, key);
  plate.Object().SetActive(false);
  return hint;
}

// Turns beside the video's icon, and in its place, while one is looked for.
SceneObject& AddSearchingIcon(const Picture& videoIcon) {
  auto& icon = Kit::AddIcon(*videoIcon.Object().Parent(), "search", videoIcon.Box().GetPlace());
  auto& swing = icon.Object().Add<Presentation::RotateImageForEver>();
  swing.m_ImageRT = icon.Box();
  swing.m_RotationSpeed = -120;
  icon.Object().SetActive(false);
  return icon.Object();
}

Liveops::DailyRewardVideoNotFoundController& AddVideoSearch(Component& parent) {
  const Kit::Panel box = Kit::AddPanel(
      parent, {.close = false, .place = Place::Center({800, 620}, {0, -60}), .name = "VideoSearch"});
  auto& search = box.box->Object().Add<Liveops::DailyRewardVideoNotFoundController>();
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

Play::PowerUpBar& AddPowerUpBar(Canvas& canvas, RUV::Core::LevelController& board) {
  struct Look {
    PowerUpType powerUp;
    const char *name, *icon;
    Color color;
  };
  const std::string texts = "ruv_topbar_powerup_";
  auto& bar =
      AddWidget<Rectangle>(canvas, "PowerUps", Place::Bottom(200, 72)).Object().Add<Play::PowerUpBar>();
  bar.levelController = board;
  float x = -244;
  for (const Look& look : {Look{PowerUpType::Magnet, "magnet", "magnet", Kit::Other},
                           Look{PowerUpType::Bomb, "bomb", "bomb", Kit::Warm},
                           Look{PowerUpType::Hammer, "hammer", "hammer", Kit::Danger}}) {
    auto& button = Kit::AddButton(bar, {.color = look.color,
                                        .icon = look.icon,
                                        .place = Place::Center({204, 196}, {x, 0}),
                                        .name = look.name});
    Kit::AddBadge(button, {.text = "\u221e"});
    bar.slots.push_back({look.powerUp, button, texts + look.name + "_description"});
    x += 244;
  }
  bar.noTargetKey = texts + "bomb_no_pieces_description";
  bar.hint = AddHint(canvas, "PowerUpHint", bar.slots[0].descriptionKey);
  return bar;
}

Play::RuvTooltip& AddOutOfMovesHint(Canvas& canvas) {
  return AddHint(canvas, "OutOfMoves", "ruv_out_of_moves_tooltip");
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
  Localize(Kit::AddLabel(box, {.place = Place::Top(240, 130)}), "ruv_lock_out_description");

  auto& video = Kit::AddButton(box, {.text = " ",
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
