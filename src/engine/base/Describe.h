#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

// One description a type gives its field or value names to JSON, records and log texts. It stands behind the
// type, in the same namespace, and costs next to nothing to include:
//   struct Prize { std::string item; int amount = 1; };
//   BOOST_DESCRIBE_STRUCT(Prize, (), (item, amount))
//   enum class Rarity { Common, Rare };
//   BOOST_DESCRIBE_ENUM(Rarity, Common, Rare)
// The second list of a struct names its described bases. Up to 52 names fit into one description.
