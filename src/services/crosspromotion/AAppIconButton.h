#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "services/crosspromotion/CrossPromoAnalyticsHelper.h"
#include "services/crosspromotion/CrossPromoAssetDatabase.h"

namespace Quillon::CrossPromotion {

// A promoted game on a panel. Every opening of the panel counts as an impression of it.
class AAppIconButton : public Engine::Component,
                       public ICrossPromoMediaResolver,
                       public ICrossPromoLocationDefiner {
 public:
  Engine::Ref<Engine::Picture> icon;
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Label> appName;

  const GameEntry& AppData() const { return _appData; }
  void UpdateView();
  void DispatchImpression();
  void Show() { Object().SetActive(true); }
  void Hide();  // ends its impressions for good

 protected:
  void Bind(const GameEntry& app, Engine::CallbackList<>& onPanelOpen);
  virtual void ReportImpression() = 0;
  virtual void OnClick() = 0;

 private:
  GameEntry _appData;
  bool _wasHidden = false;
};

}  // namespace Quillon::CrossPromotion
