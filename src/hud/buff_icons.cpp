#include "hud/buff_icons.h"

#include <fmt/format.h>

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/canvas.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/ui_load_path.h"
#include "hud/hp_bars.h"
#include "hud/hp_buff_slot.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

constexpr std::string_view folder = UILoadPath::BuffIconPath.path;

// Returns the icon slots, which are in the order of the buff uids in the bar's `ints`.
std::span<engine::Object* const> slotsOf(const BaseSlot& bar) {
  const bool isThere = bar.sceneObjects.size() > 1 && bar.sceneObjects[1];
  return isThere ? bar.sceneObjects[1]->children() : std::span<engine::Object* const>();
}

bool spriteExists(std::string_view sprite) {
  if (UIManager::Instance().canvas().tools().sprite(sprite)) return true;
  if (sprite == folder)
    engine::logError("buff不存在图标名!");
  else
    engine::logError("{}文件不存在!", sprite);
  return false;
}

void showIcon(BaseSlot& bar, int buff, std::string_view icon, int stacks) {
  const auto slots = slotsOf(bar);
  const auto known = std::ranges::find(bar.ints, buff);
  const auto index = static_cast<std::size_t>(known - bar.ints.begin());
  if (index >= slots.size()) return;  // a new buff, but all slots are in use
  auto* slot = slots[index]->get<HPBuffSlot>();
  if (!slot) return;
  if (stacks <= 0) {
    if (known != bar.ints.end()) slot->CloseBuff(buff, bar);
    return;
  }

  fmt::basic_memory_buffer<char, 64> sprite;  // avoids an allocation for names of usual length
  sprite.append(folder);
  sprite.append(icon);
  const std::string_view name(sprite.data(), sprite.size());
  if (!spriteExists(name)) return;
  if (known == bar.ints.end()) bar.ints.push_back(buff);
  slot->ShowBuff(name, stacks);
}

}  // namespace

BuffIcons::BuffIcons(const HPBars& bars)
    : bars_(bars), changed_(EventSystem::Instance().AddListener(EventType::BuffIcon, [this](EventArguments args) {
        UPDateBuffBarIcon(args);
      })) {}

void BuffIcons::clear(BaseSlot& bar) {
  bar.ints.clear();
  const auto slots = slotsOf(bar);
  for (std::size_t i = slots.size(); i-- > 0;)
    slots[i]->setActive(false);  // a slot that was closing moves to the end
}

// The arguments are the actor's uid, the buff's uid, the icon name and the stack count.
void BuffIcons::UPDateBuffBarIcon(EventArguments args) const {
  if (args.size() < 4) return;
  const BaseActor* actor = GameManager::Instance().ActorManager->GetActorByUid(args[0].number());
  const BaseUI* bar = actor ? bars_.GetHPBar(*actor->EntityGO.get()) : nullptr;
  auto* slot = bar ? bar->object().get<BaseSlot>() : nullptr;
  if (slot) showIcon(*slot, args[1].number(), args[2].text(), args[3].number());
}

}  // namespace game
