// Components that create, copy, hide, move and destroy anything at random, themselves included, in all of their
// moments. Each keeps its own plain account of what it has been told; it must always agree with the tree.
#include <gtest/gtest.h>

#include <functional>
#include <optional>
#include <random>
#include <set>

#include "engine/scene/template.h"

namespace engine {
namespace {

class Actor;

// Drives a scene at random and checks the actors' accounts against it. run() alternates free acts
// with the three walks of a frame; what the scene tells the actors during either leads back into
// act().
class Turmoil {
 public:
  explicit Turmoil(unsigned seed);
  void run(int frames);
  void act();  // up to a few things, unless this happens too deep inside another act

  std::set<Actor*> actors;  // from created() to the end of their memory
  // The number_ of the last actor called in the current walk; walk() resets it to -1, below the
  // first number, 1.
  int lastInWalk = -1;
  int created = 0, destroyed = 0;

 private:
  void actOnce();
  Object* pick();
  void check() const;
  void walk(const std::function<void()>& moment);
  int below(int end) { return std::uniform_int_distribution(0, end - 1)(random_); }

  std::mt19937 random_;
  std::vector<ObjectRef> objects_;
  int depth_ = 0;
  // Shared by nested acts and refilled before each outer act, each walk and the scene's end, so
  // that one change cannot set off an endless chain.
  int budget_ = 0;
  ComponentTypes types_;
  std::shared_ptr<const Template> family_;
  Scene* scene_ = nullptr;  // while run() runs
};

// Used by ~Actor as well, so the current Turmoil must outlive its actors; run() ends the scene
// before it returns.
Turmoil* turmoil;  // templates make their components without arguments

class Actor : public Component {
 public:
  ~Actor() override { turmoil->actors.erase(this); }

  void created() override {
    EXPECT_EQ(told_, Told::Nothing);
    // Noted before act(), because that may at once bring the next moment of this same actor.
    told_ = Told::Hidden;
    ++turmoil->created;
    turmoil->actors.insert(this);
    turmoil->act();
  }
  void shown() override { change(Told::Hidden, Told::Shown); }
  void hidden() override { change(Told::Shown, Told::Hidden); }
  void destroyed() override {
    EXPECT_TRUE(object().isDestroyed());
    ++turmoil->destroyed;
    change(Told::Hidden, Told::Destroyed);
  }
  void firstFrame() override {
    EXPECT_FALSE(hasStarted_);
    hasStarted_ = true;
    turmoil->act();
  }
  void frame() override { step(); }
  void animate() override { step(); }
  void lateFrame() override { step(); }

  void check() const {
    // One inactive parent anywhere above is enough to hide the object, and a destroyed object
    // counts as inactive whatever its flags say.
    bool active = !object().isDestroyed();
    for (const Object* at = &object(); at; at = at->parent()) active &= at->active();
    EXPECT_EQ(object().activeInHierarchy(), active);
    EXPECT_EQ(told_, active ? Told::Shown : object().isDestroyed() ? Told::Destroyed : Told::Hidden);
  }

  // Whoever was shown during a whole walk is called exactly once in it.
  void beginWalk() { calls_ = told_ == Told::Shown ? 0 : 1; }
  void endWalk() const { EXPECT_EQ(calls_, 1); }

 private:
  enum class Told { Nothing, Hidden, Shown, Destroyed };

  // A moment is told after the tree has changed: activeInHierarchy() must already agree with it.
  // The new state is stored ahead of act(), whose nested moments expect it.
  void change(Told from, Told to) {
    EXPECT_EQ(told_, from);
    EXPECT_EQ(object().activeInHierarchy(), to == Told::Shown);
    told_ = to;
    if (to != Told::Shown) calls_ = 1;  // no call is due in this walk any more
    turmoil->act();
  }
  void step() {
    EXPECT_EQ(told_, Told::Shown);
    EXPECT_TRUE(hasStarted_);
    // Strictly greater, so this catches a second call in the same walk as well as a wrong order.
    EXPECT_GT(number_, turmoil->lastInWalk) << "not in order of creation";
    turmoil->lastInWalk = number_;
    calls_ = 1;
    turmoil->act();
  }

  static inline int count_ = 0;
  const int number_ = ++count_;
  Told told_ = Told::Nothing;
  bool hasStarted_ = false;
  int calls_ = 1;
};

Turmoil::Turmoil(unsigned seed) : random_(seed) {
  turmoil = this;
  types_.add<Actor>("Actor");
  // Four objects with five actors. The innermost object is active itself but hidden by its parent,
  // so showing the parent must reach it.
  const auto text = Document::parse(R"({"components": [{"type": "Actor"}, {"type": "Actor"}], "children": [
      {"active": false, "components": [{"type": "Actor"}], "children": [{"components": [{"type": "Actor"}]}]},
      {"components": [{"type": "Actor"}]}]})",
                                    "family.json");
  Findings findings("family.json");
  family_ = Template::build(*text, types_, {}, findings);
  EXPECT_TRUE(findings.empty());
}

void Turmoil::run(int frames) {
  std::optional<Scene> scene(&types_);
  scene_ = &*scene;
  for (int i = 0; i < frames && !testing::Test::HasFailure(); ++i) {
    for (int k = 0; k < 5; ++k) {
      budget_ = 30;
      act();
      check();
    }
    walk([&] { scene->frame(0); });
    walk([&] { scene->animate(); });
    walk([&] { scene->lateFrame(); });
    scene_->free();
  }
  budget_ = 30;
  // Destroyed here and not at the end of the function, so that the counts below include the
  // moments of the scene's own end.
  scene.reset();
  EXPECT_EQ(created, destroyed);
  EXPECT_TRUE(actors.empty());
}

void Turmoil::walk(const std::function<void()>& moment) {
  budget_ = 30;
  lastInWalk = -1;
  for (Actor* actor : actors) actor->beginWalk();
  moment();
  for (Actor* actor : actors) actor->endWalk();
  check();
}

void Turmoil::check() const {
  for (const Actor* actor : actors) actor->check();
}

void Turmoil::act() {
  if (depth_ == 5) return;
  ++depth_;
  // Up to two things; the budget is tested each time, as acts nested in the one before may have
  // used it up.
  for (int i = below(3); i > 0 && budget_ > 0; --i) actOnce();
  --depth_;
}

// None is the top.
Object* Turmoil::pick() {
  // Done before the choice, so that the index below cannot land on a reference to a destroyed
  // object.
  std::erase_if(objects_, [](const ObjectRef& object) { return !object; });
  const int choice = below(static_cast<int>(objects_.size()) + 1);
  if (choice == 0) return nullptr;
  Object* object = objects_[static_cast<std::size_t>(choice - 1)].get();
  while (!object->children().empty() && below(2)) object = object->children()[0];
  return object;
}

void Turmoil::actOnce() {
  --budget_;
  Object* object = pick();
  const int choice = below(objects_.size() > 150 ? 9 : 14);
  if (!object || choice >= 9) {
    Object& made = choice % 2 ? family_->copy(*scene_, object) : scene_->create("", object);
    objects_.emplace_back(&made);
    if (!made.isDestroyed()) made.add<Actor>();
  } else if (choice < 2) {
    object->destroy();
  } else if (choice < 5) {
    object->setActive(!object->active());
  } else if (choice < 8) {
    Object* parent = pick();
    // pick() may return the object itself or one below it, and hanging the object there would
    // close a loop in the tree.
    for (const Object* at = parent; at; at = at->parent())
      if (at == object) return;
    object->setParent(parent, choice == 5 ? Keep::WorldPlace : Keep::LocalPlace);
  } else {
    object->setSiblingIndex(below(10));
  }
}

TEST(Turmoil, EveryMomentComesInOrderAndInPairs) {
  // The seed sets the random choices, so the one in the trace is enough to repeat a failing run.
  for (unsigned seed = 0; seed < 25 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    Turmoil(seed).run(60);
  }
}

}  // namespace
}  // namespace engine
