/*
 * Maps each mediation type to the function that makes its back-end, so a type must be registered
 * before Create asks for it.
 */
#include "ads/mediation/Mediations.h"

#include <map>

#include "engine/base/EnumName.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"

namespace Ads {

static Engine::RunLocal<std::map<Quillon::AdsMediationType, Mediations::Creator>> mediationCreators;

void Mediations::Register(Quillon::AdsMediationType type, Creator create) {
  (*mediationCreators)[type] = std::move(create);
}

std::shared_ptr<IMediation> Mediations::Create(Quillon::AdsMediationType type) {
  const auto found = mediationCreators->find(type);
  // Indexing with [] would insert an empty function for an unknown type instead of reporting it.
  if (found == mediationCreators->end()) throw Engine::KeyNotFoundError(Engine::EnumName(type));
  return found->second();
}

}  // namespace Ads
