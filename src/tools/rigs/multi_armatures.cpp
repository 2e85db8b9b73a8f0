#include "tools/rigs/multi_armatures.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/host/workshop.h"
#include "tools/panels/select_animation.h"
#include "tools/rigs/rig_figures.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

bool has(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }

// Shows or hides the bones whose names contain `part`, except the shared ones.
void showBones(RigAnimationController& rig, std::string_view part, bool isVisible) {
  const auto& bones = rig.armature().data().bones;
  for (std::size_t i = 0; i < bones.size(); ++i)
    if (has(bones[i].name, part) && !bones[i].name.starts_with("body_4"))
      rig.setBoneVisible(static_cast<int>(i), isVisible);
}

}  // namespace

// --- two heroes in a frame

void TestMultiArmatures::created() { RigFigures::faceCamera(object()); }

void TestMultiArmatures::frame() {
  if (!root || !ArmatureLeft || !armatureRight) return;
  using engine::Key;
  const engine::Input& input = Workshop::Instance().input();
  const auto play = [](RigAnimationController& rig, std::string_view name, float value) {
    rig.playAnimation(name);
    rig.setWeightByName(name, value);
  };
  if (input.pressed(Key::A)) play(*ArmatureLeft.get(), "move", 1), play(*armatureRight.get(), "move", 0.5f);
  if (input.pressed(Key::S))
    play(*ArmatureLeft.get(), "normalAttack01", 1), play(*armatureRight.get(), "normalAttack02", 1);
  if (!input.pressed(Key::D)) return;
  root->playAnimation("newAnimation");
  ArmatureLeft->playAnimation("roll");
  armatureRight->playAnimation("roll");
}

const engine::Fields& TestMultiArmatures::fields() {
  using T = TestMultiArmatures;
  static const engine::Fields list = engine::Fields::of<T>({
      {"root", &T::root, "the armature that carries the others"},
      {"ArmatureLeft", &T::ArmatureLeft, "the one in its left slot"},
      {"armatureRight", &T::armatureRight, "the one in its right slot"},
  });
  return list;
}

// --- the boss

RigAnimationController* TestMultiArmaturesForBoss::armature(std::size_t index) const {
  return index < armatures.size() ? armatures[index].get() : nullptr;
}

void TestMultiArmaturesForBoss::created() {
  RigFigures::faceCamera(object());
  for (std::size_t i = 1; i < parts; ++i) {
    RigAnimationController* part = armature(i);
    if (!part) continue;
    listeners_.push_back(part->frameEvent.add([this](std::string_view event, std::string_view) {
      if (event == "changeToB" || event == "changeToS") playMain();
    }));
    listeners_.push_back(
        part->complete.add([this, i](std::string_view name) { OnChildrenAnimationComplete(i, name); }));
  }
}

void TestMultiArmaturesForBoss::firstFrame() {
  const auto picker = Workshop::Instance().findTemplate("AnimationPicker"),
             button = Workshop::Instance().findTemplate("AnimationButton");
  for (std::size_t i = 0; i < parts; ++i) {
    RigAnimationController* part = armature(i);
    if (!part || !picker || !button) continue;
    part->playAnimation(idles[i]);
    engine::Object& shown = picker->copy(scene(), &UIManager::Instance().GetLayout(4)->object());
    if (auto* element = shown.get<engine::Element>())
      element->setPosition({-8 - 212 * static_cast<float>(parts - 1 - i), 120});
    std::vector<std::string> names;
    for (const auto& animation : part->armature().data().animations) names.push_back(animation.name);
    auto& list = *shown.get<SelectAnimationScrollview>();
    list.Init(names, *button, static_cast<int>(i), *this);
    pickers_.emplace_back(&list);
  }
  for (const auto& list : pickers_)
    if (list) list->PreSet();
}

void TestMultiArmaturesForBoss::frame() {
  if (const RigAnimationController* main = armature(0)) showParts(main->GetPlayingAniName());
}

void TestMultiArmaturesForBoss::showParts(std::string_view mainAnimation) const {
  if (mainAnimation.size() < 3) return;
  const std::string_view looks = mainAnimation.substr(mainAnimation.size() - 3);
  for (std::size_t i = 0; i < looks.size(); ++i) {
    RigAnimationController* part = armature(i + 1);
    if (!part) continue;
    if (looks[i] == 's' || looks[i] == 'b') {
      showBones(*part, "_s", looks[i] == 's');
      showBones(*part, "_b", looks[i] == 'b');
    } else if (looks[i] == '0') {
      showBones(*part, "hip", false);
    }
  }
}

void TestMultiArmaturesForBoss::SetAninames(const std::string& name, std::size_t index) {
  if (index >= parts) return;
  aniNames_[index] = name;
  const std::string& main = aniNames_[0];
  if (main.empty()) return;
  const std::string looks = main.substr(main.rfind('_') + 1);
  for (std::size_t i = 0; i < std::min(looks.size(), bossStatus_.size()); ++i)
    bossStatus_[i] = looks[i] == 's' ? small : looks[i] == 'b' ? big : none;
  for (std::size_t i = 1; i < pickers_.size(); ++i)
    if (pickers_[i]) pickers_[i]->SetIsCanClick(bossStatus_);
}

// A part that first changes its shape delays the main armature until it is done.
void TestMultiArmaturesForBoss::PlayAnimation() {
  bool isDelayed = false;
  for (std::size_t i = parts - 1; i > 0; --i) {
    const std::string& name = aniNames_[i];
    if (name.empty()) continue;
    if (RigAnimationController* part = armature(i)) part->playAnimation(name);
    isDelayed |= name.starts_with('A') || name.starts_with('D') || has(name, "Deathwhisper");
  }
  isMainWaiting_ = isDelayed;
  if (!isDelayed) playMain();
}

void TestMultiArmaturesForBoss::playMain() {
  isMainWaiting_ = false;
  if (RigAnimationController* main = armature(0); main && !aniNames_[0].empty()) main->playAnimation(aniNames_[0]);
}

void TestMultiArmaturesForBoss::OnChildrenAnimationComplete(std::size_t index, std::string_view name) {
  constexpr std::string_view numbers[] = {"", "2001", "1001", "3001"};
  if (has(name, "Deathwhisper")) return playMain();
  const bool changes = name.starts_with('A') || name.starts_with('D');
  if ((!changes && !has(name, "skill")) || index >= std::size(numbers)) return;
  const char* const idle = name.starts_with('b') || name.starts_with('A')   ? "b_idle_"
                           : name.starts_with('s') || name.starts_with('D') ? "s_idle_"
                                                                            : nullptr;
  if (idle) armature(index)->playAnimation(idle + std::string(numbers[index]));
  if (changes && isMainWaiting_) playMain();
}

const engine::Fields& TestMultiArmaturesForBoss::fields() {
  using T = TestMultiArmaturesForBoss;
  static const engine::Fields list = engine::Fields::of<T>({
      {"armatures", &T::armatures, "the main armature and its four parts"},
  });
  return list;
}

std::span<const engine::Operation> TestMultiArmaturesForBoss::operations() {
  static constexpr engine::Operation list[] = {
      {"PlayAnimation", engine::call<&TestMultiArmaturesForBoss::PlayAnimation>}};
  return list;
}

}  // namespace game
