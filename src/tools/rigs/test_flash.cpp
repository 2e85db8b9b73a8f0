#include "tools/rigs/test_flash.h"

#include "engine/data/fields.h"
#include "engine/scene/scene.h"
#include "framework/util/random_utils.h"

namespace game {

void FlashCpy::Update(float frameTime) {
  timer_ += frameTime;
  if (timer_ <= delay) return;
  timer_ = 0;
  points_.assign(1, startPos);
  for (int i = 1; i <= pointNumber; ++i) {
    const float share = static_cast<float>(i) / static_cast<float>(pointNumber + 2);
    const float aside = (RandomUtils::GetRandom(0.0f, 1.0f) * 0.5f - 0.5f) * 0.5f;
    const float high = (RandomUtils::GetRandom(0.0f, 1.0f) - 0.5f) * offset;
    points_.push_back(startPos + (endPos - startPos) * share + engine::Vec3(aside, high, 0));
  }
  points_.push_back(endPos);
}

void TestFlash::SetPos(engine::Vec3 startpos, engine::Vec3 endpos) {
  sourcePos = startpos;
  targetPos = endpos;
  awaken = true;
}

void TestFlash::frame() {
  if (!awaken) return;
  flash_.startPos = sourcePos;
  flash_.endPos = targetPos;
  flash_.pointNumber = pointNumber;
  flash_.offset = offset;
  flash_.delay = delay;
  flash_.Update(scene().frameTime());
}

void TestFlash::draw(engine::Gizmos& gizmos) {
  gizmos.color = {0.6f, 0.85f, 1, 1};
  const auto& points = flash_.points();
  for (std::size_t i = 1; i < points.size(); ++i) gizmos.line(points[i - 1], points[i]);
}

const engine::Fields& TestFlash::fields() {
  using T = TestFlash;
  static const engine::Fields list = engine::Fields::of<T>({
      {"sourcePos", &T::sourcePos, "one end"},
      {"targetPos", &T::targetPos, "the other"},
      {"awaken", &T::awaken, "whether it is drawn"},
      {"pointNumber", &T::pointNumber, "the points between the ends", {.min = 0, .max = 200}},
      {"offset", &T::offset, "how high the jags are"},
      {"delay", &T::delay, "seconds between two lines", {.min = 0}},
  });
  return list;
}

}  // namespace game
