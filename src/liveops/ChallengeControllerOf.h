#pragma once

#include "engine/base/Run.h"
#include "engine/objects/Scenes.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/BaseChallengeProperties.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/config/GameConfiguration.h"

namespace LiveOps {

// A controller that knows the types of its event:
//   class WheelController final
//       : public ChallengeControllerOf<WheelController, WheelProperties, WheelDataManager>
template <class Self, class EventProperties, class Record, class Base = BaseChallengeController>
class ChallengeControllerOf : public Base {
 public:
  using Base::Get;

  // Absent in a game without the event.
  static Engine::Ref<Self> Get() {
    if (!*_instance) *_instance = Engine::Scenes::Find<Self>();
    return *_instance;
  }

  // Brings its record along.
  void OnAttached() override { this->challengeDataManager = this->Object().template GetOrAdd<Record>(); }

  EventProperties& GetCastProperties() const { return static_cast<EventProperties&>(this->Properties()); }
  Record& Data() const { return static_cast<Record&>(this->GetDataManager()); }

  // Those of the home and the results button that exist:  for (auto* button : Buttons<WheelButton>()) ...
  template <class Button>
  std::vector<Button*> Buttons() const {
    std::vector<Button*> buttons;
    for (ChallengeShowButton* button : {this->GetChallengeHomeButton(), this->GetChallengeResultsButton()}) {
      if (auto* wanted = dynamic_cast<Button*>(button)) buttons.push_back(wanted);
    }
    return buttons;
  }
  // The one that the player sees first after a won level; nullptr when there is none.
  template <class Button>
  Button* ButtonAfterWin() const {
    const std::vector<Button*> buttons = Buttons<Button>();
    return buttons.empty() ? nullptr : buttons.back();
  }

 protected:
  std::shared_ptr<BaseChallengeProperties> GetPropertiesFromConfiguration() const override {
    const Metagame::GameConfiguration& game = Metagame::GameConfiguration::Get();
    if constexpr (requires { Self::PropertiesMissing; }) {  // an event's own words for it
      if (!game.IsChallengeInThisGame<EventProperties>()) throw Engine::Error(Self::PropertiesMissing);
    }
    return game.GetChallengeProperties<EventProperties>();
  }

 private:
  static inline Engine::RunLocal<Engine::Ref<Self>> _instance;
};

}  // namespace LiveOps
