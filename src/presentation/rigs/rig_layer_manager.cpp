#include "presentation/rigs/rig_layer_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "presentation/rigs/rig.h"

namespace game {
namespace {

using engine::PlayId;

constexpr float shortestFade = 0.01f, framesPerSecond = 60;

std::size_t countOf(const RigAnimation& running) { return running.blend ? running.blend->members.size() : 1; }
int animationOf(const RigAnimation& running, std::size_t member) {
  return running.blend ? running.blend->members[member].animation : running.animation;
}
PlayId playOf(const RigAnimation& running, std::size_t member) {
  return PlayId(static_cast<std::uint32_t>(running.first) + static_cast<std::uint32_t>(member));
}

// Returns a member's weight when the blend node has this value.
float weightAt(const RigBlendNode& node, std::size_t member, float value) {
  if (member == 0) return 1;
  const float before = node.members[member - 1].target;
  return std::clamp((value - before) / (node.members[member].target - before), 0.0f, 1.0f);
}

}  // namespace

void RigLayerManager::playAnimation(std::string_view name, float startTime, bool isBoss) {
  const float fadeIn = transitionTime(name);
  // Normally a single node starts without a fade and replaces all of the armature's plays.
  const RigSingleNode* single = findSingleAnimation(name);
  if (single && !play(*single, isBoss ? engine::Armature::Start{.fadeIn = fadeIn,
                                                                .others = engine::Armature::Others::StopGroup,
                                                                .layer = index_ * deltaLayer,
                                                                .group = index_,
                                                                .bones = layer_.bones}
                                      : engine::Armature::Start{.from = startTime, .bones = layer_.bones}))
    engine::logError("获取动画node失败; 动画为: [{}]", single->anim_name);
  const auto blend = std::ranges::find(layer_.blend_nodes, name, &RigBlendNode::name);
  if (blend != layer_.blend_nodes.end()) play(*blend, fadeIn);
  std::erase_if(running_, [this](const RigAnimation& running) { return !isLive(running); });
}

const RigSingleNode* RigLayerManager::findSingleAnimation(std::string_view name) const {
  const auto found = std::ranges::find(layer_.single_nodes, name, &RigSingleNode::name);
  return found == layer_.single_nodes.end() ? nullptr : &*found;
}

// Returns false if the armature has no such animation.
bool RigLayerManager::play(const RigSingleNode& node, const engine::Armature::Start& how) {
  engine::Armature::Start start = how;
  start.isLoop = node.isLoop;
  const PlayId id = armature_.play(node.animation, start);
  if (id == PlayId::None) return false;
  running_.push_back({.name = node.name, .animation = node.animation, .first = id});
  weigh(running_.back());
  curNode_ = node.name;
  return true;
}

void RigLayerManager::RigGoToPlayByTime(std::string_view name, float seconds) {
  if (const RigSingleNode* single = findSingleAnimation(name)) play(*single, {.from = seconds});
  std::erase_if(running_, [this](const RigAnimation& running) { return !isLive(running); });
}

void RigLayerManager::RigGoToPlayByFrame(std::string_view name, unsigned frame) {
  RigGoToPlayByTime(name, static_cast<float>(frame) / framesPerSecond);
}

void RigLayerManager::RigGoToPlayByProgress(std::string_view name, float progress) {
  const RigSingleNode* single = findSingleAnimation(name);
  if (!single || single->animation < 0) return;
  const auto& animation = armature_.data().animations[static_cast<std::size_t>(single->animation)];
  RigGoToPlayByTime(name, std::clamp(progress, 0.0f, 1.0f) * animation.length);
}

void RigLayerManager::play(const RigBlendNode& node, float fadeIn) {
  using Others = engine::Armature::Others;
  RigAnimation started{.name = node.name, .blend = &node};
  for (std::size_t i = 0; i < node.members.size(); ++i) {
    const PlayId id =
        armature_.play(node.members[i].animation, {.fadeIn = fadeIn,
                                                   .others = i ? Others::Keep : Others::StopGroup,
                                                   .isLoop = node.isLoop,
                                                   .layer = index_ * deltaLayer + static_cast<int>(i),
                                                   .group = index_,
                                                   .bones = layer_.bones});
    if (i == 0) started.first = id;
  }
  running_.push_back(started);
  weigh(started);
  curNode_ = node.name;
}

float RigLayerManager::transitionTime(std::string_view next) const {
  const auto found = std::ranges::find_if(layer_.transition_map, [&](const RigTransition& transition) {
    return transition.cur_anim == curNode_ && transition.next_anim == next;
  });
  return found == layer_.transition_map.end() ? shortestFade : found->time;
}

bool RigLayerManager::isLive(const RigAnimation& running) const {
  for (std::size_t i = 0; i < countOf(running); ++i)
    if (armature_.newestOf(animationOf(running, i)) != playOf(running, i)) return false;
  return true;
}

template <class Do>
void RigLayerManager::eachLive(std::string_view name, Do&& change) {
  for (const RigAnimation& running : running_)
    if (running.name == name && isLive(running))
      for (std::size_t i = 0; i < countOf(running); ++i) change(*armature_.find(playOf(running, i)));
}

void RigLayerManager::weigh(const RigAnimation& running) {
  for (std::size_t i = 0; i < countOf(running); ++i)
    armature_.find(playOf(running, i))->weight =
        layerWeight_ * (running.blend ? weightAt(*running.blend, i, running.value) : 1);
}

void RigLayerManager::setWeight(std::string_view name, float value) {
  for (RigAnimation& running : running_) {
    if (running.name != name || !isLive(running)) continue;
    running.value = value;
    weigh(running);
  }
}

void RigLayerManager::setLayerWeight(float weight) {
  layerWeight_ = std::min(weight, 1.0f);
  for (const RigAnimation& running : running_)
    if (isLive(running)) weigh(running);
}

void RigLayerManager::setSpeed(std::string_view name, float speed) {
  eachLive(name, [&](engine::AnimationPlay& play) { play.speed = speed; });
}

void RigLayerManager::setPaused(std::string_view name, bool isPaused) {
  eachLive(name, [&](engine::AnimationPlay& play) { play.isPaused = isPaused; });
}

void RigLayerManager::reset() {
  running_.clear();
  curNode_ = {};
}

}  // namespace game
