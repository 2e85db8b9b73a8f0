// What the panels of victory and defeat share: they end the run when they open, and show what it has paid. Pushing
// a panel that is already open doesn't open it again, so a run is paid once.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class ItemGoods;

class RunEndPanel : public engine::Component {
 public:
  engine::ObjectRef SlotList;  // its children are the ItemGoods, in the order in which they fall
  engine::Ref<engine::Label> chapterName;

  bool loadingOver = false;  // the continue button acts

  void LoadingOver() { loadingOver = true; }
  void GoodsFallDown();
  virtual void Restart() = 0;  // the continue button

  void created() override;

 protected:
  virtual void OnEnter() = 0;
  void showRewards();  // those of Player::ProgressRewardList
  bool hasRewards() const { return !getRewardIDs_.empty(); }

 private:
  void CloseSlots();

  std::vector<engine::Ref<ItemGoods>> itemGoodsList_;
  std::vector<int> getRewardIDs_;
  std::vector<int> getRewardNum_;
};

}  // namespace game
