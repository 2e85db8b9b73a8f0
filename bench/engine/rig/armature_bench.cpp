// The armature budget: posing twelve bones with two blended clips takes less than 2 µs and allocates nothing.
// Drawing 25 armatures with their edge light takes a part of the 10 ms that a whole room may take.
#include "engine/rig/armature.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include "engine/assets/assets.h"
#include "engine/core/allocations.h"
#include "engine/data/field_type.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"
#include "engine/rig/armature_mesh.h"
#include "engine/world/render_queue.h"

namespace engine {
namespace {

// A chain of twelve bones with a sprite on each. Both clips animate every channel of every bone, with ten keys per
// second.
std::shared_ptr<const ArmatureData> makeData() {
  std::string bones, slots, tracks;
  for (int i = 0; i < 12; ++i) {
    const auto name = fmt::format("b{}", i);
    bones += fmt::format(R"({{"name": "{}", "parent": "{}", "at": [5, 10]}},)", name,
                         i ? fmt::format("b{}", i - 1) : "");
    slots += fmt::format(R"({{"name": "{0}", "bone": "{0}", "display": "piece"}},)", name);
    tracks += fmt::format(R"("{}": {{)", name);
    for (const char* part : {"turn", "x", "y", "sx", "sy"}) {
      std::string keys;
      for (int key = 0; key <= 10; ++key) keys += fmt::format(R"([{}, {}, "line"],)", key * 0.1, 1 + key % 3);
      keys.back() = ']';
      tracks += fmt::format(R"("{}": [{},)", part, keys);
    }
    tracks.back() = '}';
    tracks += ',';
  }
  bones.pop_back(), slots.pop_back(), tracks.pop_back();
  const std::string clip = R"({"name": "idle", "length": 1, "loop": true, "bones": {)" + tracks + "}}";
  const auto document = Document::parse(
      fmt::format(R"({{"bones": [{}], "slots": [{}], "displays": [{{"name": "piece", "rect": [0, 0, 9, 9]}}],
                      "animations": [{}, {}]}})",
                  bones, slots, clip, clip),
      "chain.json");
  Findings findings("chain.json");
  auto data = ArmatureData::build(document->root(), nullptr, findings);
  findings.logAll();
  return data;
}

void poseTwelveBonesWithTwoClips(benchmark::State& state) {
  Armature armature(makeData());
  armature.play(0, {.isLoop = true});
  armature.find(armature.play(1, {.others = Armature::Others::Keep, .isLoop = true, .layer = 1}))->weight = 0.5f;
  const long before = allocations();
  for (auto _ : state) armature.advance(1.0f / 60);
  state.counters["allocations"] = static_cast<double>(allocations() - before);
}
BENCHMARK(poseTwelveBonesWithTwoClips);

void meshOfTwelvePiecesWithEdgeLight(benchmark::State& state) {
  Armature armature(makeData());
  ArmatureMesh mesh;
  mesh.build(armature, {}, {});
  const long before = allocations();
  for (auto _ : state) mesh.build(armature, {}, {});
  state.counters["allocations"] = static_cast<double>(allocations() - before);
}
BENCHMARK(meshOfTwelvePiecesWithEdgeLight);

// Draws them at their size in a fight, in a viewport of 540 by 960.
void drawTwentyFiveArmatures(benchmark::State& state) {
  constexpr int width = 540, height = 960;
  const auto window = Window::open({.title = "bench", .width = width, .height = height, .hidden = true});
  if (!window) return state.SkipWithError("no display");
  Renderer renderer;
  Assets assets(CONTENT_FOLDER);
  assets.open("common");
  const auto data = assets.load<ArmatureData>("common", "Assets/GameRes/Rigs/acorn.json");
  Armature armature(data);
  armature.play(data->animation("walk"), {.isLoop = true});

  View view{.position = {0, 14, -14}, .rotation = rotationFromEuler({45, 0, 0}), .screen = {width, height}};
  view.setWidth(23.1f);
  RenderQueue queue;
  ArmatureMesh mesh;
  DrawList list;
  for (auto _ : state) {
    queue.begin(view);
    for (int i = 0; i < 25; ++i) {
      armature.advance(1.0f / 60);
      const Vec3 feet{i % 5 * 1.4f - 3, 0, i / 5 * 2.5f - 5};
      mesh.build(armature, {.origin = feet}, {});
      queue.add(WorldLayer::Upright, feet, {.texture = data->page.get()}, mesh.vertices(), mesh.indices());
    }
    list.clear({});
    queue.finish(list);
    renderer.draw(list, window->viewport());
    renderer.read(1, 1);  // waits for the GPU to finish
  }
}
BENCHMARK(drawTwentyFiveArmatures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace engine
