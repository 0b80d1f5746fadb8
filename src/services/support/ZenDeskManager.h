#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace QuillonCore {
struct CustomKey;
struct ZendeskSendAppRatingMessageEvent;
}  // namespace QuillonCore

namespace Quillon::Support {

class ZendeskMainVariant;
class ZendeskUIVariant;

class IZenDeskManager {
 public:
  virtual ~IZenDeskManager() = default;

  // The help centre when the app lists categories of it, else the form. False: there is nothing to open yet.
  virtual bool OpenContactForm() = 0;
  virtual Engine::Task<void> OpenContactFormAsync() = 0;
};

// The game's front to customer support. It also files the opinions of the rating view, and passes the keys of
// crash reports on to tickets.
class ZenDeskManager final : public IZenDeskManager {
 public:
  static constexpr const char* TemplateName = "Zendesk";

  static ZenDeskManager& Instance();

  // Start-up steps: once the core bus stands, and after the first scene.
  static void AfterAssembliesLoaded();
  static void Initialise();

  bool OpenContactForm() override;
  Engine::Task<void> OpenContactFormAsync() override;
  void OpenHelpCenter();
  void OpenSupportForm();

  static std::string GetZendeskSubject();
  static std::string GetZendeskSubjectForAppRating();
  static std::string GetZenDeskBody();

 private:
  void CreateZenDeskObject();
  bool HasInterface() const;  // logs when not
  void AppendCustomGameFieldData(const QuillonCore::CustomKey& message);
  void HandOverCachedFieldData();
  void SendAppRatingMessage(const QuillonCore::ZendeskSendAppRatingMessageEvent& message);
  Engine::Task<void> AwaitForInit();
  Engine::Task<void> OpenOnceInitialised(void (ZendeskUIVariant::*open)());

  bool _initialised = false;
  Engine::Ref<ZendeskUIVariant> _zendeskMainObject;
  Engine::Ref<ZendeskMainVariant> _zendeskMainVariant;
  Engine::OrderedMap<std::string, std::string> _cachedFieldData;  // until the provider is there
};

}  // namespace Quillon::Support
