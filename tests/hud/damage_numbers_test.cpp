#include "hud/damage_numbers.h"

#include <gtest/gtest.h>

#include "engine/canvas/text/label.h"
#include "engine/core/allocations.h"
#include "engine/engine.h"
#include "framework/text/language_manager.h"
#include "framework/timer.h"
#include "hud/numerals.h"
#include "hud/pop_hurt_text.h"
#include "hud/scene_hud.h"
#include "ui/effects_stage.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
namespace {

using engine::Vec3;

class Numbers : public testing::Test, protected EffectsStage {
 protected:
  void push(int number, DamageType type = DamageType::Physical, const engine::Object* master = nullptr) {
    hud.PushDamage({.type = type, .num = number, .master = master ? master : &mob});
  }

  // Returns the texts of all visible numbers, back to front.
  std::vector<std::string> shown() {
    std::vector<std::string> all;
    for (const engine::Object* effect : ui.GetLayout(0)->object().children()) {
      if (!effect->active()) continue;
      const engine::Graphic* text = effect->get<PopHurtText>()->fontText.get();
      const auto* label = dynamic_cast<const engine::Label*>(text);
      all.push_back(label ? label->text() : static_cast<const Numerals*>(text)->text());
    }
    return all;
  }
  const engine::Object& theOne() {
    const auto all = ui.GetLayout(0)->object().children();
    return **std::ranges::find_if(all, [](const engine::Object* effect) { return effect->active(); });
  }

  engine::Object& mob = engine.scene.create("mob");
  engine::Object& other = engine.scene.create("other");
};

using Texts = std::vector<std::string>;

TEST_F(Numbers, ABurstIsShownOneAfterAnother) {
  for (int i = 1; i <= 10; ++i) push(i);
  EXPECT_EQ(shown(), (Texts{"1", "2", "3", "4"}));
  run(1);
  EXPECT_EQ(shown().size(), 5u);
  run(3);
  EXPECT_EQ(shown().size(), 5u) << "less than 0.05 s have passed";
  run(1);
  EXPECT_EQ(shown().size(), 6u);
  pass(0.3f);
  EXPECT_EQ(shown(), (Texts{"5", "6", "7", "8", "9", "10"})) << "the pool has six of each kind";
}

TEST_F(Numbers, ACriticalOneDoesNotWait) {
  for (int i = 1; i <= 3; ++i) push(i);
  hud.PushDamage({.type = DamageType::PhysicalBurst, .num = 99, .master = &mob, .crit = true});
  ASSERT_EQ(shown().size(), 1u);
  EXPECT_TRUE(shown()[0].starts_with("99"));
}

TEST_F(Numbers, OfSeveralActorsAppearTogether) {
  push(1);
  push(2, DamageType::Physical, &other);
  run(1);
  EXPECT_EQ(shown(), (Texts{"1", "2"}));
}

TEST_F(Numbers, WaitWhileTheGameIsPaused) {
  for (int i = 1; i <= 3; ++i) push(i);
  run(1);
  timer.TimeStop("test");
  pass(1);
  EXPECT_EQ(shown(), Texts{"1"});
  for (int i = 4; i <= 8; ++i) push(i);
  EXPECT_EQ(shown(), (Texts{"1", "2"})) << "only six can wait";
}

TEST_F(Numbers, AreDroppedWithTheirActor) {
  for (int i = 1; i <= 3; ++i) push(i);
  run(1);
  mob.destroy();
  push(9, DamageType::Physical, &other);
  pass(0.3f);
  EXPECT_EQ(shown(), (Texts{"1", "9"}));
  pass(1.5f);
  EXPECT_TRUE(shown().empty());
}

TEST_F(Numbers, EveryKindHasItsTemplateAndClosesItself) {
  for (const DamageType type :
       {DamageType::Physical, DamageType::PhysicalBurst, DamageType::Fire, DamageType::FireBurst,
        DamageType::Thunder, DamageType::ThunderBurst, DamageType::Wood, DamageType::WoodBurst, DamageType::Soil,
        DamageType::SoilBurst, DamageType::Poison, DamageType::PoisonBurst, DamageType::Treat, DamageType::OnHurt,
        DamageType::OnHurtBurst, DamageType::TreatEnemy}) {
    push(42, type);
    run(1);
    EXPECT_EQ(shown(), Texts{"42"}) << static_cast<int>(type);
    pass(1.5f);
    EXPECT_TRUE(shown().empty()) << static_cast<int>(type);
  }
  EXPECT_TRUE(log.lines().empty());
}

TEST_F(Numbers, OfATransformedHitNameTheirElement) {
  languages.InitUI(engine.assets);
  const std::pair<DamageType, int> names[] = {{DamageType::Physical, 0}, {DamageType::FireBurst, 60},
                                              {DamageType::Thunder, 61}, {DamageType::SoilBurst, 62},
                                              {DamageType::Wood, 63},    {DamageType::Poison, 64}};
  for (const bool isTransformed : {true, false})
    for (const auto& [type, text] : names) {
      hud.PushDamage({.type = type, .num = 1, .master = &mob, .isTransformed = isTransformed});
      run(1);
      EXPECT_EQ(theOne().get<PopHurtText>()->prefixText->text(),
                isTransformed && text ? texts.GetUIText(text) : "");
      pass(1.5f);
    }
}

TEST_F(Numbers, FlyAwayFromTheAttacker) {
  mob.transform.position.z = 20;
  run(1);
  for (const bool reverse : {false, true}) {
    hud.PushDamage({.num = 1, .master = &mob, .reverse = reverse});
    run(1);
    const engine::Element& element = *theOne().get<engine::Element>();
    const engine::Vec2 start = element.position();
    pass(0.4f);
    EXPECT_GT(element.position().y, start.y + 50);
    EXPECT_GT((element.position().x - start.x) * (reverse ? -1 : 1), 10);
    pass(1);
  }
}

TEST_F(Numbers, StayOnTheScreen) {
  mob.transform.position = {4.5f, 0, 20};  // a little inside the right edge
  run(1);
  for (int i = 0; i < 6; ++i) push(i);
  pass(0.7f);
  for (const engine::Object* effect : ui.GetLayout(0)->object().children())
    EXPECT_LT(effect->get<engine::Element>()->position().x, engine::CanvasLayer::reference.x / 2);
}

TEST_F(Numbers, EndBelowTheBarsAtTheTop) {
  constexpr float lowestBar = engine::CanvasLayer::reference.y / 2 - 120;
  mob.transform.position = {0, 5.2f, 20};  // a little inside the upper edge
  run(1);
  int seen = 0;
  for (int frame = 0; frame < 90; ++frame) {
    if (frame % 6 == 0) push(frame);
    run(1);
    for (const engine::Object* effect : ui.GetLayout(0)->object().children()) {
      const engine::Element& element = *effect->get<engine::Element>();
      if (!effect->active() || element.alpha() <= 0) continue;
      ++seen;
      EXPECT_LT(element.position().y, lowestBar);
    }
  }
  EXPECT_GT(seen, 60) << "a tall monster at the far wall has numbers, too";
}

// Two numbers are either in different lines, or a digit's height apart.
TEST_F(Numbers, AreNeverReadAsOne) {
  mob.transform.position = {0, 0, 17};
  for (const float apart : {0.0f, 0.4f, 0.8f, 1.5f}) {
    other.transform.position = {apart, 0, 17};
    for (int frame = 0; frame < 60; ++frame) {
      if (frame % 10 == 0) push(18, frame == 20 ? DamageType::PhysicalBurst : DamageType::Physical);
      if (frame % 15 == 0)
        hud.PushDamage({.type = DamageType::OnHurt, .num = 100, .master = &other, .reverse = true});
      run(1);
      std::vector<std::pair<engine::Vec2, engine::Vec2>> seen;  // centres and sizes
      for (const engine::Object* effect : ui.GetLayout(0)->object().children()) {
        if (!effect->active() || effect->get<engine::Element>()->alpha() <= 0) continue;
        const engine::Graphic& text = *effect->get<PopHurtText>()->fontText.get();
        const engine::Placement& place = text.object().get<engine::Element>()->toCanvas();
        const engine::Vec2 size = text.naturalSize(engine.canvas.tools(), 0) * place.scale();
        for (const auto& [center, itsSize] : seen) {
          const engine::Vec2 gap = glm::abs(place.origin - center) - (size + itsSize) / 2.0f;
          ASSERT_TRUE(gap.y >= 0 || gap.x >= std::min(size.y, itsSize.y)) << apart << " apart, frame " << frame;
        }
        seen.emplace_back(place.origin, size);
      }
    }
  }
}

TEST_F(Numbers, AreSmallerFainterAndShorterInACrowdButNoneIsLost) {
  struct Look {
    float size = 0, alpha = 0;
    int frames = 0;  // in which it can be seen
  };
  // Shows a number among others, and returns how it looked half-way through.
  const auto lookOf = [&](DamageType type, int others) {
    for (int i = 0; i < others; ++i) {
      engine::Object& one = engine.scene.create("one of many");
      one.transform.position = {static_cast<float>(i % 4) * 2 - 3, 0, 14 + static_cast<float>(i)};
      push(1, DamageType{i % 12}, &one);
    }
    run(1);
    push(1000, type);
    Look look;
    for (int frame = 0; frame < 90; ++frame) {
      run(1);
      for (const engine::Object* effect : ui.GetLayout(0)->object().children()) {
        const auto* digits = dynamic_cast<const Numerals*>(effect->get<PopHurtText>()->fontText.get());
        const engine::Element& element = *effect->get<engine::Element>();
        if (!effect->active() || !digits || digits->text() != "1000" || element.alpha() <= 0) continue;
        ++look.frames;
        if (frame == 15) look.size = element.scale().x * element.perspective(), look.alpha = element.alpha();
      }
    }
    return look;
  };
  mob.transform.position = {0, 0, 17};
  const Look alone = lookOf(DamageType::Physical, 0), crowded = lookOf(DamageType::Physical, 12);
  EXPECT_LT(crowded.size, alone.size * 0.7f);
  EXPECT_LT(crowded.alpha, alone.alpha * 0.8f);
  EXPECT_LT(crowded.frames, alone.frames * 2 / 3);
  EXPECT_GE(crowded.frames, 15) << "long enough to be read";
  const Look wound = lookOf(DamageType::OnHurt, 0), wounded = lookOf(DamageType::OnHurt, 12);
  EXPECT_NEAR(wounded.size, wound.size, 0.01f) << "the hero's wounds matter most";
}

TEST_F(Numbers, MarksShowRepeatsAndWeakPointHits) {
  const std::string three[] = {"3"};
  hud.PushHurtBox(HurtBoxType::Normal, mob, false, {});
  EXPECT_TRUE(shown().empty());
  hud.PushHurtBox(HurtBoxType::Repeat, mob, false, {});
  EXPECT_EQ(shown(), Texts{"x2"});
  hud.PushHurtBox(HurtBoxType::Repeat, mob, false, three);
  EXPECT_EQ(shown(), (Texts{"x2", "x4"}));
  pass(1.5f);
  hud.PushHurtBox(HurtBoxType::Weak, mob, false, {});
  EXPECT_EQ(shown().size(), 1u);
  pass(1.5f);
  EXPECT_TRUE(shown().empty());
}

TEST_F(Numbers, AllocateNothingOnceThePoolsAreFull) {
  const auto fight = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      push(100 + i % 900, DamageType{i % 12});
      push(100 + i % 900, DamageType{i % 12}, &other);
      run(1);
    }
  };
  fight(400);
  const long before = engine::allocations();
  ASSERT_GT(before, 0);
  fight(400);
  EXPECT_EQ(engine::allocations() - before, 0);
}

TEST(SeveralGames, EachHasItsOwnNumbers) {
  for (int i = 0; i < 3; ++i) {
    EffectsStage stage;
    SceneHUD& hud = stage.hud;
    engine::Object& mob = stage.engine.scene.create("mob");
    for (int number = 0; number < 9; ++number) hud.PushDamage({.num = number, .master = &mob});
    hud.PushScreenFX(ScreenFX::Dying);
    stage.run(10);
    EXPECT_TRUE(stage.log.lines().empty());
  }
}

}  // namespace
}  // namespace game
