/*
 * Fills a row with at most four views of what an attempt would cost. Setup rebuilds the row each
 * time: single tokens, then groups, then the life and the star at the front if there is room. The
 * show and hide hooks pass the event on to the views that Setup left in _views.
 */
#include "screens/losses/CollectablesPage.h"

#include <utility>

#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "screens/economy/CollectableGroupUIPrefab.h"

namespace Screens {

using namespace Metagame;

void CollectablesPage::Setup(const Collectables& collectables) {
  for (const auto& view : std::exchange(_views, {}))
    Engine::DestroyNow(&view->Transform());

  for (const CollectableData& data : collectables) {
    // Tokens with a group icon are left to the group loop below, so they don't appear as singles
    // too.
    if (!data.GroupIcon() && _views.size() < MostViews) AddSingle(data.Icon(), data.AmountCollected());
  }
  for (const Collectables& group : CollectableGroupUIPrefab::GroupsOf(collectables)) {
    if (_views.size() < MostViews) AddGroup(group);
  }

  const CollectablesDatabase& kinds = *GameConfiguration::Get().CollectablesDatabase;
  const bool showsLife =
      costsALife && GameFeatures::LivesEnabled() && !DataManager::Get()->HasUnlimitedLives();
  // Needs two free slots, so that the star still fits. With two tokens, 2 < 3 admits the life and
  // the star takes the fourth slot; with three, only the star is added. It moves to the front last
  // and so stands before the life.
  if (showsLife && _views.size() < MostViews - 1) AddSingle(kinds.lifeCollectable->Icon(0), 0).MoveFirst();
  if (_views.size() < MostViews) AddSingle(kinds.starCollectable->Icon(0), 0).MoveFirst();
  collectablesParent->spacing = _views.size() == MostViews ? 30 : 46;
}

void CollectablesPage::OnAfterPageShow() {
  for (const auto& view : _views)
    view->OnShown();
}

void CollectablesPage::OnBeforePageHide() {
  for (const auto& view : _views)
    view->OnBeforeHide();
}

Engine::SceneObject& CollectablesPage::AddSingle(const Engine::Image& icon, int amount) {
  auto& view = Engine::Instantiate<CollectableUIPrefab>(collectableUIPrefab, &collectablesParent->Object());
  view.Setup(icon, amount, true, false);
  _views.emplace_back(view);
  return view.Object();
}

void CollectablesPage::AddGroup(const Collectables& group) {
  auto& view =
      Engine::Instantiate<CollectableGroupUIPrefab>(collectableGroupUIPrefab, &collectablesParent->Object());
  view.SetupClosed(group);
  _views.emplace_back(view);
}

}  // namespace Screens
