#include "framework/tables/rows/sound_tables.h"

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
      {"name", &R::name, "by which it is played", column::key},
      {"type", &R::type, "a sound, or music"},
      {"clipPath", &R::clipPath, "the file, without its ending", {.refersTo = "sound"}},
      {"isLoop", &R::isLoop, "begins again at its end"},
      {"volume", &R::volume, "as a share of the whole", {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace game
