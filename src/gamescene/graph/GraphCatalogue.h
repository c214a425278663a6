#pragma once

#include "gamescene/graph/GameGraph.h"

namespace Quillo::Graphs {

// The graph that the catalogue, content/graphs.txt, has for a master scene. Fails when there is none.
GameGraph GraphOf(std::string_view masterScene);

// The master scenes that the catalogue knows.
std::vector<std::string> MasterScenes();

} // namespace Quillo::Graphs
