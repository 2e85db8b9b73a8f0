// The card draw. It shows one offer after the other, until the player's draws or the cards run out, and then
// closes itself. While automatic choice is on, a countdown highlights a card and finally takes it. Each offer may
// be redrawn once, for gold or for an advertisement. Game time is stopped while it is visible (see stops_time.h).
//
// The cards' clips drive it, through the over events of their state slots:
//
//   deal -> each card enters in turn -> a card is selected and confirmed -> the cards leave -> ChoiceCard -> deal
//
// pop_skill.cpp holds that cycle, and pop_skill_input.cpp what the player does to it.
#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/cards/card_keys.h"
#include "ui/panels/event_args.h"

namespace engine {
class Element;
class Image;
class Label;
struct Operation;
struct Pointer;
}  // namespace engine

namespace game {

class BaseButton;
class BaseText;
class KeywordTips;
class RogueCardBox;
struct RogueCardDisplay;

class PopSkill final : public engine::Component {
 public:
  int DisplayNum = 3;
  float CostTime = 8;
  float AutoSelectTime = 5;
  int RefreshCost = 20;
  float DragRange = 0.02f;

  engine::ObjectRef slotlist, ClickHotSpot;
  engine::Ref<KeywordTips> buffTipWindow;
  engine::Ref<BaseButton> ChoiceBtn, AutoSelectButton, refreshBtn, rewardBtn;
  engine::Ref<BaseText> refreshCostText;
  engine::Ref<engine::Image> AutoSelectImage;
  engine::Ref<engine::Element> countdown, spark;
  engine::Ref<engine::Label> secondsText, drawsText;

  struct Hooks {
    std::function<int(int count)> candidate;  // returns a slot, in place of the automatic choice's own rule
  };
  Hooks hooks;

  bool Over = true;  // the countdown is halted
  bool isAutoSelect() const { return isAutoSelect_; }
  int AutoSelectIndex() const { return autoSelectIndex_; }
  int cardCount() const { return static_cast<int>(ranchoiceIndex_.size()); }
  const RogueCardDisplay& cardIn(int slot) const;
  int selectedSlot() const;  // the one that shows Pressed, or -1
  bool isBusy() const;       // the cards are entering or leaving, and all input is ignored

  void ClickAutoSelect(int i);  // 0 switches automatic choice on, and 1 off
  void ChoiceCard(int slot);
  bool CheckPoolAndChoiceNum(int num) const;  // whether there is an offer, and more than `num` draws
  void RefreshSlotList();                     // deals the next offer, or closes the panel
  void ReadDataToUpdateUI();                  // shows the RogueManager's offer
  void InitSelectState();                     // restarts the countdown
  void TryToGuideWhenEnter();

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  struct Slot {
    engine::Ref<BaseButton> button;
    engine::Ref<RogueCardBox> box;
    bool firstClickCard = true;  // its next selection shows all its tips
  };
  const Slot& slotAt(int slot) const { return slots_[static_cast<std::size_t>(slot)]; }

  // --- the cycle ---
  void bindSignals(int slot);
  void CheckPanel();
  void OnEnter();
  bool isOpen() const;
  void close();
  void GetNewRoguelikeGroup();
  void PushCards();
  void play(int slot, ButtonStateType state, std::string_view clip) const;
  void highlight(int slot);
  void leave(int chosen);
  bool isLeaving() const { return isBusy() && pushCardIndex_ == -1; }
  void takeChosenCard();
  void countDown();
  void showTime();

  // --- input ---
  void bindButtons();
  void bindPointer(int slot);
  void readKeys();
  bool takesClick();
  bool closesTips();
  void clickCard(int slot);
  void clickDescription(int slot, const engine::Pointer& touch);
  void select(int slot);
  void showAllBuffTips(int slot);
  void SelectBtnClick();
  void CheckRefreshBtnState();
  bool canPayRedraw() const;
  void RefreshBtnClick();
  void RewardBtnClick();
  void onRewardAdVerify(bool isValid);
  void redraw();

  std::vector<Slot> slots_;
  std::vector<int> ranchoiceIndex_;  // for each shown slot, its card's index in the offer
  int pushCardIndex_ = -1;           // the next slot to enter; -1 when all have
  int autoSelectIndex_ = -1;
  int nowSelectIndex_ = -1;
  bool readyChoice_ = false;  // a card of this offer has been taken
  int refreshNum_ = 1;        // the redraws left for this offer

  bool isAutoSelect_ = true;
  bool isSelectCard_ = false;  // this countdown has highlighted the candidate
  float nowTime_ = 0;
  int shownSeconds_ = -1;

  float nowDragDistance_ = 0;
  float sinceDeal_ = 0;  // seconds since all cards have entered
  CardKeys keys_;
};

}  // namespace game
