/*
 * Draws three larger views, each on a canvas that it is given, and registers them by name with
 * Kit::Gallery. The gallery's list page reads those names while it is built, so AddGalleryViews
 * has to run before that for the views to appear there.
 */
#include "examples/GalleryScene.h"
#include "examples/PanelExample.h"
#include "kit/Gallery.h"
#include "kit/Kit.h"

namespace Examples {

using namespace Engine;
using namespace Kit;

namespace {

void ShowGuides(Canvas& canvas) {
  AddDuskWorld(canvas);
  AddCapsule(canvas, {.text = "18,450", .plus = true, .place = Place::Center({340, 80}, {-280, 840})});
  AddTimer(canvas, Place::Center({260, 60}, {300, 840})).label->SetText("3d 8h");
  Animator& mascot = AddMascot(canvas, {0, -430});
  mascot.Play("appear");
  AddLabel(canvas,
           {.text = "Win 50 <sprite=0> a Day", .size = BigSize, .outline = 7, .place = Place::Top(100, 220)})
      .letterCase = LetterCase::SmallCapitals;
  auto& clips = AddLine(canvas, Place::Bottom(120, 120));
  for (const char* clip : {"appear", "idle", "disappear"}) {
    // The clip is captured by value, as the loop variable is gone by the time of a click; the text
    // that it points to is a literal and stays.
    AddButton(clips, {.text = clip, .color = Other, .place = Place::Center({300, 120})})
        .onClick.Add(&mascot, [&mascot, clip] { mascot.Play(clip); });
  }
  // The button is looked up by its text, so "idle" has to stay among the clips above.
  AddHand(clips.Object().Find("idle")->Need<Rectangle>(), {110, -30});
}

void ShowTreasures(Canvas& canvas) {
  auto& rows = AddScrollList(AddCard(canvas, Place::Fill(40, 80, 40, 80)), Place::Fill(24, 24, 24, 24));
  const std::vector<std::vector<const char*>> lines{
      {"kit/coin_heap_1", "kit/coin_heap_2", "kit/coin_heap_3", "kit/coin_heap_4"},
      {"kit/coin_heap_5", "kit/coin_heap_6", "kit/gift_pile", "kit/treasure"},
      {"tile_magnet", "tile_bomb", "tile_hammer", "tile_snowflake"},
      {"tile_bolt", "tile_clock", "heart_infinite", "tick_badge"},
      {"coin", "coins", "heart", "vip"},
      {"chest", "chest_open", "gift", "crown"},
      {"ticket", "trophy", "wheel", "car"},
      {"home", "no_ads", "kit/pal_pink", "kit/pal_yellow"}};
  for (const auto& icons : lines) {
    // Four amounts of 200 and three gaps of 20 take 860 of the 900, so a fifth wouldn't fit.
    auto& line = AddLine(*rows.content, Place::Center({900, 220}), 20);
    for (const char* icon : icons) {
      AddAmount(line, {icon, "1,500"}, Place::Center({200, 200}));
    }
  }
}

void ShowPopup(Canvas& canvas) {
  AddDuskWorld(canvas);
  // Comes after the world so that the panel lies over it.
  Instantiate<PanelExample>(PanelExampleTemplate, &canvas.Object()).ShowPanel();
}

}  // namespace

void AddGalleryViews() {
  Gallery::Add("Guides", ShowGuides);
  Gallery::Add("Treasures", ShowTreasures);
  Gallery::Add("Popup", ShowPopup);
}

}  // namespace Examples
