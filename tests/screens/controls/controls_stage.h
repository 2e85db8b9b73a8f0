// A game on its own content, with a hero in a room and the controls open. The screen has a pixel per canvas unit.
#pragma once

#include <gtest/gtest.h>

#include <deque>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/panels/stage_hud.h"
#include "app/scenes/fight/fight_room.h"
#include "engine/canvas/text/label.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "framework/game_config.h"
#include "framework/input/command_sink.h"
#include "framework/input/input_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "profile/player.h"
#include "support/widget_stage.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

// A core that records its uses.
struct RecordingCore final : BaseCoreBuff {
  RecordingCore() : BaseCoreBuff(CoreBuffType::Fire, ResElementType::Fire) {}
  void OnUse() override { OnDirUse({0, 0, 0}); }
  void OnDirUse(engine::Vec3 aim) override { uses.push_back(aim), cd = coolDown; }
  bool IsAutoUsable() const override { return cd <= 0; }
  float CD() const override { return coolDown; }
  int MaxCharge() const override { return maxCharge; }
  int GetCharge() const override { return maxCharge > 1 ? charge : BaseCoreBuff::GetCharge(); }
  bool IsDraggable() const override { return isDraggable; }

  std::vector<engine::Vec3> uses;  // zero for a use without a direction
  float coolDown = 0;
  int maxCharge = 1, charge = 0;
  bool isDraggable = true;
};

// Takes the commands in the hero's place.
struct RecordingSink final : CommandSink {
  struct Command {
    CommandID id;
    UseCmdDataType type = UseCmdDataType::None;
    engine::Vec3 stick{0, 0, 0};
    friend bool operator==(const Command&, const Command&) = default;
  };
  void SendActionCmdEvent(CommandID id, UseCmdDataType type, engine::Vec3 stick) override {
    commands.push_back({id, type, stick});
  }
  engine::Vec3 stickToNearestOpponent() const override { return {0, 0, 1}; }
  void EnableMoveStick() override {}
  void DisEnableMoveStick() override {}

  std::vector<Command> commands;
};

class ControlsTest : public testing::Test {
 protected:
  using Script = engine::InputScript;
  using Vec2 = engine::Vec2;
  using Vec3 = engine::Vec3;
  using Commands = std::vector<RecordingSink::Command>;

  ControlsTest() {
    game.engine.canvas.setScreen(1080, 1920);
    game.config.PlayerBaseAutoEnable = game.player.Config.AutoBattleEnabled = false;
    FightRoom::build(game.engine);
    game.actors.CreatePlayer()->entrance.InitStatue({0, 0, 0});
    addCore();  // in place of the weapon's core, which has no slot
    openStageHUD(game.ui);
    game.pass(1.5);
  }

  BaseActor& hero() { return *game.actors.PlayerActor(); }
  RecordingCore& addCore(bool isDraggable = true) {
    const auto core = std::make_shared<RecordingCore>();
    core->isDraggable = isDraggable;
    game.buffs.of[ResBuffType::FireCore] = {.make = [core] { return core; }};
    ResBuff& row = rows.emplace_back();
    row.id = static_cast<int>(rows.size());
    row.type = ResBuffType::FireCore;
    row.iconPath = "coal_rain";
    hero().BuffManager.AddBuff(&hero(), row);
    return *core;
  }

  engine::Object& part(std::string_view path, PanelType panel = PanelType::PlayerAttack) {
    return *game.ui.GetUI(panel)->object().child(path);
  }
  const std::string& textOf(std::string_view path) { return part(path).get<engine::Label>()->text(); }
  bool isDisabled(std::string_view path) {
    return part(path).get<BaseButton>()->nowState() == ButtonStateType::Disabled;
  }
  Vec2 at(std::string_view path) { return game.pointOn(part(path)); }
  void drag(std::string_view path, Vec2 by) {
    game.play(Script().press(at(path)).wait().move(at(path) + by).wait().release().wait());
  }
  Vec2 stick() { return game.input.GetAxes(InputID::MoveStick0); }
  void recordCommands() { game.input.PlayerActor = &sink; }

  std::deque<ResBuff> rows;
  RecordingSink sink;
  WidgetStage game;
};

}  // namespace game
