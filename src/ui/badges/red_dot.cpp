/*
 * Keeps the lit state of one badge and carries changes up its tree. Red() lights each ancestor
 * outright, whereas Clear() makes the parent look at its children again, which may clear it and
 * continue upwards. Both walks end only because AddSon() keeps the tree free of circles.
 */
#include "ui/badges/red_dot.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"

namespace game {

void RedDot::created() {
  // The initial state is read from the dot as it was set up; without a dot the badge starts clear.
  isClear_ = !RedDotG || !RedDotG->active();
  if (RedDotID != 0) RedDotManager::Instance().AddRedDot(RedDotID, *this);
}

void RedDot::destroyed() {
  if (RedDotManager::exists()) RedDotManager::Instance().RemoveRedDot(*this);
}

void RedDot::setClear(bool isClear) {
  isClear_ = isClear;
  if (RedDotG)
    RedDotG->setActive(!isClear);
  else
    engine::logError("红点物体未配置,点我查看 [{}]", object().name());
}

void RedDot::Red() {
  setClear(false);
  if (parent_) parent_->Red();
}

void RedDot::Clear() {
  setClear(true);
  if (parent_) parent_->CheckSonListUnlcok();
}

void RedDot::CheckSonListUnlcok() {
  // A destroyed child leaves an empty Ref, which counts as clear.
  if (std::ranges::all_of(sonList_, [](const engine::Ref<RedDot>& son) { return !son || son->isClear(); }))
    Clear();
}

void RedDot::AddSon(RedDot& son) {
  if (son.parent_.get() == this) return;
  // The walk starts at this badge itself, so adding a badge to itself is refused too.
  for (const RedDot* above = this; above; above = above->parent_.get())
    if (above == &son) return engine::logError("The badge {} would be its own ancestor", son.RedDotID);
  // A badge has one parent, so it leaves the old list before it joins this one.
  if (son.parent_) std::erase(son.parent_->sonList_, engine::Ref(&son));
  son.parent_ = this;
  sonList_.emplace_back(&son);
}

engine::Registration RedDot::AddIsRedStateAction(RedDotManager::isRedDotState predicate,
                                                 RedDotStateCheckType type) const {
  return RedDotManager::Instance().AddIntRedDotCheckAction(RedDotID, std::move(predicate), type);
}

const engine::Fields& RedDot::fields() {
  static const engine::Fields list = engine::Fields::of<RedDot>({
      {"RedDotID", &RedDot::RedDotID, "the id by which screens check it; 0 for none"},
      {"ParentID", &RedDot::ParentID, "the id of the badge that is lit along with it"},
      {"RedDotG", &RedDot::RedDotG, "the dot, which is shown while the badge is lit"},
  });
  return list;
}

}  // namespace game
