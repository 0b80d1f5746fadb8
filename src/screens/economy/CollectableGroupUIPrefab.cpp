/*
 * Shows several collectables as one icon with a total, and unfolds them on a tap. GroupsOf sorts a
 * list into kinds, SetupClosed sums one such group, and Setup builds an item for each entry under
 * groupParent. GroupAnimate then opens and closes that parent, with _isGroupOpen deciding which
 * way it goes.
 */
#include "screens/economy/CollectableGroupUIPrefab.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "metagame/collectables/CollectableData.h"

namespace Screens {
namespace {

constexpr float UnfoldSeconds = 0.2f;

}  // namespace

std::vector<CollectableGroupUIPrefab::Collectables> CollectableGroupUIPrefab::GroupsOf(
    const Collectables& collectables) {
  std::vector<Collectables> groups;
  for (const Metagame::CollectableData& data : collectables) {
    if (!data.GroupIcon()) continue;
    const auto group = std::ranges::find_if(groups, [&](const Collectables& known) {
      // A group gets its first entry as soon as it is made, so front() is valid. Entries A1, B1,
      // A2 become {A1, A2} and {B1}.
      return data.IsSameCollectable(known.front().GetCollectableScriptable());
    });
    (group == groups.end() ? groups.emplace_back() : *group).push_back(data);
  }
  return groups;
}

// The group must not be empty, as its first entry supplies the icon.
void CollectableGroupUIPrefab::SetupClosed(const Collectables& group) {
  int total = 0;
  for (const Metagame::CollectableData& data : group)
    total += data.AmountCollected();
  Setup(group.front().GroupIcon(), total, true, &group, false);
}

void CollectableGroupUIPrefab::Setup(const Engine::Image& groupIcon, int groupAmountCollected, bool visible,
                                     const std::vector<Metagame::CollectableData>* collectableDatas,
                                     bool visibleGroup) {
  // Stays off if no list follows; otherwise it is switched on again once the items are built.
  groupParent->SetActive(false);
  // Passes the picture's own aspect setting back in, so the base class leaves it unchanged.
  CollectableUIPrefab::Setup(groupIcon, groupAmountCollected, visible, collectableImage->preserveAspect);
  if (!collectableDatas) return;

  for (const Metagame::CollectableData& data : *collectableDatas) {
    auto& item = Engine::Instantiate<CollectableUIPrefab>(collectableUIPrefab, groupParent);
    item.Object().SetLocalScale(collectableSize);
    item.Setup(data.Icon(), data.AmountCollected(), true, false);
  }
  button->onClick.AddOnce(this, &CollectableGroupUIPrefab::OnTap);
  _isGroupOpen = visibleGroup;
  groupParent->SetLocalScale(visibleGroup ? 1.f : 0.f);
  groupParentCanvasGroup->alpha = visibleGroup ? 1 : 0;
  groupParent->SetActive(true);
}

void CollectableGroupUIPrefab::GroupAnimate(float stayOn) {
  // Two sequences would pull at the same scale and alpha, so the earlier one ends first.
  _animation.Kill();
  _animation = Engine::Sequence().Unscaled();
  if (!_isGroupOpen) {
    // A closed group ignores the given time. A tap passes 0, which closes an open group at once
    // but opens a closed one for stayOnAnimation seconds.
    stayOn = stayOnAnimation;
    _animation.AppendCallback(this, [this] { _isGroupOpen = true; })
        .Append(Engine::Scale(*groupParent, 1.f, UnfoldSeconds).Ease(Engine::Ease::OutBack))
        .Join(Engine::Fade(*groupParentCanvasGroup, 1, UnfoldSeconds));
  }
  _animation.AppendInterval(stayOn)
      .AppendCallback(this, [this] { _isGroupOpen = false; })
      .Append(Engine::Fade(*groupParentCanvasGroup, 0, UnfoldSeconds))
      .Insert(stayOn, Engine::Scale(*groupParent, 0.f, UnfoldSeconds))
      .OnComplete(this, [this] {
        groupParent->SetLocalScale(0.f);
        groupParentCanvasGroup->alpha = 1;
      });
}

void CollectableGroupUIPrefab::OnBeforeHide() {
  if (_isGroupOpen) GroupAnimate(0);
}

}  // namespace Screens
