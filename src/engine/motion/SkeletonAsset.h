#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/assets/Asset.h"
#include "engine/base/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Motion.h"

namespace Engine {

// A character's parts and how it moves them, as a file tells it:
//
//     { "parts": [ { "name": "body", "picture": "bear/body.svg" },
//                  { "name": "head", "on": "body", "picture": "bear/head.svg", "joint": [0.5, 0], "position": [0, 1] }
//                  ],
//       "skins": { "winter": { "head": "bear/hat.svg" } },
//       "animations": {
//         "nod": { "seconds": 1, "markers": [ { "time": 0.5, "name": "down" } ],
//                  "parts": { "head": { "turn": [[0, 0], [0.5, -20], [1, 0]] } } } } }
//
// Later parts are drawn in front. A skin has other pictures for some parts.
//
// Further animations have files of their own, which are read when they are first needed: "nod" of "bear.json" can stand
// in "bear/nod.json". With "otherNames": { "agree": "nod" } an animation has another name as well.
class SkeletonAsset {
public:
    SkeletonAsset() = default;
    // What can't be read has no parts and no animations, and says why in `failure`.
    explicit SkeletonAsset(const std::string& file);
    // Throws JsonError, which names all mistakes.
    void Read(std::string_view json);

    struct Part : Pose {
        std::string name;
        std::string on; // the part that carries it
        Asset<Sprite> picture;
        glm::vec2 joint{0.5f, 0.5f}; // the picture's fixed point, from its lower left (0, 0) to its upper right corner
        int carrier = -1;
    };

    struct PartMotion : Motion {
        int part = -1;
    };

    struct Marker {
        float time = 0;
        std::string name;
    };

    struct Animation {
        float seconds = 0;
        std::vector<Marker> markers;
        OrderedMap<std::string, PartMotion> parts;
    };

    // None when there is no such animation, or when it can't be read; the log tells what is wrong with it.
    const Animation* FindAnimation(const std::string& name);

    std::vector<Part> parts;
    std::vector<int> carriersFirst;                                        // all parts
    OrderedMap<std::string, OrderedMap<std::string, Asset<Sprite>>> skins; // by the names of the parts
    OrderedMap<std::string, Animation> animations;
    OrderedMap<std::string, std::string> otherNames;
    std::string failure;

private:
    void Check(Animation& animation, Reading& reading) const;

    std::string folder; // of the further animations
    std::map<std::string, Animation> further;
};

} // namespace Engine
