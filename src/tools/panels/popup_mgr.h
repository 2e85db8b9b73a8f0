// Floating numbers in the world, pooled by kind: a value rises, drifts, fades and shrinks. Only the kind Common
// has a template at first; another needs setTemplate().
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/curve.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "framework/current.h"
#include "tools/host/overlay_view.h"

namespace engine {
class Template;
struct Operation;
}  // namespace engine

namespace game {

enum class PopupItemType { Common = 0, Crit = 1, Fire = 2, Thunder = 3, Ice = 4, Heal = 5 };

class PopupItem final : public OverlayView {
 public:
  engine::Curve axisXMoveCurve, axisYMoveCurve, alphaTranslateCurve, scaleTranslateCurve;  // over the seconds
  float offsetXMax = 1, offsetXMin = 1;
  bool axisXPostiveRandom = false;  // the drift may go either way
  float offsetY = 2;
  bool axisYPostiveRandom = false;
  float finalTimeTime = 1;
  PopupItemType PopupType = PopupItemType::Common;
  int index = -1;

  void Init(float value, PopupItemType type, int InitIndex);
  engine::Vec3 startPos() const { return startPos_; }

  void firstFrame() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void draw(engine::Gizmos& gizmos) override;

  std::string textValue_;
  float offsetX_ = 0, tick_ = 0, alpha_ = 1;
  engine::Vec3 startPos_{0, 0, 0}, startScale_{1, 1, 1};
  bool isPrepared_ = false;
};

class PopupMgr : public Current<PopupMgr> {
 public:
  void Initialize(engine::Object& goRoot);
  void AddPopupItemOnPos(float value, engine::Vec3 pos, PopupItemType type);  // logs a kind without a template
  void RemovePopupItem(PopupItem& item);
  void setTemplate(PopupItemType type, std::shared_ptr<const engine::Template> source) {
    templates_[type] = std::move(source);
  }

  const std::vector<engine::Ref<PopupItem>>& popupItemList() const { return showing_; }
  std::size_t pooled(PopupItemType type) const;

 private:
  void prewarm(PopupItemType type, int count);
  engine::Object* fetch(PopupItemType type);
  void recycle(PopupItemType type, engine::Object& object);

  engine::ObjectRef root_;  // "PopupRoot"
  std::vector<engine::Ref<PopupItem>> showing_;
  int nextIndex_ = 1;
  std::map<PopupItemType, std::shared_ptr<const engine::Template>> templates_;
  std::map<PopupItemType, std::deque<engine::ObjectRef>> pools_;
};

// Shows a number of each kind at the mouse.
class PopupBench final : public engine::Component {
 public:
  void AddPopupItem() { addAt({0, 0, 0}); }
  void created() override;
  void frame() override;
  static std::span<const engine::Operation> operations();

 private:
  void addAt(engine::Vec3 at);
  std::unique_ptr<PopupMgr> popups_;
  int kind_ = 0;
};

}  // namespace game
