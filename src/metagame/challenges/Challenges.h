#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/values/DateTime.h"
#include "metagame/challenges/IChallenge.h"

namespace Metagame {

// The home view's hold on the events: makes their controllers below its object, starts them, and tells them
// of time and focus. One that fails or dawdles keeps neither the others nor the player waiting.
class Challenges final : public Engine::Component {
 public:
  static constexpr double WaitForChallengeInitializeInSeconds = 5;
  static constexpr const char* WaitedTooLongMessage = "Waited more than {0} seconds for {1} to initialize";

  bool timeChecking = false;  // off while a level plays: nobody sees their clocks

  Engine::Task<void> WaitForChallengesInitialization(std::vector<Engine::ObjectTemplate> chestChallenges,
                                                     std::vector<Engine::ObjectTemplate> challenges,
                                                     Screens::ButtonScreenManager* homeButtons,
                                                     Screens::ButtonScreenManager* resultsButtons);

  std::vector<Engine::Image> ResultsTokens() const;
  void OnInterstitialBeforeResults();

  void Update() override;
  void OnApplicationFocus(bool focus) override;

 private:
  using Objects = std::vector<Engine::Ref<Engine::SceneObject>>;

  Objects MakeControllers(const std::vector<Engine::ObjectTemplate>& templates);
  Engine::Task<void> WaitFor(Engine::Ref<IChallenge> challenge, std::string name);

  std::vector<Engine::Ref<IChallenge>> _activeChallenges;
  Engine::DateTime _lastAppTimeDateTime;
};

}  // namespace Metagame
