/*
 * Assembles the buttons with which events appear on a screen and hands their parts to the view
 * components that drive them. The overload for a CollectingShowButton first runs the one for a
 * ChallengeShowButton, then adds the path of the flying item and the gauge. Both give back the
 * tile, whose parts are the base for extras: AddClaimTag, for one, finds the pill through the
 * tile's time label.
 */
#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "presentation/themes/LWKColorImage.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Vector2 ShowButtonSize{168, 168};

void BuildCollectedItem(SceneObject& root) {
  auto& item = root.Add<CollectedItemAnimationHomeScreen>();
  item.canvasGroup = root.Add<Group>();
  // The item moves across the button, so it must let touches through to it.
  item.canvasGroup->blocksTouches = false;
  item.rectTransform = item.canvasGroup->Box();
  item.rectTransform->Put(Place::Center({100, 100}));
  const Reward amount = AddAmount(root, {.icon = "star"}, Place::Center({120, 120}));
  item.image = amount.icon;
  item.textTMP = amount.label;
}

}  // namespace

const ObjectTemplate CollectedItemTemplate("CollectedItem", BuildCollectedItem);

EventButton DressShowButton(ChallengeShowButton& button, const ShowButtonOptions& options) {
  SceneObject& root = button.Object();
  root.GetOrAdd<Rectangle>().Put(Place::Center(ShowButtonSize));
  // Gauge::Bar alone passes a progress of 0, and the collecting overload then reads tile.bar and
  // tile.progress. The other gauges pass -1 and leave those two alone.
  const EventButton tile = AddEventButton(root, {.icon = options.icon,
                                                 .color = options.color,
                                                 .progress = options.gauge == Gauge::Bar ? 0.f : -1.f,
                                                 .place = Place::Center(ShowButtonSize),
                                                 .name = "Open"});
  // The pill is known only as the parent of the time label, so the label has to stay its direct
  // child.
  SceneObject& pill = *tile.time->Object().Parent();
  pill.Need<Solid>().SetArt({.color = White, .radius = 24, .side = 0, .rim = 0});
  pill.Add<Loomwick::ColorPaletteCore::LWKColorImage>().color =
      Loomwick::ColorPaletteCore::LwkColorType::HomeChallengeButtonTextBackground;
  button.openButton = tile.button;
  button.buttonIcon = tile.icon;
  button.attentionIcon = tile.alert;
  button.lockIcon = tile.lock;
  // With a caption, timeRemainingText is not set, so the button has no label through which a
  // countdown could overwrite the fixed words.
  if (options.captionKey.empty()) {
    button.timeRemainingText = tile.time;
  } else {
    Localize(*tile.time, options.captionKey);
  }

  Solid& count = AddBadge(tile, {.text = "0"});
  button.amountObtainedText = LabelOf(count);
  count.Object().SetActive(false);
  button.noWifi = AddIcon(tile, "no_wifi", Place::At({0, 1}, {72, 72}, {-12, 12})).Object();
  button.noWifi->SetActive(false);
  // Made after the tile and as large as the whole button, so while it is active it lies on top and
  // gets the taps instead of openButton.
  button.lockIconButton = AddWidget<Button>(root, "Locked", Place::Fill());
  button.lockIconButton->Object().SetActive(false);
  root.SetActive(false);
  return tile;
}

EventButton DressShowButton(CollectingShowButton& button, const ShowButtonOptions& options) {
  // Without the cast the call would choose this same overload again and never end.
  const EventButton tile = DressShowButton(static_cast<ChallengeShowButton&>(button), options);
  // The button is 168 wide and so ends 84 from its middle. An item that starts at 190 therefore
  // comes in from outside the right edge and ends at the middle, 10 up.
  button.startTarget = AddSpot(button, "Start", {190, 10});
  button.endTarget = AddSpot(button, "End", {0, 10});
  button.collectedItemAnimationPrefab = CollectedItemTemplate;
  button.timings = BriskCollecting;
  button.collectableImage = (options.collectable ? options.collectable : options.icon).Picture();
  if (options.gauge == Gauge::Bar) {
    button.progressBar = tile.bar->Add<ProgressBar>();
    button.progressBar->fillImage = tile.progress;
  } else if (options.gauge == Gauge::Ring) {
    // The ring goes into the icon's own parent, after the icon, and would cover it; MoveLast
    // brings the icon back to the top. With 136 for the ring and 112 for the icon, 12 stay visible
    // on each side.
    button.progressBar =
        AddCircularProgressBar(*tile.icon->Object().Parent(), {.place = Place::Center({136, 136}, {0, 10})});
    button.progressBar->Need<Picture>().color = Mix(options.color, Night, 0.34f);
    tile.icon->Box().Put(Place::Center({112, 112}, {0, 10}));
    tile.icon->Object().MoveLast();
  }
  return tile;
}

// Covers the pill without touching the time label, so the label shows again once the returned tag
// is hidden.
Solid& AddClaimTag(const EventButton& tile, const std::string& key) {
  Solid& tag = AddBox(*tile.time->Object().Parent(), "Due", {.color = Go, .radius = 24, .side = 0, .rim = 3},
                      Place::Fill());
  AddLabel(tag, {.key = key, .size = 32, .oneLine = true, .place = Place::Fill(12, 0, 12, 0)});
  return tag;
}

// A radius of 26 is half of the side of 52, which is what turns the box into a disc; change both
// together.
Label& AddRankDisc(Parent button) {
  Solid& disc = AddBox(button, "Rank", {.color = Deep, .radius = 26, .side = 0, .rim = 0},
                       Place::At({1, 0}, {52, 52}, {-12, 32}));
  return AddLabel(disc, {.size = 30, .oneLine = true, .place = Place::Fill(5, 0, 5, 0)});
}

// The component sits on the ring's track, while fillImage is the separate part that shows the
// progress. Need<Picture>() on the returned bar therefore reaches the track, which is how the
// callers tint it.
CircularProgressBar& AddCircularProgressBar(Parent parent, const RingOptions& options) {
  const Bar ring = AddRing(parent, options);
  auto& progress = ring.track->Add<CircularProgressBar>();
  progress.fillImage = ring.fill;
  return progress;
}

}  // namespace LiveOps::Look
