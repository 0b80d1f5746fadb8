/*
 * Reads notch sizes from a JSON asset once, on construction, and answers from that record
 * according to how the screen is held now. The four getters name one field for upright and one for
 * turned, and Value picks between them.
 */
#include "framework/screen/RawDataProvider.h"

#include "engine/draw/Screen.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"

namespace Quillon {

RawDataProvider::RawDataProvider() {
  const std::string path = Engine::Assets::Path(NotchesFilePath);
  const std::string text = Engine::Files::Exists(path) ? Engine::Files::ReadAll(path) : "";
  if (!text.empty()) _rawNotchData = Engine::Json::Read<RawNotchData>(text);
}

bool RawDataProvider::IsPortrait() const {
  const Engine::Vector2 screen = Engine::Screen::Size();
  // A square screen counts as landscape.
  return screen.x < screen.y;
}

float RawDataProvider::Value(float RawNotchData::*upright, float RawNotchData::*turned) const {
  // Without a record, as when the file is missing or empty, each size is 0.
  return _rawNotchData ? (*_rawNotchData).*(IsPortrait() ? upright : turned) : 0;
}

float RawDataProvider::TopNotchHeight() const {
  // With Left = 90, a landscape screen reports a top notch of 90.
  return Value(&RawNotchData::Top, &RawNotchData::Left);
}
float RawDataProvider::BottomNotchHeight() const {
  return Value(&RawNotchData::Bottom, &RawNotchData::Right);
}
float RawDataProvider::LeftNotchWidth() const {
  return Value(&RawNotchData::Left, &RawNotchData::Bottom);
}
float RawDataProvider::RightNotchWidth() const {
  return Value(&RawNotchData::Right, &RawNotchData::Top);
}

}  // namespace Quillon
