#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Platform {

enum class DependencyStatus { Available, UnavailableDisabled, UnavailableUpdateRequired, UnavailableOther };
BOOST_DESCRIBE_ENUM(DependencyStatus, Available, UnavailableDisabled, UnavailableUpdateRequired,
                    UnavailableOther)

// What all of the hosted services need first, and who this installation is to them.
class FirebaseService {
 public:
  static FirebaseService& Current();
  virtual ~FirebaseService() = default;

  virtual void SetLogLevel(int level) = 0;  // from 1, everything, to 5
  virtual Engine::Task<DependencyStatus> CheckAndFixDependencies() = 0;
  virtual Engine::Task<std::string> GetInstallationToken(bool forceRefresh) = 0;  // a secret
  virtual Engine::Task<std::string> GetInstallationId() = 0;
};

}  // namespace Platform
