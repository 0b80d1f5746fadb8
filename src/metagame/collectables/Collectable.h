#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/draw/Image.h"
#include "engine/sound/AudioClip.h"
#include "engine/storage/Record.h"

namespace Metagame {

struct TutorialStep;

// A designer record: a kind of token that pieces carry off the board. Compared by identity.
struct Collectable {
  bool LosableItem = false;  // what was collected is gone when the level is not won
  std::vector<Engine::Image> iconVariations;
  Engine::Image gameplayIcon;                           // on the piece; may be none
  Engine::Image groupIcon;                              // of the kind as a whole
  Engine::Record<TutorialStep> _potentialTutorialStep;  // shown when a level first has one
  int priority = 0;
  Engine::AudioClip audioClipOnCollect;

  std::string recordName;

  virtual ~Collectable() = default;
  virtual Engine::Image Icon(int index) const;  // none for an index that it doesn't have

  const Engine::Image& GameplayIcon() const { return gameplayIcon; }
  const Engine::Image& GroupIcon() const { return groupIcon; }
  void SetGroupIcon(Engine::Image icon) { groupIcon = std::move(icon); }
  void SetIconVariations(std::vector<Engine::Image> icons) { iconVariations = std::move(icons); }
  // Absent when it has none.
  Engine::Record<TutorialStep> TryGetTutorialStepForCollectable() const { return _potentialTutorialStep; }
  const Engine::AudioClip& GetAudioClipOnCollect() const { return audioClipOnCollect; }
};
BOOST_DESCRIBE_STRUCT(Collectable, (),
                      (LosableItem, iconVariations, gameplayIcon, groupIcon, _potentialTutorialStep, priority,
                       audioClipOnCollect))

// Looks like the token of the week, whatever the index.
struct WeeklyCollectable final : Collectable {
  Engine::Image Icon(int index) const override;
};
BOOST_DESCRIBE_STRUCT(WeeklyCollectable, (Collectable), ())

}  // namespace Metagame
