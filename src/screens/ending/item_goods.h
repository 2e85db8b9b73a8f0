// One reward on the panels of victory and defeat: a currency and its amount. It is invisible until its clip
// "Rewardfalldown" lets it fall in, and the end of that clip makes the next one fall.
#pragma once

#include <span>
#include <string>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class ItemGoods final : public engine::Component {
 public:
  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> textCount;
  std::string landSound;

  void Refresh(int id, int num, ItemGoods* next);  // `id` is an index of a Reward
  void SetIsActive(bool isActive);                 // either way it is invisible until it falls
  void GoodFallDown();
  void NextGoodFallDown();

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void playLandSound();

  engine::Ref<ItemGoods> nextGood_;
};

}  // namespace game
