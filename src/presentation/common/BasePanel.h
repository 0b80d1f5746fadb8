#pragma once

#include <memory>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "framework/native/IBackButtonListener.h"

namespace LoomwickCommon::Panels {

struct BasePanelAnimationTimings;

// A panel that opens and closes its container with a motion. Its object carries a Group and stands below a
// canvas. Durations in seconds; below 0: the configured default.
class BasePanel : public Engine::Component, public Quillon::IBackButtonListener {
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
  Engine::Easing scaleUpEasing;
  bool pauseGameOnOpen = false;  // needs unscaledTime too
  bool unscaledTime = false;
  bool accomodateForSafeArea = false;
  bool oneAndAHalfSafeArea = false;  // takes the top inset one and a half times
  bool disableParentCanvas = false;  // once it has closed
  bool dontDisableContainer = false;
  bool startDisabled = false;
  bool closeWithBackKey = false;  // while it is the newest that listens to the key
  Engine::Ref<Engine::SceneObject> container;

  void OnCreate() override;
  void OnStart() override;

  // The callback runs before IsOpen changes.
  virtual void ShowPanel(float duration = -1, bool showBackground = true, Engine::Callback<> callback = {});
  virtual void HidePanel(Engine::Callback<> callback = {}, float duration = -1);
  virtual void OnNewGame();
  void OnBackButtonPressed() override { HidePanel(); }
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
  static float MoveSeconds(float duration);  // the default when below 0
  static float FadeSeconds(float duration);
  Engine::Vector2 ParentCanvasSize() const { return _parentCanvasSize; }

  // Starts a tween that belongs to the showing or hiding of the panel.
  void Run(const Engine::Tween& motion);
  // Brings those that still run to their end at once, with their callbacks.
  void EndMotions();

  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Canvas> parentCanvas;

 private:
  void FitToSafeArea();
  void Open(const Engine::Tween& motion, Engine::Callback<> callback);
  void Close(const Engine::Tween& motion, void (BasePanel::*putBack)(), Engine::Callback<> callback);
  void HideContainer();
  void PutContainerBack();
  void ScaleContainerBack();

  std::vector<Engine::Tween> _motions;
  Engine::Vector3 _containerStartPos, _containerStartScale;
  Engine::Vector2 _parentCanvasSize;
  bool _isOpen = false;
  bool _isOpening = false;  // the latest motion opens it
};

}  // namespace LoomwickCommon::Panels
