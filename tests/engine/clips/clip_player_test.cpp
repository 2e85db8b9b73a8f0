#include "engine/clips/clip_player.h"

#include <gmock/gmock.h>

#include "engine/clips/types.h"
#include "engine/data/fields.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Shape : Component {
  Vec2 size{0, 0};
  float alpha = 1;
  std::string name;
  int changes = 0;
  void fieldsChanged() override { ++changes; }
  static const Fields& fields() {
    static const Fields list =
        Fields::of<Shape>({{"size", &Shape::size, ""}, {"alpha", &Shape::alpha, ""}, {"name", &Shape::name, ""}});
    return list;
  }
};

// Records the calls from clip events, and lets a test react to them.
struct Panel : Component {
  std::vector<std::string> calls;
  std::function<void(const std::string&)> react;
  void say(const std::string& text) {
    calls.push_back(text);
    if (react) react(text);
  }
  static std::span<const Operation> operations() {
    static constexpr Operation list[] = {{"Say", call<&Panel::say>}};
    return list;
  }
};

ClipEvent say(float at, std::string text) {
  ClipEvent event;
  event.at = at;
  event.call = "Say";
  event.text = std::move(text);
  return event;
}

struct ClipTest : testing::Test {
  ClipTest() {
    addClipTypes(types);
    types.add<Shape>("Shape");
    types.add<Panel>("Panel");
    player.ended.addForever([this](const Clip& clip) { panel.say("end of " + clip.name); });
  }

  // Each frame lasts a quarter of a second.
  void run(int frames) {
    for (int i = 0; i < frames; ++i) {
      scene.frame(0.25f);
      scene.animate();
      scene.free();
    }
  }
  std::vector<std::string> said() { return std::exchange(panel.calls, {}); }

  ComponentTypes types;
  Scene scene{&types};
  Object& object = scene.create("panel");
  Object& frame = scene.create("Frame", &object);
  Shape& shape = frame.add<Shape>();
  Panel& panel = object.add<Panel>();
  ClipPlayer& player = object.add<ClipPlayer>();
};

TEST_F(ClipTest, TracksDriveFieldsAndActiveFlags) {
  player.clips = {{.name = "open",
                   .length = 1,
                   .tracks = {{"Frame:Shape.size", {Curve::linear(0, 4), Curve::linear(10, 20)}},
                              {"Frame:Shape.alpha", {Curve::linear(0, 1)}},
                              {"Frame.active", {Curve::linear(0, 1)}},
                              {"Nobody:Shape.alpha", {Curve::constant(0)}}}}};
  player.play("open");
  EXPECT_EQ(shape.size, Vec2(0, 10));
  EXPECT_EQ(shape.changes, 1);
  EXPECT_FALSE(frame.active());
  run(1);
  EXPECT_EQ(shape.size, Vec2(1, 12.5f));
  EXPECT_EQ(shape.alpha, 0.25f);
  EXPECT_EQ(shape.changes, 2);
  run(1);
  EXPECT_TRUE(frame.active());
  player.speed = 0;
  run(5);
  EXPECT_EQ(shape.alpha, 0.5f);
  player.speed = 2;
  run(1);
  EXPECT_EQ(shape.alpha, 1);
  EXPECT_FALSE(player.isPlaying());
  EXPECT_THAT(said(), ElementsAre("end of open"));

  player.pose("open", 0.25f);
  EXPECT_EQ(shape.alpha, 0.25f);
  EXPECT_FALSE(player.isPlaying());
}

TEST_F(ClipTest, EventsFireAsThePlayheadPassesThem) {
  player.clips = {{.name = "talk",
                   .length = 1,
                   .events = {say(1, "last"), say(0, "first"), say(0.25f, "second"), say(0.6f, "third")}}};
  player.play("talk");
  EXPECT_THAT(said(), IsEmpty());
  run(1);
  EXPECT_THAT(said(), ElementsAre("first", "second"));
  run(1);
  EXPECT_THAT(said(), IsEmpty());
  run(2);
  EXPECT_THAT(said(), ElementsAre("third", "last", "end of talk"));

  player.play("talk");
  player.seek(0.9f);
  run(1);
  EXPECT_THAT(said(), ElementsAre("last", "end of talk"));
  player.play("nothing");
  run(1);
  EXPECT_THAT(said(), ElementsAre("end of nothing"));
  EXPECT_FALSE(player.isPlaying());

  player.play("talk");
  player.play("nothing");
  EXPECT_EQ(player.current()->name, "talk");
}

TEST_F(ClipTest, InterruptingAClipCancelsItsRemainingEvents) {
  const ClipList clips = {{.name = "talk", .length = 0, .events = {say(0, "one"), say(0.3f, "two")}},
                          {.name = "other", .length = 0.5f, .events = {say(0, "other")}}};
  const struct {
    std::string name;
    std::function<void()> act;
    std::vector<std::string> rest;
  } cases[] = {
      {"nothing", [] {}, {"one", "two", "end of talk"}},
      {"stopped", [this] { player.stop(); }, {"one"}},
      {"replaced", [this] { player.play("other"); }, {"one", "other", "end of other"}},
      {"replaced with its list", [this] { player.clips = {}; }, {"one", "two", "end of talk"}},
      {"hidden", [this] { object.setActive(false); }, {"one"}},
      {"destroyed", [this] { object.destroy(); }, {"one"}},
  };
  for (const auto& [name, act, rest] : cases) {
    player.clips = clips;
    object.setActive(true);
    player.play("talk");
    panel.react = [&, act](const std::string& text) {
      if (text == "one") act();
    };
    for (int i = 0; i < 3; ++i) scene.frame(0.25f), scene.animate();
    EXPECT_EQ(said(), rest) << name;
  }
}

TEST_F(ClipTest, ALoopFiresItsEventsInEachRound) {
  player.clips = {{.name = "round",
                   .length = 0.5f,
                   .loop = true,
                   .tracks = {{"Frame:Shape.alpha", {Curve::linear(0, 1, 0.5f)}}},
                   .events = {say(0, "a"), say(0.5f, "b")}},
                  {.name = "no length", .loop = true, .events = {say(0, "c")}}};
  player.play("round");
  run(1);
  EXPECT_THAT(said(), ElementsAre("a"));
  run(1);
  EXPECT_THAT(said(), ElementsAre("b", "a"));
  EXPECT_EQ(shape.alpha, 0);
  player.speed = 5;
  run(1);
  EXPECT_THAT(said(), ElementsAre("b", "a", "b", "a"));
  player.play("no length");
  run(2);
  EXPECT_THAT(said(), ElementsAre("c", "end of no length"));
}

TEST_F(ClipTest, ASpeedDoesNotOutlastItsClip) {
  player.clips = {{.name = "shake", .length = 1}, {.name = "leave", .length = 1}};
  player.play("shake");
  player.speed = 2;
  player.play("leave");
  run(1);
  EXPECT_EQ(player.time(), 0.25f);
}

TEST_F(ClipTest, SurvivesTheDestructionOfItsTargets) {
  player.clips = {{.name = "open",
                   .length = 1,
                   .tracks = {{"Frame:Shape.alpha", {Curve::linear()}}, {"Frame.active", {Curve::constant(1)}}}}};
  player.play("open");
  run(1);
  frame.destroy();
  run(4);
  EXPECT_THAT(said(), ElementsAre("end of open"));
}

TEST_F(ClipTest, CopiesOfATemplateShareTheirClips) {
  Findings findings("panel.json");
  const auto text = Document::parse(R"({"components": [{"type": "Shape"}, {"type": "Panel"},
      {"type": "ClipPlayer", "clips": [{"name": "Open", "length": 0.5,
        "tracks": [{"target": ":Shape.alpha", "curves": [[[0, 0], [0.5, 1]]]}],
        "events": [{"at": 0.5, "call": "Say", "text": "open"}, {"call": "Play", "text": "Wait"}]}]}]})",
                                    "panel.json");
  const auto built = Template::build(*text, types, {}, findings);
  EXPECT_TRUE(findings.empty());
  Object& copy = built->copy(scene);
  Object& other = built->copy(scene);
  EXPECT_EQ(copy.get<ClipPlayer>()->clips, other.get<ClipPlayer>()->clips);
  copy.get<ClipPlayer>()->play("Open");
  run(2);
  EXPECT_EQ(copy.get<Shape>()->alpha, 1);
  EXPECT_EQ(other.get<Shape>()->changes, 1);
  EXPECT_THAT(copy.get<Panel>()->calls, ElementsAre("open"));
}

TEST_F(ClipTest, WrongNamesAreFindings) {
  const struct {
    std::string clip, where, what;
  } cases[] = {
      {R"("tracks": [{"target": "Frame"}])", "clips[0].tracks", "is no path:Component.field"},
      {R"("tracks": [{"target": "Frame:Shape.alpha"}])", "", "no object \"Frame\""},
      {R"("tracks": [{"target": ":Shap.alpha"}])", "", "no component Shap"},
      {R"("tracks": [{"target": ":Shape.alpa"}])", "", "no field alpa"},
      {R"("tracks": [{"target": ":Shape.name"}])", "", "can't be animated"},
      {R"("tracks": [{"target": ":Shape.size", "curves": [[[0, 1]]]}])", "", "needs 2 curves"},
      {R"("tracks": [{"target": ".name"}])", "", "an object has no name"},
      {R"("events": [{"call": "Shout"}])", "clips[0].events", "operation Shout"},
      {R"("events": [{"at": -1}])", "at", "below 0"},
  };
  for (const auto& [clip, where, what] : cases) {
    const auto text = Document::parse(
        R"({"components": [{"type": "Shape"}, {"type": "ClipPlayer", "clips": [{)" + clip + "}]}]}", "panel.json");
    Findings findings("panel.json");
    Template::build(*text, types, {}, findings);
    ASSERT_FALSE(findings.empty()) << clip;
    EXPECT_THAT(findings.entries()[0].where, AllOf(HasSubstr("panel.json:1"), HasSubstr(where))) << clip;
    EXPECT_THAT(findings.entries()[0].what, HasSubstr(what)) << clip;
  }
}

}  // namespace
}  // namespace engine
