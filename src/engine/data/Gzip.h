#pragma once

#include <cstddef>

#include "engine/data/Bytes.h"

namespace Engine {

Bytes Gzip(ByteView data);

// Unpacks one gzip member or several in a row. Damaged or cut off data raises a FormatError, more than
// `largest` bytes an OverflowError, before the memory for them is taken.
Bytes Gunzip(ByteView data, std::size_t largest = 64 << 20);

}  // namespace Engine
