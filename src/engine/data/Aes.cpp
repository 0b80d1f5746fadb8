/*
 * Encrypts or decrypts a whole buffer in one call through OpenSSL's EVP interface. Both directions
 * share Cipher and differ only in its flag; CipherFor checks the sizes first and picks the variant
 * from the key's length.
 */
#include "engine/data/Aes.h"

#include <openssl/evp.h>

#include <memory>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

const EVP_CIPHER* CipherFor(ByteView key, ByteView vector) {
  if (vector.size() != 16) {
    throw ArgumentError(
        "Specified initialization vector (IV) does not match the block size for this algorithm.");
  }
  switch (key.size()) {
    case 16:
      return EVP_aes_128_cbc();
    case 24:
      return EVP_aes_192_cbc();
    case 32:
      return EVP_aes_256_cbc();
    default:
      throw ArgumentError("Specified key is not a valid size for this algorithm.");
  }
}

Bytes Cipher(ByteView data, ByteView key, ByteView vector, bool encrypt) {
  const EVP_CIPHER* cipher = CipherFor(key, vector);
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                          EVP_CIPHER_CTX_free);
  // Padding adds 1 to 16 bytes, so 16 more is enough: 16 bytes of data encrypt to 32, and 20 also
  // to 32.
  Bytes result(data.size() + 16);
  int written = 0, last = 0;
  // Stops at the first step that fails. When decrypting, the final step is the one that checks the
  // padding.
  bool done =
      context && EVP_CipherInit_ex(context.get(), cipher, nullptr, key.data(), vector.data(), encrypt) &&
      EVP_CipherUpdate(context.get(), result.data(), &written, data.data(), static_cast<int>(data.size())) &&
      EVP_CipherFinal_ex(context.get(), result.data() + written, &last);
  if (!done) {
    throw FormatError("Padding is invalid and cannot be removed.");
  }
  // Cuts off the room that wasn't used; after decrypting, that includes the padding.
  result.resize(written + last);
  return result;
}

}  // namespace

Bytes AesEncrypt(ByteView data, ByteView key, ByteView vector) {
  return Cipher(data, key, vector, true);
}

Bytes AesDecrypt(ByteView data, ByteView key, ByteView vector) {
  return Cipher(data, key, vector, false);
}

}  // namespace Engine
