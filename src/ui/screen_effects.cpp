/*
 * Opens and closes full-screen overlays and picks the one that gives way when the limit is
 * reached. The class stores no list of what is shown: each query looks up the panel id in a fixed
 * table and asks UIManager. PushScreenFX() closes a victim, if it needs one, before it opens the
 * new panel.
 */
#include "ui/screen_effects.h"

#include <algorithm>

#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_tables.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

struct Overlay {
  ScreenFX kind;
  int uiid;  // the registry id of its panel
};
constexpr Overlay overlays[] = {{ScreenFX::Dying, 21}, {ScreenFX::Sprint, 22}};

// A kind without an entry gives null, which makes pushing or closing it do nothing.
const Overlay* find(ScreenFX kind) {
  const auto* found = std::ranges::find(overlays, kind, &Overlay::kind);
  return found == std::end(overlays) ? nullptr : found;
}

const ResUIScreenEffect* rowOf(ScreenFX kind) {
  return ResourcesManager::Instance().GetUIResScreenEffect(static_cast<int>(kind));
}

}  // namespace

bool ScreenEffects::isShown(ScreenFX kind) const {
  const Overlay* overlay = find(kind);
  return overlay && ui_.UIisEnabled(overlay->uiid);
}

int ScreenEffects::shownCount() const {
  return static_cast<int>(std::ranges::count_if(overlays, [&](const Overlay& one) { return isShown(one.kind); }));
}

void ScreenEffects::PushScreenFX(ScreenFX kind) {
  const Overlay* overlay = find(kind);
  if (!overlay || isShown(kind)) return;
  const ResUIScreenEffect* row = rowOf(kind);
  // Without a row there is no priority to compare, so the overlay is not opened even if there is
  // room.
  if (!row) return;
  if (shownCount() >= MaxSceneUINum) {
    const ScreenFX victim = GetLowIndexScreenFXID();
    // A tie favours the overlay already shown: against a shown priority of 5, a new 5 is turned
    // away and a new 6 replaces it.
    if (victim == ScreenFX::None || rowOf(victim)->priority >= row->priority) return;
    CloseScreenFX(victim);
  }
  ui_.PushUI(ui_.GetUI(overlay->uiid));
}

// Returns ScreenFX::None if no shown overlay may be replaced.
ScreenFX ScreenEffects::GetLowIndexScreenFXID() const {
  int lowest = 9999;
  ScreenFX result = ScreenFX::None;
  for (const Overlay& overlay : overlays) {
    // Among equal priorities the first entry in the table is chosen, because a later one must be
    // strictly lower.
    if (!isShown(overlay.kind) || rowOf(overlay.kind)->priority >= lowest) continue;
    lowest = rowOf(overlay.kind)->priority;
    result = overlay.kind;
  }
  return result;
}

void ScreenEffects::CloseScreenFX(ScreenFX kind) {
  // isShown() is true only for a kind in the table, so find() cannot return null here.
  if (isShown(kind)) ui_.CloseUI(ui_.GetUI(find(kind)->uiid));
}

}  // namespace game
