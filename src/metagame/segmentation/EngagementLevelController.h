#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/base/Life.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace Metagame {

struct LevelSegmentation {
  int startingLevel = 0;
  std::string engagement;
};
BOOST_DESCRIBE_STRUCT(LevelSegmentation, (), (startingLevel, engagement))

// The player's group by how far they have come, for analytics and for breaks. The configuration owns it.
class EngagementLevelController final : public IRemoteConfigurable, public Engine::Mortal {
 public:
  static constexpr const char* RcKey = "LWK_engagement_level";
  static constexpr const char* UserPropertyId = "EngagementLevel";

  const std::string& GroupName() const { return _groupName; }  // by level, whatever is published in its place

  void UpdateFromRemoteConfig() override;  // from then on it follows the won levels
  void UpdateUserProperty();
  void SetCustomUserEngagement(const std::string& customEngagement);  // empty: none

 private:
  void OnLevelWon(int /*stars*/) { UpdateUserProperty(); }

  std::vector<LevelSegmentation> _levelGroups;  // by rising level
  std::string _groupName, _customEngagement;
};

}  // namespace Metagame
