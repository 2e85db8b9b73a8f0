#include "hud/boss/boss_state_panel.h"

#include <fmt/format.h>

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

void playChapterMusic() {
  const int stage = GameManager::Instance().Player->stage();
  if (const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(stage))
    AudioManager::Instance().PlaySound(row->bgm);
}

}  // namespace

void BossStatePanel::created() {
  auto* panel = object().get<BaseUI>();
  if (!panel) return;
  panel->OnEnterEvent.addForever([this] { ResetHPBar(); });
  panel->OnExitEvent.addForever(playChapterMusic);
}

// --- the fight

void BossStatePanel::SetBossBar(float MaxHP, float CurHP, float Shield, float Damage) {
  const BaseSlot* bar = BossBarSlot.get();
  if (!bar) return;
  const float shown = std::max(CurHP, 0.0f);
  if (!bar->texts.empty() && bar->texts[0]) {
    fmt::memory_buffer text;  // on the stack, so that a hit allocates nothing
    fmt::format_to(fmt::appender(text), "{}/{}", shown, MaxHP);
    bar->texts[0]->setText(std::string_view(text.data(), text.size()));
  }
  hp_.start(*bar, {.MaxHP = MaxHP, .CurHP = shown, .Shield = Shield, .Damage = Damage});
  hp_.show(*bar);
}

void BossStatePanel::UpdateHP() {
  if (hp_.Over || !BossBarSlot) return;
  hp_.Update(Timer::Instance().DeltaTime());
  hp_.show(*BossBarSlot.get());
}

// --- the entrance

void BossStatePanel::ResetHPBar() {
  const BaseActor* boss = GameManager::Instance().ActorManager->FindBoss();
  if (boss && BossHPText) BossHPText->label().setText(fmt::format("0/{}", boss->data.MaxHP()));
}

void BossStatePanel::HPZeroToMax() {
  const BaseActor* boss = GameManager::Instance().ActorManager->FindBoss();
  if (!boss) return;
  SceneUIManager& tweens = SceneUIManager::Instance();
  const int maxHP = boss->data.MaxHP();
  if (BossHPText)
    tweens.UpdateText({.text = &BossHPText->label(),
                       .targetNum = maxHP,
                       .costTime = zeroToMaxTime,
                       .suffixStr = fmt::format("/{}", maxHP)});
  const engine::Curve linear = engine::Curve::linear();
  if (BossHPImage)
    tweens.ImageFill({.targetImage = &BossHPImage->image(),
                      .targetTime = zeroToMaxTime,
                      .fillCurve = &linear,
                      .useTimeScale = true});
}

// --- fields and operations

const engine::Fields& BossStatePanel::fields() {
  using P = BossStatePanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"BossBarSlot", &P::BossBarSlot, "the bar: five images, the trail's two times, and the label of the HP"},
      {"BossHPImage", &P::BossHPImage, "the image that fills during the entrance"},
      {"BossHPText", &P::BossHPText, "the label that counts up during the entrance"},
      {"zeroToMaxTime", &P::zeroToMaxTime, "seconds that both take", {.min = 0}},
  });
  return list;
}

std::span<const engine::Operation> BossStatePanel::operations() {
  static constexpr engine::Operation list[] = {
      {"ResetHPBar", engine::call<&BossStatePanel::ResetHPBar>},
      {"HPZeroToMax", engine::call<&BossStatePanel::HPZeroToMax>},
  };
  return list;
}

}  // namespace game
