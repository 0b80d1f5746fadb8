#pragma once

#include "engine/ui/Picture.h"
#include "presentation/localization/ALocalizedTextBase.h"

// The windows of the lessons. Each stands beside a BaseFullScreenModal, which takes it away when it closes.
namespace Play {

// Says what the token on the raised piece is.
class RuvTutorialCollectablePrefab final : public Engine::Component {
 public:
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> txt;
  Engine::Ref<Engine::Rectangle> tutorialHand;

  Engine::Routine ShowPopup(std::string txtLocalizationKey);  // ends when it begins to close
};

// Shows a new mechanic or power-up.
class RuvTutorialGameMechanicPowerUpPopup final : public Engine::Component {
 public:
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> txtDescription;
  Engine::Ref<Engine::Picture> imgIllustration;

  Engine::Routine ShowPopup(std::string descriptionKey,
                            Engine::Image sprite);  // ends when it begins to close
};

// A hand that shows the first drag, again and again. The board can be played through it.
class RuvTutorialLevel1TutorialPrefab final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> tutorialHand;
  Engine::Vector2 way{0, 440};

  void ShowPopup(Engine::Vector2 rightPiecePosition);
  void Hide();
};

}  // namespace Play
