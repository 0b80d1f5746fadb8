#pragma once

#include "engine/ui/Rectangle.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"

namespace Presentation {

// Keeps its rectangle clear of notches and, if asked to, of the footer banner.
class SafeArea final : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::Rectangle> {
 public:
  bool compensateForTopNotch = true;
  bool compensateForBottomNotch = true;
  bool compensateForFooter = false;  // only together with the bottom notch

  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

  void CompensateForNotches();
  void SubscribeOnFooterChanged();
  void UnsubscribeOnFooterChanged();

 private:
  void FooterChanged(int height);
};

}  // namespace Presentation
