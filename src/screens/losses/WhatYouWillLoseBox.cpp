/*
 * Leads the player through pages of what giving up would cost and calls back once there is no
 * further page. CreateView chooses and orders the pages, Show repeats that and fades the box in,
 * and NextPage steps on. They share _shownPages and _currentPage, through which Tell reaches the
 * page on view.
 */
#include "screens/losses/WhatYouWillLoseBox.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/motion/Views.h"
#include "framework/Guarded.h"

namespace Screens {

void WhatYouWillLoseBox::CreateView(const IWhatYouWillLosePage::Collectables& collectables) {
  _collectables = collectables;
  Hide();
  std::erase(whatYouWillLosePages, nullptr);
  auto pages = whatYouWillLosePages;
  // Sorts a copy; pages of equal priority keep the order in which they were added.
  std::ranges::stable_sort(pages, {}, [](const auto& page) { return page->Priority(); });

  _shownPages.clear();
  for (const auto& page : pages) {
    page->PageObject().MoveLast();
    bool takesPart = false;
    Quillon::Guarded("A page of what would be lost failed", [&] {
      if (!page->CanBeShown()) return;
      page->Setup(collectables);
      // Set last, so that a page whose Setup fails is left out instead of shown half filled.
      takesPart = true;
    });
    if (takesPart) _shownPages.push_back(page);
    page->SetActive(takesPart);
  }
  _currentPage = 0;
  horizontalScrollSnap->GoToPage(0, 0);
  horizontalScrollSnap->interactable = false;
}

void WhatYouWillLoseBox::Show() {
  CreateView(_collectables);  // free lives may have ended since the panel opened
  HoldPage();
  _fade.Kill();
  horizontalLayoutGroup->SetEnabled(false);
  _fade = Engine::Fade(*canvasGroup, 1, fadeDuration).Ease(fadeEase).Delay(0.1f).Unscaled();
  _fade.OnStart(this, [this] { horizontalLayoutGroup->SetEnabled(true); });
  _fade.OnComplete(this, [this] { Tell(&IWhatYouWillLosePage::OnAfterPageShow); });
}

void WhatYouWillLoseBox::SetCanvasGroupVisibility(bool show) {
  _fade.Kill();
  // Show switches the layout off until its fade starts; a fade killed before then would otherwise
  // leave it off.
  horizontalLayoutGroup->SetEnabled(true);
  canvasGroup->alpha = show ? 1 : 0;
}

void WhatYouWillLoseBox::NextPage(const Engine::Callback<>& callbackIfLast) {
  if (Engine::Time::UnscaledNow() < _nextPageFrom) return;
  // Adding 1 avoids subtracting from a size of zero: without pages, 0 + 1 >= 0 calls back at once.
  if (_currentPage + 1 >= _shownPages.size()) return callbackIfLast();
  HoldPage();
  // Tell addresses the current page, so the old one must be told before the index moves and the
  // new one after.
  Tell(&IWhatYouWillLosePage::OnBeforePageHide);
  ++_currentPage;
  horizontalScrollSnap->NextPage();
  Tell(&IWhatYouWillLosePage::OnAfterPageShow);
}

void WhatYouWillLoseBox::HoldPage() {
  constexpr double SecondsToSeeIt = 0.5;
  _nextPageFrom = Engine::Time::UnscaledNow() + SecondsToSeeIt;
}

void WhatYouWillLoseBox::AddPage(const Engine::ObjectTemplate& pagePrefab) {
  if (!pagePrefab || !pagePrefab.Get<IWhatYouWillLosePage>()) return;
  auto& page = Engine::Instantiate<IWhatYouWillLosePage>(pagePrefab, pagesParent);
  // Stays hidden until the next CreateView decides whether it takes part.
  page.SetActive(false);
  whatYouWillLosePages.emplace_back(page);
}

void WhatYouWillLoseBox::Tell(void (IWhatYouWillLosePage::*what)()) const {
  if (_currentPage >= _shownPages.size()) return;
  if (IWhatYouWillLosePage* page = _shownPages[_currentPage]) (page->*what)();
}

}  // namespace Screens
