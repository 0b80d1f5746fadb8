/*
 * Declares two sections for the ads debug page, one for the footer banner and one for the medium
 * rectangle. Both hand their ad type and a label to AAdTypeDebugPageData and override UnitOf to
 * pick their unit out of a mediation. The second also keeps state for a placeholder rectangle: its
 * position, the rectangle itself and the menu controls that belong to it.
 */
#pragma once

#include "ads/pages/AAdsDebugPageData.h"

namespace Ads::DebugPages {

class FooterAdDebugPageData final : public AAdTypeDebugPageData {
 public:
  explicit FooterAdDebugPageData(DebugMenuPage& page)
      : AAdTypeDebugPageData(page, QZAdType::Banner, "Footer") {}

  std::string Name() const override { return "Footer"; }
  void PopulatePage() override;

 private:
  // Looks the unit up in the mediation it is given, so the section holds no unit of its own.
  std::shared_ptr<IAdMediationUnit> UnitOf(const IMediation& mediation) const override {
    return mediation.FooterBanner();
  }
  std::string GetEvents() const override;
};

class MrecAdDebugPageDebugData final : public AAdTypeDebugPageData {
 public:
  explicit MrecAdDebugPageDebugData(DebugMenuPage& page)
      : AAdTypeDebugPageData(page, QZAdType::MediumRect, "MRec") {}

  std::string Name() const override { return "Mrec"; }
  void PopulatePage() override;
  void DestroyTempMrecPlaceholder();

 private:
  std::shared_ptr<IAdMediationUnit> UnitOf(const IMediation& mediation) const override {
    return mediation.MediumRect();
  }
  std::string GetEvents() const override;
  void AddPositionRows();
  void AddPlaceholderRows();
  void CreateTempMrecPlaceholder();
  void MovePlaceholder();
  void ShowPlaceholderButtons(bool exists);

  int _x = 0, _y = 0;  // pixels from the lower left
  Engine::Ref<Engine::Rectangle> _mrecPlaceholder;
  Engine::Ref<QuillonCore::DebugSystem::Control> _createPlaceholderButton, _moveMrecAndPlaceholderButtons;
  Engine::Ref<QuillonCore::DebugSystem::TextWithInput> _xInput, _yInput;
};

}  // namespace Ads::DebugPages
