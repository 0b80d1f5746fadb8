#pragma once

namespace Ads {

// The consent records of the previous generation of storage. Each answers whether it found one, and removes
// it.

struct V2TermsMigrator {
  static constexpr const char* OldKey = "terms";
  static bool MigrateData(bool& wereTermsAccepted);
};

// These two leave a record that they can't read where it is.
struct V2CcpaMigrator {
  static constexpr const char* OldKey = "ccpa";
  static bool MigrateData(bool& wasCcpaEnabled);
};

struct V2DefaultConsentMigrator {
  static constexpr const char* OldKey = "DefaultConsentProvider";
  static bool MigrateData(bool& wasConsentGiven);
};

struct V2TargetedAdsMigrator {
  static constexpr const char* OldKey = "gdpr";
  static bool MigrateData(bool& wereAdsTargeted);
};

}  // namespace Ads
