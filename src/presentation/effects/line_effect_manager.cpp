#include "presentation/effects/line_effect_manager.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "framework/event_system.h"
#include "framework/timer.h"
#include "presentation/effects/info_folder.h"

namespace game {

void LineEffectManager::Init() {
  InfoFolder<LineEffectSO> folder = readInfoFolder<LineEffectSO>(assets_, "存在同名LineEffectSO");
  for (const engine::Findings& findings : folder.findings) findings.logAll();
  infos_ = std::move(folder.infos);
  for (auto& [name, info] : infos_) {
    for (engine::LineDef& def : info.lines) batcher_.prepare(def);
    for (LineParticles& def : info.particles) batcher_.prepare(def);
  }
  // A change of the time scale ages the effects by one extra frame.
  timeScaleChanged_ = EventSystem::Instance().AddListener(EventType::TimeScaleChange, [this](EventArguments) {
    for (const Node& node : running_) node->age(Timer::Instance().DeltaTime());
  });
}

const LineEffectSO* LineEffectManager::infoOf(std::string_view name) const {
  const auto found = infos_.find(name);
  if (found != infos_.end()) return &found->second;
  engine::logError("there is no line effect {}", name);
  return nullptr;
}

int LineEffectManager::PlayEffect(std::string_view name) {
  const LineEffectSO* info = infoOf(name);
  return info ? play(*info, *info) : -1;
}

int LineEffectManager::PlayEffect(std::string_view name, float lifeTimeS) {
  const LineEffectSO* info = infoOf(name);
  if (!info) return -1;
  LineShape shape = *info;
  shape.timeS = lifeTimeS;
  return play(*info, shape);
}

int LineEffectManager::PlayEffect(std::string_view name, const LineShape& shape) {
  const LineEffectSO* info = infoOf(name);
  return info ? play(*info, shape) : -1;
}

void LineEffectManager::PrePlayNode(std::string_view name, int count) {
  for (int i = 0; i < count; ++i) PlayEffect(name, 1.0f);
}

int LineEffectManager::play(const LineEffectSO& info, const LineShape& shape) {
  const auto idle = std::ranges::find(idle_, &info, [](const Node& node) { return &node->info; });
  if (idle == idle_.end()) {
    running_.push_back(std::make_unique<LineEffectNode>(info));
  } else {
    running_.push_back(std::move(*idle));
    idle_.erase(idle);
  }
  running_.back()->play(nextId_, shape);
  return nextId_++;
}

// --- per frame

void LineEffectManager::Update() {
  for (const Node& node : running_) node->age(Timer::Instance().DeltaTime());
  endWhere(&LineEffectNode::isFinished);
}

void LineEffectManager::present() {
  const Timer& timer = Timer::Instance();
  for (const Node& node : running_)
    node->present(timer.frameTime() * (node->isUnscaled ? 1 : timer.GetTimeScale()));
}

void LineEffectManager::draw(engine::RenderQueue& queue) {
  if (!batcher_.begin(queue)) return;
  for (const Node& node : running_) node->draw(batcher_);
}

// --- ending

template <class Ends>
void LineEffectManager::endWhere(Ends ends) {
  for (Node& node : running_)
    if (std::invoke(ends, *node)) idle_.push_back(std::move(node));
  std::erase(running_, nullptr);
}

void LineEffectManager::Reset() {
  endWhere([](const LineEffectNode&) { return true; });
}

int LineEffectManager::RemoveEffect(int id) {
  endWhere([id](const LineEffectNode& node) { return node.id == id; });
  return -1;
}

// --- by id

LineEffectNode* LineEffectManager::find(int id) const {
  const auto found = std::ranges::find(running_, id, [](const Node& node) { return node->id; });
  return found == running_.end() ? nullptr : found->get();
}

void LineEffectManager::SetSourcePos(int id, engine::Vec3 pos) {
  if (LineEffectNode* node = find(id)) node->sourcePos = pos;
}
void LineEffectManager::SetTargetPos(int id, engine::Vec3 pos) {
  if (LineEffectNode* node = find(id)) node->targetPos = pos;
}
void LineEffectManager::SetWidth(int id, float width) {
  if (LineEffectNode* node = find(id)) node->shape.width = width;
}
void LineEffectManager::SetSourceOffset(int id, engine::Vec3 offset) {
  if (LineEffectNode* node = find(id)) node->shape.sourceOffset = offset;
}
void LineEffectManager::SetTargetOffset(int id, engine::Vec3 offset) {
  if (LineEffectNode* node = find(id)) node->shape.targetOffset = offset;
}
void LineEffectManager::SetSpeed(int id, float speed) {
  if (LineEffectNode* node = find(id)) node->speed = speed;
}
void LineEffectManager::SetUnscaled(int id) {
  if (LineEffectNode* node = find(id)) node->isUnscaled = true;
}

}  // namespace game
