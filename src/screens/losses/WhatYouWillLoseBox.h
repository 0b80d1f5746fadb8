#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Group.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "screens/losses/IWhatYouWillLosePage.h"

namespace Screens {

// Shows page by page what giving up would cost. Each panel that can end a level has one.
class WhatYouWillLoseBox final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> pagesParent;  // the content of the scroll view
  Engine::Ref<Engine::Group> canvasGroup;
  float fadeDuration = 0.15f;
  Engine::Easing fadeEase = Engine::Ease::OutQuad;
  Engine::Ref<Engine::ScrollView> horizontalScrollSnap;
  Engine::Ref<Engine::HorizontalLayout> horizontalLayoutGroup;
  std::vector<Engine::Ref<IWhatYouWillLosePage>> whatYouWillLosePages;

  // Chooses and fills the pages of one showing, and leaves the box invisible.
  void CreateView(const IWhatYouWillLosePage::Collectables& collectables);
  void Show();  // fills them again
  void Hide() { SetCanvasGroupVisibility(false); }
  void SetCanvasGroupVisibility(bool show);
  // Does nothing while a page has only just come: the second half of a double tap would give up unseen.
  void NextPage(const Engine::Callback<>& callbackIfLast);
  // It takes part from the next showing on. A template that is no page is ignored.
  void AddPage(const Engine::ObjectTemplate& pagePrefab);

 private:
  void HoldPage();
  void Tell(void (IWhatYouWillLosePage::*what)()) const;

  IWhatYouWillLosePage::Collectables _collectables;
  std::vector<Engine::Ref<IWhatYouWillLosePage>> _shownPages;  // in the order of showing
  std::size_t _currentPage = 0;
  double _nextPageFrom = 0;  // in real seconds
  Engine::Tween _fade;
};

}  // namespace Screens
