// A WidgetStage with advertisements that end when the test says so. It records the panels that are asked for.
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <utility>
#include <vector>

#include "app/sandbox.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "profile/player.h"
#include "support/analytics_memory.h"
#include "support/widget_stage.h"
#include "ui/widgets/base_slot.h"

namespace game {

// A base class and not a member of OfferStage: bases are built in the order they are listed, so
// the memory exists before WidgetStage receives its address, and it outlives WidgetStage.
struct OfferAnalytics {
  AnalyticsMemory analytics;
};

struct OfferStage : OfferAnalytics, WidgetStage {
  OfferStage() : WidgetStage({.analytics = &analytics}) {
    // The tests compare titles and tips with Chinese texts.
    languages.ChangeLanguage(LanguageType::SimpleChinese);
    // Playing an advertisement only stores its callback. Nothing is paid until endAdvertisement()
    // runs it.
    sandbox.advertisements.play = [this](LocalAdvertisements::Over over) { over_ = std::move(over); };
    ui.hooks.mayOpen = [this](PanelType panel) {
      askedFor.push_back(panel);
      return true;
    };
    // Drops what was reported during construction, so that tests can count events from zero.
    analytics.events.clear();
  }

  bool isAdvertising() const { return static_cast<bool>(over_); }
  // Empties over_ before the call, so that the callback may already start the next advertisement.
  // It needs one to be running, as calling an empty std::function throws.
  void endAdvertisement(bool isWatched) { std::exchange(over_, {})(isWatched); }

  engine::Object& part(PanelType panel, std::string_view path) { return *ui.GetUI(panel)->object().child(path); }
  std::string textOf(PanelType panel, std::string_view path) {
    return part(panel, path).get<engine::Label>()->text();
  }
  using WidgetStage::tap;
  void tap(PanelType panel, std::string_view path) { tap(part(panel, path)); }
  void press(engine::Key key) { play(engine::InputScript().key(key).wait(2)); }

  // The pictures and amounts of the slots that are shown.
  static std::vector<std::pair<std::string, std::string>> itemsOn(const engine::Object& row) {
    std::vector<std::pair<std::string, std::string>> items;
    // Inactive children are skipped, and each active one must hold a BaseSlot.
    for (const engine::Object* child : row.children())
      if (const auto* slot = child->get<BaseSlot>(); child->active())
        items.emplace_back(slot->images[0]->sprite(), slot->texts[0]->text());
    return items;
  }

  std::string tip() {  // the newest one, or ""
    std::vector<BaseSlot*> tips;
    ui.GetLayout(4)->object().collect(tips, true);
    return tips.empty() ? "" : tips.back()->texts[0]->text();
  }

  // Reads what has been stored, not the player in memory, and gives a default record if nothing
  // can be loaded.
  PlayerSave saved() { return sandbox.services.saves.LoadFromJson<PlayerSave>().value_or(PlayerSave()); }

  std::vector<PanelType> askedFor;

 private:
  LocalAdvertisements::Over over_;
};

}  // namespace game
