#include "app/scenes/interactables_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <set>

#include "actors/ai/player_ai.h"
#include "actors/base_actor.h"
#include "app/sandbox.h"
#include "app/scenes/fight/fight_room.h"
#include "combat/interactables/base_interactable.h"
#include "engine/engine.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

class InteractablesScene final : public TestScene {
 public:
  InteractablesScene(engine::Engine& engine, LanguageType language) : game_(engine, {.language = language}) {
    game_.player.Config.AutoBattleEnabled = game_.player.Config.AutoRollEnabled = true;
    moveStick_.EnableInput();
    FightRoom::build(engine);
    game_.battle.skillEffects.of[ResEffectType::ToNextLevel].event = [](const EffectCall&) {
    };  // There is no stage.
    if (BaseActor* hero = game_.battle.actors.CreatePlayer()) hero->entrance.InitStatue(FightRoom::entrance);
    setUp();
  }

  void frame() override {
    game_.frame();
    for (const auto& object : game_.battle.interactables.Interactables())
      if (object->data.EventDone) used_.insert(object->data.ResId);
    if (!used_.contains(stairs)) return;
    report_ = fmt::format(R"({{"used":[{}],"draws":{}}})", fmt::join(used_, ","), game_.player.Res.CardDrawCnt());
    setUp();
  }

  std::string report() const override { return report_; }

 private:
  static constexpr int stairs = 6;
  struct Exhibit {
    int id;
    engine::Vec2 at;
  };
  // In the order in which auto battle visits them. It leaves the last five alone.
  static constexpr Exhibit exhibits[] = {
      {4, {-2.75f, -5.5f}}, {12, {2.75f, -5.5f}}, {5, {-2.5f, -2}}, {11, {2.5f, 0}},
      {7, {-2.5f, 1.75f}},  {8, {2.75f, 3.5f}},   {9, {3, 7}},      {10, {-3, 7}},
      {stairs, {0, 6.5f}},  {3, {-1.5f, -8}},     {13, {2, -8}},    {10002, {0.2f, -8.1f}},
      {1, {-0.75f, -0.5f}}, {2, {0.5f, 2.25f}},
  };

  void setUp() {
    InteractableManager& manager = game_.battle.interactables;
    manager.Reset();
    game_.battle.playerTasks.Clear();
    used_.clear();
    for (const auto& [id, at] : exhibits)
      if (BaseInteractable* made = manager.GetInteractableByUid(manager.CreateInteractable(id, {at.x, 0, at.y})))
        made->StartLogicMap();
  }

  Sandbox game_;
  AxesInput moveStick_{InputID::MoveStick0};
  std::set<int> used_;
  std::string report_;
};

}  // namespace

std::unique_ptr<TestScene> openInteractablesScene(engine::Engine& engine, LanguageType language) {
  return std::make_unique<InteractablesScene>(engine, language);
}

}  // namespace game
