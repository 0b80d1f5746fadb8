#pragma once

#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"
#include "framework/Guarded.h"
#include "presentation/shared/IHomeAutoRewardAnimation.h"
#include "presentation/shared/IHomeSynchronousAnimation.h"

// Steps that the dispatches of home and results share. An element that fails is reported in the words of its
// screen and doesn't keep the others.
namespace Screens {

Engine::Task<void> AnimateAllTogether(
    std::vector<Engine::Ref<Presentation::IHomeSynchronousAnimation>> elements, std::string failure,
    Quillon::Report& report = Quillon::ReportFailure);
Engine::Task<void> AnimateRewardsInTurn(
    std::vector<Engine::Ref<Presentation::IHomeAutoRewardAnimation>> elements, std::string failure,
    Quillon::Report& report = Quillon::ReportFailure);

}  // namespace Screens
