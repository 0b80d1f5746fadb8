#pragma once

#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Screens {

// Remembers whether the player has been told of the community.
class CommunityDataManager final : public Presentation::SingletonMonoBehaviourWithGet<CommunityDataManager> {
 public:
  static constexpr const char* KEY_FOR_SAVE = "COMMUNITY_SAVE_KEY";

  void OnCreate() override { Load(); }

  bool GetActivated() const { return _activated; }
  void SetActivated(bool activated);
  void Save() const;
  void Load();

 private:
  bool _activated = false;
};

}  // namespace Screens
