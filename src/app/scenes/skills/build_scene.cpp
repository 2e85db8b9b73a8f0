/*
 * Runs an endless fight between one hero and a crowd that is topped up as it dies. The constructor
 * turns `def.show` into a single SkillAct and creates the hero from it. After that, each frame()
 * runs the game first, then heals the hero, casts what is ready and adds at most one monster. The
 * two open functions differ only in the Crowd that they pass.
 */
#include "app/scenes/skills/build_scene.h"

#include <algorithm>
#include <iterator>

#include "actors/base_actor.h"
#include "app/sandbox.h"
#include "app/scenes/fight/fight_room.h"
#include "app/scenes/skills/builds.h"
#include "app/scenes/skills/skill_acts.h"
#include "app/scenes/skills/skill_performer.h"
#include "entities/navigation/nav_map.h"

namespace game {
namespace {

struct Crowd {
  int count;
  float extraHealth;
};

class BuildScene final : public TestScene {
 public:
  BuildScene(engine::Engine& engine, const TestSceneDef& def, const Crowd& crowd)
      : game_(engine, {.language = def.language}), crowd_(crowd) {
    const SkillAct act =
        combineSkillActs(findSkillActs(game_.services.resources, game_.battle.buffs), skillsOf(def.show));
    moveStick_.EnableInput();
    FightRoom::build(engine);
    if (BaseActor* hero = createPerformer(game_, act, FightRoom::center)) addHealth(*hero, 100000);
    game_.player.Config.AutoBattleEnabled = true;
  }

  void frame() override {
    game_.frame();
    BaseActor* hero = actors_.PlayerActor();
    if (!hero) return;
    // The health is restored once per frame, so the 100000 added at the start only has to outlast
    // the damage of a single frame.
    hero->data.CurHp = hero->data.MaxHP();
    castReadySkills(*hero);
    // `frame_` counts only frames that have a hero, because of the return above.
    if (++frame_ % betweenRolls == 0) hero->ActorInputModule.SendActionCmdEvent(CommandID::Roll, {});
    refill();
  }

 private:
  static constexpr int betweenRolls = 150;  // frames
  static constexpr int kinds[] = {101, 102, 104, 103, 101, 107};

  // An empty text picks the first build, "hedgehog". A text that names no build is passed on as a
  // list of keys, and combineSkillActs() throws if one of them is unknown.
  static std::string_view skillsOf(std::string_view show) {
    if (show.empty()) return builds[0].skills;
    const auto build = std::ranges::find(builds, show, &Build::name);
    return build == std::end(builds) ? show : build->skills;
  }

  // Adds one monster of the first kind that is short, so that the mix stays the same.
  void refill() {
    const auto& present = actors_.GetCampActors(EntityCamp::Enemy);
    for (const int kind : kinds) {
      if (std::ranges::count(present, kind, [](const BaseActor* one) { return one->data.ResId; }) < share(kind))
        return addMonster(kind);
    }
  }

  // Multiplies before it divides, as 1 / 6 would be 0 in integers. For a crowd of 12, kind 101
  // stands twice among the six and gets 2 * 12 / 6 = 4, the others 2 each.
  std::ptrdiff_t share(int kind) const {
    return std::ranges::count(kinds, kind) * crowd_.count / std::ssize(kinds);
  }

  void addMonster(int kind) {
    NavMap& map = *GameManager::Instance().navMap;
    const int node = map.FindTargetNodeByRandom({.center = FightRoom::center, .minRadius = 2, .maxRadius = 8});
    // Giving up is harmless: the kind is still short in the next frame, and refill() tries another
    // random node.
    if (!map.IsCanWalk(node)) return;
    const engine::Vec3 at = map.centerOf(node);
    if (BaseActor* monster =
            actors_.GetActorByUid(actors_.CreateEnemyActor({.enemyID = kind, .pos = {at.x, at.z}})))
      addHealth(*monster, crowd_.extraHealth);
  }

  // Must stay above `actors_`, which is bound to a part of it during construction.
  Sandbox game_;
  ActorManager& actors_ = game_.battle.actors;
  AxesInput moveStick_{InputID::MoveStick0};
  Crowd crowd_;
  int frame_ = 0;
};

}  // namespace

std::unique_ptr<TestScene> openBuildScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<BuildScene>(engine, def, Crowd{.count = 12, .extraHealth = 3000});
}
std::unique_ptr<TestScene> openCrowdedBuildScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<BuildScene>(engine, def, Crowd{.count = 30, .extraHealth = 1e8f});
}

}  // namespace game
