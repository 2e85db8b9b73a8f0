#include "world/triggers/trigger_path_finding_node_manager.h"

#include "actors/ai/path_find_unit_manager.h"
#include "engine/core/log.h"
#include "world/triggers/trigger_hooks.h"
#include "world/triggers/trigger_records.h"

namespace game {

void TriggerPathFindingNodeManager::CreatePathFindingNode(std::string_view name) {
  engine::logDebug("创建寻路点 [CreatePathFindingNode] {}", name);
  if (const auto so = assets_.waypoints.find(name); so != assets_.waypoints.end())
    CreatePathFindingNode(so->second.pos, so->second.size);
}

void TriggerPathFindingNodeManager::CreatePathFindingNode(engine::Vec3 pos, engine::Vec2 size) {
  const engine::Vec2 place = hooks_.placeCenter();
  const engine::Vec3 center = pos + engine::Vec3{place.x, 0, place.y};
  engine::logDebug("寻路点信息：位置：({}, {}, {}), 尺寸：({}, {})", center.x, center.y, center.z, size.x, size.y);
  waypoints_.AddPathFindUnit(center, size);
}

}  // namespace game
