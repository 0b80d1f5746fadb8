#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"
#include "platform/popups/Cover.h"

namespace Platform {

struct AlertTexts {
  std::string title, message;
  std::optional<std::string> positive, negative, neutral;  // one button for each that is there
  std::optional<std::string> hint;                         // there: the player writes a text
  bool stars = false;                                      // the player chooses from one to five
  bool dismissible = false;                                // the back key is an answer of its own
};

// The system's dialog box, drawn by the game: above everything, in any scene, while the game goes on. The
// back key is its negative button, or its only one.
class AlertPanel final : public Engine::Component {
 public:
  enum class Button { Positive, Negative, Neutral, Dismissed };
  using Answered = std::function<void(Button button, const std::string& input)>;

  static AlertPanel& Show(const AlertTexts& texts, Answered answered);
  static AlertPanel* Newest();  // nullptr when none waits for an answer
  static bool IsAnyOnScreen();  // also while it leaves
  void Press(Button button);    // as the player does
  void Close();                 // without an answer
  Engine::InputField* Input() const { return _input; }
  void ChooseStars(int count);
  Engine::CallbackList<int> onStarsChosen;

  void Update() override;
  void OnDestroy() override;

 private:
  void Build(const AlertTexts& texts);
  // Each answers the height that it takes.
  float AddWell(const AlertTexts& texts, float top);
  float AddButtons(const AlertTexts& texts, float top);
  void AddStars(Engine::SceneObject& well);
  void Appear();
  void PressByKey(Button button);

  Answered _answered;
  Cover _cover;
  bool _closing = false;
  double _shownAt = 0;
  Button _backButton = Button::Positive;
  Engine::Ref<Engine::Group> _group;
  Engine::Ref<Engine::Rectangle> _panel;
  Engine::Ref<Engine::InputField> _input;
  std::vector<Engine::Ref<Engine::Picture>> _stars;
};

}  // namespace Platform
