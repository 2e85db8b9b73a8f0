/*
 * Builds the slots once, when the panel is created, and afterwards only refreshes them from the
 * player's profile. A tap leads to CheckPanel, which moves the selection and starts a tween of
 * `content`; an unlock or a change of currency leads to fixedState, which relights slots and
 * lines. The canvas can be moved by that tween or by the scroll list, and frame() keeps the two in
 * step through position_. A node without a slot is passed over, so a missing template leaves the
 * tree empty.
 */
#include "screens/tree/evolutionary_tree_panel.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "presentation/audio_manager.h"
#include "screens/growth/own_profile.h"
#include "screens/tree/character_select_branch.h"
#include "screens/tree/character_select_slot.h"
#include "screens/tree/weapon_details.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

// A null node counts as unlit, so callers can pass the left and right links unchecked.
bool isLit(const EvolutionaryTreeNode* node) {
  return node && (ownProfile().Weapon.IsWeaponUnlocked(node->id) || ownProfile().Weapon.isAllowUnlock(node->id));
}

bool isReady(const EvolutionaryTreeNode* node) { return node && ownProfile().Weapon.isAllowUnlock(node->id); }

}  // namespace

void EvolutionaryTreePanel::created() {
  nodeDict_ = ReadCharacters(ResourcesManager::Instance().GetResWeaponUnlock());
  SpawnCharacter();

  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
  details->unlockBtn->OnButtonUpEvent.addForever([this] { UnlockBtnClickEvent(); });
  // A touch ends the tween. Otherwise it would win over the finger, because frame() follows a
  // change of `content` before it looks at the list.
  TreeSrollRect->OnPointDownEvent.addForever([this](const engine::Pointer&) { stopMove(); });
  TreeSrollRect->OnBeginDragEvent.addForever([this](const engine::Pointer&) { stopMove(); });
  const auto on = [this](EventType type, void (EvolutionaryTreePanel::*call)()) {
    listeners_.push_back(EventSystem::Instance().AddListener(type, [this, call](EventArguments) {
      // An event that comes while the panel is not shown is dropped; OnEnter refreshes the nodes
      // and lines at the next opening.
      if (isShown()) (this->*call)();
    }));
  };
  on(EventType::UNLOCKACTOR, &EvolutionaryTreePanel::FuncWhenAfterUnlock);
  for (const EventType type : {EventType::EMBLEM_CHANGE, EventType::PHORN_CHANGE, EventType::SHORN_CHANGE})
    on(type, &EvolutionaryTreePanel::fixedState);
}

// --- building the tree

void EvolutionaryTreePanel::SpawnCharacter() {
  // Recursion from the root gives every parent its slot and position before its children need
  // them.
  if (EvolutionaryTreeNode* root = node(Weapon::primal)) ReadNode(*root);
  for (const EvolutionaryTreeNode& node : nodeDict_) {
    if (!node.slot) continue;
    const engine::Vec2 position = elementOf(*node.slot.get()).position();
    minX_ = std::min(minX_, position.x);
    maxX_ = std::max(maxX_, position.x);
    maxY_ = std::max(maxY_, position.y);
  }
  // Brings the midpoint of the tree to zero. With nodes from x = -200 to 600 the midpoint is 200,
  // so `middle` goes to -200.
  middle->setPosition({-(minX_ + maxX_) / 2, middle->position().y});
}

// A later node is drawn over an earlier one.
void EvolutionaryTreePanel::ReadNode(EvolutionaryTreeNode& node) {
  const auto source = UIManager::Instance().templates().find("ui", slotTemplate);
  if (!source || node.slot) return;
  CharacterSelectSlot& slot = *source->copy(scene(), CharacterPanel.get()).get<CharacterSelectSlot>();
  node.slot = &slot;
  slot.InitCharacter(node.id);
  slot.StateBtn().OnButtonUpEvent.addForever([this, id = node.id] { CheckPanel(id); });
  const EvolutionaryTreeNode* master = this->node(node.masterId);
  // An offset counts from the parent, so positions add up along the path: a parent at (0, 100) and
  // an offset of (150, 200) give (150, 300).
  elementOf(slot).setPosition(master ? elementOf(*master->slot.get()).position() + node.offset
                                     : startNode->position());
  buildLines(node);

  // The child read last is drawn on top, with its subtree. That is the left one if it is owned and
  // the right one otherwise. The order is settled here once and does not change with later
  // unlocks.
  const bool isRightFirst = node.left && ownProfile().Weapon.IsWeaponUnlocked(node.left->id);
  for (EvolutionaryTreeNode* next : {isRightFirst ? node.right : node.left, isRightFirst ? node.left : node.right})
    if (next) ReadNode(*next);

  slot.placeBranches();
  // This runs after the recursion, so the decorations of the following weapons enter the layer
  // before those of this one. The list of children is copied first, so that moving them cannot
  // disturb the loop.
  const auto children = slot.back->children();
  for (engine::Object* decoration : std::vector<engine::Object*>(children.begin(), children.end()))
    moveToTreeLayer(*decoration->get<engine::Element>(), *backBranchList.get());
}

// Joins the node to its parent, whose slot must already be in place, and prepares the trunk from
// which its own children branch off.
void EvolutionaryTreePanel::buildLines(const EvolutionaryTreeNode& node) {
  CharacterSelectBranch& branch = *node.slot->branch.get();
  const EvolutionaryTreeNode* master = this->node(node.masterId);
  branch.EndBranch->object().setActive(master);
  if (master) {
    const engine::Vec2 start =
        elementOf(*master->slot.get()).position() + elementOf(*master->slot->branch->StartBranch.get()).position();
    const engine::Vec2 end =
        elementOf(*node.slot.get()).position() + elementOf(*branch.EndBranch.get()).position();
    const float height = ResourcesManager::Instance().GetResWeaponUnlock(master->id)->rootBranchLength;
    // The parent's trunk covers part of the climb, so its length is taken off. From a start of (0,
    // 100) to an end of (150, 300) with a trunk of 80, the branch gets -150 across and 120 up.
    branch.SetBottomBranchSize(start.x - end.x, end.y - start.y - height, *BlackLine.get(), *WhiteLine.get());
  }
  // ReadCharacters fills `left` first, so a null `left` means that no weapon follows and no trunk
  // is needed.
  branch.StartBranch->object().setActive(node.left);
  branch.startBlackLine->object().setActive(node.left);
  if (!node.left) return;
  branch.SetTopBranchHeight(ResourcesManager::Instance().GetResWeaponUnlock(node.id)->rootBranchLength,
                            *BlackLine.get());
}

// --- what it shows

void EvolutionaryTreePanel::OnEnter() {
  // CheckPanel starts a tween to the weapon, which fixedPos(true) then replaces with a jump. The
  // resize must come before the jump, because setCanvasPosition reads the range of the list, which
  // depends on the size of the canvas.
  CheckPanel(ownProfile().Weapon.curDefaultWeapon());
  resizeCanvas();
  fixedPos(true);
  fixedState();
}

void EvolutionaryTreePanel::CheckPanel(int selectKey) {
  const EvolutionaryTreeNode* selected = node(selectKey);
  if (!selected || !selected->slot) return;
  // Null if the same weapon is chosen again, so it is not deselected first. SelectKey_ is set only
  // for a node with a slot, which is why `before->slot` needs no check.
  const EvolutionaryTreeNode* before = selectKey == SelectKey_ ? nullptr : node(SelectKey_);
  if (before) before->slot->select(false);
  SelectKey_ = selectKey;
  selected->slot->select(true);
  details->show(SelectKey_);
  for (const EvolutionaryTreeNode& node : nodeDict_)
    if (node.slot) node.slot->UpdateData();
  fixedPos(false);
}

void EvolutionaryTreePanel::fixedState() {
  for (const EvolutionaryTreeNode& node : nodeDict_) {
    if (!node.slot) continue;
    node.slot->fixedState();
    showLines(node);
  }
  details->refreshUnlock();
}

void EvolutionaryTreePanel::showLines(const EvolutionaryTreeNode& node) const {
  const CharacterSelectBranch& branch = *node.slot->branch.get();
  branch.showEnd(isLit(&node), isReady(&node));
  // Both children share the trunk, so one lit or ready child is enough to show it as such.
  branch.showStart(isLit(node.left) || isLit(node.right), isReady(node.left) || isReady(node.right));
}

// --- unlocking

void EvolutionaryTreePanel::UnlockBtnClickEvent() const {
  constexpr int cannotUnlockText = 35;
  UIManager& ui = UIManager::Instance();
  if (!ownProfile().Weapon.isAllowUnlock(SelectKey_))
    return ui.effects.ShowUITip(UITexts::Instance().GetUIText(cannotUnlockText));
  // The unlock panel reads its weapon from here when it opens, so this must be set before PushUI.
  // Nothing is unlocked yet at this point.
  ownProfile().CurUnlockWeaponID = SelectKey_;
  ui.PushUI(PanelType::EvolutionaryTreeUnlock);
}

void EvolutionaryTreePanel::FuncWhenAfterUnlock() {
  const EvolutionaryTreeNode* selected = node(SelectKey_);
  if (!selected || !selected->slot) return;
  fixedState();
  // The key has not changed, but the call is still needed: it refreshes the details and the slots'
  // texts and moves the tree to the new weapon.
  CheckPanel(SelectKey_);
  AudioManager::Instance().PlaySound("chacter_unlock");
  selected->slot->PlayUnlockFx();
}

// --- moving the canvas

void EvolutionaryTreePanel::stopMove() const {
  SceneUIManager::Instance().ClearUpdateMovingVec2(content->object());
}

void EvolutionaryTreePanel::fixedPos(bool isEnter) {
  const EvolutionaryTreeNode* selected = node(SelectKey_);
  if (!selected || !selected->slot) return;
  const engine::Vec2 place = elementOf(*selected->slot.get()).position();
  // The canvas moves against the node's distance from the root's place. With startNode at (0,
  // -400) and the slot at (150, -100), the target is (-150, -300); for the root it is (0, 0).
  const engine::Vec2 target{startNode->position().x - place.x, startNode->position().y - place.y};
  if (isEnter) {
    // A tween still running would pull the canvas away again after the jump.
    stopMove();
    return setCanvasPosition(target);
  }
  SceneUIManager::Instance().UpdateMovingVec2({.g = content,
                                               .XCurve = &XCurve,
                                               .YCurve = &YCurve,
                                               .startVec = content->position(),
                                               .targetVec = target,
                                               .costTime = fixedPosTime});
}

// Whoever has moved the canvas since the last frame is followed: a tween of `content`, or else the list.
void EvolutionaryTreePanel::frame() {
  // Both paths leave `content` exactly at position_, so any difference means that something else
  // has written it since. The list is then set to match; otherwise `content` takes its place from
  // the list.
  if (content->position() != position_) return setCanvasPosition(content->position());
  position_ = canvasPosition();
  content->setPosition(position_);
}

void EvolutionaryTreePanel::resizeCanvas() {
  // The first layout makes the view's size current before it is read; the second applies the new
  // size, so that the range of the list is right for the caller.
  UIManager::Instance().canvas().layout();
  const engine::Rect view = elementOf(*TreeSrollRect.get()).rect();
  // Nodes from x = -200 to 600 and an extra of 300 give a width of 1100. A view that is wider than
  // this sets the width instead.
  content->setSize(
      {std::max(maxX_ - minX_ + maxXExtraRange, view.width), std::max(maxY_ + maxYExtraRange, view.height)});
  UIManager::Instance().canvas().layout();
}

// In its place, the root stands in the middle, above the lower end of the canvas.
engine::Vec2 EvolutionaryTreePanel::canvasPosition() const {
  // With a range of (600, 800), `middle` at x = -200 and an offset of (100, 800), the result is
  // (0, 0).
  const engine::Vec2 offset = TreeSrollRect->offset(), range = TreeSrollRect->range();
  return {range.x / 2 + middle->position().x - offset.x, offset.y - range.y};
}

void EvolutionaryTreePanel::setCanvasPosition(engine::Vec2 position) {
  const engine::Vec2 range = TreeSrollRect->range();
  position_ = position;
  content->setPosition(position);
  // This is canvasPosition() solved for the offset. The two formulas must change together, or the
  // canvas would jump when frame() next reads the list.
  TreeSrollRect->setOffset({range.x / 2 + middle->position().x - position.x, position.y + range.y});
}

const engine::Fields& EvolutionaryTreePanel::fields() {
  using P = EvolutionaryTreePanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"slotTemplate", &P::slotTemplate, "the template of a node, in the bundle \"ui\""},
      {"startNode", &P::startNode, "where the root stands"},
      {"CharacterPanel", &P::CharacterPanel, "the parent of the nodes"},
      {"BlackLine", &P::BlackLine, "the layer of the branches' outlines"},
      {"WhiteLine", &P::WhiteLine, "the layer of the branches"},
      {"backBranchList", &P::backBranchList, "the layer of the decorations behind the nodes"},
      {"middle", &P::middle, "the parent of all these layers"},
      {"TreeSrollRect", &P::TreeSrollRect, "the list in which the tree moves"},
      {"content", &P::content, "the content of the list"},
      {"details", &P::details, "the description of the selected weapon"},
      {"XCurve", &P::XCurve, "how the tree moves sideways to the selected weapon"},
      {"YCurve", &P::YCurve, "how it moves up or down"},
      {"fixedPosTime", &P::fixedPosTime, "the seconds that it takes", {.min = 0}},
      {"maxXExtraRange", &P::maxXExtraRange, "how much wider than the tree the canvas is", {.min = 0}},
      {"maxYExtraRange", &P::maxYExtraRange, "how much higher it is", {.min = 0}},
  });
  return list;
}

}  // namespace game
