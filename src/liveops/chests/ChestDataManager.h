#pragma once

#include <memory>
#include <string>

#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/chests/BaseChestHomeButton.h"
#include "liveops/chests/ChestChallengeProperties.h"
#include "metagame/challenges/ChestChallengeData.h"
#include "metagame/challenges/IChallenge.h"
#include "metagame/challenges/IChestDataManager.h"

namespace LiveOps {

// What the level chest and the star chest share. A chest has no schedule: its saved record is all of it.
class ChestDataManager : public ChallengeDataManager,
                         public Metagame::IChestChallenge,
                         public Metagame::IChestDataManager {
 public:
  static constexpr const char* Version1Key = "chests-challenge-data";

  Engine::ObjectTemplate panelPrefab;  // one panel serves all chests

  void Initialise() final;
  void Load() final;  // writes nothing, unless the text is unreadable
  void OnOpenChest() final;
  const ChestChallengeProperties& GetProperties() const final { return *_properties; }
  Metagame::Rewards DrawRewards() const override;

 protected:
  virtual std::string Identifier() const = 0;  // in the name of its properties
  virtual void TakeOver(const Metagame::ChestChallengeData& earlier) = 0;
  virtual void Count(int stars) = 0;
  virtual void Empty() = 0;
  // The home button animates a win that the results have shown.
  virtual bool HomeRepeatsTheResults() const = 0;

 private:
  void AddButtons();
  void OnLevelWon(int stars);
  void RefreshButtons();

  std::shared_ptr<ChestChallengeProperties> _properties;
  Engine::Ref<BaseChestHomeButton> _homeButton, _resultsButton;
};

}  // namespace LiveOps
