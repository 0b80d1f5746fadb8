/*
 * Answers the tracking question where there is none to ask: it counts as answered and accepted,
 * and as DoesHandleAtt is false, AttManager reports Disabled without requesting a prompt.
 */
#pragma once

#include <memory>

#include "ads/tracking/IAttProvider.h"

namespace Ads {

class AndroidAttProvider final : public IAttProvider {
 public:
  bool IsAttAnswered() const override { return true; }
  bool DoesHandleAtt() const override { return false; }
  bool IsAttAccepted() const override { return true; }
  std::string Version() const override { return "AndroidAttProvider"; }
  void Initialize() override {}
  bool ShowAttPopup() override { return false; }
};

class AttProviderFactory {
 public:
  static std::unique_ptr<IAttProvider> CreateIAttProvider() { return std::make_unique<AndroidAttProvider>(); }
};

}  // namespace Ads
