/*
 * Shows and hides the rectangular message, with or without the mascot. A target is first turned
 * into a height on the canvas, then the other ShowRectMessage sets the text and tap action and
 * hands over to AnimateRectMessage, which fades the message in and may start the letter-by-letter
 * reveal. HideRectMessage fades it out and ends in PutMessageAway. Both directions share one
 * tween, so starting one stops the other.
 */
#include "screens/tutorial/TutorialMessagesModule.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "metagame/config/GameConfiguration.h"

namespace Screens {

using namespace Engine;

namespace {

// Indexed by Distance, as MessageSides is by RectMessagePosition, so the order must match the
// enums. BELOW with MEDIUM gives -1 * 160, which is 160 under the target.
constexpr std::array<float, 4> MessageDistances{80, 160, 240, 0};
constexpr std::array<float, 3> MessageSides{1, -1, 0};
constexpr float RevealDelayWithoutMascot = 1;

// Counts code points, not bytes: UTF-8 continuation bytes have the top bits 10 and are skipped, so
// a two-byte "é" counts as one.
int CountLetters(std::string_view utf8) {
  return static_cast<int>(
      std::count_if(utf8.begin(), utf8.end(), [](char byte) { return (byte & 0xc0) != 0x80; }));
}

}  // namespace

void TutorialMessagesModule::OnCreate() {
  // The mascot is optional. Without a template _mascotArmature stays empty and PlayMascot does
  // nothing.
  if (const ObjectTemplate& mascot = Metagame::GameConfiguration::Get().mascotArmaturePrefab) {
    _mascotArmature = Instantiate(mascot, &mascotParent->Object()).Get<Animator>();
  }
}

Vector2 TutorialMessagesModule::OnCanvas(const SceneObject& target, const Camera* camera) const {
  const Vector3 pixels = camera ? camera->WorldToScreen(target.Position()) : target.Position();
  // Subtracting the centre of the area makes the result relative to the middle of the canvas,
  // wherever its pivot is.
  return parentCanvasTransform->ToLocal(pixels.XY()) - parentCanvasTransform->Area().Center();
}

void TutorialMessagesModule::ShowRectMessage(const std::string& key, const SceneObject& target,
                                             RectMessagePosition relativePosition, Distance distance,
                                             bool showMascot, bool letterByLetter, Callback<> onTapOnButton,
                                             const Camera* camera) {
  // Just the height follows the target; the message keeps its own horizontal position.
  const float away =
      MessageSides.at(std::size_t(relativePosition)) * MessageDistances.at(std::size_t(distance));
  ShowRectMessage(key, OnCanvas(target, camera).y + away, showMascot, letterByLetter,
                  std::move(onTapOnButton));
}

void TutorialMessagesModule::ShowRectMessage(const std::string& key, float positionY, bool showMascot,
                                             bool letterByLetter, Callback<> onTapOnButton) {
  rectText->SetLocalizationKey(key);
  rectParent->SetAnchoredPosition({rectParent->AnchoredPosition().x, positionY});
  textRectTransformAdapter->AdaptForCondition(showMascot);
  rectTextComponent->align = showMascot ? TextAlign::Left : TextAlign::Center;
  if (onTapOnButton) {
    // In this order, so that the action can show the next message with an action of its own.
    rectButton->onClick.Add(this, &TutorialMessagesModule::RemoveListenersFromRectMessage);
    rectButton->onClick.Add(std::move(onTapOnButton));
  }
  AnimateRectMessage(showMascot, letterByLetter);
}

void TutorialMessagesModule::RemoveListenersFromRectMessage() {
  rectButton->onClick.Clear();
}

void TutorialMessagesModule::AnimateRectMessage(bool showMascot, bool letterByLetter) {
  // A fade-out that is still running would otherwise end in PutMessageAway and hide the message
  // that is being shown.
  _currentSequence.Kill();
  StopRoutine(_reveal);
  rectMessageCanvasGroup->alpha = 0;
  rectParent->Object().SetActive(true);
  mascotParent->Object().SetActive(showMascot);
  rectTextComponent->visibleCharacters = letterByLetter ? 0 : -1;

  _currentSequence = Sequence().Append(Fade(*rectMessageCanvasGroup, 1, animDuration)).Unscaled();
  if (showMascot) {
    PlayMascot("appear", 1);
    _currentSequence.InsertCallback(mascotAppearDuration, this, [this] { PlayMascot("idle", -1); });
  }
  if (letterByLetter) {
    // The reveal waits until the mascot has appeared, or one second without it. The times count
    // from the start of the sequence, so they overlap the fade.
    _currentSequence.InsertCallback(showMascot ? mascotAppearDuration : RevealDelayWithoutMascot, this,
                                    [this] { _reveal = StartRoutine(RevealLetterByLetter()); });
  }
}

// The whole text is laid out from the start, so that its lines don't jump. All that is marked comes at once.
Routine TutorialMessagesModule::RevealLetterByLetter() {
  const std::string text = rectTextComponent->text;
  const int total = rectTextComponent->CharacterCount();
  const std::size_t open = text.find('<'), close = text.rfind('>');
  const bool marked = close != std::string::npos && open < close;
  // For "Tap <b>here</b> now" with 12 visible characters, 4 come before the first tag and 4 after
  // the last, so the marked part runs from 4 to 8. The count goes 1, 2, 3, 4, 8, 9 and on to 12.
  const int markedFrom = marked ? CountLetters(text.substr(0, open)) : total;
  const int markedTo = marked ? total - CountLetters(text.substr(close + 1)) : total;

  for (int shown = 0; shown < total;) {
    // The max makes the count grow even if the marked part is empty; otherwise the loop would
    // never end. Unmarked text has markedFrom equal to total, which the loop doesn't reach.
    shown = shown == markedFrom ? std::max(markedTo, shown + 1) : shown + 1;
    rectTextComponent->visibleCharacters = shown;
    co_await RealSeconds(letterByLetterAnimDuration / static_cast<float>(CountLetters(text)));
  }
  rectTextComponent->visibleCharacters = -1;
}

void TutorialMessagesModule::PlayMascot(const char* animation, int times) {
  if (_mascotArmature) _mascotArmature->Play(animation, times);
}

void TutorialMessagesModule::HideRectMessage() {
  // Dropped before the fade, so that a tap on the vanishing message does nothing.
  RemoveListenersFromRectMessage();
  _currentSequence.Kill();
  // A message that is already invisible has nothing to fade and is put away at once.
  if (rectMessageCanvasGroup->alpha == 0) {
    PutMessageAway();
    return;
  }
  if (mascotParent->Object().ActiveSelf()) PlayMascot("disappear", 1);
  _currentSequence = Fade(*rectMessageCanvasGroup, 0, mascotDisappearDuration)
                         .Unscaled()
                         .OnComplete(this, &TutorialMessagesModule::PutMessageAway);
}

void TutorialMessagesModule::PutMessageAway() {
  // Done here and not when hiding begins, so letters may go on appearing during the fade-out.
  StopRoutine(_reveal);
  rectParent->Object().SetActive(false);
  mascotParent->Object().SetActive(false);
}

void TutorialMessagesModule::HideAll() {
  HideBalloonMessage();
  HideRectMessage();
  HideArrow();
}

}  // namespace Screens
