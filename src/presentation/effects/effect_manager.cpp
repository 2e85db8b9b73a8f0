#include "presentation/effects/effect_manager.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_place.h"
#include "presentation/effects/info_folder.h"

namespace game {
namespace {

void preparePart(EffectBatcher& batcher, EffectPart& part) {
  for (engine::ParticleDef& def : part.particles) batcher.prepare(def);
  for (engine::TrailDef& def : part.trails) batcher.prepare(def);
  for (engine::SweepDef& def : part.sweeps) batcher.prepare(def);
}

// Many copies together hide hardly more than a few.
float opacityAmong(int copies) {
  constexpr float few = 3, least = 0.3f;
  return std::clamp(few / static_cast<float>(copies), least, 1.0f);
}

}  // namespace

EffectManager::~EffectManager() {
  running_.clear();
  idle_.clear();
  if (engine::Object* root = root_.get()) root->destroy();
}

void EffectManager::Init() {
  engine::Object& root = scene_.create("VFX");
  engine::Object& pool = scene_.create("ObjPoolRoot", &root);
  pool.setActive(false);
  root_ = &root;
  objPoolRoot_ = &pool;

  InfoFolder<EffectInfo> folder = readInfoFolder<EffectInfo>(assets_);
  for (const engine::Findings& findings : folder.findings) findings.logAll();
  infos_ = std::move(folder.infos);
  for (auto& [name, info] : infos_) {
    info.name = name;
    preparePart(batcher_, info);
    for (EffectPart& child : info.children) preparePart(batcher_, child);
  }
  timeScaleChanged_ = EventSystem::Instance().AddListener(EventType::TimeScaleChange,
                                                          [this](EventArguments) { OnTimeScaleChange(); });
}

// --- playing

int EffectManager::playEffect(std::string_view name, const EffectPlace& place) {
  const EffectInfo* info = infoOf(name);
  if (!info) return -1;
  const int id = play(*info, place);
  if (!info->sound.empty()) AudioManager::Instance().PlaySound(info->sound);
  return id;
}

void EffectManager::PrePlayNode(std::string_view name, int count) {
  const EffectInfo* info = infoOf(name);
  for (int i = 0; info && i < count; ++i) play(*info, {.pos = engine::Vec3(-100, 100, -100), .lifeTimeS = 1});
}

const EffectInfo* EffectManager::infoOf(std::string_view name) const {
  const EffectInfo* info = GetEffectInfo(name);
  if (!info) engine::logError("effectManager 播放特效失败 [{}]", name);
  return info;
}

int EffectManager::play(const EffectInfo& info, const EffectPlace& place) {
  Node node = makeNode(info);
  node->setPos(place.pos.value_or(info.pos) + place.addedPos);
  node->setScale(place.scale.value_or(info.scale) * place.scaledBy);
  const engine::Quat rotation = place.rotation.value_or(info.rotation);
  const bool isRotated = place.addedEuler != engine::Vec3(0);
  node->setRotation(isRotated ? engine::rotationFromEuler(engine::eulerFromRotation(rotation) + place.addedEuler)
                              : rotation);

  const int id = nextId_++;
  node->play(id, place.lifeTimeS > -1 ? place.lifeTimeS : info.lifeTimeS,
             place.parent ? place.parent : root_.get());
  running_.push_back(std::move(node));
  ++copies_[&info];
  return id;
}

EffectManager::Node EffectManager::makeNode(const EffectInfo& info) {
  const auto idle = std::ranges::find(idle_, &info, [](const Node& node) { return &node->info(); });
  return idle == idle_.end() ? std::make_unique<EffectNode>(info, scene_) : take(idle_, idle);
}

void EffectManager::playEffects(std::span<const std::string> names, const EffectPlace& place,
                                std::vector<int>& ids) {
  for (const std::string& name : names) ids.push_back(playEffect(name, place));
}

// --- per frame

void EffectManager::Update() {
  const float seconds = Timer::Instance().DeltaTime();
  for (const Node& node : running_) node->age(seconds);

  // Iterate by index: hiding an object runs callbacks, which may play another effect.
  for (std::size_t i = 0; i < running_.size();)
    if (running_[i]->isFinished())
      recycle(take(running_, running_.begin() + static_cast<std::ptrdiff_t>(i)));
    else
      ++i;
}

void EffectManager::present() {
  const Timer& timer = Timer::Instance();
  for (const Node& node : running_) node->present(timer.frameTime() * timer.GetTimeScale());
}

void EffectManager::draw(engine::RenderQueue& queue) {
  if (!batcher_.begin(queue)) return;
  for (const Node& node : running_) {
    batcher_.opacity = node->info().thinsOut ? opacityAmong(copies_[&node->info()]) : 1;
    node->draw(batcher_);
  }
}

bool EffectManager::hasAreaAt(engine::Vec3 point, bool isHazard) const {
  return std::ranges::any_of(running_, [&](const Node& node) { return node->hasAreaAt(point, isHazard); });
}

std::size_t EffectManager::liveParticles() const {
  std::size_t count = 0;
  for (const Node& node : running_) count += node->liveParticles();
  return count;
}

// A change of the time scale ages the effects by one extra frame.
void EffectManager::OnTimeScaleChange() {
  for (const Node& node : running_) node->age(Timer::Instance().DeltaTime());
}

// --- ending

EffectManager::Node EffectManager::take(std::vector<Node>& from, std::vector<Node>::iterator at) {
  Node node = std::move(*at);
  from.erase(at);
  return node;
}

void EffectManager::recycle(Node node) {
  --copies_[&node->info()];
  engine::Object* object = node->effectObj();
  if (!object) {
    engine::logInfo("the object of the effect {} was destroyed", node->info().name);
    return;
  }
  object->setParent(objPoolRoot_.get());
  idle_.push_back(std::move(node));
}

void EffectManager::Reset() {
  for (std::size_t left = running_.size(); left > 0 && !running_.empty(); --left)
    recycle(take(running_, running_.end() - 1));
}

void EffectManager::removeEffect(int id) {
  if (const auto found = find(id); found != running_.end()) recycle(take(running_, found));
}

// --- by id

std::vector<EffectManager::Node>::iterator EffectManager::find(int id) {
  const auto found = std::ranges::lower_bound(running_, id, {}, &EffectNode::id);
  return found != running_.end() && (*found)->id() == id ? found : running_.end();
}

EffectNode* EffectManager::GetEffectNode(int id) {
  const auto found = find(id);
  return found == running_.end() ? nullptr : found->get();
}

const EffectInfo* EffectManager::GetEffectInfo(std::string_view name) const {
  const auto found = infos_.find(name);
  return found == infos_.end() ? nullptr : &found->second;
}

void EffectManager::setEffectPos(int id, engine::Vec3 pos) {
  if (EffectNode* node = GetEffectNode(id)) node->setPos(pos);
}
void EffectManager::setEffectScale(int id, engine::Vec3 scale) {
  if (EffectNode* node = GetEffectNode(id)) node->setScale(scale);
}
void EffectManager::setEffectRotation(int id, engine::Quat rotation) {
  if (EffectNode* node = GetEffectNode(id)) node->setRotation(rotation);
}
void EffectManager::SetEffectSpeed(int id, float speed) {
  if (EffectNode* node = GetEffectNode(id)) node->SetSpeed(speed);
}

void EffectManager::StopParticleEmitting(int id) {
  if (EffectNode* node = GetEffectNode(id)) node->StopParticleEmitting();
}

bool EffectManager::IsAllParticleDeath(int id) {
  const EffectNode* node = GetEffectNode(id);
  return !node || node->IsAllParticleDeath();
}

bool EffectManager::IsExistDissipationComp(int id) {
  const EffectNode* node = GetEffectNode(id);
  return node && node->IsExistDissipationOrHideComp();
}

}  // namespace game
