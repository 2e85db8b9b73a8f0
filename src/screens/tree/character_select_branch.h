// The lines of one node of the weapon tree. StartBranch rises from the node to the junction of the next weapons.
// EndBranch hangs from the node down to the junction below it, and its middleBranch leads across to that.
//
// The tree is built while its panel is hidden, so nothing has a place on the screen yet. The layers that receive
// the lines are siblings of the layer of the nodes, and all have their origin at the same point.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
}

namespace game {

class UIStateSlot;

class CharacterSelectBranch final : public engine::Component {
 public:
  engine::Ref<UIStateSlot> StartBranch, EndBranch;  // Normal when lit, Disabled when dark
  engine::Ref<engine::Element> startBlackLine;      // the outline of StartBranch; the other outlines look like it
  engine::Ref<engine::Element> middleBranch;
  float blackRadius = 8;  // how much larger than its line an outline is

  void SetTopBranchHeight(float height, engine::Object& blackLine);
  void SetBottomBranchSize(float x, float y, engine::Object& blackLine, engine::Object& whiteLine);
  void SetMiddleLength(float length);  // positive if the junction is to the right
  void SetHeightLength(float length);

  // A line sparkles while it leads to a weapon that can be unlocked now.
  void showStart(bool isLit, bool sparkles) const;
  void showEnd(bool isLit, bool sparkles) const;

  static const engine::Fields& fields();

 private:
  void addOutline(engine::Vec2 center, engine::Vec2 size, float rotation, engine::Object& blackLine) const;
};

engine::Element& elementOf(const engine::Component& component);

// Makes the element a child of that layer of the tree, at the same place.
void moveToTreeLayer(engine::Element& piece, engine::Object& layer);

}  // namespace game
