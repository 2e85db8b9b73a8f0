// The weapon tree: every weapon as a node, joined by branches that are lit as far as the player has unlocked them.
// A tap on a node selects its weapon, which WeaponDetails describes. The unlock button opens the ceremony that
// unlocks it. Game time is stopped while the panel is open (see stops_time.h).
#pragma once

#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/tree/evolutionary_tree_node.h"

namespace engine {
class Element;
}

namespace game {

class BaseScrollRect;
class WeaponDetails;

class EvolutionaryTreePanel final : public engine::Component {
 public:
  std::string slotTemplate;                                // of a node, with a CharacterSelectSlot
  engine::Ref<engine::Element> startNode;                  // where the root stands
  engine::ObjectRef CharacterPanel;                        // the parent of the nodes
  engine::ObjectRef BlackLine, WhiteLine, backBranchList;  // the layers behind them; see character_select_branch.h
  engine::Ref<engine::Element> middle;  // the parent of all layers; it is moved so that the tree fills the canvas
  engine::Ref<BaseScrollRect> TreeSrollRect;
  // The canvas in the list. Its `position` is how far it has moved from where the root is in its place. A tween
  // may write it too, and the list follows.
  engine::Ref<engine::Element> content;
  engine::Ref<WeaponDetails> details;
  engine::Curve XCurve = engine::Curve::linear(), YCurve = engine::Curve::linear();  // of the move to a node
  float fixedPosTime = 1.5f;
  float maxXExtraRange = 300, maxYExtraRange = 600;  // the canvas is larger than the tree by this

  void CheckPanel(int selectKey);
  int SelectKey() const { return SelectKey_; }
  EvolutionaryTreeNode* node(int weaponID) { return findNode(nodeDict_, weaponID); }

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void SpawnCharacter();
  void ReadNode(EvolutionaryTreeNode& node);
  void buildLines(const EvolutionaryTreeNode& node);
  void OnEnter();
  void fixedState();
  void showLines(const EvolutionaryTreeNode& node) const;
  void UnlockBtnClickEvent() const;
  void FuncWhenAfterUnlock();

  void fixedPos(bool isEnter);
  void stopMove() const;
  void resizeCanvas();
  engine::Vec2 canvasPosition() const;
  void setCanvasPosition(engine::Vec2 position);

  std::vector<EvolutionaryTreeNode> nodeDict_;
  int SelectKey_ = 0;
  float minX_ = 0, maxX_ = 0, maxY_ = 0;  // the extent of the nodes
  engine::Vec2 position_{0, 0};           // of `content`, as of the last frame
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
