#pragma once

#include <limits>
#include <optional>
#include <typeinfo>
#include <vector>

#include "debug/menu/DebugMenuPage.h"

namespace QuillonCore::DebugSystem {

struct PageOptions {
  int order = std::numeric_limits<int>::max();  // pages of one order follow their class names
  std::optional<Engine::Color> tabColor;
};

// A class of page, and how to make one.
struct PageType {
  template <std::derived_from<DebugMenuPage> Page>
  static PageType Of(const PageOptions& options = {}) {
    return {&typeid(Page), [](Engine::SceneObject& object) -> DebugMenuPage& { return object.Add<Page>(); },
            options};
  }

  const std::type_info* type;
  DebugMenuPage& (*addTo)(Engine::SceneObject& object);
  PageOptions options;
};

// The pages that the debug menu makes at start-up. Each feature adds its own in its Register:
//   DebugPages::Add<WheelDebugPage>({.tabColor = Color::Hex(0xe5b1ff)});
class DebugPages {
 public:
  template <class Page>
  static void Add(const PageOptions& options = {}) {
    Types().push_back(PageType::Of<Page>(options));
  }
  static std::vector<PageType> InTabOrder();
  static std::vector<PageType>& Types();  // as they were added
};

}  // namespace QuillonCore::DebugSystem
