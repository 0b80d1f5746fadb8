#pragma once

#include "puzzle/Words.h"

namespace RUV::Core {

// What level play shows for the board. Any of them may be missing: the rules go on without.

class IOutOfMovesHint {
 public:
  virtual ~IOutOfMovesHint() = default;
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

// `onDestroyMoment` runs once, when the blow falls; a reset drops it.
class IHammerEffect {
 public:
  virtual ~IHammerEffect() = default;
  virtual void PlayHammerEffect(GridElements::Piece& target, Callback<> onDestroyMoment,
                                Engine::SceneObject& shakeTarget) = 0;
  virtual void ResetHammer() = 0;
};

class IBombEffect {
 public:
  virtual ~IBombEffect() = default;
  virtual void PlayBombEffect(ElementColor color, Vector3 position, Callback<> onDestroyMoment,
                              Engine::SceneObject& shakeTarget) = 0;
  virtual void ResetBomb() = 0;
};

class IMagnetEffect {
 public:
  virtual ~IMagnetEffect() = default;
  virtual void SetMagnetPosition(Vector3 position) = 0;
  virtual void PlayMagnetEffect(Callback<> onDestroyMoment,
                                const std::vector<Ref<GridElements::Piece>>& pieces) = 0;
  virtual void ResetMagnet() = 0;  // stops it where it is
};

class ICrateBreakEffect {
 public:
  virtual ~ICrateBreakEffect() = default;
  virtual void PlayCrateBreakEffect(Vector3 position) = 0;
};

}  // namespace RUV::Core
