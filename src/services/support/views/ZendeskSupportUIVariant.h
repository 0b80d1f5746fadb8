/*
 * Declares the contact form, from its input fields to the requests it files. The support window
 * opens it through InitCreateRequestPanel and sends ratings through SendAppRatingRequest.
 */
#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "presentation/localization/ALocalizedTextBase.h"
#include "services/support/ZendeskConfig.h"
#include "services/support/ZendeskResponse.h"

namespace Quillon::Support {

class ZendeskMainVariant;

// The contact form. It builds the tickets, also those of the rating view.
class ZendeskSupportUIVariant final : public Engine::Component {
 public:
  static constexpr const char* NameKey = "zendeskName";
  static constexpr const char* EmailKey = "zendeskEmail";

  // One text field with its error display: a border that changes colour and a hint shown while the
  // input is invalid.
  struct Input {
    Engine::Ref<Engine::InputField> field;
    Engine::Ref<Engine::Picture> border;
    Engine::Ref<Engine::SceneObject> validation;

    bool Mark(bool valid) const;  // answers `valid`
  };

  Engine::Ref<ZendeskMainVariant> main;
  Input name, email, message;
  Engine::Ref<Engine::Dropdown> categoryDropdown;
  Engine::Ref<Engine::Group> form;
  // doneButton is wired by the support window, which closes on it; the other three are wired in
  // OnCreate.
  Engine::Ref<Engine::Button> sendButton, attachmentButton, removeAttachments, doneButton;
  Engine::Ref<Engine::Label> attachmentNames, feedbackToast;
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> thanks;
  Engine::Ref<Engine::SceneObject> feedbackPanel;

  void OnCreate() override;

  // Prepares the form each time its page is opened; does nothing while a message is being sent.
  void InitCreateRequestPanel();
  void Attach(const std::string& written);  // a path
  void SendAppRatingRequest(const std::string& opinion);

  // Also stores the name and the address in the preferences, although it is const.
  HelpDesk::Request CreateRequestWrapperObject(const std::string& userName, const std::string& address,
                                               const std::string& text) const;
  static HelpDesk::Request CreateRequestWrapperForRatingFakePopup(const std::string& opinion);

 private:
  void AskForAttachment();
  void SetAttachments(std::vector<std::string> paths);
  void Send();
  void OnSent(const ZendeskResponse<HelpDesk::Request>& response);
  Engine::Task<void> File(HelpDesk::Request request, std::vector<std::string> attachmentPaths,
                          ZendeskCallback<HelpDesk::Request> callback);

  // Changes must end in SetAttachments, which keeps the label and the remove button in step with
  // it.
  std::vector<std::string> _attachmentPaths;
};

}  // namespace Quillon::Support
