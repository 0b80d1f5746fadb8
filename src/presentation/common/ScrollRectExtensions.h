#pragma once

#include "engine/ui/ScrollView.h"

namespace LoomwickCommon::Extensions {

// Brings a part of a scroll view's content into sight at once. See ScrollView::ScrollTo for a smooth way.
class ScrollRectExtensions {
 public:
  static void BringChildToViewport(Engine::ScrollView& scroll, const Engine::Rectangle& target);
  static void SnapTo(Engine::ScrollView& scroll, const Engine::Rectangle& target);
  static void CenterContentTo(Engine::ScrollView& scroll, const Engine::Rectangle& target);
};

}  // namespace LoomwickCommon::Extensions
