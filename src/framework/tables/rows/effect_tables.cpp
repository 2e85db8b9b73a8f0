#include "framework/tables/rows/effect_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"
#include "framework/tables/rows/effect_type.h"

namespace engine {
template <>
struct EnumNames<game::ResScreenType> {
  static constexpr std::string_view names[] = {"None", "CameraEffectQuake", "CameraEffectShake",
                                               "CameraEffectZoom"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResSkillEffect::fields() {
  using R = ResSkillEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"type", &R::type, "what the effect does"},
      {"args", &R::args, "depend on the type: see Skill effects"},
  });
  return list;
}

const engine::Fields& ResScreenEffect::fields() {
  using R = ResScreenEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"type", &R::type, "the kind of camera effect"},
      {"delayExcuteTime",
       &R::delayExcuteTime,
       "seconds from an action's start or hit until it begins; in a boss's entrance, how long a zoom lasts",
       {.min = 0}},
      {"args", &R::args, "[id of the camera quake, shake or zoom]; a zoom may add 1 and its seconds"},
  });
  return list;
}

const engine::Fields& ResUIScreenEffect::fields() {
  using R = ResUIScreenEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"priority", &R::priority, "when too many are active, the highest are kept"},
  });
  return list;
}

const engine::Fields& ResBossCamera::fields() {
  using R = ResBossCamera;
  static constexpr engine::FieldRule seconds{.min = 0};
  static const engine::Fields list = engine::Fields::of<R>({
      {"BossID", &R::BossID, "the key: the boss", {.required = true, .refersTo = "ResActor"}},
      {"DelayLookTime", &R::DelayLookTime, "seconds until the camera moves to the boss", seconds},
      {"CloseUITime", &R::CloseUITime, "seconds until the battle UI closes", seconds},
      {"OpenFogUITime", &R::OpenFogUITime, "seconds until the fog overlay opens", seconds},
      {"BossBGMName", &R::BossBGMName, "the boss music", column::sound},
      {"PlayBossBGMTime", &R::PlayBossBGMTime, "seconds until the boss music starts", seconds},
      {"OpenBossNameTime", &R::OpenBossNameTime, "seconds until the boss's name appears", seconds},
      {"OpenBossBarTime", &R::OpenBossBarTime, "seconds until the boss's health bar appears", seconds},
      {"ScreenEffectID", &R::ScreenEffectID, "camera effects during the entrance", column::screenEffect},
      {"CloseFogTime", &R::CloseFogTime, "seconds until the fog overlay closes", seconds},
      {"OpenUITime", &R::OpenUITime, "seconds until the battle UI opens again", seconds},
  });
  return list;
}

}  // namespace game
