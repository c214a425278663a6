#include "support/Stage.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include <fmt/core.h>

#include "engine/base/Disk.h"
#include "engine/base/Suggestion.h"
#include "engine/base/Times.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneFile.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"

using namespace Engine;

Stage::Stage()
    : listener([this](Log::Level level, std::string_view line) { log.push_back({level, std::string(line)}); }) {
    Random::Seed(1);
    world.clock.FollowGame(ParseTime("2020-06-01T09:30:00+00:00"));
    world.scenes.source = ScenesIn(Disk::Join(Disk::assetsFolder, "scenes"));
}

Stage::~Stage() {
    services.reset();
    owned.reset();
    for (const Line& line : log) {
        if (line.level == Log::Level::Error) ADD_FAILURE() << "Nobody expected this error: " << line.text;
    }
}

Scene& Stage::Load(std::string_view scene) {
    std::string name(scene);
    if (scene.find('{') != scene.npos) {
        name = "test";
        world.scenes.Define(name, ReadScene(scene, name));
    }
    return world.scenes.Load(name, services);
}

void Stage::Play(double seconds) {
    const double end = world.clock.Now() + seconds - 1e-5;
    while (world.clock.Now() < end) Frame();
}

void Stage::PlayUntil(const std::function<bool()>& holds) {
    const double latest = world.clock.Now() + 60;
    while (!holds()) {
        if (world.clock.Now() > latest)
            throw std::runtime_error("What the test waits for did not come within a minute");
        Frame();
    }
}

std::vector<std::string> Stage::Playing() {
    std::vector<std::string> names;
    for (const auto& clip : world.System<Sound>().Playing()) names.push_back(clip->name);
    return names;
}

void Stage::Tap(glm::vec2 pixels) {
    for (const auto kind : {PointerChange::Kind::Pressed, PointerChange::Kind::Released}) {
        world.System<Input>().Add(PointerChange{kind, pixels});
        Frame();
    }
}

void Stage::Drag(std::string_view path, std::string_view target) {
    constexpr int frames = 20;
    const glm::vec2 start = OnScreen(path);
    const glm::vec2 way = OnScreen(target) - start;
    Input& input = world.System<Input>();
    input.Add(PointerChange{PointerChange::Kind::Pressed, start});
    Frame();
    for (int i = 1; i <= frames; ++i) {
        input.Add(PointerChange{PointerChange::Kind::Moved, start + way * (static_cast<float>(i) / frames)});
        Frame();
    }
    input.Add(PointerChange{PointerChange::Kind::Released, start + way});
    Frame();
}

glm::vec2 Stage::OnScreen(std::string_view path) const { return world.System<Drawing>().ToScreen((*this)[path]); }

void Stage::Draw(std::vector<int> results) {
    draws.reset();
    draws.emplace(std::move(results));
}

std::vector<std::string> Stage::TakeLog() {
    std::vector<std::string> lines;
    for (Line& line : std::exchange(log, {})) lines.push_back(std::move(line.text));
    return lines;
}

SceneObject& Stage::operator[](std::string_view path) const {
    std::vector<Ref<SceneObject>> objects = noScene.Roots();
    for (const Ref<Scene>& scene : world.scenes.All()) {
        for (const Ref<SceneObject>& root : scene->Roots()) objects.push_back(root);
    }
    const std::string end = fmt::format("/{}", path);
    std::vector<std::string> names;
    for (std::size_t i = 0; i < objects.size(); ++i) {
        if (("/" + objects[i]->Describe()).ends_with(end)) return *objects[i];
        names.push_back(objects[i]->name);
        for (const Ref<SceneObject>& child : objects[i]->Children()) objects.push_back(child);
    }
    throw std::runtime_error(
        fmt::format("There is no object \"{}\"{}", path, Suggestion(path, {names.begin(), names.end()})));
}
