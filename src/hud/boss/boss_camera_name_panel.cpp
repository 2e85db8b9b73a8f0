/*
 * Writes the boss's name into a label and opens the boss state panel. These are two independent
 * steps, which operations() lists by name; neither one triggers the other.
 */
#include "hud/boss/boss_camera_name_panel.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_text.h"

namespace game {

void BossCameraNamePanel::UpdateBossName() {
  const BaseActor* boss = GameManager::Instance().ActorManager->FindBoss();
  // Without a boss, or with an empty name, the label keeps its previous text.
  if (!boss) return engine::logWarning("null");
  const std::string& name = boss->data.res.name;
  // The error says that the current boss's character name can't be found.
  if (name.empty()) return engine::logError("找不到当前boss的角色名!");
  if (BossNameText) BossNameText->label().setText(name);
}

void BossCameraNamePanel::PushBossBar() { UIManager::Instance().PushUI(PanelType::BossState); }

const engine::Fields& BossCameraNamePanel::fields() {
  static const engine::Fields list = engine::Fields::of<BossCameraNamePanel>(
      {{"BossNameText", &BossCameraNamePanel::BossNameText, "the label for the boss's name"}});
  return list;
}

std::span<const engine::Operation> BossCameraNamePanel::operations() {
  // The returned span only points at this array, which must therefore be static to outlive the
  // call.
  static constexpr engine::Operation list[] = {
      {"UpdateBossName", engine::call<&BossCameraNamePanel::UpdateBossName>},
      {"PushBossBar", engine::call<&BossCameraNamePanel::PushBossBar>},
  };
  return list;
}

}  // namespace game
