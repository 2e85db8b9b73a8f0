// The scene's performance budget: a frame of 10,000 objects with 2,000 frame callbacks takes less than 0.3 ms and
// does not allocate, however many objects are hidden and shown.
#include <benchmark/benchmark.h>

#include "engine/core/allocations.h"
#include "engine/data/fields.h"
#include "engine/scene/event.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

// Measures a scene under three loads: a plain frame, a frame after all members were hidden and
// shown, and the copying of a template. Crowd supplies the objects for the first two, which run
// one frame before they note the allocation count, so that first-time setup is left out.
// copyTemplate starts from JSON text instead and uses Caption, whose fields and operation give
// each copy something to fill in and connect.
struct Still : Component {};
struct Mover : Component {
  void frame() override { object().transform.position.x += scene().frameTime(); }
};

// 100 groups of 100 objects. Every fifth object has a frame callback.
struct Crowd {
  Crowd() {
    for (int group = 0; group < 100; ++group) {
      Object& top = scene.create("group");
      groups.push_back(&top);
      // Starts at 1 because the group itself is the hundredth object.
      for (int i = 1; i < 100; ++i) {
        Object& object = scene.create("member", &top);
        object.add<Still>();
        // The multiples of 5 from 5 to 95 give 19 movers and i == 1 adds the twentieth, which
        // makes 2,000 in 100 groups.
        if (i % 5 == 0 || i == 1) object.add<Mover>();
      }
    }
  }
  void frame() {
    scene.frame(1.0f / 60);
    scene.animate();
    scene.lateFrame();
    scene.free();
  }
  Scene scene;
  std::vector<Object*> groups;
};

// Reports the sum over the whole loop, so even a single allocation in thousands of frames shows.
void countAllocations(benchmark::State& state, long before) {
  state.counters["allocations"] = static_cast<double>(allocations() - before);
}

void wholeFrame(benchmark::State& state) {
  Crowd crowd;
  crowd.frame();
  const long before = allocations();
  for (auto _ : state) crowd.frame();
  countAllocations(state, before);
}
BENCHMARK(wholeFrame)->Unit(benchmark::kMillisecond);

// All are hidden and shown again.
void frameWithTogglingAll(benchmark::State& state) {
  Crowd crowd;
  for (Object* group : crowd.groups) group->setActive(false), group->setActive(true);
  crowd.frame();
  const long before = allocations();
  for (auto _ : state) {
    // Hides the members of all groups before any is shown again, so that at one point only the 100
    // groups are active.
    for (Object* group : crowd.groups)
      for (Object* member : group->children()) member->setActive(false);
    for (Object* group : crowd.groups)
      for (Object* member : group->children()) member->setActive(true);
    crowd.frame();
  }
  countAllocations(state, before);
}
BENCHMARK(frameWithTogglingAll)->Unit(benchmark::kMillisecond);

struct Caption : Component {
  std::string text;
  Vec2 size{0, 0};
  Ref<Caption> next;
  Event pressed;
  void press() {}
  static const Fields& fields() {
    static const Fields list = Fields::of<Caption>({{"text", &Caption::text, ""},
                                                    {"size", &Caption::size, ""},
                                                    {"next", &Caption::next, ""},
                                                    {"pressed", &Caption::pressed, ""}});
    return list;
  }
  static std::span<const Operation> operations() {
    static constexpr Operation list[] = {{"Press", call<&Caption::press>}};
    return list;
  }
};

// Copies a template of 100 objects and destroys the copy.
void copyTemplate(benchmark::State& state) {
  ComponentTypes types;
  // This name must match both the "type" entries and the call ":Caption.Press" in the JSON below.
  types.add<Caption>("Caption");
  std::string text = R"({"name": "Top", "components": [{"type": "Caption"}], "children": [)";
  for (int i = 1; i < 100; ++i)
    text += R"({"name": "Child", "components": [{"type": "Caption", "text": "some", "size": [1, 2], "next": "",
                "pressed": [{"call": ":Caption.Press"}]}]},)";
  // Turns the comma after the last child into the bracket that closes the list. The brace that
  // closes the top object is added at the parse.
  text.back() = ']';
  const auto document = Document::parse(text + "}", "top.json");
  Findings findings("top.json");
  const auto built = Template::build(*document, types, {}, findings);
  if (!findings.empty()) state.SkipWithError("the template has faults");
  Scene scene(&types);
  for (auto _ : state) {
    built->copy(scene).destroy();
    scene.free();
  }
}
BENCHMARK(copyTemplate)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
