// Manages the HP bars above actors, with their damage trails and buff icons. A bar is a pooled UI effect that is
// assigned to an actor and follows it until the actor is recycled. There are twenty bars of each enemy kind;
// beyond that, a new actor takes the bar of a dead or hidden actor, or else the oldest bar. SceneHUD owns this.
#pragma once

#include <vector>

#include "hud/buff_icons.h"
#include "hud/hp_bar_input.h"
#include "ui/ui_effects.h"

namespace engine {
class Object;
}

namespace game {

struct BarValues;
struct ResActor;

class HPBars {
 public:
  // An actor that already has a bar keeps it, with its icons.
  void AddSceneBar(const engine::Object& actor, const ResActor& res);
  void SetSceneBar(const engine::Object& actor, const BarValues& now);
  void ShowSceneBar(const engine::Object& actor, bool isActive);
  void RemoveSceneBar(const engine::Object& actor);       // plays its closing clip
  void ForceRemoveSceneBar(const engine::Object& actor);  // removes it immediately
  void ClearSceneBar();
  BaseUI* GetHPBar(const engine::Object& actor) const;  // null if the actor has no bar

  void Update();  // drains the damage trails; call once per frame, runs on game time

 private:
  struct Entry {
    engine::ObjectRef actor;
    engine::Ref<BaseUI> bar;
    engine::Ref<BaseSlot> slot;  // the bar's BaseSlot
    bool isClosed = false;       // the actor is dead
    HPBarInput hp{};
  };
  Entry* assign(const engine::Object& actor, UISFXType type);

  std::vector<Entry> HPDict_;
  BuffIcons icons_{*this};
};

}  // namespace game
