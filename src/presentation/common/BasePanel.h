#pragma once

#include <memory>

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"

namespace LoomwickCommon::Panels {

struct BasePanelAnimationTimings;

// A panel that opens and closes its container with a motion. Its object carries a Group and stands below a
// canvas. Durations in seconds; below 0: the configured default.
class BasePanel : public Engine::Component {
 public:
  enum class AnimationType {
    Fade = 0,
    SlideUp = 1,
    SlideFromLeft = 2,   // comes in and leaves on the right-hand side
    SlideFromRight = 3,  // on the left-hand side
    SlideFromTop = 4,
    Scale = 5,
    None = 6,
  };

  AnimationType openAnimation = AnimationType::SlideUp;
  AnimationType closeAnimation = AnimationType::SlideUp;
  bool pauseGameOnOpen = false;  // needs unscaledTime too
  bool unscaledTime = false;
  bool accomodateForSafeArea = false;
  bool oneAndAHalfSafeArea = false;  // takes the top inset one and a half times
  bool disableParentCanvas = false;  // once it has closed
  bool dontDisableContainer = false;
  bool startDisabled = false;
  Engine::Ref<Engine::SceneObject> container;

  void OnCreate() override;
  void OnStart() override;

  // The callback runs before IsOpen changes.
  virtual void ShowPanel(float duration = -1, bool showBackground = true, Engine::Callback<> callback = {});
  virtual void HidePanel(Engine::Callback<> callback = {}, float duration = -1);
  virtual void OnNewGame();
  // Whether the last motion that has ended was an opening.
  bool IsOpen() const { return _isOpen; }

 protected:
  virtual void SlidePanelUp(float duration, Engine::Callback<> callback);
  virtual void SlideDownPanel(float duration, Engine::Callback<> callback);
  virtual void SlideFromTopOpenPanel(float duration, Engine::Callback<> callback);
  virtual void SlideFromTopClosePanel(float duration, Engine::Callback<> callback);
  virtual void SlideFromLeftOpenPanel(float duration, Engine::Callback<> callback);
  virtual void SlideFromLeftClosePanel(float duration, Engine::Callback<> callback);
  virtual void SlideFromRightOpenPanel(float duration, Engine::Callback<> callback);
  virtual void FadeInPanel(float duration, Engine::Callback<> callback);
  virtual void FadeOutPanel(float duration, Engine::Callback<> callback);
  virtual void InstantOpen(float duration, Engine::Callback<> callback);
  virtual void InstantClose(float duration, Engine::Callback<> callback);
  void ScaleUpPanel(float duration, Engine::Callback<> callback);
  void ScaleDownPanel(Engine::Callback<> callback, float duration);
  void SlideFromRightClosePanel(float duration, Engine::Callback<> callback);

  static std::shared_ptr<BasePanelAnimationTimings> AnimationTimings();
  Engine::Vector2 ParentCanvasSize() const { return _parentCanvasSize; }

  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Canvas> parentCanvas;

 private:
  Engine::Vector3 _containerStartPos, _containerStartScale;
  Engine::Vector2 _parentCanvasSize;
  bool _isOpen = false;
};

}  // namespace LoomwickCommon::Panels
