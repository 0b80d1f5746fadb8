#pragma once

#include "engine/base/Life.h"
#include "metagame/progress/IDataPersistable.h"

namespace Metagame {

class LevelRuntimeData;

// The points of all won levels together, in a game that lives on advertisements.
class WisdomController final : public IDataPersistable, public Engine::Mortal {
 public:
  static constexpr const char* WisdomSaveKey = "wisdom_points";

  static WisdomController& Instance();
  WisdomController() { Load(); }

  int WisdomPoints() const { return _points; }

  void Initialize();  // from then on won levels count
  void CalculateWisdom(LevelRuntimeData& level);
  void SetWisdomPointsFromCloudData(int points);
  void Save() override;
  void Load() override;

 private:
  int _points = 0;
};

}  // namespace Metagame
