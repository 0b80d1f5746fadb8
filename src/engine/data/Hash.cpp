/*
 * Computes digests, keyed digests and a checksum with OpenSSL and zlib. The public functions
 * choose the algorithm; Digest and Hmac let OpenSSL write into a buffer of the largest possible
 * size, then cut it to the length reported.
 */
#include "engine/data/Hash.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <zlib.h>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

Bytes Digest(const EVP_MD* kind, ByteView data) {
  Bytes digest(EVP_MAX_MD_SIZE);
  unsigned length = 0;
  if (!EVP_Digest(data.data(), data.size(), digest.data(), &length, kind, nullptr)) {
    throw NotSupportedError("The hash function is not available.");
  }
  digest.resize(length);
  return digest;
}

Bytes Hmac(const EVP_MD* kind, ByteView key, ByteView data) {
  Bytes digest(EVP_MAX_MD_SIZE);
  unsigned length = 0;
  // An empty view may hold a null pointer, which OpenSSL can take for a key not given instead of
  // one without bytes.
  const void* keyBytes = key.empty() ? "" : static_cast<const void*>(key.data());
  if (!HMAC(kind, keyBytes, static_cast<int>(key.size()), data.data(), data.size(), digest.data(), &length)) {
    throw NotSupportedError("The hash function is not available.");
  }
  digest.resize(length);
  return digest;
}

}  // namespace

Bytes Md5(ByteView data) {
  return Digest(EVP_md5(), data);
}
Bytes Sha1(ByteView data) {
  return Digest(EVP_sha1(), data);
}
Bytes Sha256(ByteView data) {
  return Digest(EVP_sha256(), data);
}
Bytes HmacSha1(ByteView key, ByteView data) {
  return Hmac(EVP_sha1(), key, data);
}
Bytes HmacSha256(ByteView key, ByteView data) {
  return Hmac(EVP_sha256(), key, data);
}

// zlib takes a null buffer as a question for the starting value, so empty data gets a real
// pointer. Its checksum is 0.
std::uint32_t Crc32(ByteView data) {
  return static_cast<std::uint32_t>(
      crc32_z(0, data.data() ? data.data() : reinterpret_cast<const Bytef*>(""), data.size()));
}

}  // namespace Engine
