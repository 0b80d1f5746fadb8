/*
 * Declares rows that need no code of their own in a game: each overrides Act and, where needed,
 * Title or ShouldShow. Act is private in them, because it is reached through the base class. The
 * describe macro after each class makes its fields known to reflection; it stands outside the
 * class, so it can list public fields but not private ones.
 */
#pragma once

#include <vector>

#include "presentation/settings/SettingsActionEntry.h"

// Ready-made rows that lead to the framework's services.
namespace QN_Custom {

// Tapped often enough, it opens the debug menu.
class SettingsApplicationVersionEntry final : public Presentation::SettingsActionEntry {
 public:
  std::string Title() const override;

 private:
  void Act() override;
};
// The empty list means that this class adds no described fields to those of its base.
BOOST_DESCRIBE_STRUCT(SettingsApplicationVersionEntry, (Presentation::SettingsActionEntry), ())

class SettingsContactUsEntry final : public Presentation::SettingsActionEntry {
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsContactUsEntry, (Presentation::SettingsActionEntry), ())

class SettingsManageSubscriptionEntry final : public Presentation::SettingsActionEntry {
 public:
  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsManageSubscriptionEntry, (Presentation::SettingsActionEntry), ())

class SettingsRemoveAdsEntry final : public Presentation::SettingsActionEntry {
 public:
  // Names the place from which the VIP popup was opened; Act passes it along.
  static constexpr const char* VipOrigin = "Settings";

  std::string Title() const override;
  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsRemoveAdsEntry, (Presentation::SettingsActionEntry), ())

// For iPhone players who have declined tracking and see advertisements.
class SettingsPersonalizedAdsEntry final : public Presentation::SettingsActionEntry {
 public:
  std::string Title() const override;
  bool ShouldShow() const override;

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsPersonalizedAdsEntry, (Presentation::SettingsActionEntry), ())

class SettingsRestorePurchasesEntry final : public Presentation::SettingsActionEntry {
 public:
  // False in every state, so a list that honours it leaves this row out, whatever the store
  // offers.
  bool ShouldShow() const override { return false; }

 private:
  void Act() override;
};
BOOST_DESCRIBE_STRUCT(SettingsRestorePurchasesEntry, (Presentation::SettingsActionEntry), ())

class SettingsShareWithFriendsEntry final : public Presentation::SettingsActionEntry {
 public:
  // Localization keys, not the texts themselves: Act translates them at each tap.
  std::string sharingPopupTitleKey, sharingSubjectKey;
  std::vector<std::string> sharingMessagesKeys;  // one of them, by chance

 private:
  void Act() override;
};
// A new field has to be added to this list as well, or reflection won't see it.
BOOST_DESCRIBE_STRUCT(SettingsShareWithFriendsEntry, (Presentation::SettingsActionEntry),
                      (sharingPopupTitleKey, sharingSubjectKey, sharingMessagesKeys))

}  // namespace QN_Custom
