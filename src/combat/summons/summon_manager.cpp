/*
 * Builds summons from their table rows and keeps them in a pooled list, which updates, resets and
 * finds them. make() prepares the scene root and the optional body, and summonOfKind() picks the
 * class. Init() comes before the first creation, because it makes the parent of those roots.
 */
#include "combat/summons/summon_manager.h"

#include <cmath>

#include "combat/summons/area_summons.h"
#include "combat/summons/flower_summon.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "framework/resources_manager.h"

namespace game {
namespace {

std::unique_ptr<BaseSummon> summonOfKind(const ResSummon& res, engine::Object& root,
                                         const engine::Template* body) {
  // Fogs and growth pools share a class. A type without a case becomes a plain BaseSummon, so a
  // new one needs a case only if it has behaviour of its own.
  switch (res.resSummonType) {
    case ResSummonType::PoisonFog:
    case ResSummonType::GrowthPool:
      return std::make_unique<PoisonFog>(res, root, body);
    case ResSummonType::Flower:
      return std::make_unique<FlowerSummon>(res, root, body);
    case ResSummonType::HitColliderAOE:
      return std::make_unique<HitColliderAOESummon>(res, root, body);
    default:
      return std::make_unique<BaseSummon>(res, root, body);
  }
}

}  // namespace

SummonManager::SummonManager(engine::Scene& scene, engine::Templates& templates)
    : scene_(scene), templates_(templates), summons_(EntityType::Summon) {}

SummonManager::~SummonManager() = default;

void SummonManager::Init() { root_ = &scene_.create("Summons"); }

BaseSummon* SummonManager::CreateSummon(int id) {
  // The summon is returned before it is placed or awake. The caller still has to set its source
  // and camp and call SetInitInfo(), InitBuffs() and Awake().
  return summons_.Create(id, [&] { return make(id); });
}

// A summon that is shown only by its visual effects needs no template.
std::unique_ptr<BaseSummon> SummonManager::make(int id) {
  const ResSummon* res = ResourcesManager::Instance().GetResSummon(id);
  if (!res) return nullptr;
  engine::Object& root = scene_.create(res->name, root_.get());
  if (res->templateName.empty()) return summonOfKind(*res, root, nullptr);
  const auto body = templates_.GetTemplate(res->templateName, res->templateBundle, res->resBundle);
  // A named template that is missing gives a warning, but the summon is still made, without a
  // body.
  if (!body) engine::logWarning("ResSummon {}: there is no template {}", id, res->templateName);
  // The constructor copies the template, so it needs this pointer only during the call.
  return summonOfKind(*res, root, body.get());
}

void SummonManager::Update() { summons_.Update(); }

void SummonManager::Reset() { summons_.Reset(); }

BaseSummon* SummonManager::GetSummonByUid(int uid) const { return summons_.GetByUid(uid); }

std::vector<BaseSummon*> SummonManager::FindSummonInCircle(engine::Vec3 center, float radius) const {
  std::vector<BaseSummon*> found;
  for (const auto& summon : summons_.all()) {
    const engine::Vec3 offset = summon->position() - center;
    // Height is ignored and the border is excluded. With a radius of 2, an offset of (1.9, 1.9) is
    // found although it is about 2.7 away, but (2, 0) is not.
    if (std::abs(offset.x) < radius && std::abs(offset.z) < radius) found.push_back(summon.get());
  }
  return found;
}

}  // namespace game
