#pragma once

namespace EventService {

void Register();

}  // namespace EventService
