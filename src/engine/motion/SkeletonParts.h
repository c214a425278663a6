#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Skeleton.h"

namespace Engine {

// Draws some parts of the character on its object in a place of their own among everything in the world: a hand in
// front of what it holds.
class SkeletonParts : public Renderer {
public:
    std::vector<std::string> parts;

    bool Draws(std::string_view part) const;

    void Draw(Painter& painter, const Placement& place) override;

protected:
    void OnWake() final;
};

} // namespace Engine
