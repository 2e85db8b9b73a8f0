/*
 * Lays out a weapon's talents as nodes joined by branch pictures, in a scrolling list. RefreshTree
 * hides everything, fills and places a node for each talent in table order, and then fits the
 * content's height to the result. Node, branch and talent share one index, so the methods that
 * mark, badge or reveal a talent must get the same rows as the last RefreshTree. A click reports
 * that index, not the talent's id.
 */
#include "screens/hero/talent_tree.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/scene/ref_field.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "screens/hero/talent_rows.h"
#include "ui/badges/red_dot.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/ui_fx.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

// Asks for level 1, whichever row is shown: a talent counts as learned from its first level on.
ButtonStateType stateOfTalent(const ResWeaponTalent& row) {
  return ownProfile().Talent.isTalentActived(row.id, 1) ? ButtonStateType::Normal : ButtonStateType::Disabled;
}

engine::Element& elementOf(const engine::Object& object) { return *object.get<engine::Element>(); }

}  // namespace

void TalentTree::created() {
  const auto nodes = TreeList->children();
  for (std::size_t i = 0; i < nodes.size(); ++i)
    nodes[i]->get<BaseButton>()->OnButtonUpEvent.addForever([this, i] { chosen(static_cast<int>(i)); });
}

// Null if the weapon has no such talent or the list has too few nodes for its index; the callers
// rely on this to skip it.
engine::Object* TalentTree::node(const TalentRows& rows, int talentID) const {
  const auto index = rows.talentsContainID(talentID);
  return index && *index < TreeList->children().size() ? TreeList->children()[*index] : nullptr;
}

void TalentTree::RefreshTree(const TalentRows& rows) {
  // The last tree may have been larger or had branches elsewhere, and the steps below only switch
  // things on.
  for (const engine::ObjectRef& list : {TreeList, BranchList})
    for (engine::Object* child : list->children()) child->setActive(false);
  // Talents beyond the last node are left out.
  const std::size_t shown = std::min(rows.ids().size(), TreeList->children().size());
  for (std::size_t i = 0; i < shown; ++i) {
    showNode(*TreeList->children()[i], *rows.talents()[i]);
    place(rows, i);
  }
  resizeContent();
}

// Images 0 and 1 are the icon and disc of a learned talent, 2 and 3 those of one not learned.
// Object 2 is the selection mark: it goes out here, so mark must be called again after a refresh.
void TalentTree::showNode(engine::Object& node, const ResWeaponTalent& row) const {
  const BaseSlot& slot = *node.get<BaseSlot>();
  const std::string icon = UILoadPath::TalentPath + row.iconPath, back = UILoadPath::TalentPath + row.backPath;
  slot.images.at(0)->setSprite(icon + "_n");
  slot.images.at(1)->setSprite(back + "_n");
  slot.images.at(2)->setSprite(icon + "_d");
  slot.images.at(3)->setSprite(back + "_d");
  slot.sceneObjects.at(2)->setActive(false);
  const ButtonStateType state = stateOfTalent(row);
  node.get<BaseButton>()->setNowState(state);
  // A talent not learned is shown by its row for level 1, but must read 0.
  const int level = state == ButtonStateType::Normal ? row.level : 0;
  slot.texts.at(0)->setText(engine::toText(level) + "/" +
                            engine::toText(ownProfile().Talent.GetTalentMaxLevel(row.id)));
  elementOf(node).setScale({row.nodeScale, row.nodeScale});
  // Undoes the node's scale for the text, so that it stays the same size on every node: 0.8 is met
  // by 1.25. A scale of 0 has no inverse.
  if (row.nodeScale > 0) elementOf(slot.texts[0]->object()).setScale(engine::Vec2(1 / row.nodeScale));
  node.setActive(true);
}

// A parent stands before its children in the table, so it is in its place already.
void TalentTree::place(const TalentRows& rows, std::size_t index) const {
  const ResWeaponTalent& row = *rows.talents()[index];
  engine::Element& own = elementOf(*TreeList->children()[index]);
  const engine::Object* parent = row.preTalent == 0 ? nullptr : node(rows, row.preTalent / 100);
  // A root stands at the start, and so does a talent whose parent has no node.
  if (!parent) return own.setPosition(StartTreeTransform->position());

  const engine::Vec2 start = elementOf(*parent).position() + row.nodeStartOffset;
  const auto sprite = UIManager::Instance().canvas().tools().sprite(UILoadPath::BranchPath + row.sonBranchid);
  // Without a sprite the size is zero, so the node's position comes from the offsets alone.
  const engine::Vec2 size = sprite ? sprite->naturalSize() : engine::Vec2(0);
  const engine::Vec2 reach = size * row.branchScale;
  const auto side = static_cast<float>(row.sonBranchLayout);
  // For a picture of 100 by 80 at scale 0.5 and side 1, the node stands 50 to the right of the
  // start and 40 above it, plus the end offset; with side -1 it stands 50 to the left.
  own.setPosition(start + engine::Vec2(side * reach.x, reach.y) + row.nodeEndOffset);

  // The node already has its place by now, so it shows even if its branch can't.
  if (!sprite || index >= BranchList->children().size()) return;
  engine::Object& branch = *BranchList->children()[index];
  const BaseSlot& slot = *branch.get<BaseSlot>();
  slot.images.at(0)->setSprite(UILoadPath::BranchPath + row.sonBranchid);
  // The branch takes the state of the talent it leads to, not of the parent.
  slot.sceneObjects.at(0)->get<UIStateSlot>()->setNowState(stateOfTalent(row));
  engine::Element& picture = elementOf(slot.images[0]->object());
  picture.setSize(size);
  picture.setScale(row.branchScale);
  // The pivot makes the picture grow from the start towards the node: side 1 gives 0, the left
  // edge; -1 gives 1, the right edge; 0 gives the middle.
  picture.setPivot({(1 - side) / 2, 0});
  picture.setPosition({0, 0});
  elementOf(branch).setPosition(start);
  branch.setActive(true);
}

void TalentTree::resizeContent() const {
  // The view's height is read next and needs a finished layout.
  UIManager::Instance().canvas().layout();
  const float view = elementOf(treeContentView->object()).rect().height;
  float height = 0;
  for (const engine::Object* node : TreeList->children())
    if (node->active()) {
      const engine::Element& element = elementOf(*node);
      // The node's upper edge, with the position at its centre: at 900, 100 high and scaled by
      // 0.8, it reaches 940.
      height = std::max(height, element.position().y + element.size().y / 2 * element.scale().y);
    }
  // The content is never lower than the view. The extra room is added only to a tree that exceeds
  // it.
  treeContentContent->setSize({treeContentContent->size().x, height > view ? height + ExtraContentY : view});
}

void TalentTree::RefreshRedDot(const TalentRows& rows, std::span<const int> learnable) const {
  for (const int id : rows.ids())
    if (const engine::Object* talent = node(rows, id)) {
      auto* badge = talent->get<RedDot>();
      // Clears as well as lights, so that a talent no longer learnable loses its badge.
      std::ranges::find(learnable, id) == learnable.end() ? badge->Clear() : badge->Red();
    }
}

// Goes through all nodes, so the previous mark goes out. An id without a node matches none and
// clears every mark.
void TalentTree::mark(const TalentRows& rows, int talentID) const {
  for (const engine::Object* talent : TreeList->children())
    talent->get<BaseSlot>()->sceneObjects.at(2)->setActive(talent == node(rows, talentID));
}

// Needs the positions and the content height that RefreshTree sets.
void TalentTree::reveal(const TalentRows& rows, int talentID) const {
  if (const engine::Object* talent = node(rows, talentID)) treeContentView->centerOn(*talent);
}

void TalentTree::celebrate(const TalentRows& rows, int talentID) const {
  const engine::Object* talent = node(rows, talentID);
  if (!talent) return;
  // One effect serves all nodes, so it takes on the node's position and scale before it plays.
  engine::Element& place = elementOf(talentUnlockFx->object());
  place.setPosition(elementOf(*talent).position());
  place.setScale(elementOf(*talent).scale());
  talentUnlockFx->object().setActive(true);
  talentUnlockFx->Play();
}

const engine::Fields& TalentTree::fields() {
  using T = TalentTree;
  static const engine::Fields list = engine::Fields::of<T>({
      {"TreeList", &T::TreeList, "the parent of the nodes"},
      {"BranchList", &T::BranchList, "the parent of the branches, one for each node"},
      {"StartTreeTransform", &T::StartTreeTransform, "where the first talent stands"},
      {"treeContentContent", &T::treeContentContent, "the content of the list"},
      {"treeContentView", &T::treeContentView, "the list"},
      {"talentUnlockFx", &T::talentUnlockFx, "played on a talent that has just been learned"},
      {"ExtraContentY", &T::ExtraContentY, "the room above a tree that is taller than the list"},
  });
  return list;
}

}  // namespace game
