#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Describe.h"
#include "engine/base/Math.h"
#include "engine/draw/Image.h"

namespace Loomwick::ColorPaletteCore {
struct ColorPaletteScriptable;
}

namespace Metagame {

enum class LevelBadge { NONE = 0, HARD = 1, EXTRA_HARD = 2 };
BOOST_DESCRIBE_ENUM(LevelBadge, NONE, HARD, EXTRA_HARD)

// The world that a level lies in; the screens before it wear it too.
class ILevelTheme {
 public:
  virtual ~ILevelTheme() = default;
  virtual Engine::Image BackgroundTexture() const = 0;  // may be none
  virtual Engine::Color ColorForTheme() const = 0;
  virtual std::shared_ptr<Loomwick::ColorPaletteCore::ColorPaletteScriptable> ColorPalette()
      const = 0;  // or none
};

// What the meta-game needs to know of a level; the game's data manager says it.
struct LevelRuntimeInformation {
  int IndexInProgression = 0;  // from 0
  bool IsEndless = false;
  std::string Hashcode;  // names this playing of the level in analytics
  Metagame::LevelBadge LevelBadge = Metagame::LevelBadge::NONE;
  int LevelDifficultyTier = 0;
  std::optional<int> DefaultLevelTimeDuration;  // seconds
  std::shared_ptr<const ILevelTheme> LevelTheme;

  std::string ToString() const;
};

}  // namespace Metagame
