/*
 * Writes a cube collection as comma-separated names, and fills a builder with the five colours
 * minus those it is given.
 */
#include "devtools/TrackedCubes.h"

#include <fmt/ranges.h>

#include "engine/scene/ClassTable.h"

namespace Quillo::Cubes {

COMPONENT(SingleCubeTappingEventHandler, Component, FIELDS(answerColor, controller) OPERATIONS(OnClick))

std::string SingleCubeCollection::Text() const {
    std::vector<std::string_view> names;
    for (const QuilloCubeColor cube : *cubes) names.push_back(Engine::NameOf(cube));
    return fmt::format("{}", fmt::join(names, ","));
}

SingleCubeCollectionBuilder& SingleCubeCollectionBuilder::WithAllCubesExcept(const Cubes& others) {
    using enum QuilloCubeColor;
    // Without {Red} this leaves Cyan, Magenta, Yellow, Green; an empty list of exceptions leaves
    // all five, in this order.
    Cubes chosen{Cyan, Magenta, Yellow, Green, Red};
    std::erase_if(chosen, [&](QuilloCubeColor cube) { return std::ranges::find(others, cube) != others.end(); });
    return WithCubes(std::move(chosen));
}

} // namespace Quillo::Cubes
