/*
 * Shows one panel, copied from a template onto a canvas layer of its own. PanelButton turns the
 * release of a pointer into an event, and PanelSwitch gives events an operation that activates a
 * child, so that the two can be connected in data. Opening the scene does not register these
 * types; addPanelSceneTypes() does that separately.
 */
#include "app/scenes/panel_scene.h"

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/event.h"
#include "engine/scene/template.h"

namespace game {
namespace {

class PanelButton final : public engine::PointerTarget {
 public:
  engine::Event pressed;

  void pointerUp(const engine::Pointer&) override { pressed(); }
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<PanelButton>({
        {"pressed", &PanelButton::pressed, "fires when the pointer is released"},
    });
    return list;
  }
};

// Activates a child by name, because clip events can call only operations.
class PanelSwitch final : public engine::Component {
 public:
  void show(std::string_view child) {
    // An unknown name changes nothing, and the other children keep their state.
    if (engine::Object* found = object().child(child)) found->setActive(true);
  }
  static std::span<const engine::Operation> operations() {
    // Static, because the returned span only refers to the list.
    static constexpr engine::Operation list[] = {{"Show", engine::call<&PanelSwitch::show>}};
    return list;
  }
};

class PanelScene final : public TestScene {
 public:
  explicit PanelScene(engine::Engine& engine) {
    engine.assets.open("ui");
    engine::CanvasLayer& layer = engine.canvas.addLayer("Panel", 0);
    // Without the template the layer stays empty.
    if (const auto panel = engine.templates.find(engine::Assets::builtin, "Scenes/Panel"))
      panel->copy(engine.scene, &layer.object());
  }
};

}  // namespace

void addPanelSceneTypes(engine::ComponentTypes& types) {
  types.add<PanelButton>("PanelButton");
  types.add<PanelSwitch>("PanelSwitch");
}

std::unique_ptr<TestScene> openPanelScene(engine::Engine& engine) { return std::make_unique<PanelScene>(engine); }

}  // namespace game
