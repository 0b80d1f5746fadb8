#pragma once

#include "engine/ui/Layout.h"

namespace QuillonCore::Utilities::Extensions {

class LayoutGroupExtensions {
 public:
  // Everything but the reversed order.
  static void CopyLayoutData(const Engine::VerticalLayout& from, Engine::VerticalLayout& to) {
    to.padding = from.padding;
    to.spacing = from.spacing;
    to.alignment = from.alignment;
    to.controlHeight = from.controlHeight;
    to.controlWidth = from.controlWidth;
    to.expandHeight = from.expandHeight;
    to.expandWidth = from.expandWidth;
  }
};

}  // namespace QuillonCore::Utilities::Extensions
