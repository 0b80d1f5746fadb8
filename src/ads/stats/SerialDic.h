#pragma once

#include "core/corelib/SerializableDictionary.h"
#include "framework/QZAdType.h"

namespace Ads {

// A map as older versions wrote it: {"keys":[0,3],"values":[5,2]}.
template <class TKey, class TValue>
using SerialDic = Corvanto::Core::SerializableDictionary<TKey, TValue, Corvanto::Core::EqualKeyValueLists>;

using DictionaryOfQZAdTypeInt = SerialDic<Quillon::QZAdType, int>;

}  // namespace Ads
