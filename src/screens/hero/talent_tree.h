// The tree in the talent window: a node for each talent of the weapon, and a branch into each node that grows out
// of another one. The table ResWeaponTalent places them; their positions count from the lower edge of the content.
#pragma once

#include <span>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class ScrollView;
}  // namespace engine

namespace game {

class TalentRows;
class UIFX;
struct ResWeaponTalent;

class TalentTree final : public engine::Component {
 public:
  // Its children are the nodes, in the order of the weapon's talents. Each is a button with a BaseSlot: the images
  // are the icon and its back if learned, and the same two if not; text 0 is the level, and object 2 marks the
  // selection. A RedDot on it shows that the talent can be learned now.
  engine::ObjectRef TreeList;
  // Its children are the branches into those nodes. Each has a BaseSlot with an image and a UIStateSlot.
  engine::ObjectRef BranchList;
  engine::Ref<engine::Element> StartTreeTransform;  // where the root stands
  engine::Ref<engine::Element> treeContentContent;
  engine::Ref<engine::ScrollView> treeContentView;
  engine::Ref<UIFX> talentUnlockFx;
  float ExtraContentY = 0;  // added to the content's height if the tree is taller than the view

  engine::Callbacks<int> chosen;  // fired with the talent's index

  void RefreshTree(const TalentRows& rows);
  void RefreshRedDot(const TalentRows& rows, std::span<const int> learnable) const;
  void mark(const TalentRows& rows, int talentID) const;    // as the selected one
  void reveal(const TalentRows& rows, int talentID) const;  // scrolls to it
  void celebrate(const TalentRows& rows, int talentID) const;

  void created() override;
  static const engine::Fields& fields();

 private:
  engine::Object* node(const TalentRows& rows, int talentID) const;
  void showNode(engine::Object& node, const ResWeaponTalent& row) const;
  void place(const TalentRows& rows, std::size_t index) const;
  void resizeContent() const;
};

}  // namespace game
