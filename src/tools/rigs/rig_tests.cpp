#include "tools/rigs/rig_tests.h"

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/effects/line_effect_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "presentation/rigs/ui_rig_renders_manager.h"
#include "tools/host/workshop.h"
#include "tools/rigs/rig_figures.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

bool isPressed(engine::Key key) { return Workshop::Instance().input().pressed(key); }
LineEffectManager& playedLines() { return *GameManager::Instance().LineEffectManager; }

}  // namespace

// --- nodes

void TestForConfig::frame() {
  using engine::Key;
  if (!dbAnimCtrl) return;
  RigAnimationController& rig = *dbAnimCtrl.get();
  switch (config_index) {
    case config_type::none:
      rig.setWeightByName(node, weight);
      if (!isPressed(Key::Digit1)) break;
      RigFigures::play(rig, node);
      rig.setSpeedByName(node, 2);
      break;
    case config_type::node:
      rig.setWeightByName(node, weight);
      if (!isPressed(Key::Digit1)) break;
      rig.resetAllAnim();
      RigFigures::play(rig, node);
      break;
    case config_type::transition:
      rig.setWeightByName(cur_anim, weight_1);
      rig.setWeightByName(next_anim, weight_2);
      if (isPressed(Key::Digit2)) {
        engine::logInfo("{}", cur_anim);
        RigFigures::play(rig, cur_anim);
      }
      if (isPressed(Key::Digit3)) RigFigures::play(rig, next_anim);
      break;
    case config_type::layers:
      for (std::size_t i = 1; i < std::min(layerWeights.size(), RigFigures::layerCount(rig)); ++i)
        rig.setLayerWeightByIndex(static_cast<int>(i), layerWeights[i]);
      for (std::size_t i = 0; i < std::min(layerNodes.size(), layerNodeWeight.size()); ++i)
        rig.setWeightByName(layerNodes[i], layerNodeWeight[i]);
      if (isPressed(Key::Digit1))
        for (const std::string& name : layerNodes) RigFigures::play(rig, name);
      break;
  }
}

const engine::Fields& TestForConfig::fields() {
  using T = TestForConfig;
  static const engine::Fields list = engine::Fields::of<T>({
      {"dbAnimCtrl", &T::dbAnimCtrl, "the figure"},
      {"config_index", &T::config_index, "what is tested"},
      {"node", &T::node, "the node"},
      {"weight", &T::weight, "its value, if it is a blend"},
      {"cur_anim", &T::cur_anim, "the first node of the transition"},
      {"next_anim", &T::next_anim, "the second"},
      {"weight_1", &T::weight_1, "the value of the first"},
      {"weight_2", &T::weight_2, "the value of the second"},
      {"layerWeights", &T::layerWeights, "the weights of the rig's layers; the first layer keeps its own"},
      {"layerNodes", &T::layerNodes, "the nodes that are played together"},
      {"layerNodeWeight", &T::layerNodeWeight, "their values"},
  });
  return list;
}

void TestForReplaceSlotDisplay::created() {
  if (dbCtrl) RigFigures::faceCamera(dbCtrl->object());
}

void TestForReplaceSlotDisplay::frame() {
  if (!dbCtrl) return;
  if (isPressed(engine::Key::J)) dbCtrl->replaceSlotDisplayByName(aReplaceSlotDisplay);
  if (isPressed(engine::Key::K)) dbCtrl->replaceSlotDisplayByName(aInitSlotDisplay);
}

const engine::Fields& TestForReplaceSlotDisplay::fields() {
  using T = TestForReplaceSlotDisplay;
  static const engine::Fields list = engine::Fields::of<T>({
      {"dbCtrl", &T::dbCtrl, "the figure"},
      {"aReplaceSlotDisplay", &T::aReplaceSlotDisplay, "the replacement that J applies"},
      {"aInitSlotDisplay", &T::aInitSlotDisplay, "the way back"},
  });
  return list;
}

// --- the hero of a screen

void EntryForUIRigRender::CreateUIRigRender() {
  constexpr int heroWithSword = 2;
  uiRigRender_ = UIRigRendersManager::Instance().GetUIRigRender(heroWithSword);
  if (!uiRigRender_ || !uiRigRender_->RenderGO()) return;
  uiRigRender_->RenderGO()->setParent(&UIManager::Instance().GetLayout(2)->object());
  if (auto* element = uiRigRender_->RenderGO()->get<engine::Element>()) element->setPosition({0, 0});
  uiRigRender_->PlayIdle();
}

void EntryForUIRigRender::ChangeTime() {
  isTimeStopped_ = !isTimeStopped_;
  isTimeStopped_ ? Timer::Instance().TimeStop("Default") : Timer::Instance().TimeFlows("Default");
}

void EntryForUIRigRender::frame() {
  if (uiRigRender_ && isPressed(engine::Key::Space)) uiRigRender_->PlayContinueAnimations();
}

std::span<const engine::Operation> EntryForUIRigRender::operations() {
  using T = EntryForUIRigRender;
  static constexpr engine::Operation list[] = {{"CreateUIRigRender", engine::call<&T::CreateUIRigRender>},
                                               {"ChangeTime", engine::call<&T::ChangeTime>}};
  return list;
}

// --- a line

void TestForLineToUse::play() {
  remove();
  id_ = playedLines().PlayEffect(lineEffect);
}

void TestForLineToUse::remove() { id_ = playedLines().RemoveEffect(id_); }

void TestForLineToUse::frame() {
  if (isPressed(engine::Key::L)) playedLines().PrePlayNode(lineEffect, 1);
  if (isPressed(engine::Key::J)) play();
  if (isPressed(engine::Key::K)) remove();
  if (id_ < 0 || !source || !target) return;
  playedLines().SetSourcePos(id_, source->transform.worldPosition());
  playedLines().SetTargetPos(id_, target->transform.worldPosition());
  playedLines().SetSpeed(id_, speed);
}

const engine::Fields& TestForLineToUse::fields() {
  using T = TestForLineToUse;
  static const engine::Fields list = engine::Fields::of<T>({
      {"source", &T::source, "one end"},
      {"target", &T::target, "the other"},
      {"lineEffect", &T::lineEffect, "the line effect"},
      {"speed", &T::speed, "how fast it moves"},
  });
  return list;
}

std::span<const engine::Operation> TestForLineToUse::operations() {
  static constexpr engine::Operation list[] = {{"play", engine::call<&TestForLineToUse::play>},
                                               {"remove", engine::call<&TestForLineToUse::remove>}};
  return list;
}

}  // namespace game
