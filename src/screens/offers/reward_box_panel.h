// The chest of a chapter that has been won. It pays the chapter's reward and some stamina, once per profile, and
// shows what it has paid. The clip "chest000002" opens the lid and calls the effects.
//
//   if (UIManager::Instance().GetUI<RewardBoxPanel>(PanelType::RewardBox)->UpdateRewards(chapter)) push the panel
#pragma once

#include <array>
#include <span>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace game {

class BaseText;
class UIFX;

class RewardBoxPanel final : public engine::Component {
 public:
  engine::Ref<UIFX> OpenFx, OpenLightFx;
  engine::ObjectRef rewards;  // see reward_row.h
  engine::Ref<BaseText> tipText;

  // The currencies and the stamina that a chapter's chest holds, also once it is empty.
  static std::array<int, 5> contentsOf(int chapter);

  // Fills the panel and pays at once. Returns false, with a tip, if the chest was already emptied.
  bool UpdateRewards(int chapter);

  void PlayAnimation2();
  void PlayOpenFx();
  void PlayLightFx();
  void StopFx();

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool GetReward() const;

  int chapter_ = 0;
};

}  // namespace game
