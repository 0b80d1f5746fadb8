#pragma once

#include <functional>
#include <string>

#include "engine/base/Describe.h"
#include "engine/data/Bytes.h"
#include "engine/flow/Task.h"

namespace Platform {

// The saved games of the player's account at the platform. They are read from the network, never from a
// cache.
class SavedGames {
 public:
  enum class RequestStatus { Success, AuthenticationError, InternalError };
  struct Metadata {
    std::string name, description;
  };
  struct Version {
    Metadata metadata;
    Engine::Bytes data;
  };
  struct OperationResult {
    RequestStatus status = RequestStatus::InternalError;
    Metadata metadata;
    Engine::Bytes data;  // of a read

    bool Succeeded() const { return status == RequestStatus::Success; }
  };
  using Request = Engine::Task<OperationResult>;
  // Two devices have written without knowing of each other; the answer is what stays.
  using ConflictResolver = std::function<Version(const Version& current, const Version& unmerged)>;

  static SavedGames& Current();
  virtual ~SavedGames() = default;

  virtual void Activate() = 0;  // throws on a device without the service
  virtual Engine::Task<bool> Authenticate() = 0;
  virtual bool IsAuthenticated() const = 0;

  // One that is not there opens too, and has no data.
  virtual Request OpenWithManualConflictResolution(std::string name, ConflictResolver resolver) = 0;
  virtual Request OpenWithLastKnownGood(std::string name) = 0;
  virtual Request ReadBinaryData(Metadata opened) = 0;
  virtual Request CommitUpdate(Metadata opened, std::string description, Engine::Bytes data) = 0;
  virtual void Delete(const Metadata& opened) = 0;  // throws when it fails
};
BOOST_DESCRIBE_ENUM(SavedGames::RequestStatus, Success, AuthenticationError, InternalError)

}  // namespace Platform
