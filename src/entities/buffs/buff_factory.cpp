/*
 * Turns a buff's table row into a live buff. add() fills the map of types first; CreateBuff() then
 * looks up the row's type, checks the owner and the arguments, calls the registered maker and
 * fills in the common fields. A rejected row returns before a uid is taken.
 */
#include "entities/buffs/buff_factory.h"

#include <fmt/format.h>

#include <cassert>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "entities/buffs/weapon_const.h"
#include "framework/tables/arguments.h"

namespace game {
namespace {

// A negative type wraps to a huge index, fails the size check and is printed as its plain number,
// like one without a name.
std::string nameOf(ResBuffType type) {
  static const std::span<const std::string_view> names = ResBuff::fields().find("type")->type->choices;
  const auto number = static_cast<std::size_t>(type);
  const bool hasName = number < names.size() && !names[number].empty();
  return hasName ? std::string(names[number]) : fmt::format("{}", static_cast<int>(type));
}

}  // namespace

void BuffFactory::add(std::initializer_list<std::pair<const ResBuffType, BuffKind>> kinds) {
  for (const auto& kind : kinds) {
    // The insert stays outside the assert, which vanishes under NDEBUG. A duplicate type leaves
    // the first entry in place.
    [[maybe_unused]] const bool isNew = of.insert(kind).second;
    assert(isNew && "a buff type is registered twice");
  }
}

std::shared_ptr<BaseBuff> BuffFactory::CreateBuff(const ResBuff& res, EntityType owner) {
  const auto kind = of.find(res.type);
  if (kind == of.end()) {
    engine::logError("BuffFactory.CreateBuff: Invalid type [{}]. ", nameOf(res.type));
    return nullptr;
  }
  if (kind->second.isForActors && owner != EntityType::Actor) {
    engine::logError("BuffFactory.CreateBuff: ResBuff {}: only actors can have it", res.id);
    return nullptr;
  }
  if (const engine::RecordType* arguments = kind->second.arguments)
    if (const std::string fault = faultOf(arguments->fields(), res.args); !fault.empty()) {
      engine::logError("BuffFactory.CreateBuff: ResBuff {}: {}", res.id, fault);
      return nullptr;
    }
  std::shared_ptr<BaseBuff> buff = kind->second.make();
  // The buff keeps a pointer to the row, so the row must outlive it.
  buff->res = &res;
  if (buffCount_ == WeaponConst::NutUID) ++buffCount_;  // That uid is the key of the nut stock's icon.
  buff->Uid = buffCount_++;
  buff->lifetime = res.lifetime;
  buff->maxStacks = res.maxStacks;
  return buff;
}

}  // namespace game
