/*
 * Holds the outcome of the tracking question and owns the provider that asks it.
 */
#pragma once

#include <memory>

#include "ads/tracking/IAttManager.h"
#include "ads/tracking/IAttProvider.h"
#include "engine/base/Life.h"

namespace Ads {

class AttManager final : public IAttManager, public Engine::Mortal {
 public:
  static AttManager& Instance();
  AttManager();  // with the platform's provider
  explicit AttManager(std::unique_ptr<IAttProvider> provider);

  AttStatus CurrentAttStatus() const override { return _status; }
  std::string ProviderVersion() const override { return _attProvider->Version(); }
  bool IsAttAnswered() const override { return _attProvider->IsAttAnswered(); }
  void TryShowPopup() override;
  // Stores the status first, so a listener that reads CurrentAttStatus already gets the new one.
  void NotifyInitFinished(AttStatus status);

 private:
  void OnAttPopupClosedHandler(bool accepted);

  std::unique_ptr<IAttProvider> _attProvider;
  // Reads Disabled until an outcome arrives, so it does not tell whether TryShowPopup has run.
  AttStatus _status = AttStatus::Disabled;
};

}  // namespace Ads
