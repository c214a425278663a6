/*
 * Looks up graphs by master scene in a text catalogue. Both public functions go through
 * VisitEntries, which reads the file anew on each call and hands the entries to a callback one by
 * one, so nothing is kept between calls.
 */
#include "gamescene/graph/GraphCatalogue.h"

#include <algorithm>
#include <functional>
#include <stdexcept>

#include "engine/base/Disk.h"
#include "engine/base/Text.h"

namespace Quillo::Graphs {

using namespace Engine;

namespace {

// The names of an entry's master scenes, then its graph, which stands further in.
void VisitEntries(const std::function<void(const std::vector<std::string>& names, const std::string& graph)>& visit) {
    std::vector<std::string> names;
    std::string graph;
    // An entry is handed on only when the next unindented line comes. The added "." is that line
    // for the last entry, and is itself never visited.
    for (const std::string& line : Split(Disk::Read(Disk::Join(Disk::assetsFolder, "graphs.txt")) + "\n.", '\n')) {
        if (line.empty() || line.starts_with('#')) continue;
        if (line.starts_with(' ')) {
            graph += line + "\n";
            continue;
        }
        if (!names.empty()) visit(names, graph);
        names = Split(line, ' ');
        graph.clear();
    }
}

} // namespace

GameGraph GraphOf(std::string_view masterScene) {
    std::string found;
    VisitEntries([&](const std::vector<std::string>& names, const std::string& graph) {
        // When several entries name the scene, the last one wins.
        if (std::ranges::find(names, masterScene) != names.end()) found = graph;
    });
    // An entry without graph lines counts as missing, too.
    if (found.empty()) {
        throw std::out_of_range(
            fmt::format("Master Scene Config doesn't exist: there is no graph for the scene \"{}\"", masterScene));
    }
    return GameGraph(found);
}

std::vector<std::string> MasterScenes() {
    std::vector<std::string> all;
    VisitEntries([&](const std::vector<std::string>& names, const std::string&) {
        all.insert(all.end(), names.begin(), names.end());
    });
    return all;
}

} // namespace Quillo::Graphs
