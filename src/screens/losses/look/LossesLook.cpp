/*
 * Builds what the panels that can end a level have in common: a popup with a well, a scene for
 * that well, and a paged box of losses. The scene and the box are both placed by LossWell, so one
 * can take the other's place. The builders fill the fields of the components; showing and
 * switching is left to the panel.
 */
#include "screens/losses/look/LossesLook.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/lives/BottomMrec.h"
#include "screens/losses/CollectablesPage.h"
#include "screens/losses/WhatYouWillLoseBox.h"
#include "screens/streak/WinningStreakPage.h"
#include "screens/streak/look/StreakLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

CollectablesPage& AddCollectablesPage(SceneObject& root, const char* captionKey) {
  MakeLossPage(root, captionKey);
  auto& page = root.Add<CollectablesPage>();
  page.collectableUIPrefab = Templates::Get("CollectableUI");
  page.collectableGroupUIPrefab = Templates::Get("CollectableGroupUI");
  // Scaled by 1.4, the line measures 540 * 1.4 = 756 by 154, which leaves 44 of the page's width
  // of 800.
  page.collectablesParent = AddLine(root, Place::Center({540, 110}, {0, 14}));
  page.collectablesParent->Object().SetLocalScale(1.4f);
  return page;
}

}  // namespace

Label& MakeLossPage(SceneObject& root, const std::string& captionKey) {
  root.GetOrAdd<Rectangle>().Put(Place::Center(LossPageSize));
  AddShine(root, Place::Center({400, 400}, {0, -30}), Color::Hex(0xff9db0));
  // With a page height of 500 the insets are 370 and 20, so the caption gets a strip of 110.
  return AddLabel(
      root, {.key = captionKey, .place = Place::Fill(30, LossPageSize.y - 130, 30, 20), .name = "Caption"});
}

WhatYouWillLoseBox& AddWhatYouWillLoseBox(Parent parent, bool isForRestart) {
  auto& view = AddWidget<ScrollView>(parent, "WhatYouWillLose", LossWell);
  view.horizontal = true;
  view.vertical = false;
  view.turnsPages = true;
  SceneObject& pages = view.AddContent().Object();

  auto& box = view.Add<WhatYouWillLoseBox>();
  box.canvasGroup = view.Add<Group>();
  box.horizontalScrollSnap = view;
  box.pagesParent = pages;
  box.horizontalLayoutGroup = pages.Need<HorizontalLayout>();
  auto& collectables = AddCollectablesPage(pages.AddChild("Collectables"),
                                           isForRestart ? "lwk_restart_from_zero" : "lwk_lose_collectables");
  collectables.costsALife = !isForRestart;
  // The vector keeps the order of the children under the content: collectables first, then the
  // streak. For a restart it holds the one page.
  box.whatYouWillLosePages.emplace_back(collectables);
  if (!isForRestart) box.whatYouWillLosePages.emplace_back(MakeStreakPage(pages.AddChild("Streak")));
  return box;
}

SceneObject& AddWellScene(Parent parent, const Icon& picture, const std::string& textKey,
                          const std::vector<std::string>& parameters) {
  auto& scene = AddWidget<Rectangle>(parent, "Scene", LossWell);
  AddShine(scene, Place::Center({400, 400}, {0, 55}));
  Breathe(AddIcon(scene, picture, Place::Center({560, 320}, {0, 66})));
  AddLabel(scene,
           {.key = textKey, .parameters = parameters, .size = 50, .place = Place::Fill(40, 16, 40, 356)});
  return scene.Object();
}

Popup MakePopupAboveAd(LoomwickCommon::Panels::BasePanel& panel, PopupOptions options) {
  options.closing = Closing::ByOwner;
  const Popup popup = MakePopup(panel, options);
  // RestartPanel fetches this component with Need when it shows and leaves, so its popup has to be
  // built here.
  panel.Add<BottomMrec>().panel = popup.box->Box();
  Drift(AddIcon(popup, "kit/pal_pink", Place::At({0, 1}, {136, 136}, {-6, 106})), {0, 4}, 2.2f);
  AddWell(popup, LossWell);
  return popup;
}

}  // namespace Screens::Look
