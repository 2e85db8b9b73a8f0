/*
 * Sizes the lines of a tree node and sorts them into layers, the outlines into one and the lines
 * into another. The outline of StartBranch comes with the node, while the others are created here
 * with its sprite and colour. Sizes are set first; only then are positions added up and pieces
 * moved, because a move changes the parent that a position refers to. showStart() and showEnd()
 * change just the look.
 */
#include "screens/tree/character_select_branch.h"

#include <cmath>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/clips/clip_player.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

// The position of a piece of a node in the space that all layers of the tree share.
engine::Vec2 placeInTree(const engine::Element& piece, const engine::Object& layer) {
  // Adds up local positions from the piece up to its layer, whose own position is left out. A
  // piece at (0, 40) in a node at (100, -200) gives (100, -160). Rotation and scale on the way
  // aren't counted, and each object passed needs an Element.
  engine::Vec2 place{0, 0};
  for (const engine::Object* at = &piece.object(); at && at->parent() != layer.parent(); at = at->parent())
    place += at->get<engine::Element>()->position();
  return place;
}

void showLine(UIStateSlot& line, bool isLit, bool sparkles, std::string_view clip) {
  line.setNowState(isLit ? ButtonStateType::Normal : ButtonStateType::Disabled);
  if (sparkles) return line.PlayAnimation(clip);
  if (auto* player = line.object().get<engine::ClipPlayer>()) player->stop();
  // A clip that is stopped halfway could leave the line faint.
  elementOf(line).setAlpha(1);
}

}  // namespace

engine::Element& elementOf(const engine::Component& component) {
  return *component.object().get<engine::Element>();
}

void moveToTreeLayer(engine::Element& piece, engine::Object& layer) {
  // Worked out before setParent(), since the sum runs over the old parents.
  const engine::Vec2 place = placeInTree(piece, layer);
  piece.object().setParent(&layer);
  piece.setPosition(place);
}

void CharacterSelectBranch::SetTopBranchHeight(float height, engine::Object& blackLine) {
  engine::Element& line = elementOf(*StartBranch.get());
  const float width = line.size().x;
  // With a width of 20 and a height of 100 the line becomes 20 by 120. Its outline with a
  // blackRadius of 8 is 28 by 128 and sits 4 lower. The outline is placed beside the line before
  // it leaves the node, so call this once per node.
  line.setSize({width, width + height});
  startBlackLine->setSize(line.size() + blackRadius);
  startBlackLine->setPosition(line.position() - engine::Vec2(0, blackRadius / 2));
  moveToTreeLayer(*startBlackLine.get(), blackLine);
}

// The connector is a line that lies on its side, so its ends are round too. It starts at the far lower corner of
// EndBranch, and overlaps it there.
void CharacterSelectBranch::SetMiddleLength(float length) {
  const bool leadsRight = length > 0;
  const float nearEdge = leadsRight ? 0 : 1;
  middleBranch->setSize(
      {middleBranch->size().x, std::abs(length) + 1.3f * elementOf(*StartBranch.get()).size().x});
  middleBranch->setAnchors({nearEdge, 0}, {nearEdge, 0});
  // Turned by 90 degrees, the line runs sideways from its pivot: from its top end to the right,
  // from its bottom end to the left. A length of -150 with a StartBranch 20 wide gives 150 + 26 =
  // 176, running left.
  middleBranch->setPivot({0, leadsRight ? 1 : 0});
  middleBranch->setRotation(90);
  middleBranch->setPosition({0, 0});
  middleBranch->object().setActive(length != 0);
}

void CharacterSelectBranch::SetHeightLength(float length) {
  engine::Element& line = elementOf(*EndBranch.get());
  line.setSize({line.size().x, length});
}

void CharacterSelectBranch::SetBottomBranchSize(float x, float y, engine::Object& blackLine,
                                                engine::Object& whiteLine) {
  SetMiddleLength(x);
  SetHeightLength(y);
  const engine::Element& line = elementOf(*EndBranch.get());
  const engine::Vec2 top = placeInTree(line, blackLine), size = line.size();
  addOutline(top - engine::Vec2(0, size.y / 2), size, 0, blackLine);
  if (x != 0) {
    const engine::Vec2 across = middleBranch->size();
    // The connector starts at the far side of EndBranch, so its middle lies this far from the
    // centre line. With EndBranch 20 by 100 and a connector 20 by 176, away is 78, and for a
    // positive x the centre is top + (78, -90).
    const float away = (across.y - size.x) / 2;
    addOutline(top + engine::Vec2(x > 0 ? away : -away, across.x / 2 - size.y), across, 90, blackLine);
  }
  moveToTreeLayer(elementOf(*this), whiteLine);
}

void CharacterSelectBranch::addOutline(engine::Vec2 center, engine::Vec2 size, float rotation,
                                       engine::Object& blackLine) const {
  const auto& like = *startBlackLine->object().get<engine::Image>();
  engine::Object& outline = scene().create("Outline", &blackLine);
  auto& element = outline.add<engine::Element>();
  element.setPosition(center);
  // Added to the whole width and height, so a blackRadius of 8 leaves a rim of 4 on each side.
  element.setSize(size + blackRadius);
  element.setRotation(rotation);
  auto& image = outline.add<engine::Image>();
  image.setSprite(like.sprite());
  image.setColor(like.color());
}

void CharacterSelectBranch::showStart(bool isLit, bool sparkles) const {
  showLine(*StartBranch.get(), isLit, sparkles, "Spark2");
}

void CharacterSelectBranch::showEnd(bool isLit, bool sparkles) const {
  showLine(*EndBranch.get(), isLit, sparkles, "Spark1");
}

const engine::Fields& CharacterSelectBranch::fields() {
  using B = CharacterSelectBranch;
  static const engine::Fields list = engine::Fields::of<B>({
      {"StartBranch", &B::StartBranch, "the line up to the next weapons; it plays the clip Spark2"},
      {"EndBranch", &B::EndBranch, "the line down to the previous weapon; it plays the clip Spark1"},
      {"startBlackLine", &B::startBlackLine, "the outline of StartBranch, whose look the other outlines share"},
      {"middleBranch", &B::middleBranch, "the part of EndBranch that leads sideways"},
      {"blackRadius", &B::blackRadius, "how much larger than its line an outline is", {.min = 0}},
  });
  return list;
}

}  // namespace game
