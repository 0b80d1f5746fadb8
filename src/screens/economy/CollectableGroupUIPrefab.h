#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "screens/economy/CollectableUIPrefab.h"

namespace Metagame {
class CollectableData;
}

namespace Screens {

// Several tokens behind one icon and their total; a tap unfolds them. Its template is "CollectableGroupUI".
class CollectableGroupUIPrefab final : public CollectableUIPrefab {
 public:
  Engine::ObjectTemplate collectableUIPrefab;
  Engine::Ref<Engine::SceneObject> groupParent;
  Engine::Ref<Engine::Group> groupParentCanvasGroup;
  Engine::Ref<Engine::Button> button;
  Engine::Vector3 collectableSize{1, 1, 1};
  float stayOnAnimation = 2;  // seconds for which it stays open

  using Collectables = std::vector<Metagame::CollectableData>;

  // Those that have a group icon, by kind, in the order of their first appearance.
  static std::vector<Collectables> GroupsOf(const Collectables& collectables);
  void SetupClosed(const Collectables& group);  // one of those

  // Without a list there is nothing to unfold.
  void Setup(const Engine::Image& groupIcon, int groupAmountCollected, bool visible,
             const std::vector<Metagame::CollectableData>* collectableDatas, bool visibleGroup);
  // An open group closes after `stayOn` seconds; a closed one opens for a while.
  void GroupAnimate(float stayOn);
  bool IsGroupOpen() const { return _isGroupOpen; }

  void OnShown() override { GroupAnimate(stayOnAnimation); }
  void OnBeforeHide() override;
  void OnDestroy() override { _animation.Kill(); }

 private:
  void OnTap() { GroupAnimate(0); }

  Engine::Tween _animation;
  bool _isGroupOpen = false;
};

}  // namespace Screens
