/*
 * Holds one AES key and vector and works both ways, on raw bytes or on text. The text overloads
 * wrap the byte ones: text becomes bytes, is enciphered and written as Base64, and deciphering
 * walks the same steps back, with the same key and vector.
 */
#pragma once

#include <string>

#include "engine/data/Aes.h"
#include "engine/data/Encoding.h"

namespace Quillon::Modules::DeleteAccount::Encryption {

// AES with one key and vector. Enciphered texts are Base64.
class EncryptionUtility {
 public:
  EncryptionUtility(Engine::Bytes key, Engine::Bytes vector)
      : _key(std::move(key)), _vector(std::move(vector)) {}

  Engine::Bytes Encrypt(const Engine::Bytes& bytes) const { return Engine::AesEncrypt(bytes, _key, _vector); }
  Engine::Bytes Decrypt(const Engine::Bytes& bytes) const { return Engine::AesDecrypt(bytes, _key, _vector); }
  std::string Encrypt(const std::string& text) const {
    return Engine::ToBase64(Encrypt(Engine::ToBytes(text)));
  }
  std::string Decrypt(const std::string& text) const {
    return Engine::ToText(Decrypt(Engine::FromBase64(text)));
  }

 private:
  Engine::Bytes _key, _vector;
};

}  // namespace Quillon::Modules::DeleteAccount::Encryption
