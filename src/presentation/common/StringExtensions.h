/*
 * Gives the SHA-256 hash of a string's bytes as hexadecimal text.
 */
#pragma once

#include <string>

#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"

namespace LoomwickCommon::Extensions {

class StringExtensions {
 public:
  static std::string GenerateSHA256Hash(const std::string& str) { return Engine::ToHex(Engine::Sha256(str)); }
};

}  // namespace LoomwickCommon::Extensions
