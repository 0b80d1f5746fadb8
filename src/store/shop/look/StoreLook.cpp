/*
 * Builds the store in its three forms: a compact list with a button for more, a stall under an
 * awning, and a full screen that holds such a stall. Each rests on AddStore, which makes the list,
 * sets the references that StorePopup can't do without and has AddPackCards fill the shelf. The
 * forms then add what is theirs, such as the button, the stall's front or the panel's bar.
 */
#include "store/shop/look/StoreLook.h"

#include "engine/ui/Mask.h"
#include "engine/ui/SafeArea.h"
#include "kit/Kit.h"
#include "presentation/common/SafeArea.h"
#include "store/shop/FullScreenStorePanel.h"
#include "store/shop/StorePopup.h"
#include "store/shop/look/PackCards.h"
#include "store/shop/look/Shelf.h"

namespace Store::Look {

using namespace Engine;
using namespace Kit;

namespace {

// AddStall starts the list this far below the sign's top, so the stall and the list move together.
constexpr float StallHeight = 212;  // from the top of the sign to below the counter

SceneObject& AddClosedNotice(Parent parent) {
  auto& notice = AddWidget<Rectangle>(parent, "Unavailable", Place::Center({760, 620}));
  AddIcon(notice, "shop", Place::At({0.5f, 1}, {280, 280}));
  AddIcon(notice, "no_wifi", Place::At({0.5f, 1}, {130, 130}, {190, -10}));
  AddLabel(notice,
           {.key = "lwk_store_unavailable_title", .size = 64, .shadow = 4, .place = Place::Top(100, 310)});
  AddLabel(
      notice,
      {.key = "lwk_store_unavailable", .size = MiddleSize, .color = Quiet, .place = Place::Top(180, 410)});
  return notice.Object();
}

StorePopup& AddStore(Parent parent, const Place& place) {
  auto& store = AddWidget<Rectangle>(parent, "StorePopup", place).Add<StorePopup>();
  auto& list = AddWidget<ScrollView>(store, "List", Place::Fill());
  // The height of 0 is only a start: the Fitter takes it from Shelf::Wish. The width is left
  // alone, as the shelf has no wish for it.
  auto& shelf = AddWidget<Shelf>(list, "Packs", Place::Top(0));
  shelf.padding = {.left = 24, .top = 26, .right = 24, .bottom = 10};
  shelf.Add<Fitter>().width = false;
  list.content = store.productsContent = shelf.Box();
  store.masterObject = store.Object();
  store.scrollRect = list;
  store.unavailablePopup = AddClosedNotice(store);
  // PopIn looks up the cards each time it runs, so it can be subscribed before there are any.
  store.onListOpened.Add(&shelf, &Shelf::PopIn);
  AddPackCards(store);
  return store;
}

Picture& AddGradient(Parent parent, const char* name, const Place& place, unsigned top, unsigned bottom) {
  auto& picture = AddWidget<Picture>(parent, name, place);
  picture.color = Color::Hex(top);
  picture.lowerColor = Color::Hex(bottom);
  return picture;
}

// The awning reaches up beyond any notch.
void AddStallFront(Parent parent, float signBelowTop) {
  auto& front = AddWidget<Rectangle>(parent, "Stall", Place::Top(StallHeight, signBelowTop));
  AddGradient(front, "Evening", Place::Fill(0, 20, 0, 0), 0x7a2f62, 0xe08a5a);
  // It starts 148 above the front's lower edge and is 460 high, so it ends at 608, which is 396
  // above the front's top.
  Panorama& awning = AddPanorama(front, "store/awning", "store/awning_right",
                                 Place::At({0.5f, 0}, {1800, 460}, {0, StallHeight - 64}));
  awning.leftSide = Image::Load("store/awning_left");  // its stripes lean the other way
  awning.mirrors = false;
  // The goods flank the sign: 330 wide and 375 off the middle, they begin at 210, just outside the
  // sign's half width of 196.
  AddIcon(front, "store/goods_left", Place::At({0.5f, 0}, {330, 130}, {-375, 28}));
  AddIcon(front, "store/goods_right", Place::At({0.5f, 0}, {330, 130}, {375, 28}));
  // Hangs below the front, over the top of the list.
  AddWidget<Picture>(front, "Shadow", Place::Bottom(12, -12)).color = Night.WithAlpha(0.25f);
  AddWidget<Picture>(front, "Counter", Place::Bottom(32)).color = Color::Hex(0xa8581a);
  AddWidget<Picture>(front, "CounterTop", Place::Bottom(18, 16)).color = Color::Hex(0xe59a4c);

  // The ropes end 10 below the front's top, where the sign, added after them, covers their ends.
  for (const float x : {-120.f, 120.f})
    AddWidget<Picture>(front, "Rope", Place::At({0.5f, 1}, {8, 400}, {x, 390})).color = Color::Hex(0x7a3a2a);
  auto& sign =
      AddBox(front, "Sign", {.color = Gold, .radius = 44, .side = 14}, Place::At({0.5f, 1}, {392, 140}));
  WriteOn(AddLabel(sign, {.key = "lwk_footer_store",
                          .size = 96,
                          .oneLine = true,
                          .shadow = 4,
                          .place = Place::Fill(30, 0, 30, 0)}),
          Gold);
}

}  // namespace

StorePopup& AddCompactStore(Parent parent, const Place& place) {
  StorePopup& store = AddStore(parent, place);
  auto& row = AddWidget<Rectangle>(*store.productsContent, "More", Place::Center({500, 110}));
  // The shelf needs this on the button as on any card; the default perRow of 1 gives it a row to
  // itself.
  row.Add<ShelfRoom>().height = 110;
  store.moreButton = row.Add<Button>();
  Dress(*store.moreButton, {.key = "lwk_store_more", .color = Other});
  return store;
}

StorePopup& AddStall(Parent parent, float signBelowTop, float footerHeight) {
  AddGradient(parent, "Plum", Place::Fill(), 0x4c388a, 0x1a2050);
  // The mask cuts at the edges of the whole parent, which matters because the list itself doesn't
  // clip.
  auto& safe = AddWidget<Rectangle>(AddWidget<Mask>(parent, "Edges", Place::Fill()), "Safe", Place::Fill())
                   .Add<Presentation::SafeArea>();
  // A height of 0 means there is no footer, and then neither compensation applies.
  safe.compensateForBottomNotch = safe.compensateForFooter = footerHeight > 0;
  StorePopup& store = AddStore(safe, Place::Fill(0, footerHeight, 0, signBelowTop + StallHeight));
  store.scrollRect->clips = false;  // the packs slide in under the stall and the footer
  // Added after the store, so that it lies over the packs that slide beneath it.
  AddStallFront(safe, signBelowTop);
  return store;
}

void BuildFullScreenStore(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Store);
  root.Add<Group>();
  auto& panel = root.Add<FullScreenStorePanel>();
  panel.startDisabled = panel.disableParentCanvas = panel.unscaledTime = panel.closeWithBackKey = true;
  panel.background = AddBackdrop(root);
  auto& container = AddWidget<Rectangle>(root, "Container", Place::Fill());
  panel.container = container.Object();
  // No footer here; with the sign 96 down, the list starts at 96 + 212 = 308.
  panel.storePopup = AddStall(container, 96, 0);

  // Comes after the stall, whose awning reaches past the top and would otherwise cover the balance
  // and the close button.
  auto& bar = AddWidget<SafeArea>(container, "Bar", Place::Fill());
  panel.coinsTMP =
      AddCapsule(bar, {.place = Place::At({0, 1}, {270, 76}, {50, -26}), .name = "Balance"}).label;
  panel.closeButton = AddCloseButton(bar, Place::At({1, 1}, {104, 104}, {-24, -18}));
}

}  // namespace Store::Look
