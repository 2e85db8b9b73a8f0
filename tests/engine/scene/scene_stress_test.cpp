// A stress test: in every lifecycle callback, components randomly create, copy, hide, move and destroy objects,
// including their own. Each tracks the callbacks it has received, which must always agree with the tree.
#include <gtest/gtest.h>

#include <functional>
#include <optional>
#include <random>
#include <set>

#include "engine/data/field_type.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

class Actor;

// act() changes the tree, the scene answers with callbacks, and the actors call act() again from
// inside them. depth_ and budget_ make this end: at most five acts are nested, and nested acts
// share one budget of operations.
class SceneStress {
 public:
  explicit SceneStress(unsigned seed);
  void run(int frames);
  void act();  // does up to two random operations, unless nested too deeply

  std::set<Actor*> actors;  // from created() until they are freed
  int lastInPass = -1;
  int created = 0, destroyed = 0;

 private:
  void actOnce();
  Object* pick();
  void check() const;
  void runPass(const std::function<void()>& callback);
  int below(int end) { return std::uniform_int_distribution(0, end - 1)(random_); }

  std::mt19937 random_;
  // References, since a callback may destroy what is listed here; pick() drops those that have
  // become null.
  std::vector<ObjectRef> objects_;
  int depth_ = 0;
  int budget_ = 0;
  ComponentTypes types_;
  // Declared after actors, so it is destroyed first: ~Actor of the template's own components still
  // erases from that set.
  std::shared_ptr<const Template> family_;
  Scene* scene_ = nullptr;  // while run() runs
};

SceneStress* stress;  // global, because templates default-construct their components

class Actor : public Component {
 public:
  ~Actor() override { stress->actors.erase(this); }

  // The state is set before act(), which may show or destroy this same actor and so call it again
  // before created() returns.
  void created() override {
    EXPECT_EQ(state_, State::Nothing);
    state_ = State::Hidden;
    ++stress->created;
    stress->actors.insert(this);
    stress->act();
  }
  void shown() override { change(State::Hidden, State::Shown); }
  void hidden() override { change(State::Shown, State::Hidden); }
  void destroyed() override {
    EXPECT_TRUE(object().isDestroyed());
    ++stress->destroyed;
    change(State::Hidden, State::Destroyed);
  }
  void firstFrame() override {
    EXPECT_FALSE(hasStarted_);
    hasStarted_ = true;
    stress->act();
  }
  void frame() override { step(); }
  void animate() override { step(); }
  void lateFrame() override { step(); }

  // Works out the activity anew from the flags up the parent chain, then compares both the scene's
  // answer and the callbacks received with it.
  void check() const {
    bool active = !object().isDestroyed();
    for (const Object* at = &object(); at; at = at->parent()) active &= at->active();
    EXPECT_EQ(object().activeInHierarchy(), active);
    EXPECT_EQ(state_, active ? State::Shown : object().isDestroyed() ? State::Destroyed : State::Hidden);
  }

  // A component that is shown during a whole update pass must be called exactly once in it.
  void beginPass() { calls_ = state_ == State::Shown ? 0 : 1; }
  // calls_ is set, not counted: a second call in one pass fails in step() instead, as number_ is
  // then no longer above lastInPass. Actors made during the pass start at 1, so they may be called
  // or not.
  void endPass() const { EXPECT_EQ(calls_, 1); }

 private:
  enum class State { Nothing, Hidden, Shown, Destroyed };

  // The tree must already be in the new state when the callback comes. Destroyed is accepted only
  // after Hidden, so a shown actor has to get hidden() first.
  void change(State from, State to) {
    EXPECT_EQ(state_, from);
    EXPECT_EQ(object().activeInHierarchy(), to == State::Shown);
    state_ = to;
    if (to != State::Shown) calls_ = 1;  // no longer needs a call in this pass
    stress->act();
  }
  void step() {
    EXPECT_EQ(state_, State::Shown);
    EXPECT_TRUE(hasStarted_);
    EXPECT_GT(number_, stress->lastInPass) << "not in order of creation";
    stress->lastInPass = number_;
    calls_ = 1;
    stress->act();
  }

  static inline int count_ = 0;
  const int number_ = ++count_;
  State state_ = State::Nothing;
  bool hasStarted_ = false;
  int calls_ = 1;
};

SceneStress::SceneStress(unsigned seed) : random_(seed) {
  stress = this;
  types_.add<Actor>("Actor");
  const auto text = Document::parse(R"({"components": [{"type": "Actor"}, {"type": "Actor"}], "children": [
      {"active": false, "components": [{"type": "Actor"}], "children": [{"components": [{"type": "Actor"}]}]},
      {"components": [{"type": "Actor"}]}]})",
                                    "family.json");
  Findings findings("family.json");
  family_ = Template::build(*text, types_, {}, findings);
  EXPECT_TRUE(findings.empty());
}

void SceneStress::run(int frames) {
  std::optional<Scene> scene(&types_);
  scene_ = &*scene;
  for (int i = 0; i < frames && !testing::Test::HasFailure(); ++i) {
    for (int k = 0; k < 5; ++k) {
      budget_ = 30;
      act();
      check();
    }
    runPass([&] { scene->frame(0); });
    runPass([&] { scene->animate(); });
    runPass([&] { scene->lateFrame(); });
    scene_->free();
  }
  // Ending the scene sends callbacks too; with a fresh budget these still act, and what they
  // create must be destroyed as well.
  budget_ = 30;
  scene.reset();
  EXPECT_EQ(created, destroyed);
  EXPECT_TRUE(actors.empty());
}

void SceneStress::runPass(const std::function<void()>& callback) {
  budget_ = 30;
  lastInPass = -1;
  for (Actor* actor : actors) actor->beginPass();
  callback();
  for (Actor* actor : actors) actor->endPass();
  check();
}

void SceneStress::check() const {
  for (const Actor* actor : actors) actor->check();
}

void SceneStress::act() {
  if (depth_ == 5) return;
  ++depth_;
  for (int i = below(3); i > 0 && budget_ > 0; --i) actOnce();
  --depth_;
}

// Returns a random object, or null for the top level.
Object* SceneStress::pick() {
  std::erase_if(objects_, [](const ObjectRef& object) { return !object; });
  // One more than there are objects, to allow for null: with 3 objects, 0 is null and 3 is
  // objects_[2].
  const int choice = below(static_cast<int>(objects_.size()) + 1);
  if (choice == 0) return nullptr;
  // Of a family copy just the top object is listed; going down to first children at random reaches
  // some of the rest.
  Object* object = objects_[static_cast<std::size_t>(choice - 1)].get();
  while (!object->children().empty() && below(2)) object = object->children()[0];
  return object;
}

void SceneStress::actOnce() {
  --budget_;
  Object* object = pick();
  // Of 14 outcomes, 0 and 1 destroy, 2 to 4 toggle, 5 to 7 move, 8 reorders and 9 to 13 create.
  // Above 150 objects the last five drop out, and just a null pick still creates.
  const int choice = below(objects_.size() > 150 ? 9 : 14);
  if (!object || choice >= 9) {
    Object& made = choice % 2 ? family_->copy(*scene_, object) : scene_->create("", object);
    objects_.emplace_back(&made);
    // Callbacks during copy() may have destroyed the new object already.
    if (!made.isDestroyed()) made.add<Actor>();
  } else if (choice < 2) {
    object->destroy();
  } else if (choice < 5) {
    object->setActive(!object->active());
  } else if (choice < 8) {
    Object* parent = pick();
    // An object cannot move below itself, so a parent inside its own subtree is turned down.
    for (const Object* at = parent; at; at = at->parent())
      if (at == object) return;
    object->setParent(parent, choice == 5 ? Keep::WorldTransform : Keep::LocalTransform);
  } else {
    object->setSiblingIndex(below(10));
  }
}

TEST(SceneStress, LifecycleCallbacksComeInOrderAndInPairs) {
  for (unsigned seed = 0; seed < 25 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    SceneStress(seed).run(60);
  }
}

}  // namespace
}  // namespace engine
