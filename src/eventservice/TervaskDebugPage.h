#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace EventService {

class TervaskDebugPage final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Tervask"; }
  void OnStart() override;

 private:
  void AddStatus();
  void AddKeys(const std::string& title, const std::string& apiKey, const std::string& hmacKey);
  void UpdateDataFromRc();

  std::string _tervaskRcData = "No data";
};

}  // namespace EventService
