/*
 * Builds the row of power-up buttons and gives it to a PowerUpsManager. AddPowerUps walks through
 * a short table of looks; for each one AddPowerUpButton makes the button and lays three views over
 * it: locked, unlocked and being taught. The helpers also fill the references through which
 * PowerUpButton later switches these views, so a view that is not stored there would stay hidden
 * for good. The button itself must exist before its views, because the locked one looks up its
 * icon.
 */
#include <optional>

#include "engine/storage/Records.h"
#include "kit/Kit.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/rewards/RewardAmountString.h"
#include "metagame/tutorial/TutorialStep.h"
#include "play/look/Hud.h"
#include "play/powerups/PowerUpsManager.h"
#include "play/powerups/RuvPowerUpButton.h"
#include "screens/holidays/look/HolidayLook.h"

namespace Play::Look {

using namespace Engine;
using namespace Kit;
using Screens::Look::HolidaySpot;

namespace {

constexpr Vector2 PowerUpSize{180, 176};

struct PowerUpLook {
  const char* name;  // of its button, its record and its picture
  Color color;
  std::optional<HolidaySpot> holidaySpot;
};

// Hides the icon below it, which would shine through while the row is faded.
class Cover final : public Component {
 public:
  // May be empty; Show then does nothing.
  Ref<Picture> icon;

  // Tied to the locked view: when SetButtonState turns that view on, the icon goes, and it comes
  // back when the view is turned off.
  void OnEnable() override { Show(false); }
  void OnDisable() override { Show(true); }

 private:
  void Show(bool shown) {
    if (icon) icon->SetEnabled(shown);
  }
};

// Over the button's lower edge, towards its right corner.
Solid& AddCornerTag(Parent parent, const char* name, Color color, float width) {
  // The radius of 35 is half the height of 70, so the ends are round; with a width of 70, as for
  // the owned amount, the tag is a circle.
  auto& tag = AddBox(parent, name, {.color = color, .radius = 35, .side = 0, .rim = 5, .rimColor = White},
                     Place::At({1, 0}, {width, 70}, {22, -20}));
  // The tag overlaps the button and would otherwise swallow taps meant for it.
  tag.blocksTouches = false;
  return tag;
}

Label& AddTagText(Parent tag) {
  return AddLabel(tag, {.size = 40, .oneLine = true, .place = Place::Fill(10, 0, 10, 0)});
}

// Covers the whole button and starts hidden, since PowerUpButton::SetButtonState decides which
// view is on.
SceneObject& AddStateView(const Component& button, const char* name) {
  SceneObject& view = AddWidget<Rectangle>(button.Object(), name, Place::Fill()).Object();
  view.SetActive(false);
  return view;
}

void AddLockedView(PowerUpButton& powerUp) {
  SceneObject& view = AddStateView(powerUp, "Locked");
  powerUp.lockedObjects = view;
  view.Add<Cover>().icon = IconOf(*powerUp.button);
  AddBox(view, "Cover", {.color = Sleeping, .radius = 48, .side = 0, .rim = 8}, Place::Fill());
  AddIcon(view, "lock", Place::Center({96, 96}, {0, 14}));
  auto& tag = AddBox(view, "Tag", {.color = Deep, .radius = 26, .side = 0, .rim = 0},
                     Place::At({0.5f, 0}, {176, 52}, {0, -22}));
  powerUp.unlockLevelText =
      AddLocalization(AddLabel(tag, {.size = 34, .oneLine = true, .place = Place::Fill(12, 0, 12, 0)}));
}

// The three tags lie in the same corner and the ring in the middle; PowerUpButton::ShowOnly keeps
// just one of these four visible.
void AddUnlockedView(PowerUpButton& powerUp) {
  SceneObject& view = AddStateView(powerUp, "Unlocked");
  powerUp.unlockedObjects = view;

  auto& owned = AddCornerTag(view, "Owned", Color::Hex(0x232c6b), 70);
  powerUp.inventoryParent = owned.Object();
  powerUp.inventoryAmountText = AddTagText(owned);

  auto& price = AddCornerTag(view, "Price", Go, 156);
  powerUp.coinsParent = price.Object();
  powerUp.priceText = AddTagText(price);

  auto& video = AddCornerTag(view, "ForVideo", Gift, 92);
  powerUp.rewardedParent = video.Object();
  // Both pictures are kept, as SwitchAcquisitionMethod swaps them in rewardedImage whenever it
  // finds a video ready or not.
  powerUp.rewardedAvailable = Image::Load("icons/video");
  powerUp.rewardedNotAvailable = Image::Load("play/video_missing");
  powerUp.rewardedImage = AddIcon(video, "video", Place::Center({54, 54}));
  powerUp.spinner = AddIcon(video, "play/spinner", Place::Center({52, 52}));
  powerUp.spinner->Object().SetActive(false);

  const Bar rest = AddRing(view, {.place = Place::Center({150, 150})});
  powerUp.cooldownParent = rest.track->Object();
  powerUp.cooldownFill = rest.fill;
}

RuvPowerUpButton& AddPowerUpButton(Parent row, const PowerUpLook& look) {
  SceneObject& root = AddWidget<Rectangle>(row, "PowerUp", Place::Center(PowerUpSize)).Object();
  auto& powerUp = root.Add<RuvPowerUpButton>();
  powerUp.references = Records::Get<PowerUpReferences>(look.name);
  // The canvas lets SetHighlight lift the whole button above its surroundings, and the group lets
  // SetInteractable switch it off as a whole.
  powerUp.canvas = root.Add<Canvas>();
  powerUp.canvasGroup = root.Add<Group>();

  // Added before the button, so it lies behind it; the negative insets make it stick out as a
  // frame.
  auto& glow = AddBox(root, "Selected", {.color = White, .radius = 60, .side = 0, .rim = 0},
                      Place::Fill(-12, -28, -12, -12));
  Breathe(glow);
  glow.Object().SetActive(false);
  powerUp.selectedBackground = glow.Object();

  // One name serves three ends: "freeze" finds the record, the picture "play/freeze" and names the
  // button's object.
  powerUp.button = Kit::AddButton(root, {.color = look.color,
                                         .icon = std::string("play/") + look.name,
                                         .place = Place::Center(PowerUpSize),
                                         .name = look.name});
  IconOf(*powerUp.button).Box().Put(Place::Center({160, 160}));
  if (look.holidaySpot) Screens::Look::AddHolidaySpot(root, *look.holidaySpot);

  AddLockedView(powerUp);
  AddUnlockedView(powerUp);
  powerUp.freeObjects = AddStateView(powerUp, "Taught");
  AddHand(*powerUp.freeObjects, {0, 70}).Object().SetLocalAngles({0, 0, 180});
  return powerUp;
}

}  // namespace

PowerUpsManager& AddPowerUps(Parent parent) {
  auto& row = AddLine(parent, Place::Bottom(PowerUpSize.y, 70), 50);
  row.Object().SetName("PowerUps");
  auto& manager = row.Add<PowerUpsManager>();
  // The manager's list keeps this order. An empty holiday spot, as for freeze, means no decoration
  // is added.
  for (const PowerUpLook& look :
       {PowerUpLook{"freeze", Cool, {}}, PowerUpLook{"magnet", Other, HolidaySpot::PowerUp1Front},
        PowerUpLook{"bomb", Warm, HolidaySpot::PowerUp2Front},
        PowerUpLook{"hammer", Color::Hex(0xd63f68), HolidaySpot::PowerUp3Front}}) {
    manager.powerUpButtons.emplace_back(AddPowerUpButton(row, look));
  }
  return manager;
}

}  // namespace Play::Look
