// The hero's seven attributes. After a level-up, each attribute that has grown shows the gain in green for a
// moment. Further levels within that time add to the gain; then the totals come back.
#pragma once

#include <array>
#include <functional>

#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class BaseSlot;

class AttributeBoard final : public engine::Component {
 public:
  // The first text of each is the value.
  engine::Ref<BaseSlot> HPNum, ATKNum, DEFNum, DEXNum, SPDNum, CRTNum, CDMGNum;
  engine::Color whiteColor{1, 1, 1, 1};  // of a value
  engine::Color greenColor{0, 1, 0, 1};  // of a gain
  engine::Curve AttributeScaleCurve = engine::Curve::linear();
  float AttributeScale = 1.3f;
  float greenTextTime = 2;  // seconds

  void UpdateNum(const std::function<float(int)>& attribute) const;  // shows the values, by attribute id
  void UpdateNum(int attribute, float value) const;                  // shows that one, haste in whole percent
  void ResetAttributeColor() const;
  void ResetAttributeColor(int attribute) const;
  void levelUp(int level);  // shows what the hero has gained by reaching this level

  engine::Callbacks<> AllScaleOver;  // fired when no gain is shown any more

  void created() override;
  static const engine::Fields& fields();

 private:
  static constexpr std::size_t count = 7;
  struct Gain {
    float AddNum = 0;  // still to be shown
    bool AddOver = true;
    int oldLevel = 0;  // from which the gain is counted
    engine::Event over;
  };
  void AddAttribute();
  engine::Label* text(std::size_t index) const;
  static std::size_t indexOf(int attribute);  // `count` if it isn't one of the seven

  std::array<Gain, count> gains_;
};

}  // namespace game
