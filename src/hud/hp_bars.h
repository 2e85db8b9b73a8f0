// Manages the HP bars above actors, with their damage trails and buff icons. A bar is a pooled UI effect that is
// assigned to an actor and follows it until the actor is recycled. There are twenty bars of each enemy kind;
// beyond that, a new actor takes the bar of a dead or hidden actor, or else the oldest bar. SceneHUD owns this.
#pragma once

#include <span>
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

  // Keeps a crowd readable: a monster's bar moves up out of another bar's way, and off the hero, but never
  // disappears. Any bar turns translucent over a monster's face. Call it after the bars have been projected.
  void present();
  // These return a box on the canvas, which is empty if the bar is not visible. heroBoxFor() returns that of the
  // hero's bar and figure, which `actor` has to keep clear of. It is empty for the hero itself.
  engine::Rect boxOf(const engine::Object& actor) const;
  engine::Rect heroBoxFor(const engine::Object& actor) const;
  bool coversHero(engine::Rect box) const;
  std::span<const engine::Rect> dangerSigns() const { return dangerSigns_; }  // on the canvas

 private:
  struct Entry {
    engine::ObjectRef actor;
    engine::Ref<BaseUI> bar;
    engine::Ref<BaseSlot> slot;  // the bar's BaseSlot
    bool isClosed = false;       // the actor is dead
    HPBarInput hp{};
    bool isHero = false;
    engine::Vec2 figureSize{0, 0};  // what to keep clear, in world units: all of the hero, a monster's upper part
    engine::Rect figure{};          // on the canvas; empty while the bar is hidden or closing
    engine::Rect box{};             // of the bar itself
    float lift = 0;                 // canvas units by which the bar is drawn above its place
    float alpha = 1;
  };
  Entry* assign(const engine::Object& actor, UISFXType type);
  void present(Entry& assigned);
  float liftOffHero(const Entry& assigned, engine::Rect box) const;

  std::vector<Entry> HPDict_;
  std::vector<engine::Rect> taken_;
  std::vector<engine::Rect> dangerSigns_;
  BuffIcons icons_{*this};
};

}  // namespace game
