#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/scene/template.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "entities/types.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {
namespace {

// The content check doesn't cover hit boxes, and a shot without one passes through everything.
TEST(FlyingObjectContent, EachHasAHitBox) {
  engine::Engine engine({.content = CONTENT_FOLDER});
  addEntityTypes(engine.types);
  for (const char* bundle : {"design", "common"}) engine.assets.open(bundle);
  ResourcesManager tables(engine.assets, engine.random);
  tables.SOLoader.Init();
  for (const ResFlyingObject& row : tables.SOLoader.GetSO<ResFlyingObjectSO>()->rows()) {
    const auto body = engine.templates.find(row.templateBundle, row.templateName);
    EXPECT_TRUE(body && body->get<EditSceneObjectCollider>()) << row.id;
  }
}

}  // namespace
}  // namespace game
