#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "puzzle/themes/VNTheme.h"

namespace Puzzle {

// Which theme the next board is dressed in; its button goes through them all.
class ThemeController : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btnThemes;
  std::vector<VNTheme> vnThemes;  // at least one
  int vnThemeIndex = 0;
  Engine::CallbackList<const VNTheme&> OnThemeChanged;

  const VNTheme& CurrentTheme() const { return vnThemes.at(static_cast<std::size_t>(vnThemeIndex)); }

  void OnStart() override;

 private:
  void SelectNextTheme();
};

}  // namespace Puzzle
