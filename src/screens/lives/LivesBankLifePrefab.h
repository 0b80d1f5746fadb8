#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/lives/LivesBankDataManager.h"

namespace Screens {

// The entry of one held life on the bank's page.
class LivesBankLifePrefab final : public Engine::Component {
 public:
  using LocalizedLabel = Brisoka::Localization::Components::LocalizedTextMeshPro;
  static constexpr const char* LivesFullDescriptionKey = "lwk_full_lives_description";

  Engine::Ref<Engine::SceneObject> container;
  Engine::Ref<Engine::Label> whoGivesU, whatGivesUHeart;
  Engine::Ref<LocalizedLabel> whatGivesU, moreLivesDescriptionText;
  Engine::Ref<Engine::Group> moreLivesDescription;  // says that the lives are full
  Engine::Ref<Engine::Button> useLife;

  void OnCreate() override;

  void SetUp(const ReceivedLifeInfo& life);
  const ReceivedLifeInfo& MyLifeInfo() const { return _myLife; }
  void ClaimLifeWithoutView();  // even when the lives are full
  void DestroyMeWithAnimation();

 private:
  void OnClaimLife();
  void ShowLivesAreFull();

  ReceivedLifeInfo _myLife;
};

}  // namespace Screens
