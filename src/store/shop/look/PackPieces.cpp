/*
 * Makes the parts from which the cards of packs are put together; the caller gives the place and
 * the colours. What comes back is the piece that the caller goes on to fill or change: the label
 * within a pill or a strip's item, not the box around it. Amounts and prices are left blank.
 */
#include "store/shop/look/PackPieces.h"

namespace Store::Look {

using namespace Engine;
using namespace Kit;

Solid& AddPackCard(Parent parent, const std::string& name, Color color, const Place& place) {
  auto& card = AddBox(parent, name, {.color = color, .radius = 48, .side = 14}, place);
  // The gradient lies on an inner box, 8 in from each edge, so the card's outer border keeps the
  // plain colour.
  auto& shade =
      AddBox(card, "Shade", {.color = White, .radius = 40, .side = 0, .rim = 0}, Place::Fill(8, 8, 8, 8));
  shade.color = color;
  shade.lowerColor = Mix(color, Color::Hex(0x6a1c8c), 0.22f);
  return card;
}

Picture& AddPackPicture(Parent parent, const Icon& picture, const Place& place) {
  auto& spot = AddWidget<Rectangle>(parent, "Picture", place);
  AddIcon(spot, "store/glow", Place::Fill(-10, -10, -10, -10));
  Picture& shown = AddIcon(spot, picture, Place::Fill());
  // The offset is a share of the picture's size: 256 by 196 puts the twinkle about 51 across and
  // 59 up from the middle. `place` must therefore carry a real size.
  auto& twinkle = AddIcon(spot, "store/twinkle", Place::Center({34, 34}, place.size * Vector2{0.2f, 0.3f}));
  // Each at its own pace, so that they don't blink together.
  Drift(twinkle, {}, 1.7f + 0.23f * static_cast<float>(spot.Object().Parent()->SiblingIndex() % 5)).swell =
      0.6f;
  return shown;
}

Label& AddCoinsPill(Parent parent, Color color, const Place& place) {
  // A radius of half the height makes the ends round.
  auto& pill =
      AddBox(parent, "Coins", {.color = color, .radius = place.size.y / 2, .side = 0, .rim = 0}, place);
  // The text is sized by the pill: a height of 52 gives 41.6, rounded to 42.
  return AddLabel(
      pill, {.size = std::round(place.size.y * 0.8f), .oneLine = true, .place = Place::Fill(14, -4, 14, -4)});
}

HorizontalLayout& AddItemStrip(Parent parent, Color cardColor, const Place& place) {
  const BoxArt art{.color = Mix(cardColor, Color::Hex(0x2a0c44), 0.58f), .radius = 32, .side = 0, .rim = 0};
  auto& strip = AddLine(AddBox(parent, "Items", art, place), Place::Fill(10, 0, 10, 0), 4);
  strip.controlWidth = strip.expandWidth = true;
  return strip;
}

Label& AddStripItem(HorizontalLayout& strip, const Icon& icon, bool unlimited) {
  auto& item = AddWidget<Rectangle>(strip, "Item", Place::Center({80, 120}));
  AddIcon(item, icon, Place::Fill(0, 36, 0, 5));
  if (unlimited) AddIcon(item, "store/endless", Place::Center({46, 30}, {20, 44}));
  return AddLabel(
      item, {.size = 34, .oneLine = true, .outline = 4, .place = Place::Bottom(44, 2), .name = "Amount"});
}

Button& AddPriceButton(Parent parent, const Place& place) {
  return AddButton(parent, {.text = " ", .place = place, .textSize = MiddleSize, .name = "Price"});
}

}  // namespace Store::Look
