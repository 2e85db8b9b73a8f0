/*
 * Keeps the name of the last played clip with the end at which the widget rests, and turns that
 * pair into a fixed pose: play() records it, pose() and sample() read it back.
 */
#include "ui/widgets/clip_memory.h"
#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"

namespace game {

void ClipMemory::play(engine::ClipPlayer* player, std::string_view name, bool restsAtEnd) {
  // Recorded even without a player.
  clip = name;
  reverse = restsAtEnd;
  if (player) player->play(name);
}

void ClipMemory::pose(engine::ClipPlayer* player) const {
  if (player && player->clips.find(clip)) player->stop();
  sample(player);
}

void ClipMemory::sample(engine::ClipPlayer* player) const {
  const engine::Clip* found = player && !clip.empty() ? player->clips.find(clip) : nullptr;
  // A clip of length 0.5 is posed at 0.5 if reverse is set, otherwise at 0.
  if (found) player->pose(clip, reverse ? found->length : 0);
}

const engine::Fields& ClipMemory::fields() {
  static const engine::Fields list = engine::Fields::of<ClipMemory>({
      {"clip", &ClipMemory::clip, "the clip that poses it until one has been played"},
      {"reverse", &ClipMemory::reverse, "it rests at the clip's end"},
  });
  return list;
}

}  // namespace game
