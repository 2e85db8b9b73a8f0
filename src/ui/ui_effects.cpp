/*
 * Lends out pooled UI elements, places them on a layer and keeps those in the world aligned with
 * the camera. A caller takes an instance with GetSFX, fills it in while it is still hidden, and
 * shows it with PushSFX. All ways of showing end in `push`, which notes in the pool entry whether
 * the effect is in the world; `present` relies on that note to choose what it projects. An
 * instance stays in its pool until its object is destroyed.
 */
#include "ui/ui_effects.h"

#include <algorithm>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

struct Kind {
  int uiid = 0;  // the registry id
  // Once the pool holds this many, GetSFX reuses instances instead of copying the template.
  std::size_t maxCount = 6;
  bool isBar = false;
};

// Indexed by UISFXType. A kind without a `set` call would keep the id 0, so a new enumerator needs
// one here.
constexpr std::array<Kind, static_cast<std::size_t>(UISFXType::Total)> kinds = [] {
  std::array<Kind, static_cast<std::size_t>(UISFXType::Total)> all{};
  const auto set = [&](UISFXType type, Kind kind) { all[static_cast<std::size_t>(type)] = kind; };
  // These ids follow the enum's order: FireText has the value 3 and gets 10003. Inserting a kind
  // among them shifts the ids of those behind it. Money is covered too, but is set again below for
  // its larger count.
  for (int i = 0; i <= static_cast<int>(UISFXType::TreatText); ++i) set(UISFXType{i}, {.uiid = 10000 + i});
  set(UISFXType::Money, {.uiid = 10000, .maxCount = 40});
  set(UISFXType::RuneIcon, {.uiid = 10014});
  set(UISFXType::PopOnHurtText, {.uiid = 10015});
  set(UISFXType::PopOnHurtBurstText, {.uiid = 10016});
  set(UISFXType::StrikeBack, {.uiid = 10017});
  set(UISFXType::CharacterBar, {.uiid = 10018, .maxCount = 2, .isBar = true});
  set(UISFXType::EliteBar, {.uiid = 10019, .maxCount = 20, .isBar = true});
  set(UISFXType::MobBar, {.uiid = 10020, .maxCount = 20, .isBar = true});
  set(UISFXType::BossBar, {.uiid = 10021, .maxCount = 20, .isBar = true});
  set(UISFXType::TreatEnemy, {.uiid = 10022});
  set(UISFXType::UITip, {.uiid = 10023, .maxCount = 3});
  set(UISFXType::Debris01, {.uiid = 10024});
  set(UISFXType::Debris02, {.uiid = 10025});
  set(UISFXType::RepeatEffect, {.uiid = 10026});
  return all;
}();

}  // namespace

// --- pooling

BaseUI* UIEffects::GetSFX(UISFXType type) {
  const auto index = static_cast<std::size_t>(type);
  if (UISFXPool_[index].size() >= kinds[index].maxCount) return reuse(type);
  BaseUI* created = ui_.newCopy(kinds[index].uiid);
  // A new instance goes to the back as the most recently used. A failed copy isn't stored, so the
  // next call tries again.
  if (created) UISFXPool_[index].push_back({.effect = created});
  return created;
}

// The previous user loses the instance. A bar may belong to a living actor, so a hidden one is preferred.
BaseUI* UIEffects::reuse(UISFXType type) {
  const auto index = static_cast<std::size_t>(type);
  Pool& pool = UISFXPool_[index];
  auto next = pool.begin();
  // If every bar is visible, the least recently used one is taken after all.
  if (kinds[index].isBar) {
    const auto hidden =
        std::ranges::find_if(pool, [](const Entry& one) { return !one.effect->object().active(); });
    if (hidden != pool.end()) next = hidden;
  }
  // Moves the chosen entry to the back and keeps the order of the others: if B is taken from A B C
  // D, the pool becomes A C D B.
  std::rotate(next, next + 1, pool.end());
  BaseUI* effect = pool.back().effect.get();
  if (effect->object().active()) effect->ForceClose();  // so that it restarts
  return effect;
}

// Empty references are removed as well, since `reuse` and `present` dereference the entries
// without a check.
void UIEffects::RemoveSFXInMem(const BaseUI& effect) {
  for (Pool& pool : UISFXPool_)
    std::erase_if(pool, [&](const Entry& one) { return !one.effect || one.effect.get() == &effect; });
}

// --- showing

void UIEffects::push(BaseUI& effect, const UILayout& layout, bool isInWorld) {
  // A panel that UIManager shows at a pixel is in no pool. It matches nothing here, and `present`
  // leaves it alone.
  for (Pool& pool : UISFXPool_)
    for (Entry& one : pool)
      if (one.effect.get() == &effect) one.isInWorld = isInWorld;
  // A reused instance may still have the scale of its last place in the world.
  if (auto* element = effect.object().get<engine::Element>(); element && !isInWorld) element->setPerspective(1);
  // A new copy hangs under UIManager's inactive "Closed" object and would stay invisible there.
  if (effect.object().parent() != &layout.object()) effect.object().setParent(&layout.object());
  effect.OnEnter();
}

void UIEffects::pushAt(BaseUI& effect, const UILayout& layout, engine::Vec2 pixel) {
  // The target layer converts the pixel, because the effect may still have another parent at this
  // point.
  if (auto* element = effect.object().get<engine::Element>())
    element->setPosition(layout.object().get<engine::CanvasLayer>()->toCanvas(pixel));
  push(effect, layout, false);
}

void UIEffects::pushAt(BaseUI& effect, const UILayout& layout, engine::Vec3 position) {
  // Only the Transform is set here; the place on the screen follows at the next `present`.
  effect.object().transform.setWorldPosition(position);
  push(effect, layout, true);
}

void UIEffects::PushSFX(BaseUI* effect) {
  // An effect whose own layer is invalid is dropped, whereas the overloads with a `layoutindex`
  // fall back to the nearest layer.
  if (effect && ui_.CheckLayout(effect->layout)) push(*effect, *ui_.GetLayout(effect->layout), false);
}

void UIEffects::PushSFX(BaseUI* effect, engine::Vec2 pixel) {
  if (effect && ui_.CheckLayout(effect->layout)) pushAt(*effect, *ui_.GetLayout(effect->layout), pixel);
}

void UIEffects::PushSFX(BaseUI* effect, engine::Vec3 position) {
  if (effect && ui_.CheckLayout(effect->layout)) pushAt(*effect, *ui_.GetLayout(effect->layout), position);
}

void UIEffects::PushSFX(UISFXType type, int layoutindex, engine::Vec2 pixel) {
  if (BaseUI* effect = GetSFX(type)) pushAt(*effect, ui_.nearestLayout(layoutindex), pixel);
}

void UIEffects::PushSFX(UISFXType type, int layoutindex, engine::Vec3 position) {
  if (BaseUI* effect = GetSFX(type)) pushAt(*effect, ui_.nearestLayout(layoutindex), position);
}

// The pool holds three tips, so a fourth message takes over the oldest one. If the tip has no slot
// or label for the message, it appears with the text it already has.
void UIEffects::ShowUITip(std::string_view message) {
  BaseUI* tip = GetSFX(UISFXType::UITip);
  if (!tip) return;
  const auto* slot = tip->object().get<BaseSlot>();
  if (slot && !slot->texts.empty() && slot->texts[0]) slot->texts[0]->setText(message);
  PushSFX(tip);
}

static void project(const engine::Object& effect, const engine::View& view) {
  const auto* layer = effect.parent()->get<engine::CanvasLayer>();
  auto* element = effect.get<engine::Element>();
  if (!layer || !element) return;
  const engine::Vec3 position = effect.transform.worldPosition();
  const engine::Vec3 pixel = view.toPixel(position);
  // The pixels that one world unit covers at this depth, measured by projecting a second point one
  // unit to the camera's right.
  const float worldUnitPixels = view.toPixel(position + view.right()).x - pixel.x;
  element->setPosition(layer->toCanvas(pixel));
  // An effect nearer than the view's limit is scaled to 0, which also hides those behind the
  // camera. Otherwise, if a world unit covers 50 pixels and a canvas unit 2, it spans 25 canvas
  // units, and the scale is 25 / 100 = 0.25.
  element->setPerspective(pixel.z < view.nearest ? 0
                                                 : worldUnitPixels / layer->unitPixels() / UIEffects::worldUnit);
}

void UIEffects::present() {
  const engine::View& view = CameraManager::Instance().view();
  for (const Pool& pool : UISFXPool_)
    for (const Entry& one : pool)
      if (one.isInWorld && one.effect->object().activeInHierarchy()) project(one.effect->object(), view);
}

void UIEffects::Reset() {
  std::vector<engine::Ref<BaseUI>> all;  // a copy, because closing an effect may change the pools
  for (const Pool& pool : UISFXPool_)
    for (const Entry& one : pool) all.push_back(one.effect);
  // Closing one effect may destroy another, whose reference is then empty.
  for (const engine::Ref<BaseUI>& effect : all)
    if (effect) effect->ForceClose();
}

}  // namespace game
