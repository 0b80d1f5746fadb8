#pragma once

#include <optional>
#include <vector>

#include "screens/settings/entries/SettingsActionEntry.h"

// Ready-made rows that lead to the framework's services.
namespace QN_Custom {

// Tapped often enough, it opens the debug menu.
class SettingsApplicationVersionEntry final : public Screens::SettingsActionEntry {
 public:
  std::string Title() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsApplicationVersionEntry, (Screens::SettingsActionEntry), ())

class SettingsContactUsEntry final : public Screens::SettingsActionEntry {
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsContactUsEntry, (Screens::SettingsActionEntry), ())

class SettingsManageSubscriptionEntry final : public Screens::SettingsActionEntry {
 public:
  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsManageSubscriptionEntry, (Screens::SettingsActionEntry), ())

class SettingsRemoveAdsEntry final : public Screens::SettingsActionEntry {
 public:
  static constexpr const char* VipOrigin = "Settings";

  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsRemoveAdsEntry, (Screens::SettingsActionEntry), ())

// For iPhone players who have declined tracking and see advertisements.
class SettingsPersonalizedAdsEntry final : public Screens::SettingsActionEntry {
 public:
  std::string Title() const override;
  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsPersonalizedAdsEntry, (Screens::SettingsActionEntry), ())

class SettingsRestorePurchasesEntry final : public Screens::SettingsActionEntry {
 public:
  bool ShouldShow() const override { return false; }

 private:
  void Act() override;
  void OnRestored() { OnRestoreEnded(true); }
  void OnNotRestored(const std::string& /*reason*/) { OnRestoreEnded(false); }
  void OnRestoreEnded(bool succeeded);
};
BOOST_DESCRIBE_STRUCT(SettingsRestorePurchasesEntry, (Screens::SettingsActionEntry), ())

class SettingsShareWithFriendsEntry final : public Screens::SettingsActionEntry {
 public:
  // What is absent, the share service fills from its own configuration.
  struct Texts {
    std::optional<std::string> title, subject, message;
  };

  std::string sharingPopupTitleKey, sharingSubjectKey;
  std::vector<std::string> sharingMessagesKeys;

  Texts ChooseTexts() const;  // one of the messages, by chance

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsShareWithFriendsEntry, (Screens::SettingsActionEntry),
                      (sharingPopupTitleKey, sharingSubjectKey, sharingMessagesKeys))

}  // namespace QN_Custom
