/*
 * Keeps the registered page classes and hands out a sorted copy, leaving the list itself in the
 * order of adding.
 */
#include "debug/menu/DebugPages.h"

#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>

#include "core/utilities/TypeNames.h"
#include "engine/base/Run.h"

namespace QuillonCore::DebugSystem {

std::vector<PageType>& DebugPages::Types() {
  static Engine::RunLocal<std::vector<PageType>> types;
  return *types;
}

std::vector<PageType> DebugPages::InTabOrder() {
  std::vector<PageType> types = Types();
  // Lower order first, then class name regardless of case. Pages without an order hold the largest
  // int and so come last.
  std::ranges::stable_sort(types, {}, [](const PageType& page) {
    return std::pair(page.options.order, boost::to_lower_copy(Utilities::ShortTypeName(*page.type)));
  });
  return types;
}

}  // namespace QuillonCore::DebugSystem
