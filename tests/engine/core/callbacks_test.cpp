/*
 * Checks what a callback list does when its listeners add, remove, clear or destroy things in the
 * middle of a call. The fixture's listeners append their letter to one shared string, so the
 * string that a call leaves behind shows who ran and in what order. The list sits in an optional
 * so that a test can destroy it early. The registrations are declared after the list and so are
 * destroyed before it.
 */
#include "engine/core/callbacks.h"

#include <gmock/gmock.h>

#include <memory>
#include <optional>
#include <string>

#include "engine/core/allocations.h"

namespace engine {
namespace {

class CallbacksTest : public testing::Test {
 protected:
  // Returns a listener that records its name and then runs `then`.
  std::function<void()> note(char name, std::function<void()> then = {}) {
    // The letter is recorded before `then` runs, so letters from a nested call land behind the
    // outer listener's own.
    return [this, name, then] {
      called += name;
      if (then) then();
    };
  }
  std::string call() {
    // Clearing first limits the result to one call. A nested call must therefore use (*list)()
    // directly, or it would wipe the outer call's letters.
    called.clear();
    (*list)();
    return called;
  }

  std::string called;
  std::optional<Callbacks<>> list{std::in_place};
  Registration a, b, c;
};

TEST_F(CallbacksTest, CallsListenersInTheOrderAdded) {
  a = list->add(note('a'));
  list->addForever(note('f'));
  b = list->add(note('b'));
  EXPECT_EQ(call(), "afb");
  a.remove();
  a = list->add(note('a'));
  EXPECT_EQ(call(), "fba");
}

TEST_F(CallbacksTest, AListenerAddedDuringACallWaitsForTheNext) {
  a = list->add(note('a', [this] {
    if (!b) b = list->add(note('b'));
  }));
  EXPECT_EQ(call(), "a");
  EXPECT_EQ(call(), "ab");
}

TEST_F(CallbacksTest, AListenerKeepsItsStateWhenTheListChangesDuringItsCall) {
  // The count lives in the closure, so running a copy of it would record 1 again. Replacing `b`
  // here also destroys the registration added by the previous call before its turn comes, which is
  // why no b is recorded.
  list->addForever([this, calls = 0]() mutable {
    b = list->add(note('b'));
    called += std::to_string(++calls);
  });
  EXPECT_EQ(call(), "1");
  EXPECT_EQ(call(), "2");
  EXPECT_EQ(call(), "3");
}

TEST_F(CallbacksTest, AListenerRemovedDuringACallRunsOnceMore) {
  // Unlike destroying a registration, remove() lets the call in progress finish with the old
  // listeners, so b is still recorded.
  a = list->add(note('a', [this] { a.remove(), b.remove(); }));
  b = list->add(note('b'));
  c = list->add(note('c'));
  EXPECT_EQ(call(), "abc");
  EXPECT_EQ(call(), "c");
  EXPECT_FALSE(a || b);
}

TEST_F(CallbacksTest, ADestroyedRegistrationIsSkippedImmediately) {
  a = list->add(note('a', [this] { b = {}; }));
  b = list->add(note('b'));
  c = list->add(note('c'));
  EXPECT_EQ(call(), "ac");
}

TEST_F(CallbacksTest, ARemovedAndThenDestroyedRegistrationIsSkipped) {
  a = list->add(note('a', [this] { b.remove(), b = {}; }));
  b = list->add(note('b'));
  EXPECT_EQ(call(), "a");
}

TEST_F(CallbacksTest, ANestedCallSeesTheUpdatedList) {
  bool inner = false;
  a = list->add(note('a', [&] {
    // The nested run of this listener records its letter and returns here, which stops the
    // recursion.
    if (std::exchange(inner, true)) return;
    b.remove();
    c = list->add(note('c'));
    (*list)();
    called += '|';
  }));
  b = list->add(note('b'));
  // The outer a is followed by the nested call's a and c. After the bar the outer call goes on
  // with b, which was removed during it, and leaves out c, which was added during it.
  EXPECT_EQ(call(), "aac|b");
}

TEST_F(CallbacksTest, ClearingDuringACallAppliesToTheNext) {
  a = list->add(note('a', [this] { list->clear(); }));
  b = list->add(note('b'));
  list->addForever(note('f'));
  EXPECT_EQ(call(), "abf");
  EXPECT_FALSE(a || b);
  EXPECT_TRUE(list->empty());
  EXPECT_EQ(call(), "");
  list->addForever(note('g'));
  EXPECT_EQ(call(), "g");
}

// As when a button's action closes the panel that the button belongs to.
TEST_F(CallbacksTest, TheListMayBeDestroyedDuringItsCall) {
  a = list->add(note('a', [this] { list.reset(); }));
  list->addForever(note('f'));  // dies with the list
  b = list->add(note('b'));
  call();
  // The living registration `b` still gets its turn without the list, while f has gone.
  EXPECT_EQ(called, "ab");
  b.remove();
}

TEST_F(CallbacksTest, MovingTakesTheListenersAlongAndCopyingDoesNot) {
  a = list->add(note('a'));
  list->addForever(note('f'));
  Callbacks<> copy = *list;
  EXPECT_TRUE(copy.empty());
  Callbacks<> moved = std::move(*list);
  list.reset();
  moved();
  EXPECT_EQ(called, "af");
}

// A listener may hold the last reference to an object whose destructor uses the list.
TEST_F(CallbacksTest, TheDestructorOfACaptureMayUseTheList) {
  const std::shared_ptr<void> held(nullptr, [this](void*) { b = list->add(note('b')); });
  a = list->add([held] {});
  // Leaves the listener's capture as the last owner, so the deleter runs when the list drops that
  // function.
  const_cast<std::shared_ptr<void>&>(held).reset();
  a.remove();
  c = list->add(note('c'));  // drops the removed function
  EXPECT_EQ(call(), "cb");
}

TEST(Callbacks, CallingAllocatesNothing) {
  Callbacks<const std::string&> list;
  std::size_t sum = 0;
  const Registration removed = list.add([&](const std::string& text) { sum += text.size(); });
  list.addForever([&](const std::string& text) { sum += text.size(); });
  const std::string text(100, 'x');
  const long before = allocations();
  list(text);
  EXPECT_EQ(allocations(), before);
  EXPECT_EQ(sum, 200u);

  // At 100 characters the copy needs the heap, which proves that the counter works.
  const std::string copy = text;
  EXPECT_GT(allocations(), before) << "nothing is counted";
}

}  // namespace
}  // namespace engine
