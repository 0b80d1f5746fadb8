/*
 * Declares the module that presents tutorial messages, balloons and an arrow, which can be shown
 * independently and are hidden together by HideAll. Positions given by a target all pass through
 * OnCanvas, while a message can also be given its height directly. The Show methods return at
 * once; the animations run on in the tween and the routine kept here.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "presentation/common/RectTransformAdapter.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/tutorial/TutorialGoalView.h"

namespace Screens {

// What a tutorial step says on screen: a message, balloons and an arrow. The caller completes the step.
// A target is an object of the interface, or with a camera one of the world. Template "TutorialMessages".
class TutorialMessagesModule final : public Engine::Component {
 public:
  // The point of the balloon that is held near the target. The TOP values therefore put the
  // balloon below its target and the BOTTOM values above it. The order is that of the table in the
  // balloons' source.
  enum class BalloonPivot {
    TOP_LEFT,
    TOP_CENTER,
    TOP_RIGHT,
    BOTTOM_LEFT,
    BOTTOM_CENTER,
    BOTTOM_RIGHT,
    CENTER
  };
  // CENTER puts the message at the target's own height, whatever the distance.
  enum class RectMessagePosition { ABOVE, BELOW, CENTER };
  // The same names mean different lengths: SHORT, MEDIUM and LONG are 80, 160 and 240 for the
  // message, but 40, 80 and 160 for balloons and the arrow.
  enum class Distance { SHORT, MEDIUM, LONG, NONE };
  enum class ArrowDirection { UP, DOWN, LEFT, RIGHT };  // the side of the target on which it stands
  using Localized = Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro>;
  using Box = Engine::Ref<Engine::Rectangle>;

  Box parentCanvasTransform;
  Box rectParent, mascotParent;
  Engine::Ref<Engine::Group> rectMessageCanvasGroup;
  Localized rectText;
  Engine::Ref<Engine::Label> rectTextComponent;
  Engine::Ref<Presentation::RectTransformAdapter> textRectTransformAdapter;  // true: beside the mascot
  Engine::Ref<Engine::Button> rectButton;
  Box balloonParent, balloonTail, arrow;
  Localized balloonText;
  Box goalsBalloonParent, goalsBalloonTail, goalsParent;
  Localized goalsBalloonTextAbove, goalsBalloonTextBelow;
  // Its instances need a TutorialGoalView, which is set up for each goal.
  Engine::ObjectTemplate goalPrefab;
  // The letter duration is divided by the number of characters in the text, so longer texts are
  // revealed faster per letter.
  float animDuration = 0.5f, letterByLetterAnimDuration = 0.5f;
  // The disappear duration is also the length of the message's fade-out, with or without the
  // mascot.
  float mascotAppearDuration = 1, mascotDisappearDuration = 1;

  void OnCreate() override;

  // --- the message (TutorialMessagesModule.cpp); `onTapOnButton` runs once ---
  void ShowRectMessage(const std::string& key, float positionY, bool showMascot, bool letterByLetter,
                       Engine::Callback<> onTapOnButton = {});
  void ShowRectMessage(const std::string& key, const Engine::SceneObject& target,
                       RectMessagePosition relativePosition, Distance distance, bool showMascot,
                       bool letterByLetter, Engine::Callback<> onTapOnButton = {},
                       const Engine::Camera* camera = nullptr);
  void HideRectMessage();
  void RemoveListenersFromRectMessage();
  void HideAll();

  // --- balloons and arrow (TutorialMessagesModuleBalloons.cpp) ---
  void ShowBalloonMessage(const std::string& key, const Engine::SceneObject& target, BalloonPivot pivot,
                          Distance distance, const Engine::Camera* camera = nullptr);
  // Goals are added to those already in goalsParent. HideBalloonMessage is what removes them, so
  // call it between two goal balloons.
  void ShowBalloonWithGoalsMessage(const std::string& keyAbove, const std::string& keyBelow,
                                   const std::vector<GoalReferences>& goalReferencesList,
                                   const Engine::SceneObject& target, BalloonPivot pivot, Distance distance,
                                   const Engine::Camera* camera = nullptr);
  void HideBalloonMessage();
  // Takes no camera, so the target has to be an object of the interface.
  void ShowArrow(const Engine::SceneObject& target, ArrowDirection direction, Distance distance);
  void HideArrow() { arrow->Object().SetActive(false); }

 private:
  Engine::Vector2 OnCanvas(const Engine::SceneObject& target, const Engine::Camera* camera) const;
  void AnimateRectMessage(bool showMascot, bool letterByLetter);
  Engine::Routine RevealLetterByLetter();
  void PlayMascot(const char* animation, int times);
  void PutMessageAway();

  Engine::Ref<Engine::Animator> _mascotArmature;
  // Holds either the fade-in with its timed callbacks or the fade-out.
  Engine::Tween _currentSequence;
  Engine::RoutineHandle _reveal;
};

}  // namespace Screens
