/*
 * Makes random UUIDs with Boost and returns them as text.
 */
#include "engine/data/Guid.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

namespace Engine {

std::string NewGuid() {
  return to_string(boost::uuids::random_generator()());
}

}  // namespace Engine
