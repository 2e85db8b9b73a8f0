// Stands beside a Label and gives it the game's rules: its text by an id and its font by a role, both in the
// player's language (see ui_texts.h), colours to choose from, and what happens when it is touched. Text and colour
// that code sets go to the label itself.
#pragma once

#include <string>
#include <vector>

#include "engine/canvas/pointer_target.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/event.h"
#include "framework/text/language_so.h"
#include "ui/panels/event_args.h"
#include "ui/widgets/drag_to_list.h"

namespace game {

enum class BaseTextActionEnum { PlaySound };

// One configured action of a text.
struct BaseTextEvent : ConfiguredAction<BaseTextActionEnum, BaseTextActionEnum::PlaySound> {
  void Invoke() const;
};

class BaseText final : public engine::PointerTarget {
 public:
  int ID = 0;  // of its text in the table
  game::FontType FontType = game::FontType::CommonBold;
  bool readText = false;
  bool readFont = false;
  std::string prefixStr;  // around the text of the table
  std::string suffixStr;
  std::vector<engine::Color> ColorList;

  bool ReceiveRay = false;  // it can be touched; read when it is made
  std::vector<BaseTextEvent> buttonDownEventlist;
  std::vector<BaseTextEvent> buttonUpEventlist;
  engine::Event OnButtonDownEvent;
  engine::Event OnButtonUpEvent;  // wherever the finger lifts
  engine::Callbacks<const engine::Pointer&> PointUpEvent;
  engine::Callbacks<const engine::Pointer&> OnBeginDragEvent;
  engine::Callbacks<const engine::Pointer&> OnDragEvent;
  engine::Callbacks<const engine::Pointer&> OnEndDragEvent;

  engine::Label& label() const;
  void SetColor(int index);  // of ColorList; nothing when it has no such entry
  void PlaySound(std::string_view name);

  // What lies under a pointer; -1 when there is none. Characters count as the label counts them.
  int GetClickLinkIndex(const engine::Pointer& pointer) const;
  int GetClickCharIndex(const engine::Pointer& pointer) const;
  int GetClickLinkNearCharIndex(const engine::Pointer& pointer) const;
  float GetCharPosY(int index) const { return label().topOf(index); }

  void created() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  void pointerLost() override { list_.end(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  int find(const engine::Pointer& pointer, int (engine::Label::*at)(engine::Vec2) const) const;

  mutable engine::Label* label_ = nullptr;  // found when first asked for, which may be before created()
  DragToList list_;
};

}  // namespace game

template <>
struct engine::EnumNames<game::BaseTextActionEnum> {
  static constexpr std::string_view names[] = {"PlaySound"};
};
