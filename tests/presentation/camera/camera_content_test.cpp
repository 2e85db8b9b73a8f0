// Checks the game's camera content for rules that its field lists can't express.
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/core/random.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_tables.h"
#include "presentation/camera/camera_records.h"

namespace game {
namespace {

class CameraContent : public testing::Test {
 protected:
  engine::LogRecorder log;
  engine::Assets assets{CONTENT_FOLDER};
  CameraTable<CameraQuake> quakes = readCameraTable<CameraQuake>(assets, "quakes");
  CameraTable<CameraShake> shakes = readCameraTable<CameraShake>(assets, "shakes");
  CameraTable<CameraZoom> zooms = readCameraTable<CameraZoom>(assets, "zooms");
  CameraTable<CameraLook> looks = readCameraTable<CameraLook>(assets, "looks");
};

TEST_F(CameraContent, IsCompleteAndItsCurvesEndAtZero) {
  for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
  for (const int id : {GameConfig::BossCameraLookInID, GameConfig::BossCameraPlayerID,
                       GameConfig::D_BossCameraLookInID, GameConfig::D_BossCameraPlayerID})
    EXPECT_TRUE(looks.find(id)) << id;
  // The last roll is kept, and a zoom that doesn't end at 0 would jump.
  for (const CameraShake& shake : shakes.rows())
    EXPECT_EQ(shake.decayCurve.at(shake.decayCurve.endTime()), 0) << shake.name;
  for (const CameraZoom& zoom : zooms.rows())
    EXPECT_EQ(zoom.exitCurve.at(zoom.exitCurve.endTime()), 0) << zoom.name;
}

TEST_F(CameraContent, HasTheRowsThatScreenEffectsReferTo) {
  engine::Random random{1};
  ResourcesManager tables(assets, random);
  tables.SOLoader.Init();
  const auto* effects = tables.SOLoader.GetSO<ResScreenEffectSO>();
  ASSERT_TRUE(effects && !effects->rows().empty());
  for (const ResScreenEffect& effect : effects->rows()) {
    ASSERT_FALSE(effect.args.empty()) << effect.id;
    const int id = engine::parseTruncatedInt(effect.args.front()).value_or(-1);
    const bool isThere = effect.type == ResScreenType::CameraEffectQuake   ? quakes.find(id) != nullptr
                         : effect.type == ResScreenType::CameraEffectShake ? shakes.find(id) != nullptr
                         : effect.type == ResScreenType::CameraEffectZoom  ? zooms.find(id) != nullptr
                                                                           : false;
    EXPECT_TRUE(isThere) << effect.id;
  }
}

}  // namespace
}  // namespace game
