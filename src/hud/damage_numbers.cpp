#include "hud/damage_numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "framework/timer.h"
#include "hud/hp_bars.h"
#include "hud/pop_hurt_text.h"
#include "hud/stacking.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
namespace {

constexpr float costTime = 0.05f;  // seconds between two numbers of one actor

struct Style {
  UISFXType effect;
  int prefixID = 0;  // the text id of the element's name
};

Style styleOf(DamageType type) {
  switch (type) {
    case DamageType::Treat:
      return {UISFXType::TreatText};
    case DamageType::TreatEnemy:
      return {UISFXType::TreatEnemy};
    case DamageType::OnHurt:
      return {UISFXType::PopOnHurtText};
    case DamageType::OnHurtBurst:
      return {UISFXType::PopOnHurtBurstText};
    default:
      break;
  }
  constexpr int names[] = {0, 60, 61, 63, 62, 64};
  const int kind = static_cast<int>(type);
  return {UISFXType{static_cast<int>(UISFXType::PopPhysicalText) + kind}, names[kind / 2]};
}

// In heights of the text. Numbers in one line need a wide gap to be read as two.
constexpr engine::Vec2 numberGap{1.1f, 0.25f};

// Returns the bounds of a number at `scale`.
engine::Rect boundsOf(const PopHurtText& text, engine::Vec2 scale, engine::Vec2 gap = numberGap) {
  const auto& root = *text.object().get<engine::Element>();
  const engine::CanvasTools& tools = UIManager::Instance().canvas().tools();
  const engine::Vec2 size = text.fontText->naturalSize(tools, 0) * scale * root.perspective();
  engine::Rect bounds = boxAround(root.position(), size + gap * size.y);
  if (text.prefixText && !text.prefixText->text().empty()) bounds.height += size.y;
  return bounds;
}

// Returns the height on the canvas below which numbers stay. Above it are the way through the chapter and, in a
// boss's fight, his name and health.
float ceilingOfNumbers() {
  constexpr float way = 124, boss = 256;  // from the top edge of the screen to their lower edges
  const UIManager& ui = UIManager::Instance();
  const float top = ui.GetLayout(0)->object().get<engine::CanvasLayer>()->size().y / 2;
  return top - (ui.UIisEnabled(PanelType::BossState) ? boss : way);
}

// What becomes of a number in a fight that is full of them.
constexpr float crowdedSize = 0.58f, crowdedAlpha = 0.7f;
constexpr float crowdedTime = 0.28f;  // seconds until it fades; alone, it fades by its own curve

void write(PopHurtText& text, std::string_view before, int number, std::string_view after = {}) {
  text.setText(fmt::format("{}{}{}", before, number, after));  // short enough to need no allocation
}

}  // namespace

// --- queueing

void DamageNumbers::PushDamage(const PushDamageStruct& number) {
  if (!number.master) return engine::logWarning("masternullll");
  if (number.crit) return show(number, *number.master);
  Queue& queue = queueOf(*number.master);
  queue.damageList[queue.size] = number;
  queue.damageList[queue.size++].master = nullptr;
  if (queue.size > Queue::maxNum) showOldest(queue);
}

DamageNumbers::Queue& DamageNumbers::queueOf(const engine::Object& master) {
  const engine::ObjectRef key(&master);
  const auto found = std::ranges::find(damageDict_, key, &Queue::master);
  return found != damageDict_.end() ? *found : damageDict_.emplace_back(Queue{.master = key});
}

void DamageNumbers::Update() {
  for (Queue& queue : damageDict_)
    if (queue.master) Update(queue);
  std::erase_if(damageDict_, [](const Queue& queue) { return !queue.master; });
}

// The delay also runs out while the queue is empty, so that a single number is never late.
void DamageNumbers::Update(Queue& queue) {
  if (!queue.Over) {
    queue.nowTime += Timer::Instance().DeltaTime();
    queue.Over = queue.nowTime >= costTime;
  } else if (queue.size > 0) {
    queue.Over = false;
    queue.nowTime = 0;
    showOldest(queue);
  }
}

void DamageNumbers::showOldest(Queue& queue) {
  const PushDamageStruct oldest = queue.damageList[0];
  std::shift_left(queue.damageList.begin(), queue.damageList.end(), 1);
  --queue.size;
  show(oldest, *queue.master.get());
}

void DamageNumbers::fadeAll() {
  damageDict_.clear();
  for (Shown& number : shown_) number.age = std::numeric_limits<float>::infinity();
}

// --- showing

void DamageNumbers::show(const PushDamageStruct& number, const engine::Object& master) {
  const Style style = styleOf(number.type);
  BaseUI* effect = UIManager::Instance().effects.GetSFX(style.effect);
  auto* text = effect ? effect->object().get<PopHurtText>() : nullptr;
  if (!text) return;
  const bool isNamed = number.isTransformed && style.prefixID != 0;
  if (text->prefixText)
    text->prefixText->setText(isNamed ? std::string_view(UITexts::Instance().GetUIText(style.prefixID)) : "");
  write(*text, "", number.num, number.crit ? "!" : "");
  const bool isHeroWounded = number.type == DamageType::OnHurt || number.type == DamageType::OnHurtBurst;
  popOut(*effect, master, number.reverse, isHeroWounded);
}

void DamageNumbers::PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                                std::span<const std::string> args) {
  if (type == HurtBoxType::Normal) return;
  const bool isRepeat = type == HurtBoxType::Repeat;
  BaseUI* effect =
      UIManager::Instance().effects.GetSFX(isRepeat ? UISFXType::RepeatEffect : UISFXType::StrikeBack);
  auto* text = effect ? effect->object().get<PopHurtText>() : nullptr;
  if (!text) return;
  if (isRepeat) {
    int repeats = 1;
    if (!args.empty()) std::from_chars(args[0].data(), args[0].data() + args[0].size(), repeats);
    write(*text, "x", repeats + 1);
  }
  popOut(*effect, source, reverse);
}

float DamageNumbers::crowding() const {
  const auto visible = std::ranges::count_if(shown_, [](const Shown& number) { return number.alpha > 0; });
  return glm::smoothstep(2.0f, 10.0f, static_cast<float>(visible));
}

void DamageNumbers::popOut(BaseUI& effect, const engine::Object& master, bool reverse, bool isImportant) {
  auto* text = effect.object().get<PopHurtText>();
  const engine::Object* anchor = &master;
  if (text->followMaster == FollowMasterType::HPbar) {
    const BaseUI* bar = bars_.GetHPBar(master);
    if (!bar) return engine::logWarning("怪物血条还没出来却受伤了");
    anchor = &bar->object();
  }
  const engine::Vec3 position = anchor->transform.worldPosition();
  UIManager::Instance().effects.PushSFX(&effect, position);
  text->DefaultUpdate(position, reverse);
  std::erase_if(shown_, [text](const Shown& number) { return number.text.get() == text; });  // it was reused
  if (text->fontText && effect.object().get<engine::Element>())
    shown_.push_back({.text = text, .master = &master, .crowding = isImportant ? 0 : crowding()});
}

// --- keeping numbers apart

// Templates give one starting height for all actors, so a tall actor's number would start on its body. A number
// that would cover the hero or its bar moves sideways, because above them it would be far from its actor.
engine::Vec2 DamageNumbers::shiftOffBars(const Shown& number) const {
  if (!number.master) return {0, 0};
  engine::Rect bounds = boundsOf(*number.text.get(), number.text->targetScale);
  const engine::Rect own = bars_.boxOf(*number.master.get());
  const float up = own.height > 0 ? std::max(own.center().y - bounds.y, 0.0f) : 0;
  bounds.y += up;
  bounds.height *= 2;  // it is about to rise

  const engine::Rect hero = bars_.heroBoxFor(*number.master.get());
  if (!overlaps(bounds, hero)) return {0, up};
  const float aside = bounds.center().x < hero.center().x ? hero.x - bounds.right() : hero.right() - bounds.x;
  const bool staysOnScreen =
      std::abs(bounds.center().x + aside) + bounds.width < engine::CanvasLayer::reference.x / 2;
  return {staysOnScreen ? aside : 0, up};
}

void DamageNumbers::present() {
  std::erase_if(shown_, [](const Shown& number) { return !number.text || !number.text->isShown(); });
  const float ceiling = ceilingOfNumbers();
  for (Shown& number : shown_) {
    auto* root = number.text->object().get<engine::Element>();
    root->setPerspective(root->perspective() * std::lerp(1.0f, crowdedSize, number.crowding));
    if (std::exchange(number.isNew, false)) number.shift = shiftOffBars(number);
    const engine::Rect free = boundsOf(*number.text.get(), root->scale());
    number.shift.y = std::min(number.shift.y, ceiling - free.top());
    number.box = {free.x + number.shift.x, free.y + number.shift.y, free.width, free.height};
  }
  // Lower numbers push higher ones up, so the newest usually stays closest to its actor. Of those that have
  // reached the ceiling, the oldest stays.
  std::ranges::sort(shown_, {}, [](const Shown& number) { return std::pair(number.box.top(), -number.age); });
  taken_.assign(bars_.dangerSigns().begin(), bars_.dangerSigns().end());
  for (Shown& number : shown_) {
    number.age += Timer::Instance().DeltaTime();
    const bool isOver = number.age > std::lerp(number.text->costTime.y, crowdedTime, number.crowding);
    if (isOver && number.alpha <= 0) continue;
    auto* root = number.text->object().get<engine::Element>();
    const float pushed = liftOver(taken_, number.box);
    if (pushed > 0 && number.box.top() + pushed > ceiling) {
      number.age = std::numeric_limits<float>::infinity();  // for good, or it would flicker
      number.alpha = 0;
      root->setAlpha(0);
      continue;
    }
    number.shift.y += pushed;
    number.box.y += pushed;
    taken_.push_back(number.box);
    root->setPosition(root->position() + number.shift);
    const bool isOnHero = bars_.coversHero(boundsOf(*number.text.get(), root->scale(), {0, 0}));
    const float target = isOnHero || isOver ? 0 : std::lerp(1.0f, crowdedAlpha, number.crowding);
    number.alpha = fadedTowards(number.alpha, target, Timer::Instance().frameTime());
    root->setAlpha(number.alpha);
  }
}

}  // namespace game
