#include "framework/tables/rows/sound_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"
#include "framework/tables/sparse_names.h"

namespace engine {
template <>
struct EnumNames<game::ResAudioType> {
  using enum game::ResAudioType;
  static constexpr auto names = game::sparseNames<BGM>({{SFX, "SFX"}, {BGM, "BGM"}});
};
}  // namespace engine

namespace game {

const engine::Fields& ResAudio::fields() {
  using R = ResAudio;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the name by which it is played", column::key},
      {"type", &R::type, "a sound effect or music"},
      {"clipPath", &R::clipPath, "the file, without its extension", {.refersTo = "sound"}},
      {"isLoop", &R::isLoop, "whether it loops"},
      {"volume", &R::volume, "the volume, from 0 to 1", {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace game
