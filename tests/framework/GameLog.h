#pragma once

#include <string>
#include <vector>

#include "framework/ActivityStage.h"
#include "support/TemporaryFolder.h"

namespace Quillo::Zorbel {

// The lesson log of a game that has just begun.
class GameLog {
public:
    explicit GameLog(ActivityStage& stage);

    // What the activity has told it, and when ("…" if that was now). It ends the log.
    std::vector<std::string> Events();

private:
    ActivityStage& stage;
    const TemporaryFolder data;
};

} // namespace Quillo::Zorbel
