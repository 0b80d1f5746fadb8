#pragma once

#include <memory>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Picture.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/lives/LivesBankDataManager.h"

namespace DebugMenu {
class DevMenu;
}
namespace LiveRequestsSystem {
class LiveRequestController;
}

namespace Screens {

struct LivesBankProperties;
class CommunityBadgeController;
class LivesBankLifePrefab;
class LivesBankViewMain;

// Keeps free lives until the player needs them, and shows them on a page of the footer. Without a footer it
// only keeps them.
class LivesBankController final : public Engine::Component {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Lives = std::vector<ReceivedLifeInfo>;

  std::shared_ptr<LivesBankProperties> properties;
  Ref<LivesBankDataManager> challengeDataManager;
  Ref<LiveRequestsSystem::LiveRequestController> requestSystem;
  Ref<LivesBankViewMain> mainView;
  Ref<Engine::Picture> fillBarImage;
  Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> fillBarText;
  Ref<Engine::SceneObject> livesHolder, prefabsHolder, emptyNote, askCommunityPopup;
  Engine::ObjectTemplate lifePrefab;
  Ref<CommunityBadgeController> livesBadgeController;
  Ref<DebugMenu::DevMenu> devMenu;  // may be absent

  using Component::Get;
  static Ref<LivesBankController> Get();  // also away from the home screen; absent before its scene

  void OnCreate() override;
  void OnStart() override;
  void OnApplicationFocus(bool focus) override;

  bool IsFull() const;
  void GiveOneLifeToBank(const ReceivedLifeInfo& life, bool ignoreBankLimit);
  void GiveMultipleLivesToBank(const Lives& lives) { GiveLivesToBank(lives, false); }
  // A bank with any room takes them all.
  void GiveLivesToBank(const Lives& newLives, bool ignoreBankLimit);
  void RemoveLife(const LivesBankLifePrefab& entry);
  const std::vector<Ref<LivesBankLifePrefab>>& GetActivePrefabs() const { return _prefabList; }

  void UpdateView();  // fetches what the community has sent
  void ShowMainPanel();

 private:
  void Initialise();
  int HeldCount() const { return static_cast<int>(challengeDataManager->GetLivesHeld().size()); }
  void CreateNewPrefab(const ReceivedLifeInfo& life);
  void ShowStock();
  void SetUpFillBar();
  void SetupAskNowPopup();

  std::vector<Ref<LivesBankLifePrefab>> _prefabList;
  bool _initialised = false;
};

}  // namespace Screens
