#pragma once

#include "engine/data/Bytes.h"

namespace Engine {

// AES in CBC mode with PKCS#7 padding. The key has 16, 24 or 32 bytes, the vector 16; else an ArgumentError.
Bytes AesEncrypt(ByteView data, ByteView key, ByteView vector);
// Throws FormatError when the data is damaged or the key is wrong (as far as the padding shows it).
Bytes AesDecrypt(ByteView data, ByteView key, ByteView vector);

}  // namespace Engine
