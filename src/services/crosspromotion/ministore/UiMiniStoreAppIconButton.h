/*
 * The mini store's kind of icon button, told at set-up whether a click runs the app or counts as a
 * store click.
 */
#pragma once

#include "engine/ui/Layout.h"
#include "services/crosspromotion/AAppIconButton.h"

namespace Quillon::CrossPromotion {

class UiMiniStoreAppIconButton final : public AAppIconButton {
 public:
  enum class ClickOperationType { ExternalStore = 0, RunApp = 1 };

  // The button's two cells, whose preferred heights ChangeTextSize sets.
  Engine::Ref<Engine::LayoutItem> LEIcon, LEText;

  CrossPromoMediaTypes CrossPromoMedia() const override { return CrossPromoMediaTypes::MiniStorePainelIcons; }
  std::string LocationName() const override { return "MiniStorePanelIcons"; }

  void Initialize(const GameEntry& app, Engine::Callback<> onClick);
  // Takes effect at the next click; until it is called, ExternalStore holds.
  void SetOpenMethod(ClickOperationType method) { _clickOperationType = method; }
  void ChangeTextSize(float height);

 private:
  void ReportImpression() override;
  void OnClick() override;
  const std::string& StoreId() const;

  Engine::Callback<> _onButtonClicked;
  ClickOperationType _clickOperationType = ClickOperationType::ExternalStore;
};

}  // namespace Quillon::CrossPromotion
