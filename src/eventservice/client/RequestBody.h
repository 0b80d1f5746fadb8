#pragma once

#include "eventservice/client/Event.h"

namespace EventService {

// Sorts the package by type and writes it as the service reads it. The texts of the events are spliced in as
// they are; times are milliseconds since the year 1.
//   {"global_parameters":{"timestamp":..,..},"events":{"match":[{"timestamp":..,"event_age":..,..}]}}
std::string BuildBody(Package& package, const std::string& globalsJson, std::int64_t nowTicks);

// What proves to the service that a body is ours.
std::string Checksum(const std::string& body, const std::string& hmacKey);

}  // namespace EventService
