/*
 * Declares the component that fits the mini store's panel to the screen, with tunable shares for
 * landscape and portrait. The private arrangement methods take no arguments and return nothing, so
 * a pointer to one of them can be handed to Arrange, which is a routine and may take more than one
 * frame. The two public landscape methods differ just in the flag they pass to SetExpanded.
 */
#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace Quillon::CrossPromotion {

// Gives the mini store its size for the screen, at every opening and when the window changes.
class UiMiniStoreIconsPanelLayout final : public Engine::Component {
 public:
  Engine::Ref<Engine::GridLayout> gridLayoutGroup;
  Engine::Ref<Engine::ScrollView> row;
  Engine::Ref<Engine::Button> expandArrow, shrinkArrow;
  Engine::Ref<Engine::Rectangle> container, content, contentLandscape, contentPortrait;
  Engine::Ref<Engine::Rectangle> tapToClose, tapToCloseLandscape;

  // Shares of the screen's width and of its height.
  float PercentageOffsetFromSidesNormal = 0.05f, PercentageOffsetFromSidesNotch = 0.1f;
  // On a screen 1000 units wide, 0.1 comes to 100 units and the tablet's 0.25 to 250.
  float PercentageOffsetFromSidesNormalPortrait = 0.1f, PercentageOffsetFromSidesNormalPortraitTablet = 0.25f;
  float BGSizeBasedOnScreenHeightPercentagePhone = 0.25f, BGSizeBasedOnScreenHeightPercentageTablet = 0.2f;
  float BGSizeBasedOnScreenHeightPercentagePortrait = 0.25f;
  float BGSizeBasedOnScreenHeightPercentagePortraitTablet = 0.25f;

  void Initialize();
  void AdaptOrientation();
  void ExpandLandscape() { SetExpanded(true); }
  void ShrinkLandscape() { SetExpanded(false); }

 private:
  using Arrangement = void (UiMiniStoreIconsPanelLayout::*)();

  // A new arrangement method must keep the signature of Arrangement to be accepted here.
  Engine::Routine Arrange(Arrangement arrangement);
  void ArrangePortrait();
  void ArrangeLandscapeGrid();
  void ArrangeExpanding();
  void ArrangeRow();
  void SetGrid(Engine::Vector2 size, Engine::Vector2 cell, std::size_t columns, float tapShare);
  Engine::Vector2 PanelSize(float sideShare, float heightShare) const;
  Engine::Vector2 LandscapeSize() const;
  void SetExpanded(bool expanded);

  Engine::Tween _resizing;
};

}  // namespace Quillon::CrossPromotion
