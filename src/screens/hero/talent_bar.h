// The bar in the talent window that grows with every talent level learned for the weapon, its milestones, and the
// window that explains one of them.
#pragma once

#include <span>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
class Label;
}  // namespace engine

namespace game {

class TalentRows;
class UIFX;
struct ResWeaponTalentMod;

class TalentBar final : public engine::Component {
 public:
  // Its children are the milestones, each a button with a BaseSlot whose image 0 is the icon. They stand on the
  // bar as high as their share of all levels.
  engine::Ref<engine::Element> talentBarSlotList;
  engine::Ref<engine::Image> greenBar, ArrowBar;
  engine::Ref<UIFX> barFx, barIconFx;  // played on a milestone that has just been reached
  engine::ObjectRef modDesWindow;
  engine::Ref<engine::Label> modName, modDes, modEffectDes;

  bool isUnlockBar = false;  // a level has just been learned: the next refresh celebrates what it reaches

  void RefreshBar(const TalentRows& rows, int weaponID);
  void hideWindow() const;

  void created() override;
  static const engine::Fields& fields();

 private:
  void RefreshModWindow(std::size_t index) const;
  void celebrate(const engine::Object& milestone) const;

  int weapon_ = 0;
  std::span<const ResWeaponTalentMod* const> milestones_;
};

}  // namespace game
