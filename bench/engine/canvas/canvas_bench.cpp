// A panel of 2,000 elements: every fifth is a label, the others are nine-slice images. A full layout must take
// less than 2 ms, a layout without changes less than 0.05 ms, and neither may allocate.
#include <benchmark/benchmark.h>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas_stage.h"
#include "engine/core/allocations.h"

namespace engine {
namespace {

struct FullPanel : CanvasStage {
  std::vector<Element*> elements;

  FullPanel() {
    content.addSprite("plate", 80, 80, R"({"border": [20, 20, 20, 20]})");
    Object* list = nullptr;
    for (int i = 0; i < 2000; ++i) {
      if (i % 100 == 0) {
        list = &add("List", {900, 100}).object();
        list->add<Arrange>().fitHeight = true;
        elements.push_back(list->get<Element>());
      } else if (i % 5 == 0) {
        elements.push_back(addLabel("Bolts <b>leap</b> to foes", {300, 50}, list).object().get<Element>());
      } else {
        auto& image = addImage("Image", {100, 100}, list);
        image.setSprite("plate");
        elements.push_back(image.object().get<Element>());
      }
    }
  }
  void resize(float by) {
    for (Element* element : elements) element->setSize(element->size() + by);
  }
};

// Every element is resized and rebuilt, and the object tree changes.
void layOutAll(benchmark::State& state) {
  FullPanel panel;
  Object& last = panel.elements.back()->object();
  bool grows = false;
  const auto change = [&] {
    grows = !grows;
    panel.resize(grows ? 2 : -2);
    last.setActive(grows);
  };
  for (int i = 0; i < 4; ++i) change(), panel.canvas.layout();
  const long before = allocations();
  for (auto _ : state) {
    change();
    panel.canvas.layout();
  }
  if (allocations() != before) state.SkipWithError("it allocates");
}
BENCHMARK(layOutAll)->Unit(benchmark::kMillisecond);

// One element moves, as in a clip: all positions are recomputed, but no mesh is rebuilt.
void moveOne(benchmark::State& state) {
  FullPanel panel;
  float x = 0;
  for (auto _ : state) {
    panel.elements[7]->setPosition({x += 1, 0});
    panel.canvas.layout();
  }
}
BENCHMARK(moveOne)->Unit(benchmark::kMillisecond);

void layOutNothing(benchmark::State& state) {
  FullPanel panel;
  panel.canvas.layout();
  const long before = allocations();
  for (auto _ : state) panel.canvas.layout();
  if (allocations() != before) state.SkipWithError("it allocates");
}
BENCHMARK(layOutNothing)->Unit(benchmark::kMillisecond);

void draw(benchmark::State& state) {
  FullPanel panel;
  panel.canvas.layout();
  DrawList list;
  for (auto _ : state) {
    list.clear({});
    panel.canvas.draw(list);
  }
}
BENCHMARK(draw)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
