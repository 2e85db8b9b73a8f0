#include "profile/quick_save.h"

#include "profile/player.h"

namespace game {

void QuickSave::Save(const Player& player) {
  const RunState& run = player.run;
  *this = {.QuickSaveOn = true,
           .RogueCard = run.cards,
           .PlayerHP = run.HP,
           .Stage = player.CurStage,
           .Level = run.level,
           .Seed = run.seed,
           .WeaponID = player.Weapon.curWeaponId()};
}

void QuickSave::read(const PlayerSave& from) {
  *this = {.QuickSaveOn = from.QSOn,
           .RogueCard = from.QSRogueCard,
           .PlayerHP = from.QSHP,
           .Stage = from.QSStage,
           .Level = from.QSLevel,
           .Seed = from.QSSeed,
           .WeaponID = from.QSWeapon,
           .IsWon = from.QSWon};
}

void QuickSave::write(PlayerSave& to) const {
  to.QSOn = QuickSaveOn;
  to.QSRogueCard = RogueCard;
  to.QSHP = PlayerHP;
  to.QSStage = Stage;
  to.QSLevel = Level;
  to.QSSeed = Seed;
  to.QSWeapon = WeaponID;
  to.QSWon = IsWon;
}

}  // namespace game
