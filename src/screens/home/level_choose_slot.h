// A chapter in the list of chapters: its name, levels and pictures, its rating beside the hero's, and the box with
// the reward for completing it.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;
class UIStateSlot;
struct ListedChapter;

// The states of `boxState`, as numbers of ButtonStateType.
enum class RewardBoxState { Preview, Claimable, Claimed };

class LevelChooseSlot final : public engine::Component {
 public:
  engine::Ref<engine::Label> ChapterName, PowerText, LevelNum;
  engine::Ref<BaseButton> ChooseBtn;
  engine::Ref<BaseButton> previewBtn, claimBtn;  // the box, while it is closed
  engine::Ref<engine::Image> BackIcon, MonsterIcon;
  engine::Ref<UIStateSlot> TopBoundState;  // Pressed for the first slot of the list, else Normal
  engine::Ref<UIStateSlot> boxState;       // a RewardBoxState
  engine::Ref<UIStateSlot> PowerState;     // Normal while the hero is too weak for the chapter, else Pressed
  engine::ObjectRef newest;                // marks the chapter that was unlocked last
  engine::Color LightColor{1, 1, 1, 1}, DarkColor{1, 1, 1, 1};  // of the texts of an open and a locked chapter

  void show(const ListedChapter& chapter, int heroPower);
  void ChangeBoundState(int place);  // 0 for the first slot, 1 for one in the middle, 2 for the last
  void setBoxState(RewardBoxState state);
  void setNewest(bool isNewest);  // the newest chapter also answers to the confirm key

  static const engine::Fields& fields();

 private:
  void ChangeGrayState();
  void ChangeWhiteState();
  void setLook(float grey, engine::Color text);
};

}  // namespace game
