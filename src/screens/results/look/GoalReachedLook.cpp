/*
 * Builds the celebration for a reached goal, in a plain and a first-try variant that share rays,
 * confetti and mascot. An animator has one clip for each variant, and the clip's events call
 * GoalReachedSFX for the sounds and the end. Clips find their targets by object name and events by
 * their text, so these strings have to agree across the functions here.
 */
#include "engine/motion/Moves.h"
#include "engine/values/Text.h"
#include "kit/Kit.h"
#include "presentation/common/TransformExtensions.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/flights/look/Sparkles.h"
#include "screens/results/GoalReachedSFX.h"
#include "screens/results/look/ResultsLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float CelebrationSeconds = 1.15f;

// A text whose letters hop onto the ribbon one by one and follow its bow.
class RibbonLetters final : public Component {
 public:
  std::string key;

  // The letters hop again each time the object is switched on, but they are rebuilt only if the
  // text has changed, for instance with the language.
  void OnEnable() override {
    const std::string text = Brisoka::Localization::Core::LocalizationController::Get(key, key);
    if (text != _text) Spell(text);
    float delay = 0.15f;
    for (SceneObject* letter : Object().Children()) {
      // The starts are spread over 0.35 s whatever the length. Ten letters follow each other by
      // 0.035 s, so the last one starts at 0.465 s and has landed at 0.715 s.
      Scale(*letter, 1, 0.25f).From(0).Ease(Ease::OutBack).Delay(delay);
      delay += 0.35f / static_cast<float>(Object().ChildCount());
    }
  }

 private:
  static constexpr float Bow = 30, HalfRibbon = 394;

  void Spell(const std::string& text) {
    _text = text;
    LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(Object());
    float width = 0;
    for (std::size_t i = 0; i < Text::Length(text); ++i)
      width += AddLetter(Text::Cut(text, i, 1), width);
    // Shrinks a long text but never enlarges a short one: a width of 925 gives 740 / 925 = 0.8.
    const float fit = std::min(1.f, RibbonTextWidth / width);
    Object().SetLocalScale(fit);
    for (SceneObject* letter : Object().Children()) {
      // Letters were laid out from 0 rightwards, so half the width is taken off to centre them.
      // Halfway to the ribbon's end the share is 0.5, which gives a height of 6 - 30 * 0.25 = -1.5
      // and a tilt of -4.5. The height is divided by the fit because the parent's scale multiplies
      // it again.
      const float x = letter->LocalPosition().x - width / 2, share = x * fit / HalfRibbon;
      letter->SetLocalPosition({x, (6 - Bow * share * share) / fit});
      letter->SetAngle(-9 * share);
    }
  }

  // Gives its width.
  float AddLetter(const std::string& letter, float left) {
    auto& label = AddWidget<Label>(*this, "Letter", Place::Center({140, 140}));
    label.text = letter;
    label.size = RibbonTextSize;
    DressRibbonText(label);
    const float width = letter == " " ? RibbonTextSize * 0.28f : label.PreferredWidth();
    label.Box().SetAnchoredPosition({left + width / 2, 0});
    return width;
  }

  std::string _text;
};

// Ribbon and prize of one of the two celebrations, unseen until its clip plays.
void AddCelebration(Parent parent, const char* name, const char* key, const Icon& prize) {
  auto& variant = AddWidget<Group>(parent, name, Place::Center({}, VictoryRibbonPlace));
  variant.alpha = 0;
  auto& top = AddWidget<Rectangle>(variant, "Prize", Place::Center({}, {0, 250}));
  AddShine(top, Place::Center({720, 720}));
  AddIcon(top, prize, Place::Center({340, 340}));
  AddTwinkles(top, 330).playOnEnable = true;
  AddWidget<Rectangle>(AddVictoryRibbon(variant, {}), "Letters", Place::Center({})).Add<RibbonLetters>().key =
      key;
}

Clip Celebrates(const std::string& variant) {
  Clip clip(CelebrationSeconds);
  // The ribbon and the prize belong to the variant, but "Cheer" is shared and has no prefix. The
  // variant is fully visible from 0.1 to 1 s, then fades until the end event.
  clip.Fade(variant, {{0, 0}, {0.1f, 1}, {CelebrationSeconds - 0.15f, 1}, {CelebrationSeconds, 0}})
      .Scale(variant + "/Ribbon", {{0, {0.2, 0.8, 1}}, {0.3f, 1, Ease::OutBack}})
      .Scale(variant + "/Prize", {{0.4f, 0}, {0.7f, 1, Ease::OutBack}})
      .Rotate(variant + "/Prize", {{0.4f, -25}, {0.8f, 0, Ease::OutBack}})
      .Scale("Cheer", {{0.1f, 0}, {0.4f, 1, Ease::OutBack}})
      .Event(0.05f, "PlayFirstSFX")
      .Event(0.45f, "PlaySecondSFX")
      .Event(CelebrationSeconds, "AnimationFinished");
  return clip;
}

}  // namespace

void BuildGoalReached(SceneObject& root) {
  // Switched off before anything is added: RibbonLetters gets its key after it is added, and its
  // OnEnable must not run without one.
  root.SetActive(false);
  root.Add<Rectangle>().Put(Place::Fill());
  AddVictoryRays(root, {});
  AddConfettiCannons(root);
  AddCelebration(root, "Plain", "lwk_goal_reached", "results/trophy");
  AddCelebration(root, "FirstTry", "lwk_goal_reached_first_try", "crown");
  AddCheeringMascot(AddWidget<Rectangle>(root, "Cheer", Place::Center({}, VictoryMascotPlace)));

  auto& effect = root.Add<GoalReachedSFX>();
  effect.goalReachedLettersController = root.Add<GoalReachedLettersController>();
  auto& animator = root.Add<Animator>();
  effect.goalReachedLettersController->goalReachedLettersAnimator = animator;
  animator.states = {{"Plain", Celebrates("Plain")}, {"FirstTry", Celebrates("FirstTry")}};
  animator.rules = {{.toggle = GoalReachedLettersController::IsFirstTry, .from = "Plain", .to = "FirstTry"}};
  animator.onEvent.Add(&effect, [&effect](const std::string& event) {
    if (event == "PlayFirstSFX") effect.PlayFirstSFX();
    if (event == "PlaySecondSFX") effect.PlaySecondSFX();
    if (event == "AnimationFinished") effect.AnimationFinished();
  });
}

}  // namespace Screens::Look
