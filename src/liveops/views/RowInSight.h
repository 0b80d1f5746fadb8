#pragma once

#include "engine/ui/ScrollView.h"

namespace LiveOps {

// On a row of a scrolling list: switches what it shows off while it is outside, so that a long list costs
// what a short one does.
class RowInSight final : public Engine::Widget {
 public:
  Engine::Ref<Engine::SceneObject> body;  // stays on while it is lent to another parent
  float overhang = 0;                     // of the body below the row

  void BeforeDraw(bool) override {
    if (!_list) _list = Object().GetInParents<Engine::ScrollView>();
    if (!_list) return;
    const Engine::Rect own = Box().WorldBounds(), sight = _list->Box().WorldBounds();
    const float bottom = own.Min().y - overhang * Object().WorldScale().y;
    body->SetActive(body->Parent() != &Object() || (own.Max().y > sight.Min().y && bottom < sight.Max().y));
  }

 private:
  Engine::Ref<Engine::ScrollView> _list;
};

}  // namespace LiveOps
