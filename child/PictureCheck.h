#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <set>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/scene/World.h"

namespace Player {

// Tells which pictures of a game are missing, and where the edge of the screen, the pause button or the star counter
// hides what matters.
class PictureCheck {
public:
    explicit PictureCheck(Engine::World& world) : world(world) {}

    void Advance(); // in each frame
    // The child is about to touch this. What it learns from has to be seen, too.
    void LookForHidden(const Engine::SceneObject& touched,
                       const std::function<bool(const Engine::Asset<Engine::Sprite>&)>& isLearnt);

private:
    // What hides a part of the picture, in pixels of the screen.
    struct Cover {
        const char* name;
        Engine::Rect area;
        float allowed; // part of a picture that it may hide
    };
    struct Hidden {
        Engine::Ref<Engine::Image> picture;
        Engine::Rect area;
        const char* cover;
        float part;
    };

    void TellOfHidden();
    void LookForMissing();
    std::vector<Cover> Covers() const;

    Engine::World& world;
    std::set<std::filesystem::path> seen; // pictures
    std::vector<Hidden> hidden;
    std::uint64_t frameOfHidden = 0;
};

} // namespace Player
