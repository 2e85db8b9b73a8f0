// The list of chapters, from which a run starts. A chapter opens a window in which the player chooses a hero and
// sets out for some stamina. During a run that gives it up, so the player is asked first. The box of a chapter
// shows its reward, or pays it once the chapter was won.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;
class BaseScrollRect;
class BaseSlot;
class BaseText;
class LevelChooseSlot;

class ChooseLevel final : public engine::Component {
 public:
  engine::Ref<BaseScrollRect> levelScroll;
  engine::ObjectRef LevelContents;  // the parent of the slots
  std::string LevelTemplate;        // the template of a LevelChooseSlot, in the bundle "ui"
  engine::ObjectRef CharacterChooseWindow;
  engine::ObjectRef Line0, Line1;  // the buttons of the heroes; those in Line0 are hidden until they are used
  engine::Ref<BaseButton> CharacterChooseBtn;  // sets out
  engine::Ref<BaseText> priceText;             // the stamina that a run costs; colour 0 if there is enough, else 1
  engine::Ref<BaseSlot> RewardsWindow;         // its second object holds the preview's items, each a BaseSlot
  engine::ObjectRef ownBackdrop;               // hides the fight, because there is no start screen behind the list

  int SelectType = 0;  // the weapon chosen in the window
  int selectKey = 0;   // the chapter that it sets out to

  void created() override;
  static const engine::Fields& fields();

 private:
  // The list.
  void OnEnter();
  void createSlots();
  void ReadChapter();
  void scrollTo(int slot);
  void chooseChapter(int chapter);
  void openBox(LevelChooseSlot& slot, int chapter);
  void RefreshRewards(int chapter);

  // The window.
  void InitCharacterList();
  void resetWindow();
  void select(int weapon);
  void showPrice();
  void CharacterSureClick();
  void setOut();

  std::vector<engine::Ref<LevelChooseSlot>> slots_;       // in the order of listedChapters()
  std::map<int, engine::Ref<BaseButton>> CharacterDict_;  // by weapon
  engine::Registration staminaChanged_;
};

}  // namespace game
