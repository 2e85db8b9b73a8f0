// Builds a level without a run. TestForSceneConfig places the rooms and hallways by itself, and TestForSceneMgr
// has a RoomsManager of its own do it. A new level begins at another seed.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "world/route/path_generator.h"

namespace engine {
struct Operation;
}

namespace game {

class HallWaysRender;
class RoomBuilder;
class RoomsManager;

class TestForSceneConfig final : public engine::Component {
 public:
  TestForSceneConfig();
  ~TestForSceneConfig() override;
  engine::ObjectRef MapParent;
  std::string RoomSO = "Dome1", CurstyleSO = "Glasshouse";  // a level and a style

  void RecreatePathAndRooms();
  void ClearMapChildren();
  void ClearDatas();
  std::size_t roomCount() const { return rooms_.size(); }

  void firstFrame() override { RecreatePathAndRooms(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  std::vector<std::unique_ptr<RoomBuilder>> rooms_;
  std::vector<HallWaysRender> hallways_;
};

class TestForSceneMgr final : public engine::Component {
 public:
  TestForSceneMgr();
  ~TestForSceneMgr() override;
  engine::ObjectRef mapParent;
  std::string curStyleSO = "Glasshouse", roomsSO = "Dome1";

  void firstFrame() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  std::unique_ptr<RoomsManager> roomsManager_;
};

}  // namespace game
