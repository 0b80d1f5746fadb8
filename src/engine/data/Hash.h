#pragma once

#include <cstdint>

#include "engine/data/Bytes.h"

namespace Engine {

// For fingerprints and for what a peer asks for; never for passwords.
Bytes Md5(ByteView data);
Bytes Sha1(ByteView data);
Bytes Sha256(ByteView data);
Bytes HmacSha1(ByteView key, ByteView data);
Bytes HmacSha256(ByteView key, ByteView data);
std::uint32_t Crc32(ByteView data);  // as in gzip and PNG

}  // namespace Engine
