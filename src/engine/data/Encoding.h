#pragma once

#include <string>
#include <string_view>

#include "engine/data/Bytes.h"

namespace Engine {

// Standard alphabet with padding, without line breaks.
std::string ToBase64(ByteView bytes);
// White space is skipped; anything else that doesn't belong there raises a FormatError.
Bytes FromBase64(std::string_view text);

enum class HexCase { Lower, Upper };
std::string ToHex(ByteView bytes, HexCase letters = HexCase::Lower);
Bytes FromHex(std::string_view text);  // throws FormatError

// "my shot" becomes "my%20shot". Only unaccented letters, digits, "-_.~" and what is in `alsoPlain` stay.
std::string ToPercentCodes(std::string_view text, std::string_view alsoPlain = {});
// "my%20shot" is "my shot". Throws FormatError.
std::string FromPercentCodes(std::string_view text);

}  // namespace Engine
