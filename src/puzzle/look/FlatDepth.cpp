#include "puzzle/look/FlatDepth.h"

#include "engine/base/Math.h"

namespace Puzzle::Look {

constexpr float JustAbove = -0.06f;  // nearer than any piece, too little to be seen as a shift

void FlatDepth::Follow() {
  const float depth = Object().Parent()->Position().z;
  const float share = Engine::Clamp01((depth - raisedDepth) / (sunkDepth - raisedDepth));
  if (fadesWhenSunk) {
    fadesWhenSunk->color.a = 1 - share;
  }
  if (depth == _shownDepth) {
    return;
  }
  _shownDepth = depth;
  const Engine::Vector3 place = Object().LocalPosition();
  const float shownAt = coversWhenSunk && share > 0.3f ? JustAbove : 0;
  Object().SetLocalPosition({place.x, place.y, shownAt - depth});
  Object().SetLocalScale(Engine::Lerp(1.f, sunkScale, share));
}

}  // namespace Puzzle::Look
