#include "tools/panels/popup_mgr.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "framework/util/random_utils.h"
#include "presentation/camera/camera_manager.h"
#include "tools/host/workshop.h"

namespace game {
namespace {

using engine::Vec3;

constexpr float fixedStep = 0.02f;  // seconds, whatever the frame took
constexpr engine::Color colors[] = {{1, 1, 1, 1},       {1, 0.8f, 0.2f, 1},  {1, 0.4f, 0.1f, 1},
                                    {0.5f, 0.7f, 1, 1}, {0.6f, 0.95f, 1, 1}, {0.5f, 1, 0.5f, 1}};

bool isNegativeByLot() { return RandomUtils::GetRandom(-1.0f, 1.0f) < 0; }

}  // namespace

// --- one number

void PopupItem::Init(float value, PopupItemType type, int InitIndex) {
  constexpr float jitter = 0.7f;
  PopupType = type;
  const bool isElement =
      type == PopupItemType::Fire || type == PopupItemType::Thunder || type == PopupItemType::Ice;
  const float dx = isElement ? RandomUtils::GetRandom(-jitter, jitter) : 0;
  const float dy = isElement ? RandomUtils::GetRandom(-jitter, jitter) : 0;
  startPos_ = object().transform.position + Vec3(dx, dy + 1.5f, 0);
  textValue_ = engine::toText(value);
  index = InitIndex;
  offsetX_ = RandomUtils::GetRandom(offsetXMin, offsetXMax);
  if (axisXPostiveRandom && isNegativeByLot()) offsetX_ = -offsetX_;
  if (axisYPostiveRandom && isNegativeByLot()) offsetY = -offsetY;
  tick_ = 0;
}

void PopupItem::firstFrame() {
  object().transform.position.y += 1;
  startScale_ = object().transform.scale;
  tick_ = 0;
  isPrepared_ = true;
}

void PopupItem::frame() {
  if (!isPrepared_) return;
  engine::Transform& place = object().transform;
  place.rotation = CameraManager::Instance().view().rotation;
  tick_ += fixedStep;
  if (tick_ >= finalTimeTime) return PopupMgr::Instance().RemovePopupItem(*this);
  place.position = startPos_ + Vec3(axisXMoveCurve.at(tick_) * offsetX_, axisYMoveCurve.at(tick_) * offsetY, 0);
  alpha_ = alphaTranslateCurve.at(tick_);
  const float scale = std::max(scaleTranslateCurve.at(tick_), 0.0f);
  place.scale = {scale * startScale_.x, scale * startScale_.y, startScale_.z};
}

void PopupItem::draw(engine::Gizmos& gizmos) {
  constexpr float pixels = 44;
  gizmos.color = colors[static_cast<std::size_t>(PopupType)];
  gizmos.color.a = alpha_;
  const float size = pixels * object().transform.scale.y;
  if (size >= 1) gizmos.text(object().transform.worldPosition(), textValue_, size);
}

const engine::Fields& PopupItem::fields() {
  using T = PopupItem;
  static const engine::Fields list = engine::Fields::of<T>({
      {"axisXMoveCurve", &T::axisXMoveCurve, "its drift, times the offset"},
      {"offsetXMax", &T::offsetXMax, "the largest offset"},
      {"offsetXMin", &T::offsetXMin, "the smallest"},
      {"axisXPostiveRandom", &T::axisXPostiveRandom, "it may drift to either side"},
      {"axisYMoveCurve", &T::axisYMoveCurve, "its rise, times offsetY"},
      {"offsetY", &T::offsetY, "how far it rises"},
      {"axisYPostiveRandom", &T::axisYPostiveRandom, "it may fall instead"},
      {"alphaTranslateCurve", &T::alphaTranslateCurve, "its alpha"},
      {"scaleTranslateCurve", &T::scaleTranslateCurve, "its size"},
      {"finalTimeTime", &T::finalTimeTime, "the seconds that it lives", {.min = 0}},
  });
  return list;
}

// --- all numbers

void PopupMgr::Initialize(engine::Object& goRoot) {
  constexpr int prewarmed = 10;
  root_ = &goRoot.scene().create("PopupRoot", &goRoot);
  setTemplate(PopupItemType::Common, Workshop::Instance().findTemplate("PopupItemDigit"));
  prewarm(PopupItemType::Common, prewarmed);
}

void PopupMgr::prewarm(PopupItemType type, int count) {
  const auto& source = templates_[type];
  for (int i = 0; i < count && source && root_; ++i) recycle(type, source->copy(root_->scene(), root_.get()));
}

engine::Object* PopupMgr::fetch(PopupItemType type) {
  const auto& source = templates_[type];
  if (!source || !root_) return nullptr;
  auto& pool = pools_[type];
  if (pool.empty()) return &source->copy(root_->scene());
  engine::Object* oldest = pool.front().get();
  pool.pop_front();
  if (!oldest) return fetch(type);
  oldest->setActive(true);
  oldest->setParent(nullptr);
  return oldest;
}

void PopupMgr::recycle(PopupItemType type, engine::Object& object) {
  object.setParent(root_.get());
  object.setActive(false);
  pools_[type].emplace_back(&object);
}

void PopupMgr::AddPopupItemOnPos(float value, Vec3 pos, PopupItemType type) {
  engine::Object* object = fetch(type);
  auto* item = object ? object->get<PopupItem>() : nullptr;
  if (!item) return engine::logError("The kind {} of pop-ups has no template.", static_cast<int>(type));
  object->transform.position = pos;
  if (showing_.empty()) nextIndex_ = 1;
  item->Init(value, type, nextIndex_++);
  showing_.emplace_back(item);
}

void PopupMgr::RemovePopupItem(PopupItem& item) {
  std::erase_if(showing_, [&](const engine::Ref<PopupItem>& one) { return !one || one.get() == &item; });
  recycle(item.PopupType, item.object());
}

std::size_t PopupMgr::pooled(PopupItemType type) const {
  const auto found = pools_.find(type);
  return found == pools_.end() ? 0 : found->second.size();
}

// --- the bench

void PopupBench::created() {
  popups_ = std::make_unique<PopupMgr>();
  popups_->Initialize(object());
  const auto digit = Workshop::Instance().findTemplate("PopupItemDigit");
  for (std::size_t type = 1; type < std::size(colors); ++type)
    popups_->setTemplate(static_cast<PopupItemType>(type), digit);
}

void PopupBench::frame() {
  const auto point = Workshop::Instance().groundUnderMouse();
  if (point && Workshop::Instance().isWorldClicked()) addAt(*point);
}

void PopupBench::addAt(Vec3 at) {
  constexpr int least = 1, most = 1000;
  popups_->AddPopupItemOnPos(static_cast<float>(RandomUtils::GetRandom(least, most)), at,
                             static_cast<PopupItemType>(kind_));
  kind_ = (kind_ + 1) % static_cast<int>(std::size(colors));
}

std::span<const engine::Operation> PopupBench::operations() {
  static constexpr engine::Operation list[] = {{"AddPopupItem", engine::call<&PopupBench::AddPopupItem>}};
  return list;
}

}  // namespace game
