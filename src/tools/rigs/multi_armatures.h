// Figures that are put together from several armatures: two heroes in the slots of a frame, and a boss of five
// parts whose animations are picked from lists.
//
// The last three letters of the boss's main animation say how its first three parts look: s small, b big, 0
// hidden.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class RigAnimationController;
class SelectAnimationScrollview;

// A: both walk, at different paces. S: both attack. D: the frame moves, and both roll.
class TestMultiArmatures final : public engine::Component {
 public:
  engine::Ref<RigAnimationController> root, ArmatureLeft, armatureRight;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

class TestMultiArmaturesForBoss final : public engine::Component {
 public:
  static constexpr std::size_t parts = 5;  // the main armature, and four others in its slots
  static constexpr std::string_view small = "small", big = "big", none = "none";
  static constexpr std::string_view idles[parts] = {"idle_3_sbs", "s_idle_2001", "b_idle_1001", "s_idle_3001",
                                                    "idle_4001"};

  std::vector<engine::Ref<RigAnimationController>> armatures;

  void SetAninames(const std::string& name, std::size_t index);  // empty for none
  const std::string& aniName(std::size_t index) const { return aniNames_[index]; }
  const std::vector<std::string>& bossStatus() const { return bossStatus_; }
  void PlayAnimation();

  void created() override;
  void firstFrame() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  RigAnimationController* armature(std::size_t index) const;
  void showParts(std::string_view mainAnimation) const;
  void OnChildrenAnimationComplete(std::size_t index, std::string_view name);
  void playMain();

  std::array<std::string, parts> aniNames_;
  std::vector<std::string> bossStatus_{std::string(small), std::string(big), std::string(small)};
  std::vector<engine::Ref<SelectAnimationScrollview>> pickers_;
  std::vector<engine::Registration> listeners_;
  bool isMainWaiting_ = false;  // for a part to change its shape
};

}  // namespace game
